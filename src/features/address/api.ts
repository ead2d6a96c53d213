/*
 * Declares the calls for the user's address book: a paged reading, and posts that save or delete
 * one entry.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { UserAddress } from './types';

export const getMyAddressList = get<Paging, Page<UserAddress>>('api/v1/address/list');
/** Without an `id` it adds the address. */
export const addNewOrUpdateAddress = post<Omit<UserAddress, 'id'> & { id?: number }, { id: number }>(
  'api/v1/address/save',
);
export const addressDel = post<{ id: number }>('api/v1/address/delete');
