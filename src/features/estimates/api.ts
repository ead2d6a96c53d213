/*
 * Binds each estimate request to its path and types, first what is sent and then what comes back.
 * The tests also use these constants to name an endpoint whose answer they set or whose requests
 * they count.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type {
  EstimateConfiguration,
  OfficialColorGroup,
  OfficialSize,
  PriceEstimateOrder,
  PriceEstimateSubmit,
  SeriesFilter,
  SupplementRecord,
  YearCode,
} from './types';

export interface EstimateType {
  /** Of the estimate's own category. */
  id: number;
  category_id: number;
  category_name: string;
  category_pic: string;
}

/**
 * The literal type `1` obliges callers to send `is_show` and allows no other value.
 */
export const getEstimateTypeList = get<Paging & { is_show: 1 }, Page<EstimateType>>('api/v1/estimate/type-list');

export const getEstimateConfigurationDetail = get<{ id: number }, EstimateConfiguration>(
  'api/v1/estimate/configuration',
);
export const getYearCodeList = get<Paging & { brand_id?: number; category_id?: number }, YearCode[]>(
  'api/v1/year-code/list',
);
export const getHermesColorList = get<SeriesFilter, OfficialColorGroup[]>('api/v1/official/colors');
export const getHermesSizeList = get<SeriesFilter, OfficialSize[]>('api/v1/official/sizes');

/** The estimate cards that an order takes, and those that the user has. */
export const getPriceEstimatePayInfo = get<object, { card_num: number; valuation_card_num: number }>(
  'api/v1/valuation/pay-info',
);
/**
 * `Partial` lets the compiler accept an order with fields left out, so completeness has to be
 * checked before the call.
 */
export const submitPriceEstimateOrder = post<Partial<PriceEstimateSubmit>, { order_num: string; order_id: number }>(
  'api/v1/valuation/create',
);
export const priceEstimateDetailData = get<
  { order_id: number | string; push_count_type?: unknown },
  PriceEstimateOrder
>('api/v1/valuation/order');

/**
 * An absent field means no filter: after a reset the list is requested with `start_time`
 * undefined.
 */
interface EstimateListFilter {
  status?: number;
  search?: string;
  start_time?: string;
  end_time?: string;
  category_id?: number;
  brand_id?: number;
}
export const priceEstimateListData = get<Paging & EstimateListFilter, Page<PriceEstimateOrder>>(
  'api/v1/valuation/list',
);
export const remindOrder = post<{ order_num: string }, null>('api/v1/valuation/remind');

/** The newest first. */
export const getAddRecordList = get<{ order_number: string }, SupplementRecord[]>('api/v1/valuation/supplements');
/**
 * Names the order `order_num`, whereas `getAddRecordList` asks by `order_number`. The photos are
 * required, the remark is not.
 */
export const submitAddRecord = post<{ order_num: string; photos: string[]; remark?: string }, null>(
  'api/v1/valuation/supplement',
);
