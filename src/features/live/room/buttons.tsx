/*
 * Gives the controls over the picture a common look: round icon buttons and labelled tools.
 * Neither keeps state.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { dark, darkText } from './dark';

/** A round button over the picture. */
export const RoundButton = ({
  label,
  icon,
  color = dark.pill,
  onPress,
}: {
  /**
   * Goes to Touch and isn't drawn, as the button shows only its icon.
   */
  label: string;
  icon: IconName;
  /**
   * Changes the background only; the icon keeps the inverse colour.
   */
  color?: string;
  onPress: () => void;
}) => (
  <Touch label={label} hitSlop={scaleSizeW(6)} style={[styles.round, { backgroundColor: color }]} onPress={onPress}>
    <Icon name={icon} size={38} color={colors.inverse} />
  </Touch>
);

/** An icon over its label, for the host's tools. */
export const Tool = ({ label, icon, onPress }: { label: string; icon: IconName; onPress: () => void }) => (
  <Touch style={styles.tool} onPress={onPress}>
    <View style={styles.toolIcon}>
      <Icon name={icon} size={46} color={colors.inverse} />
    </View>
    <Text style={styles.small}>{label}</Text>
  </Touch>
);
/**
 * `as const` keeps the literal types; widened to string, the values wouldn't fit the style types.
 */
const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * Each radius is half the side, 36 of 72 and 48 of 96, which makes circles. A tool takes 25%, so
 * four fill a row.
 */
const styles = StyleSheet.create({
  round: { ...centred, width: scaleSizeW(72), height: scaleSizeW(72), borderRadius: scaleSizeW(36) },
  tool: { width: '25%', alignItems: 'center', gap: scaleSizeW(12), paddingVertical: scaleSizeW(16) },
  toolIcon: {
    ...centred,
    width: scaleSizeW(96),
    height: scaleSizeW(96),
    borderRadius: scaleSizeW(48),
    backgroundColor: 'rgba(120,124,140,0.4)',
  },
  small: { ...darkText.value, fontSize: scaleSizeW(24) },
});
