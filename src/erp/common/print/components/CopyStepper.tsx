import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

const most = 99;

interface CopyStepperProps {
  value: number;
  onChange: (value: number) => void;
}

/** How many copies of each label are printed. */
export function CopyStepper({ value, onChange }: CopyStepperProps) {
  const step = (label: string, icon: IconName, next: number) => (
    <Touch label={label} disabled={next < 1 || next > most} style={styles.button} onPress={() => onChange(next)}>
      <Icon name={icon} size={36} color={next < 1 || next > most ? '#C4C8D2' : colors.text} />
    </Touch>
  );
  return (
    <View style={styles.row}>
      {step('减少', 'minus', value - 1)}
      <Text style={styles.value}>{value}</Text>
      {step('增加', 'plus', value + 1)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  button: { width: scaleSizeW(80), height: scaleSizeW(80), alignItems: 'center', justifyContent: 'center' },
  value: {
    minWidth: scaleSizeW(72),
    paddingVertical: scaleSizeW(10),
    borderRadius: scaleSizeW(10),
    backgroundColor: colors.page,
    color: colors.text,
    fontSize: scaleSizeW(30),
    fontWeight: '600',
    textAlign: 'center',
  },
});
