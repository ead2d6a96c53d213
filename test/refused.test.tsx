import { payees } from '@platform/consignment/payees';
import { listingOf } from '@platform/market/records';
import { salesOf } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { tradeOrders } from '@platform/trade/records';
import type { RoleRight } from '@/core/account/permission';
import { isSpinning } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { all, open, type Place, type Step, take } from './quick';

// The app asks for no right here; the platform does.

/** The missing right, the screen, the steps of which the last is refused, and what is told in place of the server's words. */
const refused: [right: RoleRight, place: Place, steps: Step[], told?: string][] = [
  ['order_sale_create', 'OrderDetailInsidePage:prices', ['取消订单', '确认取消']],
  [
    'order_sale_create',
    'SaleOrderDetailPage',
    ['修改地址', ['请输入详细地址，如街道，门牌号等', '衡山路 1 号'], '确定'],
  ],
  ['trade_buy_goods', 'OrderCreateInsidePage', ['支付宝支付', '提交订单']],
  ['trade_buy_goods', 'OrderDetailInsidePage:unpaid', ['去付款', '支付宝支付', '确认付款']],
  ['trade_buy_goods', 'OrderDetailInsidePage:unpaid', ['取消订单', '确认取消']],
  ['trade_buy_goods', 'OrderDetailInsidePage:unpaid', ['修改', '确定修改', /大关路/]],
  ['trade_buy_goods', 'CompanyPayView', ['提交凭证']],
  ['trade_buy_goods', 'OrderDetailInsidePage:shipped', ['确认收货', '确认收货']],
  ['trade_buy_goods', 'OrderDetailInsidePage:shipped', ['延迟收货', '确认延迟']],
  ['trade_buy_goods', 'OrderDetailInsidePage:shipped', ['申诉', ['请输入申诉原因', '有划痕'], '提交申诉']],
  ['trade_buy_goods', 'OrderDetailInsidePage:undecided', ['继续购买', '继续购买']],
  ['sales_channel_quor_trade', 'ErpGoodsDetail:menu', ['更多', '同步贸易', '确定']],
  ['sales_channel_quor_trade', 'SyncGoodsListPage', ['全选', '同步至贸易售卖', '确定']],
  ['sales_channel_quor_trade', 'QuorGoodsListPage', ['批量操作', /^全部同步/, '确认', '确定']],
  ['sales_channel_quor_trade', 'QuorGoodsListPage', ['删除', '确定']],
  ['sales_channel_quor_trade', 'QuorGoodsListPage', ['鉴定服务', '图片鉴定', '确定']],
  ['goods_edit', 'BatchUpdate', ['我已知晓', '全选', '更新商品类型', '你回收同行或散客的商品', '确认更新']],
  ['warehouse_goods_list', 'ErpGoodsDetail:pledge', ['赎回', ['请输入赎回价', '1'], '确认赎回']],
  [
    'finance_recover_payment',
    'ConsignmentAccount',
    ['新增收款账号', '支付宝', ['请输入账户姓名', '周'], ['请输入支付宝号', 'zhou@example.com'], '保存'],
  ],
  ['finance_recover_payment', 'ConsignmentAccount', ['编辑', ['请输入账户姓名', '周'], '保存']],
  ['finance_recover_payment', 'ConsignmentAccount', ['删除', '确定']],
  ['finance_recover_payment', 'ConsignmentAccount', ['默认'], '设置失败'],
];

/** All that these steps may change. */
function state() {
  const world = currentWorld();
  const listings = world.goods.map((goods) => listingOf(world, goods));
  return JSON.stringify([world.goods, listings, tradeOrders(world), salesOf(world, 101), payees(world)]);
}

/** The staff member has this one role, and the role these rights. */
function employ(role: number, hasRight: (tag: string) => boolean) {
  const { roles, permissions, staff } = currentWorld();
  const given = permissions.flatMap(({ children }) => children).filter((one) => hasRight(one.front_end_tag));
  Object.assign(roles.find(({ id }) => id === role) ?? {}, { permission_ids: given.map(({ id }) => id) });
  Object.assign(staff.find(({ id }) => id === 11) ?? {}, { role_ids: [role] });
}

const isShown = (step?: Step) => !Array.isArray(step) && step !== undefined && all(step).length > 0;

/** Another try, from the last button that is still there and as far as it takes, in the wallet too. */
async function insist(steps: Step[]) {
  for (const step of [...steps.slice(steps.indexOf(steps.findLast(isShown) ?? '')), '确认支付']) {
    if (Array.isArray(step) || isShown(step)) await take([step]);
  }
}

for (const [right, place, steps, told = '暂无此功能权限'] of refused) {
  test(`without ${right}, the server refuses ${place} ${steps.join(' ')}`, async () => {
    employ(5, (tag) => tag !== right);
    await open(place, 'staff');
    const before = state();
    await take(steps);
    expect(ToastBox.toast?.text).toBe(told);
    expect(isSpinning()).toBe(false);
    expect(state()).toBe(before);

    employ(5, () => true);
    await insist(steps);
    expect(state()).not.toBe(before);
  });
}

test.each<[who: string, role: number, right: string, place: Place, steps: Step[]]>([
  ['who hosts live sessions', 5, 'live', 'LiveOrderListPage', ['取消订单', '确定取消']],
  ['who keeps the simple book of sales', 2, '', 'OrderDetailInsidePage:prices', ['取消订单', '确认取消']],
])('%s cancels a sale without another right', async (_, role, right, place, steps) => {
  employ(role, (tag) => tag === right);
  await open(place, 'staff');
  const before = state();
  await take(steps);
  expect(state()).not.toBe(before);
});
