/*
 * Supplies two kinds of form row with a shared look: one holds a text input, the other shows a
 * chosen value and reacts to a tap. Both start with the same label and share the row style, so
 * they can be mixed in one card. Neither stores a value; the caller passes it in and handles the
 * change.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW, setSpText } from '@/core/screen';
import { CustomInput } from '@/ui/CustomInput';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';

const Name = ({ label }: { label: string }) => <Text style={styles.name}>{label}</Text>;

/**
 * Takes whatever the input takes. The row's own `containerStyle` and `style` are set after the
 * spread, so values a caller passes for these two have no effect.
 */
interface TextRowProps extends ComponentProps<typeof CustomInput> {
  label: string;
  /** Before the text. */
  prefix?: ReactNode;
  /** At the end of the row. */
  children?: ReactNode;
}

/** A line of a form to type into. */
export const TextRow = ({ label, prefix, children, ...field }: TextRowProps) => (
  <View style={styles.row}>
    <Name label={label} />
    {prefix}
    <CustomInput {...field} containerStyle={styles.content} style={styles.text} />
    {children}
  </View>
);

/**
 * An empty `value` makes the row show `placeholder` in the paler colour.
 */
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
    <Icon name="chevron-right" size={32} color="#C5CAD5" />
  </Touch>
);

/**
 * The fixed width of `name` lines up the contents of rows below one another.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scaleSizeW(104),
    borderTopWidth: 1,
    borderTopColor: '#F1F2F5',
  },
  name: { width: scaleSizeW(168), fontSize: setSpText(28), color: '#111A34' },
  content: { flex: 1 },
  text: { height: scaleSizeW(100), fontSize: setSpText(28), color: '#111A34' },
  value: { fontSize: setSpText(28), color: '#111A34' },
  empty: { color: '#B3B3B3' },
});
