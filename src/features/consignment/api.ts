import { get } from '@/core/request/endpoint';
import type { TraceRow } from '@/features/sales/types';

/** The way of the parcel in which goods go back to the shop that gave them. */
export const salesReturnLogisticsApi = get<{ id: number }, TraceRow[]>('api/v1/consignment-desk/return-logistics');
