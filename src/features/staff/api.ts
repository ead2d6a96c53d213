import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PermissionNode, StaffFields, StaffMember, StaffRole } from './types';

/** The groups of rights that roles are made of. */
export const permissionList = get<object, PermissionNode[]>('api/v1/saas/permission/list');
export const getSaasRoleList = get<object, StaffRole[]>('api/v1/saas/role/list');
export const saveRole = post<{ id?: number; role_name: string; permission_ids: number[] }>('api/v1/saas/role/save');
export const delRole = post<{ id: number }>('api/v1/saas/role/delete');
export const requestAddDefaultROle = post('api/v1/saas/role/add-default');

/** The shop's staff, without its owner. */
export const saasStaffList = get<Paging & { keyword?: string }, Page<StaffMember>>('api/v1/saas/staff/list');
export const addStaff = post<StaffFields>('api/v1/saas/staff/add');
export const editStaff = post<StaffFields & { id: number }>('api/v1/saas/staff/edit');
export const deleteEmp = post<{ id: number }>('api/v1/saas/staff/delete');
export const staffAuthsendSms = post<{ region: string; phone: string }>('api/v1/saas/staff/send-sms');

/** Who answers the shop's chats, unless it is the member with this `id`. */
export const getImStaffInfo = get<
  { id?: number },
  { staff_user_id?: number; staff_name?: string; staff_phone?: string }
>('api/v1/saas/staff/receptionist');
export const getNameTokenByStaffId = get<{ staff_id: number }, { username: string; access_token: string }>(
  'api/v1/im/staff-token',
);
