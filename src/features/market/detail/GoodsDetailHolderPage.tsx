/*
 * Draws a pulsing placeholder for the goods detail: one block for the picture and a row of bars
 * from a table, all under a single animated opacity.
 */
import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '@/ui/motion';

// biome-ignore format: one table
const bars = [[600, 40, 20], [700, 80, 20], [600, 40, 20], [128, 40, 48], [700, 60, 20], [700, 60, 20], [700, 60, 20], [700, 60, 20]];

/** The shapes of a goods detail that is on its way. */
export function GoodsDetailHolderPage() {
  const opacity = useMotion(1);
  useEffect(() => {
    // Fades to half and back to full, so each round of the loop starts where the last one ended.
    // Returning stop as the cleanup ends the loop on unmount.
    const breath = Animated.loop(Animated.sequence([glide(opacity, 0.5, 700), glide(opacity, 1, 700)]));
    breath.start();
    return breath.stop;
  }, [opacity]);
  return (
    <Animated.View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel="加载中"
      style={[styles.page, { opacity }]}
    >
      <View style={styles.picture} />
      {bars.map((bar, place) => {
        // Each row is width, height and top margin. map also passes the index, so scaleSizeW must
        // go on ignoring further arguments.
        const [width, height, marginTop] = bar.map(scaleSizeW);
        return <View key={place} style={[styles.bar, { width, height, marginTop }]} />;
      })}
    </Animated.View>
  );
}

const grey = '#E9ECF1';

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden' },
  picture: { height: scaleSizeW(750), backgroundColor: grey },
  bar: { marginLeft: scaleSizeW(25), borderRadius: scaleSizeW(8), backgroundColor: grey },
});
