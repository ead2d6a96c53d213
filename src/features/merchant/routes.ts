import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { BailChannel } from './types';

type MerchantRoutes = {
  SettleIn: undefined;
  BindAccount: undefined;
  /** `type`: "open" the shop's first bail, "other" more of it, "first" the buyer's first; else more of the buyer's. */
  Recharge: { type?: string } | undefined;
  /** `channel`: the bail that is shown first; without it the shop's, if there is one. */
  MyBail: { channel?: BailChannel } | undefined;
  FirstRecharge: undefined;
  /** `price`: the bail, in fen. */
  BuyerRefund: { price: number };
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends MerchantRoutes {}
}

export const merchantScreens = {
  SettleIn: { screen: lazy(() => import('./screens/SettleIn')) },
  BindAccount: { screen: lazy(() => import('./screens/BindAccount')) },
  Recharge: { screen: lazy(() => import('./screens/Recharge')) },
  MyBail: { screen: lazy(() => import('./screens/MyBail')) },
  FirstRecharge: { screen: lazy(() => import('./screens/FirstRecharge')) },
  BuyerRefund: { screen: lazy(() => import('./screens/BuyerRefund')) },
} satisfies ScreenTable;
