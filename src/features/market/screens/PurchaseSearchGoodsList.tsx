/*
 * Searches goods and shops together, in the whole market or, when `fromPage` names one, in a
 * single source with its own requests and title. The opener's `filterObj` is split into search
 * words and the remaining filter, which start the list. On leaving, a changed filter is handed
 * back to the opener.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { CommonStyles } from '@/ui/styles';
import {
  getFranchiseeGoodsList,
  getShopList,
  getStudentGoodsList,
  getTradeGoodsList,
  type TradeGoodsQuery,
} from '../api';
import { SearchHeader } from '../search/SearchHeader';
import { SearchPrompt } from '../search/SearchPrompt';
import { MarketList } from '../shared/MarketList';
import { PurchaseSearchField } from '../shared/PurchaseSearchField';
import { useMarketList } from '../shared/useMarketList';

/**
 * The keys are the values that `fromPage` may have. Each source pairs a request for goods with the
 * flag that limits the shops to the same source.
 */
const sources = {
  StudentStock: { askGoods: getStudentGoodsList, shops: { is_student_shop: 1 }, title: '校友店铺' },
  FinStock: {
    askGoods: (query: TradeGoodsQuery) => getFranchiseeGoodsList({ ...query, data_special_type: 4 }),
    shops: { franchisees_self_shop: 1 },
    title: '加盟店铺',
  },
} as const;

/** Goods and shops that fit a search, of the whole market or of one source. */
export default function PurchaseSearchGoodsList({ route }: ScreenProps<'PurchaseSearchGoodsList'>) {
  const { filterObj, fromPage, shop_type, callBack } = route.params ?? {};
  const { searchKey = '', ...filter } = filterObj ?? {};
  const source = fromPage && sources[fromPage];
  const [text, setText] = useState(searchKey);
  const field = useRef<{ focus: () => void }>(null);

  const list = useMarketList({
    typed: text,
    start: { filter, search: searchKey },
    manual: Boolean(source),
    askGoods: source?.askGoods ?? ((query) => getTradeGoodsList({ ...query, ...(shop_type && { shop_type }) })),
    // Without a source the spread adds nothing, and shops of the whole market are asked for.
    askShops: (query) => getShopList({ ...query, ...source?.shops }),
  });

  useEffect(() => {
    if (!source) return;
    // Focuses the field shortly after opening, for a source alone; the cleanup keeps the timer
    // from firing once the screen is gone.
    const timer = setTimeout(() => field.current?.focus(), 200);
    return () => clearTimeout(timer);
  }, [source]);

  // Compared by content, so a new object with equal values doesn't count as a change. The effect
  // event reads the filter as it is on leaving, not as it was on opening.
  const handBack = useEffectEvent(() => void (isEqual(list.filter, filter) || callBack?.(list.filter)));
  useEffect(() => () => handBack(), []);

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <SearchHeader>
        <PurchaseSearchField
          ref={field}
          value={text}
          onChangeText={setText}
          onTapSearch={(search) => list.choose({ search })}
        />
      </SearchHeader>
      <MarketList
        list={list}
        shopTitle={source?.title}
        waiting={source && !list.pager.loading ? <SearchPrompt /> : undefined}
      />
    </View>
  );
}
