import { get, type Page, type Paging } from '@/core/request/endpoint';

export interface TestGoods {
  id: number;
  stock_code: string;
  goods_title: string;
  front_pic: string;
  retail_price: number;
  goods_status: number;
}

export interface TestGoodsParams extends Paging {
  keyword?: string;
  goods_status?: number;
  /** How many rows there are, the sample goods over and over. */
  count?: number;
  /** Milliseconds until the answer comes. */
  wait?: number;
  refuse?: boolean;
}

export const testGoods = get<TestGoodsParams, Page<TestGoods>>('api/v1/devtools/goods');
