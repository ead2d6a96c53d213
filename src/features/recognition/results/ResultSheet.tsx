import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useBackKey } from '@/core/navigation/useBackKey';
import { scaleSizeW } from '@/core/screen';
import { glide, useMotion } from '@/ui/motion';
import { useInsets } from '@/ui/page/useInsets';
import { colors } from '@/ui/theme';
import { useLatest } from '@/ui/useLatest';

interface ResultSheetProps {
  /** It has slid away. */
  onClosed: () => void;
  children: (close: () => void) => ReactNode;
}

/** Slides up over a camera. It is part of its screen and no window, so that the screens it opens lie above it. */
export function ResultSheet({ onClosed, children }: ResultSheetProps) {
  const { height } = useWindowDimensions();
  const { top } = useInsets();
  const offset = useMotion(height);
  const [isClosing, setIsClosing] = useState(false);
  const tellClosed = useLatest(onClosed);
  const close = () => setIsClosing(true);
  useBackKey(close);

  useEffect(() => {
    const slide = isClosing ? glide(offset, height, 300) : glide(offset, 0, 500);
    slide.start();
    const timer = isClosing ? setTimeout(() => tellClosed.current(), 300) : undefined;
    return () => {
      slide.stop();
      clearTimeout(timer);
    };
  }, [isClosing, offset, height, tellClosed]);

  return (
    <View style={styles.layer}>
      <Pressable testID="mask" focusable={false} style={{ height: top + scaleSizeW(120) }} onPress={close} />
      <Animated.View style={[styles.sheet, { transform: [{ translateY: offset }] }]}>{children(close)}</Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, overflow: 'hidden', backgroundColor: 'rgba(0,0,0,0.5)' },
  sheet: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: scaleSizeW(32),
    borderTopRightRadius: scaleSizeW(32),
    backgroundColor: colors.page,
  },
});
