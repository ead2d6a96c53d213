/*
 * Turns each row of two tables into a test of what a screen does for staff who lack one right.
 * `withhold` puts spies on `SessionStore` before the screen opens; the test then taps its way to
 * the spot and looks for a refusing toast, or for a text that is absent or masked. `grant` lifts
 * the spies, and the same spot is tried again, so a row with a wrong text or path can't pass just
 * because nothing was found. The order matters: spies, screen, taps, grant, second look.
 */
import { makePermissions } from '@platform/world/roles';
import { act, screen } from '@testing-library/react-native';
import type { RoleRight } from '@/core/account/permission';
import { SessionStore, type StaffInfo } from '@/core/account/session';
import { emit } from '@/core/emitter';
import { ToastBox } from '@/core/toast';
import { all, type Name, open, type Place, settle, take } from './quick';
import { shownScreen } from './render';

// The platform takes the user for the shop's owner: it refuses nothing and masks no price. Only the phone believes that
// a right is missing, so whatever is refused or hidden here is the app's own doing.

/** The roles of the lite workbench, by their ids. */
const liteRoles = { lite_book: 1, lite_sell: 2, lite_cost: 4 };

/**
 * `admin`, `owner` and the lite roles depend on other session methods than the list of tags, so
 * `withhold` and `grant` branch on them. A key added to `liteRoles` joins this type by itself, and
 * both functions pick it up through `in liteRoles`.
 */
type Right = RoleRight | 'admin' | 'owner' | keyof typeof liteRoles;

/**
 * Rows of `refused` without a fourth item expect this text. The toast is compared with `toBe`, so
 * each character counts, down to the full-width comma.
 */
const noRight = '暂无此功能权限，请联系管理员开通权限';
/**
 * This text and those below go into the fourth item of the rows whose refusal differs from
 * `noRight`.
 */
const noListing = '暂无上下架权限，请联系管理员添加';
const noPlacing = '暂无商品位置编辑权限';
const noJoining = '当前用户为员工账号，请使用主账号开通会员';
const noBuying = '员工账号不支持购买';
const noBail = '仅主账号可缴纳保证金！';
const noVerifying = '当前用户为员工账号，无法认证身份信息，请使用主账号操作';
const noWallet = '员工账号暂无此功能权限，敬请期待！';

