import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CustomInput } from '@/ui/form/CustomInput';
import { Switch } from '@/ui/form/Switch';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '../theme';

const Name = ({ label }: { label: string }) => <Text style={styles.name}>{label}</Text>;

interface TextRowProps extends ComponentProps<typeof CustomInput> {
  label: string;
  /** Before the text. */
  prefix?: ReactNode;
  /** A cross empties the field. */
  clearable?: boolean;
  /** At the end of the row. */
  children?: ReactNode;
}

/** A line of a form to type into; a `multiline` one is two lines high. */
export const TextRow = ({ label, prefix, clearable, children, ...field }: TextRowProps) => (
  <View style={[styles.row, field.multiline && styles.high]}>
    <Name label={label} />
    {prefix}
    <CustomInput {...field} containerStyle={styles.content} style={[styles.text, field.multiline && styles.lines]} />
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

interface ChoiceRowProps {
  label: string;
  value: string;
  placeholder: string;
  onPress: () => void;
}

/** A line of a form that opens a picker. */
export const ChoiceRow = ({ label, value, placeholder, onPress }: ChoiceRowProps) => (
  <Touch style={styles.row} onPress={onPress}>
    <Name label={label} />
    <Text numberOfLines={1} style={[styles.content, styles.value, !value && styles.empty]}>
      {value || placeholder}
    </Text>
    <Icon name="chevron-right" size={32} color={colors.hint} />
  </Touch>
);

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
  high: { height: scaleSizeW(152), alignItems: 'flex-start', paddingTop: scaleSizeW(32) },
  name: { ...textStyles.value, width: scaleSizeW(168) },
  content: { flex: 1 },
  text: { ...textStyles.value, height: scaleSizeW(100) },
  lines: { height: scaleSizeW(80), lineHeight: scaleSizeW(40), textAlignVertical: 'top' },
  clear: { width: scaleSizeW(80), height: scaleSizeW(80), alignItems: 'flex-end', justifyContent: 'center' },
  raised: { marginTop: scaleSizeW(-20) },
  value: textStyles.value,
  empty: { color: '#B3B3B3' },
});
