/*
 * Draws a square touch target of 80 scaled units around a centred icon, labelled 分享 unless the
 * caller says otherwise.
 */
import { StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';

interface ShareButtonProps {
  label?: string;
  icon?: IconName;
  /**
   * Stays undefined when left out, which leaves the colour to `Icon`.
   */
  color?: string;
  onPress: () => void;
}

export const ShareButton = ({ label = '分享', icon = 'share-2', color, onPress }: ShareButtonProps) => (
  <Touch label={label} style={styles.button} onPress={onPress}>
    <Icon name={icon} size={40} color={color} />
  </Touch>
);

const styles = StyleSheet.create({
  button: { width: scaleSizeW(80), height: scaleSizeW(80), alignItems: 'center', justifyContent: 'center' },
});
