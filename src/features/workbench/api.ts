/*
 * Declares the workbench's endpoints as typed calls: the first type given to get or post is what
 * is sent, the second what comes back. ranking and trend build families of calls with equal types,
 * which lets RankingCard and the subjects take any member of a family as a value. The components
 * that use them depend on these types, so a changed answer shows up there when compiling.
 */
import type { Amount } from '@/core/format/price';
import { get, post } from '@/core/request/endpoint';
import type {
  AnalyRange,
  AnalySummary,
  FiguresQuery,
  FunctionEntry,
  PartnerShop,
  RankingRow,
  StaffFigures,
  TrendPoint,
  WorkStatistics,
  WorkTodoCounts,
} from './types';

export const workTodo = get<FiguresQuery, WorkTodoCounts>('api/v1/erp/work/todo');
export const workStatistics = get<FiguresQuery, WorkStatistics>('api/v1/erp/work/statistics');

/**
 * The name is the last part of the path: 'sale-list' asks api/v1/erp/statistics/sale-list.
 */
const ranking = (name: string) => get<FiguresQuery, RankingRow[]>(`api/v1/erp/statistics/${name}`);
export const statisticsSaleList = ranking('sale-list');
export const statisticsRecoveryList = ranking('recovery-list');
export const statisticsSaleWayList = ranking('sale-way-list');

export const allPermissionFun = get<object, FunctionEntry[]>('api/v1/erp/work/functions');
export const commonFun = get<object, FunctionEntry[]>('api/v1/erp/work/common-functions');
/**
 * Sends the ids as one list; their type follows FunctionEntry, so the two can't drift apart.
 */
export const setCommonFun = post<{ permission_id: FunctionEntry['id'][] }>('api/v1/erp/work/set-common-functions');

export const getPartnerShopDetail = get<object, PartnerShop>('api/v1/partner-shop/detail');
/** The code of a page of the mini-program. `t`: 1 a shop, 2 goods; `uid` is the sharer. */
export const getFWxCode = post<{ code_params: { id: number | string; t: 1 | 2; uid: number } }, { qrcode_url: string }>(
  'api/v1/partner-shop/wx-code',
);

/**
 * A single summary, unlike the lists of the next two; the summary type in subjects.ts allows for
 * both.
 */
export const profileAnaly = get<AnalyRange, AnalySummary>('api/v1/analysis/profit');
export const produceInAnaly = get<AnalyRange, AnalySummary[]>('api/v1/analysis/goods-in');
export const produceOrderAnaly = get<AnalyRange, AnalySummary[]>('api/v1/analysis/orders');
export const empAnaly = get<AnalyRange, StaffFigures[]>('api/v1/analysis/staff');

/**
 * The name stands before the ending: 'orders-value' asks api/v1/analysis/orders-value-trend. The
 * answers share a type but not a unit, so the caller has to state it, as subjects.ts does.
 */
const trend = (name: string) => get<AnalyRange, TrendPoint[]>(`api/v1/analysis/${name}-trend`);
export const profileTrendAnaly = trend('profit');
export const profilePercentTrendAnaly = trend('margin');
export const productInTrendAnaly = trend('goods-in');
export const productInMoneyTrendAnaly = trend('goods-in-value');
export const productOrderTrendAnaly = trend('orders');
export const productOrderMoneyTrendAnaly = trend('orders-value');

/** `time_type`: 1 today, 2 this week, 3 this month. */
export type SaasQuery = { time_type: number; employee_id?: number };
/**
 * Builds an answer type from field names: Figures<'num'> is { num?: Amount }. All fields are
 * optional, so readers must cope with a missing one.
 */
type Figures<K extends string> = Partial<Record<K, Amount>>;

export const saasSalesData = get<SaasQuery, AnalySummary>('api/v1/saas/sales-data');
export const saasRefundData = get<SaasQuery, Figures<'refund_price' | 'return_rate'>>('api/v1/saas/refund-data');
/**
 * Its query type asks for no time_type, unlike the two calls above.
 */
export const saasGoodsData = get<object, Figures<'cost_price' | 'peer_price' | 'retail_price' | 'num'>>(
  'api/v1/saas/goods-data',
);
