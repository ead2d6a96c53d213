import { erpShopInfo, type ShopErpSettings } from '@/features/shopSettings/api';
import { useRecord } from '@/ui/page/useRecord';

/** One of the shop's settings; off until it is known. */
export const useShopSwitch = (key: keyof ShopErpSettings) =>
  Number(useRecord({ ask: () => erpShopInfo(), isQuiet: true }).data?.[key]) === 1;
