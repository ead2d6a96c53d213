import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { BankCard, CameraGuideResult } from './types';

type WalletRoutes = {
  /** `pop`: how many screens the way back closes. From "submitOrder" the care orders are told to reload. */
  PayResult: { type: string; pop?: number; from?: string };
  /** With `callBack` the list is a picker. */
  MyBank: { callBack?: (card: BankCard) => void } | undefined;
  AddBank: undefined;
  SetBank: { data: BankCard };
  /** `type`: "front" or "back" of an identity card, or "bank". */
  CameraGuide: { type: string; callBack?: (result: CameraGuideResult) => void };
  MyBalance: undefined;
  Withdraw: undefined;
  CompanyPayView: {
    orderNo?: string;
    /** The proofs handed in before, joined by commas. */
    files?: string;
    cantEdit?: boolean;
    failureReason?: string;
    /** The way back leads to the order. */
    shouldNotGoBack?: boolean;
  };
};

declare module '@/core/navigation/routes' {
  interface AppRoutes extends WalletRoutes {}
}

export const walletScreens = {
  PayResult: { screen: lazy(() => import('./screens/PayResult')) },
  MyBank: { screen: lazy(() => import('./screens/MyBank')) },
  AddBank: { screen: lazy(() => import('./screens/AddBank')) },
  SetBank: { screen: lazy(() => import('./screens/SetBank')) },
  CameraGuide: { screen: lazy(() => import('./screens/CameraGuide')) },
  MyBalance: { screen: lazy(() => import('./screens/MyBalance')) },
  Withdraw: { screen: lazy(() => import('./screens/Withdraw')) },
  CompanyPayView: { screen: lazy(() => import('./screens/CompanyPayView')) },
} satisfies ScreenTable;
