/*
 * Shows the sale orders of the customer whose `c_id` came with the route, split into three tabs by
 * order status. The chosen tab, the filter drawer and the keyword meet in `ask`, which builds one
 * request from them and passes its rows on to the pager. The first tab's request also supplies the
 * number shown on that tab. Each row is drawn by `OrderItemView`.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { saleStatus } from '@/core/codes/sales';
import type { ScreenProps } from '@/core/navigation/routes';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { makeFilter } from '@/erp/common/filter/makeFilter';
import { rangeFields } from '@/erp/common/filter/result';
import { goodsSections as sections } from '@/erp/common/goodsList/filters';
import { Caption, cardStyles, GoodsBlock, NumberLine, Sum } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView3 } from '@/erp/common/list/TabView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { salesOrderList } from '@/features/sales/api';
import type { SaleOrderRow } from '@/features/sales/types';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { Tag } from '@/ui/text/Tag';

const tabs = ['全部', '待发货', '已发货'];
/**
 * Matches `tabs` by index, so both arrays must keep the same order. The first entry joins three
 * statuses with commas, since the first tab covers more than one.
 */
const statuses = [
  [saleStatus.unpaid, saleStatus.toShip, saleStatus.shipped].join(),
  saleStatus.toShip,
  saleStatus.shipped,
];

/**
 * Each key becomes a request field. The goods' source is renamed to `goods_source`, which sets it
 * apart from `order_source`, the sales channel further down.
 */
const OrderFilter2 = makeFilter([
  sections.type,
  { ...sections.source, key: 'goods_source' },
  sections.category,
  sections.brand,
  sections.degree,
  { title: '订单金额', key: 'peer_price', type: 'inputRange' },
  { title: '开单人员', key: 'staff_id', type: 'staff' },
  {
    title: '销售途径',
    key: 'order_source',
    options: [1, 2, 3, 4, 5, 6, 8].map((id) => ({ id, name: ErpUtil.getSource(id) })),
  },
]);

/** The sale orders of one customer, without the closed ones. */
export default function CustomOrderListPage({ route }: ScreenProps<'CustomOrderListPage'>) {
  const { c_id, selectData } = route.params ?? {};
  const [tab, setTab] = useState(0);
  const [all, recount] = useCounts<{ total?: number }>();
  const { pager, search, drawer } = useSearchedList<SaleOrderRow>({
    // `peer_price` is taken out of the filter because the request wants two fields, `price_start`
    // and `price_end`, in place of one range.
    ask: (paging, { peer_price, ...filter }, keyword) => {
      const amounts = rangeFields(peer_price, 'price_start', 'price_end');
      // `order_status` stands after the filter, so the tab decides the status whatever the filter
      // holds.
      const call = salesOrderList({ ...paging, c_id, ...filter, ...amounts, order_status: statuses[tab], keyword });
      // The list call itself is handed to the counter, so the total costs no second request. Other
      // tabs skip this, or their smaller totals would replace the number on the first tab.
      if (paging.page === 1 && tab === 0) recount(call);
      return call;
    },
  });
  // The tab is part of neither the filter nor the keyword, so a change of it has to ask for the
  // reload itself.
  const choose = (index: number) => {
    setTab(index);
    pager.reload();
  };
  return (
    <PageFrame title="客户订单明细">
      <SearchView {...search} />
      <TabView3 tabs={tabs} tabIndex={tab} tabNum={[all?.total]} onTap={choose} />
      <PagedList recycles pager={pager} renderItem={({ item }) => <OrderItemView item={item} />} />
      <OrderFilter2 {...drawer} selectData={selectData} />
    </PageFrame>
  );
}

/**
 * Statuses numbered below `shipped` get the warning colour, so the tag relies on the order of
 * those codes. An order without goods simply has no goods block.
 */
const OrderItemView = ({ item }: { item: SaleOrderRow }) => (
  <View style={cardStyles.card}>
    <NumberLine label="订单号:" number={item.order_no}>
      <Tag
        text={ErpUtil.getStatus(item.order_status)}
        tone={item.order_status < saleStatus.shipped ? 'warning' : 'grey'}
      />
    </NumberLine>
    {item.goods && (
      <GoodsBlock pictures={item.goods.front_pic} title={item.goods.goods_title} num={item.goods_num}>
        <Caption>编码: {item.goods.goods_stock_code}</Caption>
      </GoodsBlock>
    )}
    <Text style={cardStyles.total}>
      共 {item.goods_num} 件商品 实收
      <Sum fen={item.order_reality_price} />
    </Text>
  </View>
);
