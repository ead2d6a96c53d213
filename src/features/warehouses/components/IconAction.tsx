/*
 * Draws a tappable icon with its title beneath, and supplies the row layout for the bar that holds
 * such actions.
 */
import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

/** One of the actions of a bottom bar, as an icon over its name. */
export const IconAction = ({ icon, title, onPress }: { icon: IconName; title: string; onPress: () => void }) => (
  <Touch style={styles.action} onPress={onPress}>
    <Icon name={icon} size={40} color={colors.body} />
    <Text style={styles.actionText}>{title}</Text>
  </Touch>
);

/**
 * `as const` keeps values such as 'row' as literal types; widened to string, they would not fit a
 * style when the object is spread into one.
 */
export const actionBar = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  gap: scaleSizeW(16),
} as const;

const styles = StyleSheet.create({
  action: {
    minWidth: scaleSizeW(96),
    height: scaleSizeW(88),
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
  },
  actionText: { color: colors.body, fontSize: scaleSizeW(22) },
});
