/*
 * Lists shops page by page and hands the chosen one back to the opener as an id and a name. The
 * words being typed and the words searched for are separate states, so typing alone doesn't change
 * the query. Tapping goods on a shop's card opens their detail page instead of picking the shop.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { CommonStyles } from '@/ui/styles';
import { getShopList } from '../api';
import { ShopItem } from '../browse/ShopItem';
import { SearchHeader } from '../search/SearchHeader';
import { shopNameOf } from '../shared/goods';
import { PurchaseSearchField } from '../shared/PurchaseSearchField';

/** Picks one shop of the market. */
export default function FindShop({ route }: ScreenProps<'FindShop'>) {
  const { filterObj, callBack } = route.params ?? {};
  const handBack = useHandBack(callBack);
  const page = usePage();
  // An earlier name is searched for just when it came without a value: `{ name: 'A' }` starts with
  // 'A', `{ name: 'A', value: 5 }` with no words.
  const [search, setSearch] = useState((!filterObj?.value && filterObj?.name) || '');
  const [text, setText] = useState(search);
  // Empty words spread to nothing, so the query then has no `search` key at all.
  const shops = usePager({ ask: (paging) => getShopList({ ...paging, ...(search && { search }) }) });

  const searchFor = (words: string) => {
    setSearch(words);
    // Also covers a repeated search: setting the same words changes no state, yet the list is
    // asked again.
    shops.reload();
  };

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <SearchHeader>
        <PurchaseSearchField value={text} onChangeText={setText} onTapSearch={searchFor} />
      </SearchHeader>
      <PagedList
        pager={shops}
        empty={<EmptyUi3 url="store" msg="暂无店铺" />}
        renderItem={({ item }) => (
          <ShopItem
            item={item}
            onTap={(id) => handBack({ id, name: shopNameOf(item) })}
            onTapGoods={(stock_code) => skipPage(page, 'MyGoodsDetailView', { enter_source: 2, stock_code })}
          />
        )}
      />
    </View>
  );
}
