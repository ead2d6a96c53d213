/*
 * Turns a list of categories into a sideways scrolling tab row, in which `Strip` brings the chosen
 * one into sight. The caller holds the chosen id and gets an index back on a press. `TabLayout`
 * and `TabUi` are plain functions that return elements and keep no state.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ColorPalette } from '../colors';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { Strip } from './Strip';

interface CategoryTab {
  id: number | string;
  name: string;
}

/** One title of a category strip. */
export const TabUi = (isChosen: boolean, _index: number, title: string) => (
  <View>
    <Text style={[styles.title, isChosen && styles.chosen]}>{title}</Text>
  </View>
);

/** Categories that scroll sideways; `onTap` hears the position in the list, not the id. */
export const TabLayout = (tabs: CategoryTab[], chosenId: number | string, onTap: (index: number) => void) => (
  <View style={styles.strip}>
    <Strip
      accessibilityRole="tablist"
      chosen={tabs.findIndex(({ id }) => String(id) === String(chosenId))}
      gap={0}
      edge={28}
    >
      {tabs.map(({ id, name }, index) => {
        // Both sides become text, so an id of 7 matches a chosen "7", as in the search above.
        // Without a match that search gives -1, and `Strip` stays at its beginning.
        const isChosen = String(id) === String(chosenId);
        return (
          <Touch
            key={id}
            accessibilityRole="tab"
            aria-selected={isChosen}
            style={styles.tab}
            onPress={() => onTap(index)}
          >
            {TabUi(isChosen, index, name)}
          </Touch>
        );
      })}
    </Strip>
  </View>
);

const styles = StyleSheet.create({
  strip: { height: scaleSizeW(82) },
  tab: { paddingHorizontal: scaleSizeW(17) },
  title: { marginTop: scaleSizeW(20), color: colors.caption, fontSize: scaleSizeW(26) },
  chosen: { color: ColorPalette.color_1a, fontWeight: 'bold' },
});
