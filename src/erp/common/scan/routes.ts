import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';

export interface ScanResult {
  /** What the barcode or QR code says. */
  code: string;
}

export interface ScanQRCodeParams {
  callBack?: (result: ScanResult) => void;
  callback?: (result: ScanResult) => void;
  /** False: the scanner stays after its one read, until its opener closes or replaces it. */
  goBack?: boolean;
  /** Shows a line that says what to scan. */
  showText?: boolean;
  islogisticOrderNo?: boolean;
  fitList?: unknown;
  title?: string;
}

type ScanRoutes = { ScanQRCode: ScanQRCodeParams | undefined; ErpScan: undefined };

declare module '@/core/navigation/routes' {
  interface AppRoutes extends ScanRoutes {}
}

export const scanScreens = {
  ScanQRCode: { screen: lazy(() => import('./screens/ScanQRCode')) },
  ErpScan: { screen: lazy(() => import('./screens/ErpScan')) },
} satisfies ScreenTable;
