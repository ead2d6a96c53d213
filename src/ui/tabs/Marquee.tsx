import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Easing, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useInFront } from '@/core/navigation/useInFront';
import { glide, useMotion } from '../motion';

interface MarqueeProps {
  children: ReactNode;
  /** The visible width, in points. */
  width: number;
  /** How long one pass takes, in milliseconds, for a text that long. */
  duration: (length: number) => number;
  /** How long the text rests before each pass, in milliseconds. */
  pause?: number;
  /** Moves a text that would fit, too. */
  always?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** One line that runs to the left, a second copy close behind the first, so that it never seems to end. */
export function Marquee({ children, width, duration, pause = 0, always = false, style }: MarqueeProps) {
  const [length, setLength] = useState(0);
  const offset = useMotion(0);
  const runs = length > 0 && (always || length > width);
  const moves = useInFront() && runs;

  const start = useEffectEvent(() => {
    const pass = glide(offset, -length, duration(length), Easing.linear);
    const loop = Animated.loop(Animated.sequence([Animated.delay(pause), pass]));
    loop.start();
    return () => {
      loop.stop();
      offset.setValue(0);
    };
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another length is another way to run.
  useEffect(() => (moves ? start() : undefined), [moves, length]);

  return (
    <ScrollView horizontal scrollEnabled={false} showsHorizontalScrollIndicator={false} style={[{ width }, style]}>
      <Animated.View style={[styles.row, { transform: [{ translateX: offset }] }]}>
        <View style={styles.row} onLayout={({ nativeEvent }) => setLength(nativeEvent.layout.width)}>
          {children}
        </View>
        {runs && (
          <View aria-hidden style={styles.row}>
            {children}
          </View>
        )}
      </Animated.View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
