import { Switch as PlainSwitch, type SwitchProps } from 'react-native';
import { colors } from '../theme';

const switchColors = {
  trackColor: { false: colors.line, true: colors.accent },
  thumbColor: colors.card,
  // The colour of the knob, for which browsers have one of their own.
  activeThumbColor: colors.card,
};

/** Turns something on or off; `accessibilityLabel` says what. */
export const Switch = (props: SwitchProps) => <PlainSwitch {...switchColors} {...props} />;
