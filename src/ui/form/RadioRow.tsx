import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '../Touch';
import { textStyles } from '../theme';
import { CheckMark } from './CheckMark';

interface RadioRowProps {
  title?: string;
  isChosen: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
  /** Before the mark. */
  children?: ReactNode;
}

/** One of a few options, on a line of its own. */
export const RadioRow = ({ title, isChosen, style, children, ...touch }: RadioRowProps) => (
  <Touch accessibilityRole="radio" aria-checked={isChosen} style={[styles.row, style]} {...touch}>
    <Text style={styles.title}>{title}</Text>
    {children}
    <CheckMark isChecked={isChosen} />
  </Touch>
);

const styles = StyleSheet.create({
  row: { minHeight: scaleSizeW(92), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  title: { ...textStyles.value, flex: 1 },
});
