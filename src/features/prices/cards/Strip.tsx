/*
 * Keeps the chosen item of a sideways row in view together with its left neighbour, using
 * positions measured at layout.
 */
import { type ComponentRef, type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';

/** A row that scrolls sideways and brings the item before the `chosen` one to its left edge. */
export function Strip({ chosen = 0, gap = 16, children }: { chosen?: number; gap?: number; children: ReactNode[] }) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  // Kept in a ref, as a new measurement must not cause a render.
  const lefts = useRef<number[]>([]);
  // Chosen 3 aims at item 2; 0 and 1 both aim at item 0.
  const first = Math.max(0, chosen - 1);
  const edge = scaleSizeW(24);
  // An item not yet measured counts as lying at the edge, which scrolls to 0.
  useEffect(() => scroller.current?.scrollTo({ x: (lefts.current[first] ?? edge) - edge }), [first, edge]);
  return (
    <ScrollView
      ref={scroller}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{ flexGrow: 0 }}
      contentContainerStyle={{ gap: scaleSizeW(gap), paddingHorizontal: edge }}
    >
      {children.map((child, place) => (
        <View
          key={place}
          onLayout={({ nativeEvent: { layout } }) => {
            lefts.current[place] = layout.x;
            // Covers the case where the effect ran before this item was measured; it jumps without
            // animation.
            if (place === first) scroller.current?.scrollTo({ x: layout.x - edge, animated: false });
          }}
        >
          {child}
        </View>
      ))}
    </ScrollView>
  );
}
