import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, useWindowDimensions } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '@/ui/motion';
import { colors } from '@/ui/theme';
import { darkText } from './dark';

/** Slides each new text in from the right, one after the other. */
export function AnimatedText({ text }: { text: string }) {
  const { width } = useWindowDimensions();
  const [queue, setQueue] = useState({ last: '', texts: [] as string[], shown: 0 });
  if (text && text !== queue.last) setQueue({ ...queue, last: text, texts: [...queue.texts, text] });
  const way = useMotion(0);
  const turn = queue.texts.length > 0 ? queue.shown + 1 : 0;
  useEffect(() => {
    if (!turn) return;
    way.setValue(0);
    const slide = Animated.sequence([glide(way, 1, 600), Animated.delay(2500), glide(way, 2, 600)]);
    slide.start(({ finished }) => finished && setQueue((now) => ({ ...now, texts: now.texts.slice(1), shown: turn })));
    return slide.stop;
  }, [turn, way]);
  if (!turn) return null;
  const over = (outputRange: number[]) => way.interpolate({ inputRange: [0, 1, 2], outputRange });
  return (
    <Animated.View
      style={[
        styles.pill,
        { opacity: over([1, 1, 0]), transform: [{ translateX: over([width, 0, -scaleSizeW(520)]) }] },
      ]}
    >
      <Text numberOfLines={1} style={styles.text}>
        {queue.texts[0]}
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
