import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from '@/ui/theme';

export const look = StyleSheet.create({
  text: { ...textStyles.label, lineHeight: scaleSizeW(44) },
  wide: { flex: 1 },
  link: { ...textStyles.value, color: colors.accent },
  grey: { backgroundColor: colors.hint },
});
