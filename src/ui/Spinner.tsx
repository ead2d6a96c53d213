import { useEffect } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from './motion';
import { colors } from './theme';

/** A turning ring, `size` design units wide. */
export function Spinner({ size = 48, color = colors.inverse }: { size?: number; color?: string }) {
  const turn = useMotion(0);
  useEffect(() => {
    const loop = Animated.loop(glide(turn, 1, 900, Easing.linear));
    loop.start();
    return loop.stop;
  }, [turn]);
  const side = scaleSizeW(size);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return (
    <Animated.View
      style={[
        styles.ring,
        {
          width: side,
          height: side,
          borderRadius: side / 2,
          borderWidth: side / 12,
          borderColor: `${color}40`,
          borderTopColor: color,
          transform: [{ rotate }],
        },
      ]}
    />
  );
}

const styles = StyleSheet.create({ ring: { backgroundColor: 'transparent' } });
