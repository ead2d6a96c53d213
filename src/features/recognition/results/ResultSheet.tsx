import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Overlay } from '@/ui/dialog/Overlay';
import { glide, useMotion } from '@/ui/motion';
import { useInsets } from '@/ui/page/useInsets';
import { colors } from '@/ui/theme';
import { useLatest } from '@/ui/useLatest';

interface ResultSheetProps {
  /** The sheet has slid away. */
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
    <Overlay style={[styles.layer, { paddingTop: top + scaleSizeW(120) }]} onClose={close}>
      <Animated.View style={[styles.sheet, { transform: [{ translateY: offset }] }]}>{children(close)}</Animated.View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  layer: { overflow: 'hidden', backgroundColor: 'rgba(0,0,0,0.5)' },
  sheet: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: scaleSizeW(32),
    borderTopRightRadius: scaleSizeW(32),
    backgroundColor: colors.page,
  },
});
