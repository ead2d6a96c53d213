import dayjs from 'dayjs';
import { useImperativeHandle, useState } from 'react';
import { goodsTypes } from '@/core/codes/goods';
import { formatDate, getToday } from '@/core/format/date';
import { useSetState } from '@/core/useSetState';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { FilterDrawer } from '@/erp/common/filter/FilterDrawer';
import { type FilterProps, makeFilter } from '@/erp/common/filter/makeFilter';
import { rangeFields } from '@/erp/common/filter/result';
import type {
  FilterConfig,
  FilterDrawerConfigItem,
  FilterDrawerResult,
  FilterOption,
  FilterSelection,
} from '@/erp/common/filter/types';
import { requestXianYuShopList } from '@/features/marketplace/api';
import { useRecord } from '@/ui/page/useRecord';
import { channels } from '../types';

const named = (ids: number[], nameOf: (id: number) => string) => ids.map((id) => ({ id, name: nameOf(id) }));
const options = (names: Record<string, string>) => Object.entries(names).map(([id, name]) => ({ id, name }));

const goodsSections: FilterConfig = [
  {
    title: '商品类型',
    key: 'goods_type',
    options: named([goodsTypes.boughtIn, goodsTypes.consigned, goodsTypes.other], ErpUtil.getGoodsType),
  },
  { title: '商品来源', key: 'goods_source', options: named([1, 2, 0], ErpUtil.getGoodsSource) },
  { title: '类目', key: 'category_id', type: 'category' },
  { title: '品牌', key: 'brand_id', type: 'brand' },
  { title: '成色', key: 'degree', type: 'degree' },
];

const shortFilter = (amount: string, staff: string, warehouse: string) =>
  makeFilter([
    ...goodsSections,
    { title: amount, key: 'peer_price', type: 'inputRange' },
    { title: staff, key: 'staff_id', type: 'staff' },
    { title: warehouse, key: 'w_id', type: 'warehouse' },
  ]);

/** For after-sales. */
export const OrderFilter4 = shortFilter('售后金额', '售后人员', '售后仓库');
/** For orders that an after-sale holds up. */
export const OrderFilter5 = shortFilter('订单金额', '开单人员', '开单仓库');

/** What any of these drawers has confirmed, as conditions of its list. */
export const formatFilterData = ({ peer_price, ...others }: FilterDrawerResult) => ({
  ...others,
  ...rangeFields(peer_price, 'price_start', 'price_end'),
});

const periods = {
  销售时间: ['sales_time_start', 'sales_time_end'],
  创建时间: ['create_start_time', 'create_end_time'],
} satisfies Record<string, [string, string]>;

const quickOptions = options({ today: '今天', week: '本周', month: '本月' });

/** Weeks begin on Monday here. */
function firstDayOf({ id }: FilterOption) {
  const today = dayjs();
  if (id === 'week') return formatDate(today.subtract((today.day() + 6) % 7, 'day'));
  return formatDate(id === 'month' ? today.startOf('month') : today);
}

const lockSection: FilterDrawerConfigItem = {
  title: '锁单时间',
  key: ['lock_start_time', 'lock_end_time'],
  type: 'select_time_list',
  options: options({
    yesterday: '昨天',
    today: '今天',
    sevenDays: '近七天',
    thisWeek: '本周',
    lastMonth: '上月',
    month: '本月',
  }),
};

/** The drawer of the lists of sale orders. */
export function OrderFilter({ ref, showLock, selectData, ...drawer }: FilterProps & { showLock?: boolean }) {
  const [selected, setSelected, , replaceSelected] = useSetState<FilterSelection>({ ...selectData });
  const [quick, setQuick] = useState<Record<string, FilterOption | undefined>>({});
  const [priceTitle, setPriceTitle] = useState('订单金额');
  const [staffTitle, setEmpTitle] = useState('开单人员');
  useImperativeHandle(ref, () => ({ setSelected, setPriceTitle, setEmpTitle }));
  const shops = useRecord({ ask: () => requestXianYuShopList(), isQuiet: true }).data ?? [];
  const isXianYu = (selected.order_source as FilterOption | null)?.id === channels.xianYu;
  // The workbench presets the time-out under a name of its own, which holds until that section is touched.
  const latePreset = selected.is_send_timeout as FilterOption | null | undefined;

  const periodSection = ([title, [start, end]]: [string, [string, string]]): FilterDrawerConfigItem => ({
    title,
    key: [start, end],
    type: 'dateRange',
    options: quickOptions,
    op_value: quick[title],
    onOptionChange(option) {
      const chosen = option.id === quick[title]?.id ? undefined : option;
      setQuick({ ...quick, [title]: chosen });
      setSelected({ [start]: chosen && firstDayOf(chosen), [end]: chosen && getToday() });
    },
    onChange({ value, type }) {
      setQuick({ ...quick, [title]: undefined });
      setSelected({ [type === 'start' ? start : end]: value });
    },
  });

  const config: FilterConfig = [
    ...goodsSections,
    {
      title: '发货超时',
      key: latePreset ? 'is_send_timeout' : 'is_screate_end_timeout',
      options: named([1, 2], (id) => (id === 1 ? '已超时' : '未超时')),
      callback(_, option) {
        if (!latePreset) return;
        setSelected({ is_send_timeout: null, is_screate_end_timeout: option.id === latePreset.id ? null : option });
      },
    },
    showLock ? lockSection : null,
    ...Object.entries(periods).map(periodSection),
    { title: priceTitle, key: 'peer_price', type: 'inputRange' },
    { title: '渠道店铺', key: 'sub_shop_id', type: 'shopList' },
    { title: staffTitle, key: 'staff_id', type: 'shopStaffList' },
    isXianYu
      ? {
          title: '开单店铺',
          key: 'authorize_id',
          options: shops.map(({ authorize_id, shop_name }) => ({ id: authorize_id, name: shop_name })),
        }
      : null,
    {
      title: '开单类型',
      key: 'sale_type',
      options: [
        { id: 0, name: '在库开单' },
        { id: 1, name: '不在库开单' },
        { id: 3, name: '抖音开单' },
      ],
    },
    { title: '销售途径', key: 'order_source', options: named([1, 2, 3, 4, 5, 6, 8], ErpUtil.getSource) },
    { title: '开单仓库', key: 'w_id', type: 'warehouse' },
  ];

  const confirm = ({ authorize_id, ...chosen }: FilterDrawerResult) => {
    const result: FilterDrawerResult = isXianYu && authorize_id ? { ...chosen, authorize_id } : chosen;
    for (const [start, end] of Object.values(periods)) {
      const given = [result[start], result[end]] as (string | undefined)[];
      const [first, last] = given.every(Boolean) ? given.sort() : given;
      setSelected({ [start]: first, [end]: last });
      if (first) result[start] = `${first} 00:00:00`;
      if (last) result[end] = `${last} 23:59:59`;
    }
    drawer.handleConfirm(result);
  };

  return (
    <FilterDrawer
      {...drawer}
      boolShopList
      config={config}
      selected={selected}
      setSelected={setSelected}
      resetSelected={() => replaceSelected({})}
      handleReset={() => setQuick({})}
      handleConfirm={confirm}
    />
  );
}
