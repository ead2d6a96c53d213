import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '../motion';
import { Spinner } from '../Spinner';
import { colors } from '../theme';

/**
 * Lies over the screen while something loads and takes its taps; `iden` also hides what is under it. The ring comes a
 * moment later, so that nothing flashes when the answer is fast.
 */
export function Load({ iden = false }: { iden?: boolean }) {
  const opacity = useMotion(0);
  useEffect(() => {
    const fade = Animated.sequence([Animated.delay(200), glide(opacity, 1, 150)]);
    fade.start();
    return fade.stop;
  }, [opacity]);
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      accessibilityLabel="加载中"
      style={[styles.overlay, iden && styles.white]}
    >
      <Animated.View style={[styles.box, { opacity }]}>
        <Spinner size={72} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    position: 'absolute',
    top: 0,
    right: scaleSizeW(20),
    bottom: 0,
    left: scaleSizeW(20),
    zIndex: 999999,
    justifyContent: 'center',
    alignItems: 'center',
  },
  white: { backgroundColor: colors.card },
  box: {
    width: scaleSizeW(170),
    height: scaleSizeW(170),
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: scaleSizeW(14),
    backgroundColor: colors.mask,
  },
});
