/*
 * Draws an icon with a single line of text as one pressable for a page header; it keeps no state,
 * and what a tap does is up to the `onPress` it is given.
 */
import { StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/** An icon and a word at the right of the header. */
export const HeaderLink = ({ icon, text, onPress }: { icon: IconName; text: string; onPress: () => void }) => (
  <Touch style={styles.link} onPress={onPress}>
    <Icon name={icon} size={30} color={colors.body} />
    <Text numberOfLines={1} style={styles.linkText}>
      {text}
    </Text>
  </Touch>
);

/**
 * The link is 80 high around an icon of 30, so there is room to tap above and below.
 */
const styles = StyleSheet.create({
  link: { height: scaleSizeW(80), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6) },
  linkText: { ...textStyles.caption, color: colors.body },
});
