import { get } from '@/core/request/endpoint';

interface SubShop {
  id: number;
  shop_name: string;
  /** 1: the staff member may sell there. */
  has_permission: number;
}
export const requestShopAppList = get<{ staff_id?: number }, SubShop[]>('api/v1/franchise/users-shop-sub/app-list');

export const requestStaffSelectList = get<{ sub_shop_id?: number }, { id: number; staff_name: string }[]>(
  'api/v1/erp/staff/select-list',
);
