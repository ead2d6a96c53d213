import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { TraceRow } from '@/erp/common/order/types';
import type { PostalContact } from '@/features/identifyOrders/types';
import type { PayBody } from '@/ui/pay/makePayment';
import type {
  DetectionBrand,
  DetectionOrder,
  DetectionPayType,
  DetectionReport,
  DetectionShipment,
  DetectionTerms,
  ShipmentStart,
} from './types';

type Subject = { c_id: number; b_id: number };

// Ordering

export const getDetectionBrandList = get<Paging & { c_id: number; is_all?: 0 }, Page<DetectionBrand>>(
  'api/v1/detection/brands',
);
export const getDetectionOrderConfirm = get<Subject, DetectionTerms>('api/v1/detection/order-confirm');
export const createOrderDetection = post<
  Subject & { pay_type: DetectionPayType; appraisal_fee?: number; payment_paid?: number },
  { id: number }
>('api/v1/detection/create');
export const payOrderDetection = post<
  { id: number; pay_type: DetectionPayType; payment_paid?: number },
  { body?: PayBody }
>('api/v1/detection/pay');
export const cancelOrderDetection = post<{ id: number }>('api/v1/detection/cancel');

// Handing over

export const getDetectionShipmentDetail = get<{ id: number }, ShipmentStart>('api/v1/detection/shipment');
export const postDetectionShipCustomer = post<DetectionShipment>('api/v1/detection/ship');
export const cancelDetectionShipment = post<{ order_no: string }>('api/v1/detection/cancel-shipment');
export const updateDetectionTracking = post<{ order_no: string; shipment_number: string }>(
  'api/v1/detection/update-tracking',
);
export const updateDetectionAddress = post<PostalContact & { order_no: string }>('api/v1/detection/update-address');

// Following

/** `order_status` 0: all. */
export const getDetectionOrderList = get<
  Paging & { order_status: number; keyword?: string } & Partial<
      Record<'start_time' | 'end_time' | 'category_id' | 'brand_id', unknown>
    >,
  Page<DetectionOrder>
>('api/v1/detection/orders');
export const getDetectionOrderDetail = get<{ id: number }, DetectionOrder>('api/v1/detection/order');
/** With a `returnCode` the courier knows no such parcel. */
export const getDetectionExpress = get<
  { tracking_code: string; shipping_code?: string; phone: string },
  { returnCode?: string; data?: TraceRow[] }
>('api/v1/detection/express');
export const postConfirmReceipt = post<{ id: number }>('api/v1/detection/confirm-receipt');
export const getDetectionAppraisalDetail = get<{ order_no: string }, DetectionReport>('api/v1/detection/report');
