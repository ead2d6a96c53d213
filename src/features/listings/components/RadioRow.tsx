import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '@/ui/form/CheckMark';
import { Touch } from '@/ui/Touch';
import { textStyles } from '@/ui/theme';

interface RadioRowProps {
  title: string;
  isChosen: boolean;
  onPress: () => void;
  /** Before the mark. */
  children?: ReactNode;
}

/** One of a few options, on a line of its own. */
export const RadioRow = ({ title, isChosen, onPress, children }: RadioRowProps) => (
  <Touch accessibilityRole="radio" aria-checked={isChosen} style={styles.row} onPress={onPress}>
    <Text style={styles.title}>{title}</Text>
    {children}
    <CheckMark isChecked={isChosen} />
  </Touch>
);

const styles = StyleSheet.create({
  row: { minHeight: scaleSizeW(92), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  title: { ...textStyles.value, flex: 1 },
});