/** The missing right, the screen, the taps of which the last is refused, and the refusal if it isn't the usual one. */
const refused: [right: Right, place: Place, taps: Name[], told?: string][] = [
  ['order_sale', 'ErpTab', ['订单待发货']],
  ['order_sale', 'SaleOrderStatusPage', ['订单管理']],
  ['order_sale', 'PreDetailPage:sold', [/查看订单|销售订单/], '无对应模块访问权限'],
  ['order_sale_create', 'ErpTab', [/^销售开单/]],
  ['order_sale_create', 'Tabbar:mine', ['销售开单']],
  ['order_sale_create', 'ErpGoodsDetail', ['销售开单']],
  ['order_sale_create', 'SaleOrderDetailPage', ['取消订单']],
  ['order_sale_create', 'SaleOrderDetailPage', ['编辑订单']],
  ['order_sale_create', 'PreGoodsList', ['去开单']],
  ['order_sale_create', 'PreDetailPage', ['去开单']],
  ['order_sale_create', 'TemporaryGoodsDetail', ['临时仓开单']],
  ['order_sale_create', 'MyGoodsDetailView', ['销售开单']],
  ['order_sale_delivery', 'SaleOrderDetailPage', ['去发货']],
  ['order_sale_delivery', 'OrderListInsidePage:sold', ['去发货']],
  ['order_sale_return', 'ErpTab', ['售后待退货']],
  ['order_sale_return', 'SaleOrderDetailPage', ['发起售后']],
  ['order_sale_return', 'SaleOrderDetailPage:afterSales', [/售后单/]],
  ['order_return_delete', 'AfterSalesDetailPage:closed', ['删除']],
  ['order_delete', 'SaleOrderDetailPage:shipped', ['删除订单']],
  ['trade_bargaining', 'MyGoodsDetailView', ['议价'], '暂无权限'],
  ['trade_bargaining', 'NoticeList', ['看看您的出价'], '暂无权限'],
  ['trade_bargaining', 'Tabbar:mine', ['我的议价']],
  ['sales_channel_quor_trade', 'Tabbar:mine', ['贸易商品']],
  ['trade_buy_goods', 'MyGoodsDetailView', ['立即购买']],
  ['trade_buy_goods', 'LivePlayerListView', ['直播商品', '抢购']],
  ['goods', 'Tabbar:mine', ['我的商品']],
  ['goods_in', 'ErpTab', [/^商品入库/]],
  ['goods_in', 'Tabbar:mine', ['商品入库']],
  ['goods_in', 'Tabbar:market', ['入库'], '暂无入库权限，请联系ERP店铺管理员开通'],
  ['goods_in', 'ErpGoodsDetail:deleted', ['复制商品']],
  ['goods_in', 'Inbound:edit', [/复制/]],
  ['goods_in', 'CheckPriceDetail', ['入库']],
  ['goods_edit', 'ErpGoodsDetail', ['编辑']],
  ['goods_delete', 'ErpGoodsDetail', ['更多', /^删除/]],
  ['goods_delete', 'ErpGoodsDetail:deleted', ['永久删除']],
  ['goods_delete', 'RecycleGoodsList', ['永久删除']],
  ['goods_on_sale_off', 'ErpGoodsDetail', ['下架'], noListing],
  ['goods_delete', 'MyStockGoodsListView', ['删除']],
  ['goods_on_sale_off', 'MyStockGoodsListView', ['上架'], noListing],
  ['goods_on_sale_off', 'MyStockGoodsListView', ['下架'], noListing],
  ['goods_on_sale_off', 'MyStockGoodsListView', [/^待上架\(/, '全部上架'], noListing],
  ['goods_on_sale_off', 'StockGoodsDetailView:onSale', ['下架'], noListing],
  ['goods_in_return', 'ErpTab', ['退回待退款']],
  ['goods_in_return', 'ErpGoodsDetail', ['入库退货']],
  ['goods_edit_stock', 'ErpGoodsDetail', ['修改库存']],
  ['goods_edit_stock', 'StockDistributionPage', ['修改库存']],
  ['goods_reserve', 'ErpTab', ['锁单中']],
  ['goods_reserve', 'ErpGoodsDetail', ['商品锁单']],
  ['goods_position_modify', 'ErpGoodsDetail', ['位置'], noPlacing],
  ['goods_position_modify', 'GoodsLocationList', ['添加位置'], noPlacing],
  ['goods_position_modify', 'SelectGoodsLocation', [/添加|新增/], noPlacing],
  ['goods_position_modify', 'ErpLocationGoodsList', [/添加商品/], noPlacing],
  ['goods_position_modify', 'ErpLocationGoodsDetail', [/添加/], noPlacing],
  ['warehouse_manage', 'ErpTab', ['仓库列表']],
  ['warehouse_move', 'ErpGoodsDetail', ['商品移库']],
  ['warehouse_move', 'ErpStockListPage', ['批量移库']],
  ['warehouse_goods_list', 'ErpTab', ['回收未打款']],
  ['warehouse_goods_list', 'SyncGoodsListPage', ['不可同步', '前去补充'], '请联系管理员开通仓库商品权限'],
  ['customer_manage', 'CustomListPage', ['新增客户']],
  ['customer_manage', 'CustomDetailPage', [/编辑/]],
  ['customer_manage', 'InBoundSelectView', ['新增客户']],
  ['customer_manage', 'SelectCustomPage', ['新增客户']],
  ['shop_setting', 'PrintLabel', ['打印配置']],
  ['shop_staff_permission', 'SelectStaffSortList', ['新增员工']],
  ['shop_staff_permission', 'ErpSelectEmpSingleListPage', ['新增员工']],
  ['shop_staff_permission', 'selectGoodsCat:staff', [/^新增/]],
  ['shop_staff_permission', 'SaasHomePage', ['关闭', '员工管理']],
  ['shop_staff_permission', 'MyLiveListPage', ['直播助手']],
  ['live', 'Tabbar:mine', ['我的直播']],
  ['franchise_share_store', 'FShopHome', [/分享/]],
  ['franchise_sync_goods', 'FShopHome', [/设置/]],
  ['other_share', 'MyGoodsDetailView', ['分享']],
  ['other_share', 'MyGoodsDetailView', ['下载转发']],
  ['other_share', 'ShopDetailPage', ['分享']],
  ['other_share', 'MyLiveListPage', ['分享']],
  ['other_share', 'LivePlayerListView', ['分享']],
  ['admin', 'ErpGoodsDetail:inbound', ['去鉴定'], '员工不能进行图片鉴定！'],
  ['owner', 'OpenVip', [/立即/], noJoining],
  ['owner', 'CouponPayPage', ['确认支付'], noJoining],
  ['owner', 'CouponListView', ['会员', '去使用'], noJoining],
  ['owner', 'EvaluationCard', ['单张充值'], noBuying],
  ['owner', 'AddCardView', ['确认支付'], noBuying],
  ['owner', 'OrderPayment', ['确认支付'], noBuying],
  ['owner', 'SettleIn', ['去绑定'], noWallet],
  ['owner', 'SettleIn:bound', ['去缴纳'], noBail],
  ['owner', 'Recharge', ['确认支付'], noBail],
  ['owner', 'MyBail:none', ['退回'], noWallet],
  ['owner', 'MyBail:none', ['缴纳'], noBail],
  ['owner', 'MyBalance', ['提现'], noWallet],
  ['owner', 'MyBank', ['添加银行卡'], noWallet],
  ['owner', 'Withdraw', ['全部提现', '提现'], noWallet],
  ['owner', 'XianyuShopList', [/续期|续费/], '请使用主账户进行续期, 员工账户无法操作'],
  ['owner', 'OfflineTraining', ['学员认证'], noVerifying],
  ['owner', 'StudentLessonListPage', ['重新认证'], noVerifying],
  ['owner', 'StudentLessonListPage', ['我还有一门课程'], noVerifying],
  ['lite_sell', 'StockOrderDetailView', ['退货'], '您没有权限'],
];

/**
 * Matches anywhere in a text, so a label such as 成本价 counts too. Without the `g` flag the pattern
 * keeps no position between matches, which lets many rows share it.
 */
const cost = /成本/;

/** The missing right, the screen, what it shows only with the right (or the mask in its place), and the taps that lead there. */
const hidden: [right: Right, place: Place, shown: Name | { mask: Name }, taps?: Name[]][] = [
  ['goods_cost_price', 'ErpGoodsList', cost],
  ['goods_cost_price', 'ErpGoodsDetail', cost],
  ['goods_cost_price', 'WarehouseGoodsList', cost],
  ['goods_cost_price', 'PledgeGoodsList', /质押总价/],
  ['goods_cost_price', 'BatchUpdate', cost, ['我已知晓']],
  ['goods_cost_price', 'SelectGoodsSingleListPage', cost],
  ['goods_cost_price', 'OpenOrderPage', cost],
  ['goods_cost_price', 'PreGoodsList', { mask: '*****' }],
  ['goods_cost_price', 'InQuitGoodsListPage', cost],
  ['goods_cost_price', 'InQuitDetailPage', cost],
  ['goods_cost_price', 'BuildInQuitePage', /成本：/],
  ['goods_cost_price', 'ConsignMoneyListPage', cost],
  ['goods_cost_price', 'ConsignOrderDetailPage', cost],
  ['goods_cost_price', 'SelectConsignGoodsListPage', cost],
  ['goods_cost_price', 'CustomRecycleListPage', cost],
  ['goods_cost_price', 'ErpLocationGoodsList', cost],
  ['goods_cost_price', 'ErpStockGoodsListPage', cost],
  ['goods_cost_price', 'ErpLocationGoodsDetail', cost],
  ['goods_cost_price', 'TemporaryGoodsList', cost],
  ['goods_cost_price', 'DeliveryGoodsList', cost, ['操作', '修改价格']],
  ['goods_cost_price', 'DeliveryGoodsDetail', cost],
  ['goods_cost_price', 'ConsignmentGoodsDetail', cost],
  ['goods_cost_price', 'SendToSaleGoodsDetail', cost],
  ['goods_cost_price', 'SendToSaleSelectGoods:returnable', /结算价/],
  ['goods_cost_price', 'CheckGoodsDetail', cost],
  ['goods_cost_price', 'StockWarningGoodsList', cost],
  ['goods_peer_price', 'GoodsDeliveryCreate', '同行价'],
  ['goods_peer_price', 'DeliveryGoodsList', '添加商品', ['操作']],
  ['goods_peer_price', 'DeliveryGoodsList', '同行价', ['操作', '修改价格']],
  ['goods_peer_price', 'SendToSaleGoods', /结算价:￥/],
  ['goods_cost_price', 'TemporaryGoodsList', '成本价', ['结算价']],
  ['goods_peer_price', 'SetSyncShopRules', /同行价/],
  ['goods_peer_price', 'ErpXianYuGoodsList:price', /同行价/, ['全选', '一键改价 7']],
  ['goods_peer_price', 'ErpGoodsList', '同行价', ['操作', '选择商品分享', '全选', '分享']],
  ['goods_peer_price', 'ErpGoodsList', '同行价', ['操作', '小程序店铺']],
  ['goods_peer_price', 'FShopHome', { mask: /\*{3}/ }],
  ['mini_app_shop_share', 'ErpGoodsList', '小程序店铺', [/分享|操作/]],
  ['goods', 'ErpTab', '分享商品', ['全部功能']],
  ['sales_channel_quor_trade', 'Tabbar:mine', '去擦亮'],
  ['ident_trace', 'ErpGoodsDetail:traced', 'Quor挂牌'],
  ['admin', 'SaleOrderListPage', /销售额|毛利/],
  ['admin', 'SaleOrderDetailPage', '毛利'],
  ['admin', 'ErpTab', '店铺视角'],
  ['lite_book', 'PutInGoods', '仅入库'],
  ['lite_sell', 'StockGoodsDetailView', '开单'],
  ['lite_sell', 'CreateStockOrderView', /成交价/],
  ['lite_sell', 'ModifyStockOrderView', /成交价/],
  ['lite_sell', 'StockOrderListView', '退货'],
  ['lite_cost', 'PutInGoods', { mask: '*****' }],
  ['lite_cost', 'StockGoodsDetailView', { mask: '*****' }],
  ['lite_cost', 'CreateStockOrderView', { mask: '*****' }],
  ['lite_cost', 'ModifyStockOrderView', { mask: '*****' }],
  ['lite_cost', 'StockOrderDetailView', { mask: '*****' }],
];

/**
 * The permissions come in groups; only their children carry the `front_end_tag` that `withhold`
 * compares. The list is built once for all tests, and `filter` copies from it without changing it.
 */
const tags = makePermissions().flatMap(({ children }) => children);

/** The phone takes the user for staff who have every right but this one, and are no `admin`; `owner` is what no staff are. */
function withhold(right?: Right) {
  // Set for whatever right is missing: if a screen also lets admins through, that way must be
  // shut, or the missing right would go unnoticed. For `admin` itself this is the spy that counts.
  jest.spyOn(SessionStore, 'isBossAdmin').mockResolvedValue(false);
  // With `goods_edit` missing, the staff keep the other tags. Without an argument the comparison
  // is with `undefined`, so each tag that has a name stays; `grant` uses this to make staff with
  // full rights.
  jest.spyOn(SessionStore, 'getStaffPermission').mockResolvedValue(tags.filter((tag) => tag.front_end_tag !== right));
  // For other rights `isBoss` isn't spied on and answers from the real session.
  if (right === 'owner') jest.spyOn(SessionStore, 'isBoss').mockResolvedValue(false);
  // Beyond this point only lite roles are left; in the other cases `getStaffInfo` stays real.
  if (!right || !(right in liteRoles)) return;
  // An empty array vanishes in `flatMap`, so the withheld role drops out: without `lite_sell`, the
  // ids 1, 2 and 4 become [1, 4].
  const role_ids = Object.entries(liteRoles).flatMap(([name, id]) => (name === right ? [] : id));
  // The cast covers an object with nothing but `role_ids`; a screen that reads another field of
  // the staff info gets `undefined` here.
  jest.spyOn(SessionStore, 'getStaffInfo').mockResolvedValue({ role_ids } as StaffInfo);
}

/** Gives the right back, and goes to the same spot; only a screen that doesn't follow the change is opened anew. */
async function grant(right: Right, place: Place, taps: Name[], isFollowed: () => boolean) {
  // Has to come before `withhold()`, whose new spies it would otherwise remove as well.
  jest.restoreAllMocks();
  // A right from the tags is given back to staff who still are no admin, so the second look proves
  // that the tag alone is enough. For `admin`, `owner` and the lite roles no spies return, and the
  // real session answers.
  if (right !== 'admin' && right !== 'owner' && !(right in liteRoles)) withhold();
  // The open screen learns of the change only through this event; `act` lets the updates that it
  // sets off finish.
  await act(async () => emit('rightsChange'));
  await settle();
  // Staying on the open screen leaves the taps as they are. Taking them again there could close a
  // sheet or switch a choice back.
  if (isFollowed()) return;
  // The old screen goes first, so that the queries after `open` can't find its texts.
  await screen.unmount();
  await open(place);
  await take(taps);
}

/** The screen in front, and what it says apart from figures, which may tick. */
const sight = () => [shownScreen()?.name, ...(screen.toJSON()?.children ?? []).filter((line) => !/\d/.test(`${line}`))];

// `told` falls back to `noRight` when the row has three items.
for (const [right, place, taps, told = noRight] of refused) {
  // For ['更多', /^删除/] the way is ['更多'] and the last is [/^删除/]. With a single tap the way is
  // empty, and the refusal is expected right on the opened screen.
  const [way, last] = [taps.slice(0, -1), taps.slice(-1)];

  test(`without ${right}, ${place} refuses ${last}`, async () => {
    withhold(right);
    await open(place);
    // Collected before and after the way, so a sheet that the way itself opens isn't taken for a
    // result of the refused tap.
    const before = sight();
    await take(way);
    before.push(...sight());
    await take(last);
    // If no toast has come, the text is `undefined` and the test fails here.
    expect(ToastBox.toast?.text).toBe(told);
    // Nothing but the refusal has come: no screen, no sheet, no question.
    expect(sight().filter((line) => !before.includes(line) && !`${line}`.includes(told))).toEqual([]);

    // For lite roles the answer is `false` whatever is in view, so their screen is always opened
    // anew. Otherwise it stays if the last button can still be found, and only the way is taken
    // again if it can't.
    await grant(right, place, way, () => !(right in liteRoles) && last.every((name) => all(name).length > 0));
    await take(last);
    // Any other toast passes, or none: what the tap then leads to isn't checked here.
    expect(ToastBox.toast?.text).not.toBe(told);
  });
}

for (const [right, place, shown, taps = []] of hidden) {
  // A pattern is an object too, so `typeof` alone would take /成本/ for a mask; the `in` check tells
  // them apart.
  const isMasked = typeof shown === 'object' && 'mask' in shown;
  // For a mask this is the other way round: the amount counts as shown once the mask is found
  // neither as text nor as the value of an input.
  const isShown = () =>
    isMasked ? all(shown.mask).length + screen.queryAllByDisplayValue(shown.mask).length === 0 : all(shown).length > 0;

  test(`without ${right}, ${place} hides ${isMasked ? 'an amount' : shown}`, async () => {
    withhold(right);
    await open(place);
    await take(taps);
    // For a mask this demands that it is there; for a text, that it is missing, which a misspelt
    // name would also satisfy until the check after `grant`.
    expect(isShown()).toBe(false);

    // `isShown` also decides whether to reopen: a screen that already shows the text after the
    // event is kept.
    await grant(right, place, taps, isShown);
    expect(isShown()).toBe(true);
  });
}
