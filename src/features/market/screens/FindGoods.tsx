/*
 * Lets the user search goods and hands the tapped one back to the opener through `callBack`. With
 * a shop in the params the list is asked from that shop, otherwise from the whole market. Typing
 * changes just the field's text; the search words reach the list when the search is tapped.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { CommonStyles } from '@/ui/styles';
import { getShopGoodsList, getTradeGoodsList } from '../api';
import { SearchHeader } from '../search/SearchHeader';
import { MarketList } from '../shared/MarketList';
import { PurchaseSearchField } from '../shared/PurchaseSearchField';
import { useMarketList } from '../shared/useMarketList';
import type { TradeGoodsItem } from '../types';

/** Picks one goods item of the market, or of one shop. */
export default function FindGoods({ route }: ScreenProps<'FindGoods'>) {
  const { goodsList, callBack } = route.params ?? {};
  // A missing `shop_id` becomes NaN, which is falsy like 0 and so means the whole market.
  const shop_id = Number(route.params?.shop_id);
  const handBack = useHandBack(callBack);
  const [text, setText] = useState('');
  const list = useMarketList({
    typed: text,
    isNumbered: Boolean(shop_id),
    // The order of the spread matters: a `sort` in the query replaces 'new', while `shop_id` comes
    // last and can't be replaced.
    askGoods: (query) => (shop_id ? getShopGoodsList({ sort: 'new', ...query, shop_id }) : getTradeGoodsList(query)),
  });

  const card = (goods: TradeGoodsItem) => {
    // Goods that the opener already holds are matched by `id`; without a `goodsList` nothing is
    // checked.
    const isChecked = Boolean(goodsList?.some(({ id }) => id === goods.id));
    // Checked goods stay tappable but answer with a toast, so the opener doesn't get the same
    // goods twice.
    const onTapItem = () => (isChecked ? ToastBox.show('该商品已添加') : handBack(goods));
    return { gate: 'none' as const, isChecked, onTapItem };
  };

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <SearchHeader>
        <PurchaseSearchField value={text} onChangeText={setText} onTapSearch={(search) => list.choose({ search })} />
      </SearchHeader>
      <MarketList list={list} card={card} />
    </View>
  );
}
