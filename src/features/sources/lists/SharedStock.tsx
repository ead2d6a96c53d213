/*
 * Serves two stock screens from one component: the name picks a fixed set of titles, requests and
 * filters, and the rest is common to both. The main list of shops and goods has its own state,
 * while the preview strips above it load separately and are reloaded along with it. Tapping a
 * strip leads to a special list or to the goods themselves.
 */
import { StyleSheet, View } from 'react-native';
import { isDebug } from '@/core/config';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { getFranchiseeGoodsList, getShopList, getStudentGoodsList } from '@/features/market/api';
import { mayOpenGoods } from '@/features/market/shared/access';
import { MarketList } from '@/features/market/shared/MarketList';
import { PurchaseSearchField } from '@/features/market/shared/PurchaseSearchField';
import { useMarketList } from '@/features/market/shared/useMarketList';
import type { TradeFilterRecord, TradeGoodsItem } from '@/features/market/types';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PageFrame } from '@/ui/page/PageFrame';
import { shareCard } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { getPlessaGoodsList } from '../api';
import { chainPicture } from '../chain';
import { GoodsStrip } from './GoodsStrip';
import { SearchRow, shareButton } from './header';
import { bargains, newGoods, usePreview } from './specials';

/**
 * The keys also go to the search screen as fromPage, so renaming one changes what that screen
 * receives.
 */
const stocks = {
  StudentStock: {
    title: 'Quor校友云仓',
    shopTitle: '校友店铺',
    picture: chainPicture('alumni'),
    askGoods: getStudentGoodsList,
    goods: {},
    shops: { is_student_shop: 1 },
    special: { boolStudent: true },
    share: { title: '海量货品资源，尽在校友仓', path: '/pages/tradeShopDetail/school-stock' },
  },
  FinStock: {
    title: '加盟货链通',
    shopTitle: '加盟店铺',
    picture: chainPicture('franchise'),
    askGoods: getFranchiseeGoodsList,
    goods: { data_special_type: 4 },
    shops: { franchisees_self_shop: 1 },
    special: {},
    share: { title: '加盟货链通', description: '加盟货源 云端共享', path: '/pages/tradeShopDetail/fin-stock' },
  },
} as const;

/** The shops and goods of the alumni or of the franchisees, under previews of their new goods and bargains. */
export function SharedStock({ name }: { name: keyof typeof stocks }) {
  const page = usePage();
  const { title, shopTitle, picture, askGoods, goods, shops, special, share } = stocks[name];
  // The order of the spreads differs: a query may override the fixed goods filter, but the shop
  // filter always wins over the query.
  const list = useMarketList({
    askGoods: (query) => askGoods({ ...goods, ...query }),
    askShops: (query) => getShopList({ ...query, ...shops }),
    start: { pageIndex: 1 },
  });
  const newList = usePreview((paging) => askGoods({ ...paging, ...newGoods() }));
  const downList = usePreview((paging) => askGoods({ ...paging, ...bargains }));
  // The hook has to be called for both stocks, so the condition sits in its argument and not
  // around the call.
  const shopGoods = usePreview(name === 'StudentStock' ? getPlessaGoodsList : undefined);

  // Returns the handler itself and ignores which goods were tapped. For the alumni, openSpecial(2)
  // passes enterType 2 with boolStudent true; for the franchisees, enterType 2 alone.
  const openSpecial = (enterType: number) => () => skipPage(page, 'PlessaGoods', { enterType, ...special });
  // Waits for the access check first; if it refuses, no page is opened from here.
  const openGoods = async ({ stock_code }: TradeGoodsItem) => {
    if (await mayOpenGoods()) openPage(page, 'MyGoodsDetailView', { stock_code });
  };
  // Hands over the conditions now in force, and the filter picked there comes back through
  // callBack into this list.
  const search = () =>
    skipPage(page, 'PurchaseSearchGoodsList', {
      filterObj: list.conditions,
      fromPage: name,
      callBack: (filter: TradeFilterRecord) => list.choose({ filter }),
    });
  const sendCard = () =>
    shareCard('mini', { ...share, thumbImageUrl: picture, webpageUrl: picture }, { test: isDebug });

  // The previews are records of their own, so a refresh of the list has to reload them explicitly.
  return (
    <PageFrame title={title} {...shareButton(sendCard)}>
      <SearchRow>
        <PurchaseSearchField straight onTapSearch={search} />
      </SearchRow>
      <MarketList
        isShopFirst
        showGoodsCount
        list={list}
        shopTitle={shopTitle}
        onRefresh={() => {
          for (const preview of [newList, downList, shopGoods]) preview.reload();
        }}
        header={
          <View>
            <ImageCustom url={picture} style={styles.banner} />
            <GoodsStrip title="必买新品" goods={newList} onTap={openSpecial(2)} onMore={openSpecial(2)} />
            <GoodsStrip title="限时捡漏" goods={downList} onTap={openSpecial(1)} onMore={openSpecial(1)} />
            <GoodsStrip title="Plessa货源" goods={shopGoods} onTap={openGoods} />
          </View>
        }
      />
    </PageFrame>
  );
}

/**
 * The padding of the shared card style is overridden after the spread, so the picture reaches the
 * edges.
 */
const styles = StyleSheet.create({
  banner: { ...card, padding: 0, height: scaleSizeW(280) },
});
