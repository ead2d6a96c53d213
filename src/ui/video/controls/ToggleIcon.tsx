import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '../../Icon';
import { Touch } from '../../Touch';

interface ToggleIconProps {
  onPress: () => void;
  isOn?: boolean;
  iconOn: IconName;
  iconOff: IconName;
  /** What a press does now. */
  label: string;
  color: string;
}

export const ToggleIcon = ({ onPress, isOn = false, iconOn, iconOff, label, color }: ToggleIconProps) => (
  <Touch label={label} onPress={onPress} style={styles.button}>
    <Icon name={isOn ? iconOn : iconOff} size={40} color={color} />
  </Touch>
);

const styles = StyleSheet.create({
  button: { width: scaleSizeW(80), height: scaleSizeW(80), alignItems: 'center', justifyContent: 'center' },
});
