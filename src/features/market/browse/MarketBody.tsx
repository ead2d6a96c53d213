import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { beginLogPageView, endLogPageView, eventWithUserId } from '@/core/analytics';
import { skipPage } from '@/core/navigation/navigation';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useSignal } from '@/core/useSignal';
import { Icon } from '@/ui/Icon';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { getShopList, getTradeGoodsList } from '../api';
import { SearchHeader } from '../search/SearchHeader';
import { MarketList } from '../shared/MarketList';
import { PurchaseSearchField } from '../shared/PurchaseSearchField';
import { useMarketList } from '../shared/useMarketList';

interface MarketBodyProps {
  hasBack: boolean;
  /** The way to add goods, beside the search field; it gets the function that brings the list up to date. */
  adding: { title: string; onPress: (refresh: () => void) => void };
  header: ReactNode;
  onRefresh?: () => void;
}

const pageName = '贸易首页';

/** The whole market under its search bar: the tab and the trade home differ in their heads only. */
export function MarketBody({ hasBack, adding, header, onRefresh }: MarketBodyProps) {
  const page = usePage();
  const list = useMarketList({ askGoods: getTradeGoodsList, askShops: getShopList });
  // The shop has booked goods in, which may be on the market.
  useSignal('erpGoodsListRefresh', () => void list.pager.refresh());
  useFocus(() => {
    beginLogPageView(pageName);
    return () => void endLogPageView(pageName);
  });

  const openSearch = () =>
    skipPage(page, 'PurchaseSearchPage', {
      filterObj: list.conditions,
      callBack: (filter) => list.choose({ filter }),
    });
  const openCamera = () => {
    eventWithUserId('Trade.Photo.Click');
    skipPage(page, 'TradeSearchCamera');
  };

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <SearchHeader hasBack={hasBack}>
        <PurchaseSearchField straight onTapSearch={openSearch}>
          <Touch label="拍照找货" hitSlop={scaleSizeW(20)} style={styles.camera} onPress={openCamera}>
            <Icon name="camera" size={40} color={colors.body} />
          </Touch>
        </PurchaseSearchField>
        <Touch style={styles.add} hitSlop={scaleSizeW(8)} onPress={() => adding.onPress(list.refresh)}>
          <Icon name="package-plus" size={40} color={colors.text} />
          <Text style={styles.addText}>{adding.title}</Text>
        </Touch>
      </SearchHeader>
      <MarketList list={list} header={header} onRefresh={onRefresh} />
    </View>
  );
}

const styles = StyleSheet.create({
  camera: { marginRight: scaleSizeW(10) },
  add: { width: scaleSizeW(64), alignItems: 'center' },
  addText: { color: colors.text, fontSize: scaleSizeW(22) },
});
