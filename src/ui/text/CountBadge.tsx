import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors } from '../theme';

/** The red mark with a number of unread things, as `countText` writes it; nothing without a text. */
export const CountBadge = ({ text, style }: { text: string; style?: StyleProp<TextStyle> }) =>
  text ? <Text style={[styles.badge, style]}>{text}</Text> : null;

const styles = StyleSheet.create({
  badge: {
    minWidth: scaleSizeW(34),
    paddingHorizontal: scaleSizeW(9),
    borderRadius: scaleSizeW(17),
    backgroundColor: colors.danger,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(34),
    textAlign: 'center',
    overflow: 'hidden',
  },
});
