import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CustomInput } from '@/ui/form/CustomInput';
import { Switch } from '@/ui/form/Switch';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '../theme';

interface Named {
  label: string;
  /** A red star follows the label. */
  isRequired?: boolean;
}

const Name = ({ label, isRequired, isWide }: Named & { isWide?: boolean }) => (
  <Text style={isWide ? [styles.content, styles.value] : styles.name}>
    {label}
    {isRequired && <Text style={styles.star}>*</Text>}
  </Text>
);

interface TextRowProps extends ComponentProps<typeof CustomInput>, Named {
  /** Before the text. */
  prefix?: ReactNode;
  /** A cross empties the field. */
  clearable?: boolean;
  /** At the end of the row. */
  children?: ReactNode;
}

/** A line of a form to type into; a `multiline` one is two lines high. */
export const TextRow = ({ label, isRequired, prefix, clearable, children, ...field }: TextRowProps) => (
  <View style={[styles.row, field.multiline && styles.high]}>
    <Name label={label} isRequired={isRequired} />
    {prefix}
    <CustomInput
      {...field}
      containerStyle={styles.content}
      style={[styles.text, field.multiline && styles.lines, field.style]}
    />
    {clearable && Boolean(field.value) && (
      <Touch
        label={`清空${label}`}
        style={[styles.clear, field.multiline && styles.raised]}
        onPress={() => field.onChangeText?.('')}
      >
        <Icon name="circle-x" size={34} color={colors.inverse} fill={colors.hint} />
      </Touch>
    )}
    {children}
  </View>
);

interface ChoiceRowProps extends Named {
  value: string;
  placeholder: string;
  /** Left out, the line only shows what was filled in for the user. */
  onPress?: () => void;
}

/** A line of a form that opens a picker. */
export function ChoiceRow({ label, isRequired, value, placeholder, onPress }: ChoiceRowProps) {
  const Line = onPress ? Touch : View;
  return (
    <Line style={[styles.row, styles.grows]} {...(onPress && { onPress })}>
      <Name label={label} isRequired={isRequired} />
      <Text numberOfLines={4} style={[styles.content, styles.value, !value && styles.empty]}>
        {value || placeholder}
      </Text>
      {onPress && <Icon name="chevron-right" size={32} color={colors.hint} />}
    </Line>
  );
}

interface FormLineProps extends Named {
  /** Makes the whole line a button, with an arrow at its end. */
  onPress?: () => void;
  /** At the end of the line. */
  children?: ReactNode;
}

/** A line of a form or a menu with anything at its end: a picture, a stepper, a state. */
export function FormLine({ label, isRequired, onPress, children }: FormLineProps) {
  const Line = onPress ? Touch : View;
  return (
    <Line style={[styles.row, styles.grows, styles.open]} {...(onPress && { onPress })}>
      <Name isWide label={label} isRequired={isRequired} />
      {children}
      {onPress && <Icon name="chevron-right" size={32} color={colors.hint} />}
    </Line>
  );
}

interface SwitchRowProps {
  label: string;
  value: boolean;
  onValueChange: (isOn: boolean) => void;
}

/** A line of a form that is on or off. */
export const SwitchRow = ({ label, ...field }: SwitchRowProps) => (
  <View style={styles.row}>
    <Text style={[styles.content, styles.value]}>{label}</Text>
    <Switch accessibilityLabel={label} {...field} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scaleSizeW(104),
    borderTopWidth: 1,
    borderTopColor: '#F1F2F5',
  },
  grows: { height: 'auto', minHeight: scaleSizeW(104), paddingVertical: scaleSizeW(16) },
  open: { gap: scaleSizeW(12) },
  high: { height: scaleSizeW(152), alignItems: 'flex-start', paddingTop: scaleSizeW(32) },
  name: { ...textStyles.value, width: scaleSizeW(168) },
  star: { color: colors.danger },
  content: { flex: 1 },
  text: { ...textStyles.value, height: scaleSizeW(100) },
  lines: { height: scaleSizeW(80), lineHeight: scaleSizeW(40), textAlignVertical: 'top' },
  clear: { width: scaleSizeW(80), height: scaleSizeW(80), alignItems: 'flex-end', justifyContent: 'center' },
  raised: { marginTop: scaleSizeW(-20) },
  value: textStyles.value,
  empty: { color: colors.caption },
});
