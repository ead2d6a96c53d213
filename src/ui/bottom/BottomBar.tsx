import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { barEdge } from '../styles';
import { colors } from '../theme';
import { useBottomGap } from './useBottomGap';

/** The white bar at the lower edge of a screen, clear of the phone's own bar. */
export function BottomBar({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const paddingBottom = useBottomGap();
  return <View style={[bar, { paddingBottom }, style]}>{children}</View>;
}

const bar: ViewStyle = {
  ...barEdge,
  paddingTop: scaleSizeW(14),
  paddingHorizontal: scaleSizeW(24),
  backgroundColor: colors.card,
};
