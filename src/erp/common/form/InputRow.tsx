import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors, textStyles } from '@/ui/theme';

export interface InputRowProps {
  label: string;
  required?: boolean;
  /** A hairline below. */
  showLine?: boolean;
}

interface FrameProps extends InputRowProps {
  /** Small, under the label. */
  note?: string;
  style?: StyleProp<ViewStyle>;
  /** At the right end. */
  children?: ReactNode;
}

/** The row under all fields of a workbench form: its label at the left, the field at the right. */
export const InputRow = ({ label, required, showLine, note, style, children }: FrameProps) => (
  <View>
    <View style={[styles.row, style]}>
      <View>
        <Text style={styles.label}>
          {label}
          {required && <Text style={styles.star}>*</Text>}
        </Text>
        {Boolean(note) && <Text style={styles.note}>{note}</Text>}
      </View>
      {children}
    </View>
    {showLine && <View style={styles.line} />}
  </View>
);

const styles = StyleSheet.create({
  row: {
    height: scaleSizeW(104),
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    marginHorizontal: scaleSizeW(28),
  },
  label: textStyles.label,
  star: { color: colors.danger },
  note: { marginTop: scaleSizeW(6), color: colors.caption, fontSize: scaleSizeW(22) },
  line: { height: scaleSizeW(2), backgroundColor: '#F3F4F7' },
});
