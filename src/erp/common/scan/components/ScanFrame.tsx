import { useEffect } from 'react';
import { Animated, Easing, StyleSheet, Text, View } from 'react-native';
import { isIOS, scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '@/ui/motion';
import { colors } from '@/ui/theme';

const frames = {
  ios: { top: 225, side: 288 },
  android: { top: scaleSizeW(360), side: scaleSizeW(560) },
};

const sweep = 1600;

/** Where to hold the code: a frame with a line that runs up and down in it. */
export function ScanFrame({ tip, isResting }: { tip?: string; isResting: boolean }) {
  const { top, side } = frames[isIOS() ? 'ios' : 'android'];
  const line = useMotion(-2);
  useEffect(() => {
    if (isResting) return;
    const run = (to: number) => glide(line, to, sweep, Easing.linear);
    const loop = Animated.loop(Animated.sequence([run(264), run(22)]), { iterations: -1, resetBeforeIteration: false });
    loop.start();
    return loop.stop;
  }, [line, isResting]);
  return (
    <View style={[styles.layer, { top }]}>
      <View style={[styles.frame, { width: side, height: side }]}>
        {corners.map((corner, index) => (
          <View key={index} style={[styles.corner, corner]} />
        ))}
        <Animated.View style={[styles.line, { transform: [{ translateY: line }] }]} />
      </View>
      <Text style={styles.tip}>{tip}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  frame: { alignItems: 'center', boxShadow: '0 0 0 2000px rgba(0, 0, 0, 0.45)' },
  corner: { position: 'absolute', width: 24, height: 24, borderColor: colors.accent },
  line: { width: 245, height: 2, borderRadius: 1, backgroundColor: colors.accent, boxShadow: '0 0 12px #028BFE' },
  tip: { marginTop: 49, color: colors.inverse, fontSize: 16 },
});

const corners = [
  { top: 0, left: 0, borderTopWidth: 4, borderLeftWidth: 4 },
  { top: 0, right: 0, borderTopWidth: 4, borderRightWidth: 4 },
  { bottom: 0, left: 0, borderBottomWidth: 4, borderLeftWidth: 4 },
  { bottom: 0, right: 0, borderBottomWidth: 4, borderRightWidth: 4 },
];
