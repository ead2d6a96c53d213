import assert from 'node:assert/strict';
import { test } from 'node:test';
import { passTime } from '@platform/clock';
import { lastSmsCode } from '@platform/login';
import { amountIn, balance, escrow } from '@platform/money';
import { salesOf } from '@platform/sales/records';
import { currentWorld } from '@platform/server';
import { tradeOrders } from '@platform/trade/records';
import type { Page } from 'playwright-core';
import { openApp } from './app';
import { handsOn, write } from './hands';
import { logIn } from './logIn';

const [sellerPhone, buyerPhone, buyerId] = ['13912345678', '13800000001', 1];
const title = '晚风的第一只包';
/** Fen; the platform keeps one percent. */
const [price, share] = [880_000, 871_200];

function userOf(page: Page) {
  const hands = handsOn(page);
  const { open, sees, tap, button } = hands;
  const fill = (place: string, text: string) => write(page.getByPlaceholder(place).filter({ visible: true }), text);
  const heading = (name: string) => page.getByRole('heading', { name, exact: true }).first();
  return {
    ...hands,
    page,
    fill,
    heading,
    inDialog: (text: string) => page.getByRole('dialog').getByText(text, { exact: true }),
    tab: (name: string) => hands.open(page.getByRole('tab', { name })),
    /** Leaves these screens, one after the other. */
    async leave(...titles: string[]) {
      for (const name of titles) {
        await heading(name).waitFor();
        await tap('返回');
        await heading(name).waitFor({ state: 'hidden' });
      }
    },
    async leaveWorkbench() {
      await button('全部功能').waitFor();
      await tap('返回');
      await page.getByRole('tab', { name: '首页' }).waitFor();
    },
    /** Asks for an SMS code, and types it once the countdown shows that it has been sent. */
    async typeCode(ask: string, ...number: Parameters<typeof lastSmsCode>) {
      await open(ask);
      await sees(/\d+\s*(秒|s)/i);
      await fill('请输入验证码', lastSmsCode(...number));
    },
    /** Figures stand beside their captions, each in a text of its own. */
    reads: (words: string) => sees(new RegExp(words.replace(/[()]/g, '\\$&').replaceAll(' ', '\\s*'))),
  };
}
type User = ReturnType<typeof userOf>;

async function registerAndVerify({ page, tap, open, follow, fill, tab, sees, leave, typeCode }: User) {
  await logIn(page, sellerPhone);
  await follow('我是卖家');
  await fill('请输入用户名', '晚风名品');
  await follow('箱包', '请选择省市区', '确认');
  await typeCode('获取验证码', sellerPhone);
  await open('完成注册');
  await page.getByRole('tab', { name: '共享仓', selected: true }).waitFor();
  await tab('首页');
  await page.getByLabel('查看活动').waitFor();
  await open('关闭');

  await tab('我的');
  await tap('暂不完善');
  await open('认证中心');
  await open(/^实名认证/);
  await fill('请输入姓名', '林晚风');
  await fill('请输入身份证号', '330102199203071234');
  await follow('下一步', '识别通过');
  await sees('实名认证成功');
  await leave('实名认证进度');
  await open(/^同行认证/);
  await open('我已满足条件，提交申请');
  await sees(/您的申请已提交|认证成功/);
  passTime();
  await leave('同行认证');
}

async function openShop(user: User) {
  const { page, tap, open, follow, fill, tab, sees, leave, typeCode, pickPhotos } = user;
  await follow('去开通', '去绑定', '身份证人像面');
  await pickPhotos(() => follow('相册', '确定'));
  await page.getByRole('button', { name: '身份证人像面' }).locator('img').waitFor();
  await open('身份证国徽面');
  await pickPhotos(() => follow('相册'));
  await sees('330102199203071234');
  await follow('请选择行政区划', '浙江省', '杭州市', '上城区');
  await fill('请输入银行卡卡号', '6228480322187651234');
  await fill('请输入该银行卡预留手机号', sellerPhone);
  await sees('中国农业银行');
  await typeCode('获取验证码', sellerPhone, undefined, '绑卡');
  await page.getByRole('checkbox').click();
  await open('确认绑定');
  await leave('银行卡管理');
  await sees('已完成');
  await follow('去缴纳', '确认支付');
  await user.open(user.inDialog('确认支付'));
  await sees('已开通');
  await leave('Quor认证');

  await tab('首页');
  await tap('领取福利');
  await open('开通工作台');
  await open('上传店铺logo');
  await pickPhotos(() => follow('相册'));
  await page.getByRole('button', { name: '上传店铺logo' }).locator('img').waitFor();
  await open('提交');
}

async function bookInAndList(user: User) {
  const { open, follow, fill, tab, sees, reads, inDialog, leave, leaveWorkbench, pickPhotos } = user;
  await reads('回收额 (元) 0 回收量 (件) 0');
  await follow('商品入库');
  await open(inDialog('回收'));
  await open('添加商品图片');
  await pickPhotos(() => follow('相册'));
  await follow(/^\S+ \S+ .*包 \S+$/, '带入商品信息');
  await sees('已带入AI识别的商品信息');
  await fill('请输入商品标题（必填）', title);
  await fill('请输入成本价', '6000');
  await fill('请输入同行价', String(price / 100));
  await follow('散客', '请选择入库仓库', '默认仓库', '请选择客户', '默认客户', '入库并上架', '回到工作台');
  await reads('回收额 (元) 6,000 回收量 (件) 1');
  await leaveWorkbench();

  await tab('我的');
  await follow('贸易商品', '商品同步', title, '同步至贸易售卖', '确定', '回到Quor贸易');
  await sees('擦亮');
  await leave('Quor贸易');
}

