/*
 * Draws one tab of a strip: its name, a bar below it when chosen, and a mark when new. Which tab
 * is chosen is up to the parent, which has to change `isChosen` after a press.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface LineTabProps {
  name: string;
  isChosen: boolean;
  isNew?: boolean;
  onPress: () => void;
}

/** A tab as wide as its name. */
export const LineTab = ({ name, isChosen, isNew, onPress }: LineTabProps) => (
  <Touch accessibilityRole="tab" label={name} aria-selected={isChosen} style={styles.tab} onPress={onPress}>
    <Text style={isChosen ? styles.chosen : styles.name}>{name}</Text>
    {isChosen && <View style={styles.bar} />}
    {isNew && <Text style={styles.mark}>NEW</Text>}
  </Touch>
);

/**
 * The bar and the mark are positioned absolutely, so neither widens the tab. The mark reaches 24
 * units past the right edge, into the gap before the next tab.
 */
const styles = StyleSheet.create({
  tab: { height: scaleSizeW(92), alignItems: 'center', justifyContent: 'center' },
  name: { ...textStyles.label, fontSize: scaleSizeW(30) },
  chosen: { ...textStyles.title, fontSize: scaleSizeW(30) },
  bar: {
    position: 'absolute',
    bottom: scaleSizeW(8),
    width: scaleSizeW(32),
    height: scaleSizeW(8),
    borderRadius: scaleSizeW(4),
    backgroundColor: colors.accent,
  },
  mark: {
    position: 'absolute',
    top: scaleSizeW(4),
    right: -scaleSizeW(24),
    color: colors.danger,
    fontSize: scaleSizeW(20),
    fontWeight: 'bold',
  },
});
