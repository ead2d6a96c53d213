/*
 * Lays out a row of equally wide tabs and reports the id of the one tapped. It keeps no state: the
 * highlight moves only when the owner passes the new id back as `chosenId`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

interface CaseTabsProps {
  tabs: { id: number; name: string }[];
  /**
   * An id that matches no tab is allowed and leaves the whole row without a highlight.
   */
  chosenId: number;
  /**
   * Also called when the tab already chosen is tapped, so the owner must bear a repeated id.
   */
  onChoose: (id: number) => void;
}

/** Groups of goods, the chosen one larger and underlined. */
export const CaseTabs = ({ tabs, chosenId, onChoose }: CaseTabsProps) => (
  <View accessibilityRole="tablist" style={styles.tabs}>
    {tabs.map(({ id, name }) => {
      const isChosen = id === chosenId;
      return (
        <Touch
          key={id}
          accessibilityRole="tab"
          aria-selected={isChosen}
          style={styles.tab}
          onPress={() => onChoose(id)}
        >
          <Text style={[styles.name, isChosen && styles.chosen]}>{name}</Text>
          {isChosen && <View style={styles.bar} />}
        </Touch>
      );
    })}
  </View>
);

/**
 * The bar is positioned absolutely, so its coming and going doesn't move the name above it.
 */
const styles = StyleSheet.create({
  tabs: { height: scaleSizeW(88), flexDirection: 'row', paddingHorizontal: scaleSizeW(8) },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  name: { color: colors.caption, fontSize: scaleSizeW(26) },
  chosen: { color: colors.text, fontSize: scaleSizeW(30), fontWeight: 'bold' },
  bar: {
    position: 'absolute',
    bottom: scaleSizeW(10),
    width: scaleSizeW(25),
    height: scaleSizeW(6),
    borderRadius: scaleSizeW(3),
    backgroundColor: colors.accent,
  },
});
