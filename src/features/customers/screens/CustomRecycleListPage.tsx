/*
 * Shows the goods taken in from one customer, with search, sorting and a filter drawer. `ask`
 * merges four sources into one request: its own defaults, the drawer's filter, the sort fields and
 * the values fixed by the route. Later ones win over earlier ones, so the order of the spreads
 * matters. A new sort order reloads the pager, and `RecycleGoodsItemView` draws each row, with the
 * cost only for staff who may see it.
 */
import { omitBy } from 'es-toolkit/object/omitBy';
import { isUndefined } from 'es-toolkit/predicate/isUndefined';
import { Text, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import type { ScreenProps } from '@/core/navigation/routes';
import { type ErpGoodsRecord, erpGoodsList2 } from '@/erp/common/api';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { Caption, cardStyles, GoodsBlock, NumberLine, Sum } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { SortedList, useGoodsSort } from '@/erp/common/list/SortedList';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { GoodsFilter2 } from '@/erp/common/pick/filters';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';

/** The goods that the shop has taken in from one customer, sold ones included. */
export default function CustomRecycleListPage({ route }: ScreenProps<'CustomRecycleListPage'>) {
  const { c_id, stock_id, source, goods_type, selectData } = route.params ?? {};
  const [canSeeCost] = usePermission('is_show_cost');
  const sort = useGoodsSort();
  // Absent route values are dropped because this object is spread last. Without that, a route with
  // no `source` would put `undefined` over a source chosen in the drawer; with it, the drawer's
  // choice stays, and a source that the route does give still wins.
  const fixed = omitBy({ c_id, w_id: stock_id, source, goods_type }, isUndefined);
  const { pager, search, drawer } = useSearchedList<ErpGoodsRecord>({
    // `status` and `is_filter_stock_num` come before the filter, so they are defaults that a
    // drawer field of the same name may replace.
    ask: (paging, filter, keyword) =>
      erpGoodsList2({ ...paging, status: 1, is_filter_stock_num: 0, ...filter, keyword, ...sort.fields, ...fixed }),
  });
  return (
    <PageFrame title="客户回收明细">
      <SearchView {...search} placeholder="搜索商品" />
      <SortedList sort={sort} onSorted={pager.reload}>
        <PagedList
          recycles
          pager={pager}
          renderItem={({ item }) => <RecycleGoodsItemView item={item} canSeeCost={canSeeCost} />}
        />
      </SortedList>
      <GoodsFilter2 {...drawer} selectData={selectData} />
    </PageFrame>
  );
}

/**
 * The permission comes in as a prop, so the page asks for it once and not for each row.
 */
const RecycleGoodsItemView = ({ item, canSeeCost }: { item: ErpGoodsRecord; canSeeCost: boolean }) => (
  <View style={cardStyles.card}>
    <NumberLine label="编码:" number={item.stock_code}>
      <Tag text={ErpUtil.getGoodsType(item.goods_type)} tone="warning" />
    </NumberLine>
    <GoodsBlock pictures={item.front_pic} title={item.goods_title}>
      <Caption>客户：{item.customer?.name}</Caption>
      {canSeeCost && (
        <Caption>
          成本：
          <Sum fen={item.cost_price} size={28} />
        </Caption>
      )}
    </GoodsBlock>
    <View style={[cardStyles.foot, { justifyContent: 'space-between' }]}>
      <Text style={textStyles.caption}>总库存：{item.stock_num}</Text>
      <Text style={textStyles.caption}>可售：{item.available_stock_num}</Text>
      <Text style={textStyles.caption}>锁定：{item.locked_stock_num}</Text>
    </View>
  </View>
);
