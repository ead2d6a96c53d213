import { type ComponentRef, type ReactNode, useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewProps, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';

interface StripProps extends Pick<ScrollViewProps, 'accessibilityRole'> {
  chosen?: number;
  /** How many items stay in sight before the chosen one. */
  lead?: number;
  gap?: number;
  /** Free room before the first item and after the last. */
  edge?: number;
  children: ReactNode[];
}

/** A row that scrolls sideways to the `chosen` item. */
export function Strip({ chosen = 0, lead = 1, gap = 16, edge = 24, children, ...scroll }: StripProps) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  const lefts = useRef<number[]>([]);
  const first = Math.max(0, chosen - lead);
  const start = scaleSizeW(edge);
  useEffect(() => scroller.current?.scrollTo({ x: (lefts.current[first] ?? start) - start }), [first, start]);
  return (
    <ScrollView
      {...scroll}
      ref={scroller}
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      style={{ flexGrow: 0 }}
      contentContainerStyle={{ gap: scaleSizeW(gap), paddingHorizontal: start }}
    >
      {children.map((child, place) => (
        <View
          key={place}
          onLayout={({ nativeEvent: { layout } }) => {
            lefts.current[place] = layout.x;
            if (place === first) scroller.current?.scrollTo({ x: layout.x - start, animated: false });
          }}
        >
          {child}
        </View>
      ))}
    </ScrollView>
  );
}
