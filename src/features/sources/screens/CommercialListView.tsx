/*
 * Draws a search field, a banner, two toggles and four blank tiles. The typed words and the chosen
 * toggle live in the component's own state and change only what is drawn here: the text in the
 * field and the colours of the toggles.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { SearchBar } from '@/ui/form/SearchBar';
import { Icon } from '@/ui/Icon';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/**
 * The position in this list is the value `filtertype` takes, so a new order changes which toggle a
 * number means. `as const` keeps the icon names as literals instead of plain strings.
 */
const toggles = [
  ['默认排序', 'arrow-up-down'],
  ['筛选', 'funnel'],
] as const;

/** The frame of the purchase zone. The server has no goods for it yet, and no screen leads here. */
export default function CommercialListView() {
  const [searchword, setSearchword] = useState('');
  // -1 matches no position, so neither toggle is lit at first. After the first tap one of them
  // stays lit, since tapping it again sets the same index.
  const [filtertype, setFiltertype] = useState(-1);
  return (
    <PageFrame title="采购专区">
      <ScrollView>
        <View style={styles.row}>
          <SearchBar value={searchword} style={styles.wide} onChangeText={setSearchword} />
          <Text style={textStyles.value}>搜索</Text>
        </View>
        <View style={styles.banner} />
        <View style={styles.row}>
          {toggles.map(([title, icon], index) => {
            const color = index === filtertype ? colors.warning : colors.text;
            return (
              <Touch
                key={title}
                aria-selected={index === filtertype}
                style={styles.toggle}
                onPress={() => setFiltertype(index)}
              >
                <Text style={[textStyles.value, { color }]}>{title}</Text>
                <Icon name={icon} size={28} color={color} />
              </Touch>
            );
          })}
        </View>
        <View style={styles.grid}>
          {[1, 2, 3, 4].map((id) => (
            <View key={id} style={styles.blank} />
          ))}
        </View>
      </ScrollView>
    </PageFrame>
  );
}

/**
 * In the grid, two tiles of 341, the gap of 18 and both paddings of 24 make 748 scaled units, so a
 * screen 750 units wide holds two to a row.
 */
const styles = StyleSheet.create({
  row: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), paddingVertical: scaleSizeW(8) },
  wide: { flex: 1 },
  banner: { ...card, height: scaleSizeW(178), backgroundColor: colors.danger },
  toggle: {
    flex: 1,
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(18), padding: scaleSizeW(24) },
  blank: {
    width: scaleSizeW(341),
    height: scaleSizeW(556),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
});
