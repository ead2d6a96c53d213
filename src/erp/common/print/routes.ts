import { lazy } from '@/core/navigation/lazy';
import type { ScreenTable } from '@/core/navigation/routes';
import type { PrintableGoods, PrintParams } from './label';

export interface PrintLabelParams {
  /** The goods item whose label is printed, when there are no `printParams`. */
  id?: number;
  printParams?: PrintParams;
  /** Up to 100 goods, printed one after the other. */
  print_list?: PrintableGoods[];
}

type PrintRoutes = { PrintLabel: PrintLabelParams | undefined; ConnectPrinter: undefined };

declare module '@/core/navigation/routes' {
  interface AppRoutes extends PrintRoutes {}
}

export const printScreens = {
  PrintLabel: { screen: lazy(() => import('./screens/PrintLabel')) },
  ConnectPrinter: { screen: lazy(() => import('./screens/ConnectPrinter')) },
} satisfies ScreenTable;
