import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type {
  AppraisalReport,
  AuthenOrder,
  AuthenRow,
  Material,
  MaterialSubject,
  OrderFilter,
  PostalContact,
  RealOrder,
} from './types';

// By photos

/** `type`: a state, or 0 for all. */
export const getAuthenOrderListData = get<Paging & OrderFilter & { type: number; is_franchisee?: 1 }, Page<AuthenRow>>(
  'api/v1/identification/orders',
);
export const getAuthenOrderDetail = get<{ order_num: string }, AuthenOrder>('api/v1/identification/order');
export const cancelIdentityOrderAction = post<{ order_num: string }>('api/v1/identification/cancel');
export const imageIdenRefundAction = post<{ order_num: string }, { result: boolean }>('api/v1/identification/refund');

export interface ExtraPhotoParams {
  ident_result_id: number;
  /** JSON text of the points. */
  photos: string;
  /** Addresses of further photos, joined by commas. */
  other_pic?: string;
  remark?: string;
}
export const addExtraPhotoAction = post<ExtraPhotoParams>('api/v1/identification/extra-photos');

// The item itself, or a CCIC listing

export const getRealOrderList = get<Paging & OrderFilter & { status: number; type?: number }, Page<RealOrder>>(
  'api/v1/real-identification/orders',
);
/** The number of orders by state. */
export const getRealOrderListCount = get<{ type?: number }, Record<number, number>>(
  'api/v1/real-identification/order-count',
);
export const getRealOrderDetail = get<{ id: number }, RealOrder>('api/v1/real-identification/order');
export const cancelRealOrder = post<{ id: number; cancel_reason: string }>('api/v1/real-identification/cancel');

/** `platform` gets the parcel, `user` gets the item back. */
export const postMyCommodity = post<{
  id: number;
  code: string;
  shipment_number: string;
  platform: PostalContact;
  user: PostalContact;
}>('api/v1/real-identification/send');
export const updateIdentityLogisticinfo = post<{ id: number; type: 1; code: string; shipment_number: string }>(
  'api/v1/real-identification/update-logistic',
);

/** Of the goods of a trade order. */
export const appraisalReportDetail = get<{ order_no: string }, AppraisalReport>('api/v1/appraisal/report-detail');

export const getRecommandMaterialList = get<MaterialSubject, Material[]>('api/v1/material/recommend-list');
