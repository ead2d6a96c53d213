import { type ReactNode, useLayoutEffect } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useBackKey } from '@/core/navigation/useBackKey';
import { holdTaps } from '@/host/holdTaps';
import { colors } from '../theme';
import { SheetInputs, useTapBeside } from './besideInputs';

interface OverlayProps {
  /** Called by the back key and by a tap beside the content. */
  onClose: () => void;
  /** A tap beside the content does nothing. */
  isFirm?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Lies over the view that it is put into, without a window: screens open above it, and the back key closes it first. */
export function Overlay({ onClose, isFirm, style, children }: OverlayProps) {
  useBackKey(onClose);
  useLayoutEffect(() => {
    holdTaps();
    return () => holdTaps();
  }, []);
  const { inputs, tapBeside } = useTapBeside(isFirm ? undefined : onClose);
  return (
    <View style={[styles.cover, style]}>
      <Pressable testID="mask" focusable={false} style={StyleSheet.absoluteFill} onPress={tapBeside} />
      <SheetInputs value={inputs}>{children}</SheetInputs>
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.mask },
});
