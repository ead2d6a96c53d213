/*
 * Describes the tiles of the mine tab as plain data, built from MineState on each call so that
 * counts, badges and conditional entries follow the account. Nothing is checked or opened here. An
 * entry only carries what a tap needs, and useEntries reads it in a fixed order: permission,
 * gates, event, sharing, screen. Changing an id can therefore change which checks a tap goes
 * through, since isGated and passesGates go by id as well as by flag.
 */
import type { Right } from '@/core/account/permission';
import { buildSettings } from '@/core/config';
import type { RouteName } from '@/core/navigation/routes';
import type { IconName } from '@/ui/Icon';
import type { MineState } from './useMine';

export interface MineTabEntry {
  /** The trade card and the grids count their ids apart. */
  id?: number;
  /**
   * Also the React key in EntryGrid, so two entries of one list can't share a name.
   */
  name: string;
  icon: IconName;
  /** The screen that it opens, with `extra`. */
  url?: RouteName;
  /**
   * Passed to the screen as its parameters, together with `url`.
   */
  extra?: object;
  /**
   * The tap shares the shop's card; the entry that sets this has no `url`, so no screen follows.
   */
  isShare?: true;
  /**
   * Asked before the gates; without this right the tap ends in a toast.
   */
  permission?: Right;
  /** It wants a named main account and a verification, as the live tile and the ids 300 to 309 do anyway. */
  isGated?: true;
  /**
   * Reported only once permission and gates have let the tap through, so refused taps aren't
   * counted.
   */
  event?: string;
  /**
   * Drawn as a badge when above 0, unless `badge` is set, which takes its place.
   */
  count?: number;
  badge?: string;
}

/**
 * passesGates picks its extra checks by these ids. inbound and sale also lie in the range that
 * isGated covers, so they need no flag of their own.
 */
export const entryIds = { live: 208, inbound: 300, sale: 301 };

/**
 * A missing id becomes 0, which is outside the range, so such an entry is gated only by its own
 * flag. The workbench, 302, is gated although it sets none.
 */
export const isGated = ({ id = 0, isGated }: MineTabEntry) =>
  isGated || id === entryIds.live || (id >= 300 && id <= 309);

/**
 * These entries share the WebView screen and differ only in the path after the course shop's
 * address. `as const` keeps the url a literal type, since a plain string wouldn't fit RouteName.
 */
const coursePage = (path: string) => ({ url: 'WebView', extra: { url: buildSettings.courseShop + path } }) as const;

/**
 * The first entry wears its badge only while mayBump holds. The order counts are undefined until
 * the summary has loaded, which EntryGrid treats as no badge.
 */
export function tradeEntries({ summary, mayBump, avatar, username }: MineState): MineTabEntry[] {
  // Sales and purchases open the same screen and are told apart by `type` in their extra: 0 for
  // sold, 1 for bought.
  const orders = { url: 'OrderListInsidePage' } as const;
  return [
    {
      id: 3,
      name: '贸易商品',
      icon: 'tag',
      url: 'QuorGoodsListPage',
      permission: 'sales_channel_quor_trade',
      isGated: true,
      badge: mayBump ? '去擦亮' : undefined,
    },
    {
      name: '我卖出的',
      icon: 'receipt',
      ...orders,
      extra: { type: 0 },
      event: 'PersonalCenter.SaleEntry',
      count: summary.sell_order_count,
    },
    {
      name: '我购买的',
      icon: 'shopping-bag',
      ...orders,
      extra: { type: 1 },
      event: 'PersonalCenter.BuyEntry',
      count: summary.buy_order_count,
    },
    {
      name: '我的议价',
      icon: 'messages-square',
      url: 'MyBid',
      permission: 'trade_bargaining',
      event: 'Bid.MyList.Btn',
    },
    { name: '我的足迹', icon: 'footprints', url: 'MyFoot', event: 'Mine.Foot' },
    { name: '我的店铺', icon: 'store', url: 'ShopDetailPage', extra: { isSelf: true } },
    { name: '我的商品', icon: 'boxes', url: 'MyStockGoodsListView', permission: 'goods', isGated: true },
    { name: '店铺码', icon: 'qr-code', url: 'ShopCodePage', extra: { avatar, username }, isGated: true },
    {
      id: entryIds.live,
      name: '我的直播',
      icon: 'video',
      url: 'MyLiveListPage',
      permission: 'live',
      event: 'Mine.MyLive',
      badge: '新增功能',
    },
    { name: '我的收藏', icon: 'star', url: 'MyCollectPage' },
  ];
}

