import { get, type Page, type Paging } from '@/core/request/endpoint';

export interface EstimateType {
  /** Of the estimate's own category. */
  id: number;
  category_id: number;
  category_name: string;
  category_pic: string;
}

export const getEstimateTypeList = get<Paging & { is_show: 1 }, Page<EstimateType>>('api/v1/estimate/type-list');
