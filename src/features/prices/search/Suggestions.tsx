/*
 * Draws two optional blocks in one scrolling page: a chip for each earlier keyword and a ranked
 * line for each hot style. A block whose list is empty disappears together with its title. A
 * tapped chip hands its keyword to `onSearch`, so the searching is the parent's work; a tapped
 * line opens the style's detail page directly, with the bag category and the search entry as its
 * path. Taps reach both while the keyboard is up.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { msxStr } from '@/core/format/input';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Chip, chipRow } from '@/ui/form/Chip';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';
import { Amount } from '../cards/Amount';
import { RankLine } from '../cards/RankLine';
import { smallText } from '../cards/styles';
import { entries } from '../rules';
import type { RankRow } from '../types';

interface SuggestionsProps {
  /**
   * Must hold no repeats, because each keyword is the React key of its chip. A tap passes on the
   * whole keyword, not the chip's text.
   */
  history: string[];
  /**
   * The order counts: a row's position goes to its line as `index`, from 0.
   */
  hotList: RankRow[];
  onSearch: (keyword: string) => void;
}

/** What the keyword search shows before a search: earlier keywords and the hottest bags. */
export function Suggestions({ history, hotList, onSearch }: SuggestionsProps) {
  const page = usePage();
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.page}>
      {history.length > 0 && (
        <View style={styles.block}>
          <SectionTitle title="历史搜索" />
          <View style={chipRow}>
            {history.map((keyword) => (
              <Chip key={keyword} text={msxStr(String(keyword), 15)} onPress={() => onSearch(String(keyword))} />
            ))}
          </View>
        </View>
      )}
      {hotList.length > 0 && <SectionTitle title="热门款式" style={styles.heading} />}
      {hotList.map((item, index) => (
        <RankLine
          key={item.spu_id}
          item={item}
          index={index}
          lines={1}
          onPress={() =>
            skipPage(page, 'CheckPriceDetail', {
              id: item.spu_id,
              cid: categoryIds.bags,
              url: item.goods_pic,
              path: entries.search,
            })
          }
        >
          <Text style={smallText}>
            行情价 <Amount fen={item.this_period_price} format={String} />
          </Text>
        </RankLine>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.card },
  block: { gap: scaleSizeW(20), padding: scaleSizeW(24) },
  heading: { margin: scaleSizeW(24), marginBottom: scaleSizeW(8) },
});
