import { joinScreens, registerScreens } from '@/core/navigation/registry';
import type { RouteName, ScreenEntry } from '@/core/navigation/routes';
import { catalogueScreens } from '@/erp/common/catalogue/routes';
import { pickScreens } from '@/erp/common/pick/routes';
import { printScreens } from '@/erp/common/print/routes';
import { scanScreens } from '@/erp/common/scan/routes';
import { addressScreens } from '@/features/address/routes';
import { bidScreens } from '@/features/bids/routes';
import { buyRequestScreens } from '@/features/buyRequests/routes';
import { careScreens } from '@/features/care/routes';
import { chatScreens } from '@/features/chat/routes';
import { communityScreens } from '@/features/community/routes';
import { consignmentScreens } from '@/features/consignment/routes';
import { courseScreens } from '@/features/courses/routes';
import { customerScreens } from '@/features/customers/routes';
import { devScreens } from '@/features/devtools/routes';
import { estimateScreens } from '@/features/estimates/routes';
import { exhibitionScreens } from '@/features/exhibitions/routes';
import { financeScreens } from '@/features/finance/routes';
import { goodsScreens } from '@/features/goods/routes';
import { identifyScreens } from '@/features/identify/routes';
import { identifyOrderScreens } from '@/features/identifyOrders/routes';
import { inboundScreens } from '@/features/inbound/routes';
import { inspectionScreens } from '@/features/inspection/routes';
import { listingsScreens } from '@/features/listings/routes';
import { liteSalesScreens } from '@/features/liteSales/routes';
import { liteStockScreens } from '@/features/liteStock/routes';
import { liveScreens } from '@/features/live/routes';
import { lockScreens } from '@/features/locks/routes';
import { loginScreens } from '@/features/login/routes';
import { marketScreens } from '@/features/market/routes';
import { marketplaceScreens } from '@/features/marketplace/routes';
import { membershipScreens } from '@/features/membership/routes';
import { merchantScreens } from '@/features/merchant/routes';
import { mineScreens } from '@/features/mine/routes';
import { padScreens } from '@/features/pad/routes';
import { priceScreens } from '@/features/prices/routes';
import { recognitionScreens } from '@/features/recognition/routes';
import { salesScreens } from '@/features/sales/routes';
import { schoolScreens } from '@/features/school/routes';
import { sellerReturnScreens } from '@/features/sellerReturns/routes';
import { shopSettingsScreens } from '@/features/shopSettings/routes';
import { sourceScreens } from '@/features/sources/routes';
import { staffScreens } from '@/features/staff/routes';
import { stockCheckScreens } from '@/features/stockChecks/routes';
import { tradeScreens } from '@/features/trade/routes';
import { verificationScreens } from '@/features/verification/routes';
import { walletScreens } from '@/features/wallet/routes';
import { warehouseScreens } from '@/features/warehouses/routes';
import { webScreens } from '@/features/web/routes';
import { workbenchScreens } from '@/features/workbench/routes';

export { loginScreens, padScreens };

/** All screens above the tabs: one line for each area. */
const joined = joinScreens([
  scanScreens,
  printScreens,
  catalogueScreens,
  pickScreens,
  addressScreens,
  careScreens,
  exhibitionScreens,
  mineScreens,
  sourceScreens,
  consignmentScreens,
  customerScreens,
  financeScreens,
  stockCheckScreens,
  warehouseScreens,
  lockScreens,
  sellerReturnScreens,
  goodsScreens,
  identifyScreens,
  estimateScreens,
  bidScreens,
  buyRequestScreens,
  merchantScreens,
  verificationScreens,
  membershipScreens,
  walletScreens,
  identifyOrderScreens,
  inspectionScreens,
  inboundScreens,
  liteStockScreens,
  liteSalesScreens,
  recognitionScreens,
  chatScreens,
  communityScreens,
  courseScreens,
  shopSettingsScreens,
  staffScreens,
  liveScreens,
  marketScreens,
  marketplaceScreens,
  priceScreens,
  listingsScreens,
  tradeScreens,
  salesScreens,
  schoolScreens,
  webScreens,
  workbenchScreens,
  devScreens,
]);

/** The tab bar, the login and the tablet's screen are drawn apart; any other declared route needs its screen here. */
type AboveTabs = Exclude<RouteName, 'Tabbar' | keyof typeof loginScreens | keyof typeof padScreens>;

export const screens: Record<string, ScreenEntry> = joined satisfies Record<AboveTabs, ScreenEntry>;

registerScreens(screens);
