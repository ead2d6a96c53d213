/*
 * Draws three bars whose heights follow one shared value, which swings between 0 and 1 while the
 * screen is in front.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useInFront } from '@/core/navigation/useInFront';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '../motion';

/**
 * Heights at beat 0 and at beat 1: the first bar grows from 0.4 to 1 while the second shrinks. The
 * pairs must differ, as they also serve as keys.
 */
const beats = [
  [0.4, 1],
  [1, 0.4],
  [0.6, 0.9],
];

/** Three bars that rise and fall: somebody is on air. `size` in design units. */
export function OnAirBars({ size, color }: { size: number; color: string }) {
  const beat = useMotion(0);
  const isInFront = useInFront();
  // Leaving the front stops the loop; coming back starts a new one.
  useEffect(() => {
    if (!isInFront) return;
    const loop = Animated.loop(Animated.sequence([glide(beat, 1, 450), glide(beat, 0, 450)]));
    loop.start();
    return loop.stop;
  }, [beat, isInFront]);
  const side = scaleSizeW(size);
  const bar = { width: side / 5, borderRadius: side / 10, backgroundColor: color };
  return (
    <View style={[styles.bars, { width: side, height: side }]}>
      {beats.map((outputRange) => (
        <Animated.View
          key={outputRange.join()}
          style={[bar, { transform: [{ scaleY: beat.interpolate({ inputRange: [0, 1], outputRange }) }] }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ bars: { flexDirection: 'row', justifyContent: 'space-around' } });
