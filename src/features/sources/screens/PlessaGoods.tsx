/*
 * Serves three lists from one screen: bargains for enterType 1, new goods for 2, and the chain's
 * own goods for any other value. The enterType and boolStudent params choose the endpoint, while
 * useMarketList supplies the query to which this page adds its own limits. The search text and the
 * launch range are held here, and both reach the list through list.choose.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { getFranchiseeGoodsList, getStudentGoodsList } from '@/features/market/api';
import { MarketList } from '@/features/market/shared/MarketList';
import { PurchaseSearchField } from '@/features/market/shared/PurchaseSearchField';
import { useMarketList } from '@/features/market/shared/useMarketList';
import { Chip } from '@/ui/form/Chip';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors } from '@/ui/theme';
import { getPlessaGoodsList } from '../api';
import { last30Days } from '../chain';
import { SearchRow } from '../lists/header';
import { bargains, newGoods } from '../lists/specials';

/**
 * Doubles as the test for the special lists: an enterType with no title here is treated as the
 * chain's own goods.
 */
const titles: Record<number, string> = { 1: '限时捡漏', 2: '必买新品' };
const launchRanges = [1, 3, 7, 15, 30];

/** The chain's own goods, or the bargains or new goods of its alumni or franchisees. */
export default function PlessaGoods({ route }: ScreenProps<'PlessaGoods'>) {
  // The default of 3 has no entry in titles, so opening the page without params gives the chain's
  // own goods.
  const { enterType = 3, boolStudent, category_id, type } = route.params ?? {};
  const [days, setDays] = useState(30);
  const [typed, setTyped] = useState('');
  const list = useMarketList({
    typed,
    start: { filter: Number(category_id) > 0 ? { category_id: Number(category_id) } : {} },
    askGoods(given) {
      // The 30-day limit depends on type, not on enterType, and so can be combined with each of
      // the three lists.
      const query = { ...given, ...(type === 2 && last30Days()) };
      if (!titles[enterType]) return getPlessaGoodsList(query);
      const ask = boolStudent ? getStudentGoodsList : getFranchiseeGoodsList;
      // The special's fields are spread last and win over fields of the same name in the query.
      // With enterType 2 and the 7-day chip chosen, they come from newGoods(7).
      return ask({ ...query, ...(enterType === 1 ? bargains : newGoods(days)) });
    },
  });

  const edit = (text: string) => {
    setTyped(text);
    // Typing alone does not search, but emptying the field drops a search that is in force.
    // Without one there is nothing to undo, so no request is made.
    if (!text && list.search) list.choose({ search: '' });
  };

  return (
    <PageFrame title={titles[enterType] ?? 'Plessa货源'}>
      <SearchRow>
        <PurchaseSearchField value={typed} onChangeText={edit} onTapSearch={(search) => list.choose({ search })} />
      </SearchRow>
      {enterType === 2 && (
        <View style={styles.ranges}>
          {launchRanges.map((range) => (
            <Chip
              key={range}
              role="radio"
              text={`近${range}天`}
              isChosen={range === days}
              onPress={() => {
                setDays(range);
                // The range is not part of the list's own choices, so an empty choice is passed to
                // have the list ask again.
                list.choose({});
              }}
            />
          ))}
        </View>
      )}
      <MarketList hasSortSwitch hasAttributes list={list} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  ranges: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: scaleSizeW(24),
    paddingTop: scaleSizeW(8),
    backgroundColor: colors.card,
  },
});