test('a newcomer opens a shop and sells a bag to a peer; stock, orders, figures and balances agree throughout', async (t) => {
  const { page, openPhone } = await openApp(t);
  const world = currentWorld();
  const seller = userOf(page);
  await registerAndVerify(seller);
  await openShop(seller);
  await bookInAndList(seller);

  const shop = world.shops.find(({ shop_phone }) => shop_phone === sellerPhone);
  const bag = world.goods.find(({ goods_title }) => goods_title === title);
  assert.ok(shop && bag);
  const funds = amountIn(world, balance(buyerId));
  const books = () => {
    const orders = tradeOrders(world).filter(({ goods }) => goods === bag);
    return {
      pieces: { sellable: bag.available_stock_num, sold: bag.sold_num },
      orders: orders.length,
      sales: salesOf(world, shop.id).map(({ order_reality_price }) => order_reality_price),
      spent: funds - amountIn(world, balance(buyerId)),
      held: orders.reduce((sum, { order_no }) => sum + amountIn(world, escrow(order_no)), 0),
      earned: amountIn(world, balance(shop.user_id)),
    };
  };
  const listed = { pieces: { sellable: 1, sold: 0 }, orders: 0, sales: [], spent: 0, held: 0, earned: 0 };
  const paid = { pieces: { sellable: 0, sold: 1 }, orders: 1, sales: [price], spent: price, held: price, earned: 0 };

  const buyer = userOf(await openPhone());
  await logIn(buyer.page, buyerPhone);
  await buyer.tab('共享仓');
  await buyer.open('请输入关键词搜索');
  await buyer.fill('请输入关键词搜索', '第一只包');
  await buyer.open('搜索');
  await buyer.follow(title, '议价');
  await buyer.fill('输入出价', '8500');
  await buyer.open('提交出价');
  await buyer.button(/出价 ¥8,500 标价 ¥8,800/).waitFor();

  await seller.tab('首页');
  await seller.open('消息');
  await seller.follow(`[出价] ${title}`);
  await seller.button(/出价 ¥8,500/).waitFor();
  await seller.fill('请输入消息', '8800已是最低，今天就发');
  await seller.tap('发送');
  await buyer.sees('8800已是最低，今天就发');
  await seller.leave('沈知远', '会话列表');
  await buyer.leave('晚风名品');

  // The line drops at the first try; the second is an impatient double tap.
  await buyer.follow('立即购买', '余额支付');
  await buyer.reads('实付金额: ¥8,800');
  await buyer.typeCode('提交订单', buyerPhone, undefined, '余额支付');
  await buyer.page.context().setOffline(true);
  await buyer.tap('确认付款');
  await buyer.sees(/网络/);
  await buyer.page.context().setOffline(false);
  assert.deepEqual(books(), listed);
  await buyer.button('确认付款').waitFor({ state: 'hidden' });
  await buyer.open('提交订单');
  await buyer.button('确认付款').waitFor();
  await buyer.page.waitForTimeout(1000);
  await buyer.button('确认付款').dblclick();
  await buyer.heading('支付成功').waitFor();
  assert.deepEqual(books(), paid);
  await buyer.open('查看订单');
  await buyer.heading('待发货').waitFor();

  await seller.open('进入工作台');
  await seller.reads('销售额 (元) 8,800 销售量 (件) 1 销售毛利 (元) 2,800');
  await seller.button('1 订单待发货').waitFor();
  await seller.follow('销售订单', '去贸易发货');
  await seller.fill('请输入快递单号', 'SF12345678');
  await seller.tap('确定');
  await seller.sees('请添加凭证！');
  await seller.tap('上传图片');
  await seller.pickPhotos(() => seller.follow('相册'));
  await seller.page.getByLabel('删除凭证1').waitFor();
  await seller.tap('确定');
  await seller.reads('到手金额 ¥8,712');
  await seller.backKey();
  await seller.button('发货物流').waitFor();
  await seller.leave('销售订单');
  await seller.button('0 订单待发货').waitFor();
  await seller.leaveWorkbench();
  assert.deepEqual(books(), paid);

  // A look at the shop and back shows the order as it is now.
  await buyer.open('晚风名品');
  await buyer.heading('待发货').waitFor({ state: 'hidden' });
  await buyer.backKey();
  await buyer.sees('快递员已揽收');
  await buyer.tap('确认收货');
  await buyer.open(buyer.inDialog('确认收货'));
  await buyer.sees('交易成功时间');
  assert.deepEqual(books(), { ...paid, held: 0, earned: share });

  await seller.tab('我的');
  await seller.open(/^8,?712(\.00)? 余额$/);
  await seller.reads('货款收入 \\+8712');
  await seller.open('提现');
  await seller.follow('全部提现', '提现');
  await seller.typeCode('获取验证码', sellerPhone, undefined, '提现');
  await seller.open('确认提现');
  await seller.reads('¥ 0 ¥ 0 待结算金额 ¥ 8,712 提现中');
  assert.deepEqual(books(), { ...paid, held: 0, earned: 0 });
});
