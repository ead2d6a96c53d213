/*
 * Holds the fixed lists and small derivations for sales: order types, the returned state and the
 * date ranges of the periods.
 */
import dayjs from 'dayjs';
import { liteSaleStatus } from '@/core/codes/sales';
import { formatDate } from '@/core/format/date';
import type { SaasSaleRecord } from '../types';

/**
 * Ids follow from position: 同行订单 is 1 and 线上销售订单 is 4. Reordering or inserting a name would change
 * the meaning of ids already recorded.
 */
export const orderTypes = ['同行订单', '零售订单', '其他订单', '线上销售订单'].map((name, index) => ({
  id: index + 1,
  name,
}));

export const orderTypeName = (type?: number) => orderTypes.find(({ id }) => id === type)?.name ?? '';

/**
 * A record without a status counts as sold; any status other than sold counts as returned.
 */
export const isReturned = ({ status = liteSaleStatus.sold }: SaasSaleRecord) => status !== liteSaleStatus.sold;

export const stateOf = (record: SaasSaleRecord) =>
  isReturned(record) ? ({ text: '已退货', tone: 'grey' } as const) : ({ text: '已售出', tone: 'success' } as const);

export const periods = [
  { id: 'yesterday', name: '昨天', back: 1, unit: 'day' },
  { id: 'today', name: '今天', back: 0, unit: 'day' },
  { id: 'curmonth', name: '本月', back: 0, unit: 'month' },
  { id: 'premonth', name: '上月', back: 1, unit: 'month' },
  { id: 'curyear', name: '今年', back: 0, unit: 'year' },
] as const;

/** The first and the last day of a period. */
export function timeParam({ back, unit }: (typeof periods)[number], today = dayjs()) {
  // Going back comes first, then the range is widened. One month back from March 31 of a leap year
  // is February 29, which gives February 1 to 29.
  const day = today.subtract(back, unit);
  return { start_at: formatDate(day.startOf(unit)), end_at: formatDate(day.endOf(unit)) };
}
