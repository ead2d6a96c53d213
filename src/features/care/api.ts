/*
 * Defines the calls for care orders and the care balance: each constant is a function made by
 * `get` or `post` from a path, with the types of its question and answer. An order starts with
 * `createNurseOrder`, whose answer holds the id that payment, detail and cancelling take. Both
 * payment calls may answer without a `body`, so a caller has to allow for that.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PayBody } from '@/ui/pay/makePayment';
import type {
  BalanceRecordEntry,
  BookedOrder,
  CareBalance,
  ChosenOrder,
  Courier,
  CustomerServiceInfo,
  DepositSku,
  HandOver,
  Logistics,
  NurseOrder,
  ProjectGroup,
} from './types';

export const getAdvertisement = get<object, { image_url?: string }>('api/v1/nurse/advertisement');
export const getCustomerService = get<object, CustomerServiceInfo>('api/v1/nurse/customer-service');
export const getNurseProjectList = get<object, ProjectGroup[]>('api/v1/nurse/projects');

/**
 * Without a `status` the question names none, so the list isn't narrowed to one.
 */
export const getNurseOrderList = get<Paging & { status?: number }, Page<NurseOrder>>('api/v1/nurse/order/list');
/** The number of orders by status. */
export const getNurseOrderBadge = get<{ platform: 1 }, Record<string, number>>('api/v1/nurse/order/badge');
export const getNurseOrderDetail = get<{ id: number }, NurseOrder>('api/v1/nurse/order/detail');
export const getNurseOrderLogistics = get<{ tracking_code: string; shipping_code: Courier; phone?: string }, Logistics>(
  'api/v1/nurse/order/logistics',
);
/**
 * Takes either of two kinds of order, but answers with just the id; the order itself has to be
 * asked for by `getNurseOrderDetail`.
 */
export const createNurseOrder = post<ChosenOrder | BookedOrder, { id: number }>('api/v1/nurse/order/create');
/** The care balance is charged by this very call. */
export const createNurseOrderPay = post<{ id: number; pay_type: number }, { body?: PayBody }>('api/v1/nurse/order/pay');
/**
 * The literal type fixes `platform` at 0 here, while the badge call fixes it at 1, so the compiler
 * refuses a mix-up.
 */
export const cancelNurseOrder = post<{ id: number; platform: 0 }>('api/v1/nurse/order/cancel');
/**
 * Shipments go by `order_no` and not by the id that the order calls use, for creating and
 * cancelling alike.
 */
export const createNurseOrderShipment = post<HandOver & { order_no: string }>('api/v1/nurse/shipment/create');
export const cancelNurseOrderShipment = post<{ order_no: string }>('api/v1/nurse/shipment/cancel');

export const getMyBalance = get<object, CareBalance>('api/v1/nurse/balance');
/** `change_type`: 1 recharges, 0 uses. */
export const getMyBalanceRecord = get<Paging & { change_type?: number }, Page<BalanceRecordEntry>>(
  'api/v1/nurse/balance/records',
);
export const getDepositSku = get<object, DepositSku[]>('api/v1/nurse/deposit/options');
/** `pay_type` here: 1 WeChat Pay, 2 Alipay. */
export const createDeposit = post<{ config_id: number; pay_type: number }, { body?: PayBody }>(
  'api/v1/nurse/deposit/create',
);
