import { type ComponentRef, type ReactElement, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';

interface StripProps {
  /** The place of the item that it scrolls to; below 0 it stays where it is. */
  chosen: number;
  /** How many items stay in sight before that one. */
  lead?: number;
  children: ReactElement[];
}

/** Items in a row that scrolls sideways to the chosen one. */
export function Strip({ chosen, lead = 2, children }: StripProps) {
  const strip = useRef<ComponentRef<typeof ScrollView>>(null);
  const [lefts, setLefts] = useState<Record<number, number>>({});
  const x = chosen > lead ? lefts[chosen - lead] : chosen >= 0 ? 0 : undefined;
  useEffect(() => {
    if (x !== undefined) strip.current?.scrollTo({ x: Math.max(0, x - scaleSizeW(24)) });
  }, [x]);
  return (
    <ScrollView ref={strip} horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {children.map((child, place) => (
        <View
          key={child.key}
          onLayout={({ nativeEvent: { layout } }) => setLefts((known) => ({ ...known, [place]: layout.x }))}
        >
          {child}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ row: { gap: scaleSizeW(16), paddingHorizontal: scaleSizeW(24) } });
