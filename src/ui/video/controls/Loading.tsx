import { useEffect } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { useMotion } from '../../motion';

const swing = Easing.back(1);
const step = (value: Animated.Value, toValue: number, duration: number, easing?: (value: number) => number) =>
  Animated.timing(value, { toValue, duration, easing, useNativeDriver: false });

/** A short bar that swings until the video is there. */
export function Loading({ color }: { color: string }) {
  const width = useMotion(10);
  const translateX = useMotion(-50);
  useEffect(() => {
    const stretch = [step(width, 75, 750, swing), step(width, 10, 250)];
    const loop = Animated.loop(
      Animated.parallel([
        Animated.sequence([...stretch, ...stretch]),
        Animated.sequence([step(translateX, 50, 1000, swing), step(translateX, -50, 1000, swing)]),
      ]),
    );
    loop.start();
    return loop.stop;
  }, [width, translateX]);
  return <Animated.View style={[styles.bar, { width, backgroundColor: color, transform: [{ translateX }] }]} />;
}

const styles = StyleSheet.create({ bar: { height: 5 } });