/** The grids under the trade card, by their titles. */
export function gridsOf({ info, basic, summary, staffInfo, isFranchise }: MineState): Record<string, MineTabEntry[]> {
  // Staff may also own a small shop, but here they work in their employer's.
  const lacksWorkbench = !staffInfo && summary.is_self_shop && !summary.erp_shop_created;
  // Gives a list of one or of none to spread, so a hidden entry leaves no hole in its grid.
  // isShown may be any value and is tested for truth, as with info.shop, which is an object or
  // undefined.
  const when = (isShown: unknown, entry: MineTabEntry) => (isShown ? [entry] : []);
  // Objects keep such text keys in the order written, so this is also the order of the grids for
  // whoever iterates over them. With an empty summary lacksWorkbench is falsy and the workbench
  // leads to ErpTab; HomeGuidePage needs is_self_shop without erp_shop_created, and no known
  // staffInfo.
  return {
    店铺管理: [
      {
        id: entryIds.inbound,
        name: '商品入库',
        icon: 'package-plus',
        url: 'PutInGoods',
        extra: { forchoose: false },
        permission: 'goods_in',
      },
      {
        id: entryIds.sale,
        name: '销售开单',
        icon: 'file-plus',
        url: 'MyStockGoodsListView',
        extra: { forchoose: true },
        permission: 'order_sale_create',
      },
      { id: 302, name: '工作台', icon: 'layout-dashboard', url: lacksWorkbench ? 'HomeGuidePage' : 'ErpTab' },
      { id: 303, name: '经营分析', icon: 'chart-line', url: 'ManageAnalyPage' },
      ...when(info?.shop, { name: '分享店铺', icon: 'share-2', isShare: true }),
    ],
    我的订单: [
      { id: 2, name: '图片鉴定', icon: 'image', url: 'CombineListView', extra: { index: 0, orderstatus: 1 } },
      { id: 15, name: '实物鉴定', icon: 'scan-search', url: 'CombineListView', extra: { index: 1, orderstatus: 1 } },
      {
        id: 18,
        name: '检测订单',
        icon: 'clipboard-check',
        url: 'QoCombineListView',
        extra: { index: 1, orderstatus: 2 },
      },
      { id: 1, name: '竞价估价', icon: 'calculator', url: 'PriceEstimateListView', extra: { index: 0, type: 'bid' } },
      { id: 16, name: '展会订单', icon: 'tickets', url: 'OrderListPage', count: summary.exhibition_order_count },
      { id: 113, name: '我的求购', icon: 'search', url: 'CtcFindList' },
      { id: 114, name: '我的报价', icon: 'message-square-quote', url: 'CtcQuoteList' },
      {
        id: 201,
        name: '我的寄卖',
        icon: 'hand-coins',
        url: 'ConsignSaleGoodsListPage',
        extra: { phone: basic?.phone },
      },
    ],
    商学院: [
      { id: 3, name: '我的订阅', icon: 'library', url: 'XetOrderBuyFinishPage', event: 'MyBuy.Click' },
      { id: 4, name: '课程订单', icon: 'graduation-cap', url: 'MyLesson', extra: { tab: 3 } },
      { id: 7, name: '打卡', icon: 'calendar-check', ...coursePage('/dezuv_clock/clock_list#/clockList') },
      { id: 8, name: '练习', icon: 'notebook-pen', ...coursePage('/evaluation_wechat/exerciseList') },
      { id: 9, name: '考试', icon: 'file-check', ...coursePage('/evaluation_wechat/examination/list') },
      {
        id: 171,
        name: '课程顾问',
        icon: 'user-round-check',
        url: 'BindAdviserPage',
        extra: { bindAdviserMessage: basic?.is_bind },
      },
      { id: 13, name: '推广招募', icon: 'megaphone', ...coursePage('/distribute_recruit') },
    ],
    更多服务: [
      { id: 10, name: '认证中心', icon: 'badge-check', url: 'CreditIdentifyListPage' },
      { id: 122, name: '信用查询', icon: 'shield-check', url: 'CreditSearch' },
      { id: 17, name: '地址管理', icon: 'map-pin', url: 'AddressListView' },
      { id: 205, name: '关注粉丝', icon: 'users', url: 'MyFollowPage' },
      { name: '活动中心', icon: 'gift', url: 'ActivityCentre' },
      { id: 11, name: '连锁门店', icon: 'building', url: 'Franchisee' },
      { name: '定向采购', icon: 'target', url: 'PurchaseFindList' },
      { id: 200, name: '寄卖服务', icon: 'heart-handshake', url: 'ConsignSaleServePage' },
      {
        id: 123,
        name: '养护服务',
        icon: 'sparkles',
        event: 'HomeEntry.Mainten',
        ...coursePage(`/p/decorate/page/${buildSettings.courseCarePageId}`),
      },
      { id: 12, name: '展会', icon: 'landmark', url: 'ExpositionHomeView' },
      { id: 14, name: '联系客服', icon: 'message-circle', url: 'ServicePage' },
      // Known late, so nothing stands behind them.
      ...when(isFranchise, { name: '加盟小店', icon: 'handshake', url: 'FShopHome' }),
      ...when(summary.is_distribution && !staffInfo, {
        id: 172,
        name: '推广中心',
        icon: 'ticket',
        url: 'DistributionCentre',
        extra: { distribution_code: summary.distribution_code },
      }),
    ],
  };
}
