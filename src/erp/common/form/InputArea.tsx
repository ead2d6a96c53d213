/*
 * Wraps the shared `Input` as a multiline field that grows from a minimum height, with a default
 * placeholder that also serves as its accessibility label.
 */
import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, type TextInputProps, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Input } from '@/ui/form/Input';
import { textStyles } from '@/ui/theme';

type FieldProps = 'placeholder' | 'value' | 'onChangeText' | 'maxLength' | 'clean' | 'returnKeyType';

/**
 * A `remark` that isn't empty hides `value`: with "a" and "b" the field shows "a". If both are
 * empty or undefined it gets '', which keeps it controlled.
 */
interface InputAreaProps extends Pick<ComponentProps<typeof Input>, FieldProps> {
  /** Shown before `value`. */
  remark?: string;
  viewStyle?: StyleProp<ViewStyle>;
  /**
   * Applied after the base style, so a form can lower the minimum height of 160.
   */
  inputStyle?: TextInputProps['style'];
}

/** A field for a remark of several lines. */
export const InputArea = ({ remark, value, viewStyle, inputStyle, ...field }: InputAreaProps) => (
  <View style={viewStyle}>
    <Input
      multiline
      placeholder="请输入备注信息"
      accessibilityLabel={field.placeholder ?? '请输入备注信息'}
      {...field}
      value={remark || value || ''}
      style={[styles.input, inputStyle]}
    />
  </View>
);

const styles = StyleSheet.create({
  input: {
    ...textStyles.value,
    minHeight: scaleSizeW(160),
    padding: 0,
    lineHeight: scaleSizeW(40),
    textAlign: 'left',
    textAlignVertical: 'top',
  },
});
