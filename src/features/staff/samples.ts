import type { Samples } from '@test/samples';
import { getSaasRoleList, saasStaffList } from './api';

export const samples: Samples = {
  EmpManagerPage: {
    owner: {},
    admin: { as: 'admin' },
    picking: { params: { type: 1, callback: () => undefined } },
    nobody: { as: 'dealer' },
  },
  RoleManage: { roles: {}, none: { as: 'dealer' } },
  EmpAddRole: {
    edited: {
      params: async ({ ask }) => ({ ...(await ask(getSaasRoleList, {}))[0], type: 'edit' }),
      tap: ['全部展开'],
    },
    new: {},
  },
  EmpAddPage: {
    new: {},
    edited: { params: async ({ ask }) => ({ emp: (await ask(saasStaffList, {})).data[0], type: 'edit' }) },
    explained: { tap: ['销售的权限说明'] },
  },
};
