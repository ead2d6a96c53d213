import { useRef, useState } from 'react';
import { stockStatus } from '@/core/codes/goods';
import { isOk } from '@/core/request/outcome';
import { erpGoodsList, type GoodsQuery } from '@/erp/common/api';
import { useGoodsList } from '@/features/goods/shared/useGoodsList';
import type { MarketplaceRoutes } from '../routes';
import type { BatchFields } from '../types';

export type SyncGoodsParams = MarketplaceRoutes['ErpXianYuGoodsList'] & { authorize_id: number };

/** The goods that are on a bound shop, or those that could be, and which of them the user has chosen. */
export function useSyncGoods({ authorize_id, is_sync, filterData }: SyncGoodsParams) {
  const [photo, setPhoto] = useState('');
  /** The list, by its `starts`, of which all goods are chosen, also those that haven't come yet. */
  const [allOf, setAllOf] = useState<number>();
  // "All goods" are those of the query behind the shown rows, not of one that is on its way or has failed.
  const queries = useRef<{ asked?: GoodsQuery; shown?: GoodsQuery }>({});

  function queryOf(conditions: GoodsQuery): GoodsQuery {
    const { sort_type, sort_rule, category_id } = conditions;
    const shelf = is_sync === 1 ? undefined : 2;
    const shop = { goods_status: shelf && stockStatus.sellable, sale_channel: 0, authorize_id, is_sync };
    return {
      ...(photo ? { search_img_url: photo, sort_type, sort_rule } : { ...conditions, ...shop }),
      goods_status_v2: shelf,
      category_id: category_id || undefined,
    };
  }

  const list = useGoodsList({
    filterData,
    perPage: photo ? 10 : 20,
    async ask(paging, conditions) {
      const query = queryOf(conditions);
      if (paging.page === 1) queries.current.asked = query;
      const reply = await erpGoodsList({ ...query, ...paging });
      if (isOk(reply) && queries.current.asked === query) queries.current.shown = query;
      return reply;
    },
    onSearch: () => setPhoto(''),
    onFilter: () => setPhoto(''),
  });

  const { pager, selection } = list;
  const isAll = allOf === pager.starts;
  const ids = pager.rows.map(({ id }) => id);
  const allRows = Object.assign(new Set(ids), selection, {
    toggleItem(id: number) {
      setAllOf(undefined);
      selection.setValue(ids.filter((one) => one !== id));
    },
  });

  return {
    list: isAll ? { ...list, selection: allRows } : list,
    photo,
    isAll,
    count: isAll ? pager.total : selection.size,
    toggleAll() {
      selection.clearSet();
      setAllOf(!isAll && ids.length > 0 ? pager.starts : undefined);
    },
    chooseCategory(id: number) {
      list.setFilter(({ brand_id, erp_brand_id, ...others }) => ({ ...others, category_id: id }));
      setPhoto('');
      list.reload();
    },
    searchByPhoto(url: string) {
      setPhoto(url);
      list.reload();
    },
    batchFields: (): BatchFields => ({
      authorize_id,
      ...(isAll ? { condition: queries.current.shown } : { erp_goods_id: [...selection] }),
    }),
  };
}
