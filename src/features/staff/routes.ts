import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { StaffMember, StaffRole } from './types';

export type StaffRoutes = {
  /** `type` 1: a tap hands the member to `callback`. */
  EmpManagerPage: { type?: number; callback?: (member: StaffMember) => void } | undefined;
  /** `callback` comes after a save. */
  EmpAddPage: { emp?: StaffMember; type?: 'edit'; callback?: () => void } | undefined;
  RoleManage: undefined;
  EmpAddRole: (Partial<StaffRole> & { type?: 'edit' }) | undefined;
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends StaffRoutes {}
}

export const staffScreens = {
  EmpManagerPage: { screen: lazy(() => import('./screens/EmpManagerPage')) },
  EmpAddPage: { screen: lazy(() => import('./screens/EmpAddPage')) },
  RoleManage: { screen: lazy(() => import('./screens/RoleManage')) },
  EmpAddRole: { screen: lazy(() => import('./screens/EmpAddRole')) },
} satisfies ScreenTable;
