/*
 * Draws a notice as a card with an info icon beside its text, both in the warning colour.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { cardStyles } from '@/erp/common/list/cardParts';
import { Icon } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';

/** A notice in orange. */
export const Tip = ({ text }: { text: string }) => (
  <View style={styles.tip}>
    <Icon name="info" size={28} color={colors.warning} />
    <Text style={styles.tipText}>{text}</Text>
  </View>
);

/**
 * `flex: 1` gives the text the width that the icon leaves, so a long notice wraps inside the card.
 */
const styles = StyleSheet.create({
  tip: { ...card, ...cardStyles.line, paddingVertical: scaleSizeW(16), backgroundColor: colors.warningSoft },
  tipText: { ...textStyles.caption, flex: 1, color: colors.warning },
});
