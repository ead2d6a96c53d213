/*
 * Holds the number line and the styles that dialogs for live goods share, so their rows, labels
 * and accented confirm button look alike.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Input } from '@/ui/form/Input';
import { colors, textStyles } from '@/ui/theme';

interface NumberFieldProps {
  label: string;
  value: string;
  placeholder?: string;
  /**
   * Chooses the keyboard only. Pasted text can still hold anything, so the caller has to clean it
   * in `onChangeText`.
   */
  hasDecimals?: boolean;
  onChangeText: (text: string) => void;
}

/** The line of a dialog into which a number is typed. */
export const NumberField = ({ label, placeholder = '请输入', hasDecimals, ...field }: NumberFieldProps) => (
  <View style={[dialogForm.row, dialogForm.field]}>
    <Text style={textStyles.label}>{label}</Text>
    <Input
      {...field}
      accessibilityLabel={label}
      placeholder={placeholder}
      keyboardType={hasDecimals ? 'decimal-pad' : 'number-pad'}
      maxLength={10}
      style={dialogForm.input}
    />
  </View>
);

/**
 * `field` is laid over `row` and adds only padding and ground. In `input`, `minWidth: 0` lets the
 * text box shrink beside a long label.
 */
export const dialogForm = StyleSheet.create({
  body: { alignItems: 'stretch', paddingHorizontal: scaleSizeW(40), paddingTop: scaleSizeW(24) },
  row: { minHeight: scaleSizeW(84), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  label: { ...textStyles.label, flex: 1 },
  field: { paddingHorizontal: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  input: { ...textStyles.value, flex: 1, minWidth: 0, height: scaleSizeW(84), textAlign: 'right', outlineWidth: 0 },
  confirm: { color: colors.accent },
});
