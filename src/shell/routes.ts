import type { ScreenTable } from '@/core/routes';
import { loginScreens } from '@/features/login/routes';

export { loginScreens };

/** The tablet's one screen. */
export const padScreens: ScreenTable = {};

/** All screens above the tabs: one line for each area. */
export const screens: ScreenTable = {};
