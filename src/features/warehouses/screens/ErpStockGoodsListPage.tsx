import { StyleSheet, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { stockStatus } from '@/core/codes/goods';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { type ErpGoodsRecord, workbenchGoodsList } from '@/erp/common/api';
import { makeFilter } from '@/erp/common/filter/makeFilter';
import { goodsSections } from '@/erp/common/goodsList/filters';
import { GoodsBlock, NumberLine, OpeningCard } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { TradeMark } from '@/erp/common/pick/GoodsTags';
import { GoodsListSort } from '@/features/goods/shared/GoodsListSort';
import { useGoodsList } from '@/features/goods/shared/useGoodsList';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { PriceText, StockFigures, TypeTag } from '../shared/cards';

const { type, source, category, brand, degree, prices, paid } = goodsSections;
const GoodsFilter = makeFilter([
  type,
  source,
  category,
  brand,
  degree,
  ...prices,
  { title: '回收人员', key: 'staff_id', type: 'staff' },
  paid,
]);

/** The goods that lie in one warehouse, with the ways to take some out and to book some in. */
export default function ErpStockGoodsListPage({ route }: ScreenProps<'ErpStockGoodsListPage'>) {
  const { stockId, title = '默认仓库', selectData } = route.params ?? {};
  const page = usePage();
  const [canSeeCost] = usePermission('is_show_cost');
  const { pager, search, sortBar, drawer, reload } = useGoodsList({
    kind: 'warehouse',
    perPage: 10,
    selectData,
    ask: (paging, conditions) =>
      workbenchGoodsList({
        ...conditions,
        ...paging,
        status: 1,
        goods_status: stockStatus.sellableAndLocked,
        w_id: stockId,
      }),
  });
  const order = { w_id: stockId ?? '', callback: reload };

  return (
    <PageFrame title={title}>
      <SearchView {...search} placeholder="商品搜索" />
      <GoodsListSort {...sortBar} toggleHidePrice={undefined}>
        <PagedList
          recycles
          pager={pager}
          renderItem={({ item }) => (
            <StockGoodsItemView
              item={item}
              canSeeCost={canSeeCost}
              onPress={() => skipPage(page, 'ErpGoodsDetail', { id: item.id, delGoods: reload })}
            />
          )}
        />
      </GoodsListSort>
      {!sortBar.openGroup && (
        <ButtonBar
          buttons={[
            { title: '出库', onPress: () => skipPage(page, 'WearhouseOutStock', order) },
            { title: '入库', onPress: () => skipPage(page, 'WearhouseInStock', order) },
          ]}
        />
      )}
      <GoodsFilter {...drawer} />
    </PageFrame>
  );
}

const StockGoodsItemView = ({
  item,
  canSeeCost,
  onPress,
}: {
  item: ErpGoodsRecord;
  canSeeCost: boolean;
  onPress: () => void;
}) => (
  <OpeningCard onPress={onPress}>
    <NumberLine label="编码:" number={item.stock_code}>
      <TypeTag type={item.goods_type} />
    </NumberLine>
    <GoodsBlock pictures={item.front_pic} title={item.goods_title} num={item.stock_num}>
      <View style={styles.prices}>
        {canSeeCost && <PriceText label="成本：" mask="****" fen={item.cost_price} />}
        <PriceText label="同行：" mask="****" fen={item.peer_price} />
        <PriceText label="代理：" mask="****" fen={item.agent_price} />
        <PriceText isMain label="零售：" mask="****" fen={item.retail_price} />
      </View>
    </GoodsBlock>
    <StockFigures goods={item} total={item.stock_num}>
      {item.is_sync_trade === 1 && <TradeMark />}
    </StockFigures>
  </OpeningCard>
);

const styles = StyleSheet.create({ prices: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(4) } });
