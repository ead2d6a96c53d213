import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '@/ui/motion';
import type { Placeholder } from '../types';

export const isPlaceholder = (row: object): row is Placeholder => 'isLoading' in row && row.isLoading === true;

interface BoneProps {
  /** In design units. */
  width: number;
  height: number;
  radius?: number;
  color?: string;
}

/** A fading block in the place of what is still loading. */
export function Bone({ width, height, radius = 8, color = '#EDF1F7' }: BoneProps) {
  const opacity = useMotion(1);
  useEffect(() => {
    const fade = Animated.loop(Animated.sequence([glide(opacity, 0.5, 600), glide(opacity, 1, 600)]));
    fade.start();
    return fade.stop;
  }, [opacity]);
  const size = { width: scaleSizeW(width), height: scaleSizeW(height), borderRadius: scaleSizeW(radius) };
  return <Animated.View style={[size, { opacity, backgroundColor: color }]} />;
}

/** A picture with lines of text beside it. */
export const RowBones = ({ picture, lines }: { picture: [number, number]; lines: [number, number][] }) => (
  <View style={styles.row}>
    <Bone width={picture[0]} height={picture[1]} />
    <View style={styles.lines}>
      {lines.map(([width, height]) => (
        <Bone key={`${width} ${height}`} width={width} height={height} />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(16) },
  lines: { gap: scaleSizeW(16) },
});
