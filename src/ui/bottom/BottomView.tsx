import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { isIOS, scaleSizeW } from '@/core/screen';
import { ColorPalette } from '../colors';
import { barEdge } from '../styles';
import { Touch } from '../Touch';
import { usePressLock } from '../usePressLock';
import { useBottomGap } from './useBottomGap';

/** The bar's height in design units, without the space below it. */
export const BottomHeight = 112;

interface BarProps {
  /** Screens with text fields pass whether the keyboard is hidden. */
  visible?: boolean;
  /** Leaves room for the lower edge of an iPhone. */
  isModal?: boolean;
}

/** The bar with the caller's own buttons; only while `visible`. */
export function BottomView3({ visible, isModal, child }: BarProps & { child?: ReactNode }) {
  // The bar's own height leaves 14 units below its button.
  const bottom = useBottomGap() - scaleSizeW(14);
  if (!visible) return null;
  const inset = Math.max(bottom, isIOS() && isModal ? scaleSizeW(60) : 0);
  return <View style={[styles.bar, { height: scaleSizeW(BottomHeight) + inset, paddingBottom: inset }]}>{child}</View>;
}

/** `BottomView3`, except that on an iPhone it stays, behind the keyboard. */
export const BottomView2 = ({ visible, ...props }: BarProps & { child?: ReactNode }) => (
  <BottomView3 visible={visible || isIOS()} {...props} />
);

/** The white bar under a form, with its one blue button. */
export function BottomView({ onTap, msg, ...props }: BarProps & { onTap: () => unknown; msg: string }) {
  const press = usePressLock(onTap);
  const button = (
    <Touch style={styles.button} onPress={press}>
      <Text style={styles.text}>{msg}</Text>
    </Touch>
  );
  return <BottomView2 {...props} child={button} />;
}

const styles = StyleSheet.create({
  bar: {
    ...barEdge,
    width: '100%',
    flexDirection: 'row',
    paddingTop: scaleSizeW(14),
    paddingHorizontal: scaleSizeW(28),
    backgroundColor: ColorPalette.color_white,
  },
  button: {
    width: scaleSizeW(694),
    height: scaleSizeW(84),
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: scaleSizeW(12),
    backgroundColor: ColorPalette.color_blue,
  },
  text: { color: ColorPalette.color_white, fontSize: scaleSizeW(32), fontWeight: '600' },
});
