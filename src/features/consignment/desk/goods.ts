import { skipPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import type { PickerParams } from '../routes';
import { groupedYuan } from '../rules';

/** Names the desk's stock in every request for it. */
export const source = 'psa_shop';

export const totals = (order: {
  goods_num?: number;
  total_price?: number;
}): [string, number | string | undefined][] => [
  ['合计数量', order.goods_num],
  ['合计金额', `¥${groupedYuan(order.total_price)}`],
];

/** Opens the picker on what a customer has consigned, without the `rows` that the return has already. */
export const pickReturnGoods = (
  page: PageRef,
  c_id: number | undefined,
  rows: { id: number }[],
  onSelect: PickerParams['onSelect'],
) =>
  skipPage(page, 'SendToSaleSelectGoods', {
    is_allow_return: 1,
    filterData: { is_allow_return: 1, c_id: c_id ?? null, filter_goods_id: rows.map(({ id }) => id).join() },
    onSelect,
  });
