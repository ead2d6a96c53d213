import { usePermission } from '@/core/account/permission';
import { shelfStatus, stockStatus } from '@/core/codes/goods';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { PagedList } from '@/ui/list/PagedList';
import { PageFrame } from '@/ui/page/PageFrame';
import { type ErpGoodsRecord, erpGoodsList2 } from '../../api';
import { StockUtil } from '../../codes/StockUtil';
import { SearchView } from '../../list/SearchView';
import { SortedList, useGoodsSort } from '../../list/SortedList';
import { useSearchedList } from '../../list/useSearchedList';
import { isOutOfSight } from '../../outOfSight';
import { GoodsFilter2, GoodsFilter5 } from '../filters';
import { SelectGoodsItemView2 } from '../SelectGoodsItemView';
import { useHandBack } from '../useHandBack';

/** Chooses one of the goods on the shelf, and where it lies in several warehouses, from which of them. */
export default function SelectGoodsSingleListPage({ route }: ScreenProps<'SelectGoodsSingleListPage'>) {
  const { goods_w_ids = [], filter_no_goods_type, stock_id, c_id, source, goods_type, ...given } = route.params ?? {};
  const { selectData, callback } = given;
  const page = usePage();
  const [canSeeCost = false] = usePermission('is_show_cost');
  const handBack = useHandBack(callback);
  const sort = useGoodsSort();
  const { pager, search, drawer } = useSearchedList<ErpGoodsRecord>({
    // Goods that the form holds are left out of a page, so it has to bring more.
    perPage: goods_w_ids.length < 10 ? 10 : goods_w_ids.length + 5,
    ask: (paging, filter, keyword) =>
      erpGoodsList2({
        ...paging,
        goods_status: stockStatus.sellable,
        goods_status_v2: shelfStatus.on,
        filter_no_goods_type: filter_no_goods_type || null,
        ...filter,
        keyword,
        ...sort.fields,
        w_id: stock_id || undefined,
        c_id: c_id || undefined,
        ...(source !== undefined && { source }),
        ...(goods_type !== undefined && { goods_type }),
      }),
    keep({ stock_code, goods_warehouse_stocks }) {
      // A warehouse that the goods have left may still stand there, with no pieces.
      const only = StockUtil.getStockAva(goods_warehouse_stocks) || goods_warehouse_stocks?.[0];
      const hasOthers = StockUtil.isMulStock(goods_warehouse_stocks);
      return !only || hasOthers || !goods_w_ids.includes(`${stock_code}-${only.warehouse_id}`);
    },
  });

  const choose = (goods: ErpGoodsRecord) => {
    if (StockUtil.isMulStock(goods.goods_warehouse_stocks)) {
      skipPage(page, 'SelectGoodsStockPage', { goods_w_ids, data: goods, callback: callback && handBack });
    } else if (goods.available_stock_num === 0) {
      ToastBox.show('可售库存为0，该商品不能选择！');
    } else if (!isOutOfSight(goods)) {
      handBack(goods);
    }
  };

  const Filter = goods_type === undefined ? GoodsFilter2 : GoodsFilter5;
  return (
    <PageFrame title="选择商品">
      <SearchView {...search} placeholder="搜索商品" />
      <SortedList sort={sort} onSorted={pager.reload}>
        <PagedList
          recycles
          pager={pager}
          renderItem={({ item }) => (
            <SelectGoodsItemView2 item={item} is_show_cost={canSeeCost} onTapCheck={() => choose(item)} />
          )}
        />
      </SortedList>
      <Filter {...drawer} selectData={selectData} />
    </PageFrame>
  );
}
