import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useInsets } from '../page/useInsets';
import { barEdge } from '../styles';
import { colors } from '../theme';

const padding = scaleSizeW(14);

/** The white bar at the lower edge of a screen, clear of the phone's own bar. */
export function BottomBar({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { bottom } = useInsets();
  return <View style={[bar, { paddingBottom: bottom + padding }, style]}>{children}</View>;
}

const bar: ViewStyle = {
  ...barEdge,
  paddingTop: padding,
  paddingHorizontal: scaleSizeW(24),
  backgroundColor: colors.card,
};
