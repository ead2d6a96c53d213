/*
 * Shows the goods of the chain's own shops as a paged list, under a header with counts of new
 * goods, a strip of leased goods and a link to the lease rules. The list, the strip and the counts
 * each load on their own, and a pull to refresh reloads all three. A check of the user's access
 * starts on focus and is kept in a ref, so that a tap on a leased item can wait for that running
 * check. Such a tap ends in the item's detail page or in the lock.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { refreshTradeAccess } from '@/core/gates';
import { isInFront, openPage, skipPage } from '@/core/navigation/navigation';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { StorageUtil } from '@/core/storage';
import { categoryList } from '@/erp/common/codes/erpGoodsConstants';
import { getTradeGoodsList } from '@/features/market/api';
import { MarketList } from '@/features/market/shared/MarketList';
import { PurchaseSearchField } from '@/features/market/shared/PurchaseSearchField';
import { useMarketList } from '@/features/market/shared/useMarketList';
import type { TradeFilterRecord, TradeGoodsItem } from '@/features/market/types';
import { initialState } from '@/store/reducer';
import { dispatch } from '@/store/store';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import { getNewList } from '../api';
import { last30Days } from '../chain';
import { LeaseContact } from '../lease/LeaseContact';
import { GoodsStrip } from '../lists/GoodsStrip';
import { SearchRow, shareButton } from '../lists/header';
import { clearOf, Floating, RoundButton } from '../lists/RoundButton';
import { usePreview } from '../lists/specials';
import { ChainShare } from '../showcase/ChainShare';

/**
 * The tiles and the total both use these six categories, so the total is the sum of the tiles
 * shown and leaves out new goods of other categories.
 */
const counted = categoryList.slice(0, 6);

/** The goods of the chain's own shops, with what is new and what can be leased. */
export default function PurchaseLeasePage() {
  const page = usePage();
  const [isSharing, setIsSharing] = useState(false);
  // `shop_type` comes after the spread, so no condition of the list can override it.
  const list = useMarketList({ askGoods: (query) => getTradeGoodsList({ ...query, shop_type: 1 }) });
  const leased = usePreview((paging) => getTradeGoodsList({ ...paging, shop_type: 2 }));
  const counts = useRecord({ ask: () => getNewList({ shop_type: 1, status: 1, ...last30Days() }), isQuiet: true });
  const access = useRef<ReturnType<typeof refreshTradeAccess>>(undefined);
  // Replaced on each focus, so a tap waits for the check begun at the latest return to the page.
  useFocus(() => {
    access.current = refreshTradeAccess();
  });

  // A category without an entry gives `Number(undefined)`, which is NaN; `|| 0` turns it into 0
  // and keeps the sum a number.
  const countOf = (id: number) => Number(counts.data?.[id]) || 0;
  // Dashes tell "not known yet" from a loaded count of 0.
  const countText = (id: number) => (counts.hasLoaded ? countOf(id) : '--');
  const num = counted.reduce((sum, { id }) => sum + countOf(id), 0);
  // Returns the press handler. Type 2 opens the new goods, type 1 the leased ones.
  const openList = (type: number, category_id?: number) => () =>
    skipPage(page, 'LeaseGoodsPage', { type, category_id });
  // The stored flag is read before and after the wait: the first read spares a known user the
  // delay, the second catches a flag written in the meantime.
  const openLeased = async ({ stock_code }: TradeGoodsItem) => {
    const open = () => openPage(page, 'MyGoodsDetailView', { stock_code, notShowBid: 1 });
    if (await StorageUtil.get('canLocal')) return open();
    const facts = await access.current?.finally(holdSpinner());
    // The user may have left during the wait; neither the detail nor the lock may then appear over
    // another page.
    if (!isInFront(page)) return;
    if (await StorageUtil.get('canLocal')) return open();
    // The lock counts the goods that are missing. What it was told last may be of another account.
    dispatch({ type: 'TRADE_INFO', tradeInfo: { ...initialState.tradeInfo, ...facts } });
    // Comes after `TRADE_INFO`, so the lock appears with the new facts.
    dispatch({ type: 'SHOW_LOCK', lockVisible: true });
  };
  // The search page starts from the list's present conditions but with an empty search word, and
  // hands its filter back through `callBack`.
  const search = () =>
    skipPage(page, 'PurchaseSearchPage', {
      filterObj: { ...list.conditions, searchKey: '' },
      callBack: (filter: TradeFilterRecord) => list.choose({ filter }),
    });

  return (
    <PageFrame title="Plessa货源租赁" {...shareButton(() => setIsSharing(true))}>
      <SearchRow>
        <PurchaseSearchField straight onTapSearch={search} />
      </SearchRow>
      <MarketList
        list={list}
        contentContainerStyle={clearOf(2)}
        onRefresh={() => {
          counts.reload();
          leased.reload();
        }}
        header={
          <View style={styles.head}>
            <View style={styles.card}>
              <SectionTitle
                title="最新好物"
                note={counts.hasLoaded ? `近30天上新 ${num} 件` : undefined}
                onMore={openList(2)}
              />
              <View style={styles.counts}>
                {counted.map(({ id, name }) => (
                  <Touch key={id} label={`${name}上新 ${countText(id)}`} style={styles.count} onPress={openList(2, id)}>
                    <Text style={textStyles.title}>{countText(id)}</Text>
                    <Text style={textStyles.caption}>{name}</Text>
                  </Touch>
                ))}
              </View>
            </View>
            <GoodsStrip title="租赁商品" badge="租赁" goods={leased} onTap={openLeased} onMore={openList(1)} />
            <FactRow
              label="租赁说明"
              value="先铺货，售出再结算"
              style={card}
              onPress={() => skipPage(page, 'LeaseRules')}
            />
          </View>
        }
      />
      <Floating>
        <RoundButton icon="hand-coins" title="我要寄卖" onPress={() => skipPage(page, 'ConsignSaleServePage')} />
        <LeaseContact convId={buildSettings.leaseContact} />
      </Floating>
      <ChainShare visible={isSharing} onClose={() => setIsSharing(false)} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  head: { paddingBottom: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(20) },
  counts: { flexDirection: 'row' },
  count: { flex: 1, alignItems: 'center', gap: scaleSizeW(4) },
});
