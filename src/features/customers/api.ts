import { get, post } from '@/core/request/endpoint';
import type { CustomerQuery } from '@/erp/common/api';
import type { CustomerDetail, CustomerFields, CustomerTotals } from './types';

export const getCustomerListCount = get<CustomerQuery, CustomerTotals>('api/v1/erp/customer/list-count');
export const erpCustomerDetail = get<{ id: number }, CustomerDetail>('api/v1/erp/customer/detail');
/** Changes the customer with this `id`; without one it adds a customer. */
export const saveCustomer = post<CustomerFields>('api/v1/erp/customer/save');
