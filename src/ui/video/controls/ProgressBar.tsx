import { useEffect } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { glide, useMotion } from '../../motion';

/** The thin line at the foot of the video while the controls are hidden. */
export function ProgressBar({ progress, color }: { progress: number; color: string }) {
  const played = useMotion(0);
  const sink = useMotion(-2);
  useEffect(() => glide(sink, 0, 200).start(), [sink]);
  useEffect(() => {
    Animated.timing(played, { toValue: progress, duration: 250, useNativeDriver: false }).start();
  }, [played, progress]);
  const width = played.interpolate({ inputRange: [0, 1], outputRange: ['0%', '100%'] });
  return (
    <Animated.View style={[styles.rest, { transform: [{ translateY: sink }] }]}>
      <View style={styles.line}>
        <Animated.View style={[styles.line, { width, backgroundColor: color }]} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  rest: { position: 'absolute', right: 0, bottom: 0, left: 0, backgroundColor: 'rgba(255,255,255,0.25)' },
  line: { height: 3 },
});
