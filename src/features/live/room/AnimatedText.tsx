import { useEffect, useEffectEvent } from 'react';
import { Animated, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '@/ui/motion';
import { colors } from '@/ui/theme';
import { darkText } from './dark';

/** Slides a text in from the right and out to the left; `onGone` asks for the next one. */
export function AnimatedText({ text, onGone }: { text: string; onGone: () => void }) {
  const { width } = useWindowDimensions();
  const way = useMotion(0);
  const end = useEffectEvent(onGone);
  useEffect(() => {
    const slide = Animated.sequence([glide(way, 1, 600), Animated.delay(2500), glide(way, 2, 600)]);
    slide.start(({ finished }) => finished && end());
    return slide.stop;
  }, [way]);
  const over = (outputRange: number[]) => way.interpolate({ inputRange: [0, 1, 2], outputRange });
  return (
    <Animated.View
      style={[
        styles.pill,
        { opacity: over([1, 1, 0]), transform: [{ translateX: over([width, 0, -scaleSizeW(520)]) }] },
      ]}
    >
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  pill: {
    alignSelf: 'flex-start',
    paddingHorizontal: scaleSizeW(20),
    paddingVertical: scaleSizeW(8),
    borderRadius: scaleSizeW(27),
    backgroundColor: colors.warning,
  },
  text: { ...darkText.value, maxWidth: scaleSizeW(480), fontWeight: '500' },
});
