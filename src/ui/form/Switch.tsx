import { Switch as PlainSwitch, type SwitchProps } from 'react-native';

const colors = {
  trackColor: { false: '#E2E4EA', true: '#028BFE' },
  thumbColor: '#ffffff',
  // Browsers have a colour of their own for it.
  activeThumbColor: '#ffffff',
};

/** Turns something on or off; `accessibilityLabel` says what. */
export const Switch = (props: SwitchProps) => <PlainSwitch {...colors} {...props} />;
