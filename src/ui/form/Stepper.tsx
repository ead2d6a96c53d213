import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

interface StepperProps {
  value: number;
  onChange: (value: number) => void;
  min?: number;
  max?: number;
  /** For a screen that says why it goes no further; without it the button at a bound is off. */
  onLimit?: (bound: 'min' | 'max') => void;
  /** What is counted, where a screen has several: the buttons are then "减少数量" and "增加数量". */
  label?: string;
  disabled?: boolean;
}

const sides = {
  min: { name: '减少', icon: 'minus', step: -1 },
  max: { name: '增加', icon: 'plus', step: 1 },
} as const;

/** A count between a minus and a plus. */
export function Stepper({ value, onChange, min = 1, max = Infinity, onLimit, label = '', disabled }: StepperProps) {
  const button = (bound: keyof typeof sides, isAtBound: boolean) => {
    const { name, icon, step } = sides[bound];
    return (
      <Touch
        repeats
        label={name + label}
        disabled={disabled || (isAtBound && !onLimit)}
        hitSlop={scaleSizeW(12)}
        style={styles.button}
        onPress={() => (isAtBound ? onLimit?.(bound) : onChange(value + step))}
      >
        <Icon name={icon} size={28} color={disabled || isAtBound ? colors.hint : colors.text} />
      </Touch>
    );
  };
  return (
    <View style={styles.row}>
      {button('min', value <= min)}
      <Text style={styles.value}>{value}</Text>
      {button('max', value >= max)}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  button: {
    width: scaleSizeW(56),
    height: scaleSizeW(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  value: {
    ...textStyles.value,
    minWidth: scaleSizeW(72),
    marginHorizontal: scaleSizeW(12),
    fontWeight: '600',
    textAlign: 'center',
  },
});
