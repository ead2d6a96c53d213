import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '../Icon';
import { Touch } from '../Touch';
import { colors, textStyles } from '../theme';

interface TextLinkProps {
  text: string;
  icon?: IconName;
  color?: string;
  /** In the size of a value; else of a caption. */
  isLarge?: boolean;
  onPress: () => void;
}

/** A word or two to tap, inside a card. */
export const TextLink = ({ text, icon, color = colors.accent, isLarge, onPress }: TextLinkProps) => (
  <Touch hitSlop={scaleSizeW(22)} style={styles.link} onPress={onPress}>
    {icon && <Icon name={icon} size={26} color={color} />}
    <Text style={[isLarge ? textStyles.value : textStyles.caption, { color }]}>{text}</Text>
  </Touch>
);

const styles = StyleSheet.create({ link: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) } });
