import { post } from '@/core/request/endpoint';

/** Changes those fields of the user's profile that are sent. */
export const editNickNameAction =
  post<Partial<Record<'nickname' | 'introduction' | 'province' | 'city' | 'area', string>>>('api/v1/users/edit');
