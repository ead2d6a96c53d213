import type { RouteName } from '@/core/navigation/routes';
import type { SaasSaleRecord } from '@/features/liteSales/types';

export const isOnlineSale = ({ order_type }: SaasSaleRecord) => order_type === 4;

/** The screen that shows a sale: for one through the market that is the trade order. */
export const routeOf = (record: SaasSaleRecord): [name: RouteName, params: object] =>
  isOnlineSale(record)
    ? ['OrderDetailInsidePage', { order_no: record.order_num }]
    : ['StockOrderDetailView', { id: record.id }];
