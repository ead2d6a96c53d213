import type { ErpGoodsRecord } from '@/erp/common/api';
import type { FilterDrawerResult, FilterSelection } from '@/erp/common/filter/types';

declare module '@/core/emitter' {
  interface AppSignals {
    /** Goods were booked in or edited. */
    erpGoodsListRefresh: [];
  }
}

/** A goods item as its detail holds it and hands it on: the prices are yuan, or "-" where they are hidden. */
export type GoodsDetail = ErpGoodsRecord &
  Record<'cost_price' | 'peer_price' | 'agent_price' | 'retail_price' | 'redeem_price', number | string>;

export interface GoodsSortCode {
  /** The group that it belongs to. */
  keyword: string;
  title: string;
  /** Sent as `sort_rule`: 2 the newest or highest first, 1 the other way. */
  value: number;
  sort_type: number;
}

/** What a goods list is filtered by when it opens. */
export interface GoodsListParams {
  /** As request fields; they hold until the drawer is confirmed. */
  filterData?: FilterDrawerResult;
  /** The same as the drawer marks it. */
  selectData?: FilterSelection;
}

/** With `page_type` "select" a list is a picker of several goods. */
export interface GoodsPickerParams extends GoodsListParams {
  page_type?: string;
  confirmText?: string;
  onSelect?: (ids: number[], goods: ErpGoodsRecord[]) => unknown;
}

export interface WarehouseGoodsPickerParams extends GoodsPickerParams {
  filter_position_id?: number;
  filter_temporary_warehouse_id?: number;
}

export interface GoodsDetailParams {
  id: number;
  /** Called when the goods item has been deleted, before the screen closes. */
  delGoods?: () => void;
  /** 1: it lies in the recycle bin. */
  delete_status?: number;
  /** Called when it has been edited. */
  renderList?: () => void;
}
