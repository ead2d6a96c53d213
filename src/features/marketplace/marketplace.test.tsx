/*
 * Drives the marketplace screens against a simulated platform and checks both what the user sees
 * and what the platform has recorded. `next` plants the reply for the coming call of an endpoint,
 * `passTime` lets the platform's pending work go on, and `currentWorld` leads to the records. The
 * helpers read those records anew on each call, so a value kept in a `before` is a true snapshot.
 * The last part hands the sending actions to a shared set of tests about repeated and lost
 * requests.
 */
import { next } from '@platform/answer';
import { passTime } from '@platform/clock';
import { platform } from '@platform/index';
import { listedOn, tasks, xianYuShops } from '@platform/marketplace/records';
import { purchases } from '@platform/membership/orders';
import { coupons } from '@platform/membership/records';
import { currentWorld } from '@platform/server';
import { shownPage } from '@test/phone/webView';
import { renderScreen, shownScreen } from '@test/render';
import { testSending } from '@test/sending';
import { press, type } from '@test/user';
import { act, screen, waitFor } from '@testing-library/react-native';
import { nativeEmitter } from '@/core/emitter';
import { goPage } from '@/core/navigation/navigation';
import { resetTapClock } from '@/core/tap';
import { erpGoodsList } from '@/erp/common/api';
import { myCouponList } from '@/features/membership/api';
import { answerHost } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import {
  requestXianYuAutoSyncDetail,
  requestXianYuCouponStatus,
  requestXianYuCreateOrder,
  requestXianYuDeleteGoods,
  requestXianYuSyncGoods,
  requestXianYuUpdatePrice,
} from './api';
import { formOf, priceSettingOf, ruleOf, wholeYuan } from './rule/form';
import { authorizeUrl } from './shops/binding';

const shop = { authorize_id: 1 };
/**
 * Shop ids count from 1 and follow the order of the records, so shop 2 is at index 1.
 */
const bound = (id = 1) => xianYuShops(currentWorld())[id - 1];
const lastTask = () => tasks(currentWorld()).at(-1);
/**
 * Waits for the text and accepts several matches, where a single-match query would throw as soon
 * as a title and a button share a text.
 */
const see = async (text: string | RegExp) => expect((await screen.findAllByText(text)).length).toBeGreaterThan(0);
/**
 * Presses one after the other, each found by its text. The tap clock is reset before each press,
 * so that the time of the last one has no bearing on the next.
 */
async function tap(...names: (string | RegExp)[]) {
  for (const name of names) {
    resetTapClock();
    await press(name);
  }
}

describe('bound shops', () => {
  // The second shop is tapped right after the first. That works only if the lapsed one has left
  // the user on the list.
  test('a lapsed shop shows one banner and stays shut; staff cannot renew', async () => {
    await renderScreen('XianyuShopList', undefined, { as: 'staff' });
    await see('授权即将过期，请重新授权！');
    expect(screen.queryByText('订阅已过期，请续期！')).toBeNull();
    await tap('云栖珠宝配饰捡漏');
    await see('订阅已过期，请续期！');
    await tap('云栖中古闲置店', '去续期');
    await see('请使用主账户进行续期, 员工账户无法操作');
    expect(shownScreen()?.name).toBe('XianyuShopDetail');
  });

  // Runs the page's injected script under two origins, the first of which merely starts like the
  // binding site's. The closing word is then posted once with a trailing space, which must leave
  // the page open.
  test('only the binding site gets the token, and only its exact word closes the page', async () => {
    await renderScreen('XianyuShopList');
    await tap('绑定店铺');
    const script = (await screen.findByTestId('page')).props.injectedJavaScript;
    const tokenAt = (origin: string) => {
      const window: { appToken?: string } = {};
      // The parameters shadow the globals of the same names, so the script reads the given origin
      // and writes its token to the throwaway `window`.
      new Function('window', 'location', script)(window, { origin });
      return window.appToken;
    };
    expect(tokenAt('http://localhost:8790.evil.example')).toBeUndefined();
    const headers = { authorization: tokenAt('http://localhost:8790') ?? '' };
    // Binding with the token creates the shop on the platform, which is why the list can show it
    // once the page has closed.
    await platform.request('/marketplace/site/bind?user_name=new_shop', { method: 'POST', headers });
    await shownPage.post('bindSuccess ');
    expect(shownScreen()?.name).toBe('XianYuWebView');
    await shownPage.post('bindSuccess');
    await see('new_shop');
  });

  test.each(['android', 'ios'] as const)('on %s nothing covers a page that moves on by itself', async (system) => {
    playSystem(system);
    const url = 'https://marketplace.example/';
    await renderScreen('XianYuWebView', { url });
    await shownPage.show(url);
    await shownPage.step(`${url}login`);
    expect(screen.queryByLabelText('加载中')).toBeNull();
    // While the user looks up the code for the login in another app.
    await shownPage.end();
    expect(shownPage.isAlive).toBe(true);
  });

  // The second confirmation comes without a new choice, so the stored id has to be 11 and not that
  // of the name tapped before the sheet was closed.
  test('a salesperson who was tapped and given up is not stored later', async () => {
    await renderScreen('XianyuShopDetail', shop);
    await tap('开单销售', '唐可', '关闭', '开单销售', '确定');
    await see('设置成功');
    expect(bound()?.staff_id).toBe(11);
  });

  test.each([
    [
      1,
      false,
      'open/authorize?sp=xianyu&force_auth=true&response_type=code&view=wap&client_id=local-client-0001&redirect_uri=relay/index.php?callback=site/index.html/#/pages/xianyu/sync',
    ],
    [0, true, 'partner-test/authorize?app_id=a1&pageType=h5&redirect_uri=site/index.html/#/pages/xianyu/index'],
  ])('the authorize address of form %s', (is_authorize, isTest, address) => {
    const url = authorizeUrl({ appid: 'a1', is_authorize, member_price: 1 }, isTest);
    // Removes the common base wherever it occurs, also inside the nested redirect, to keep the
    // expected addresses short.
    expect(url.replaceAll('http://localhost:8790/marketplace/', '')).toBe(address);
  });
});

describe('batches', () => {
  // The total is taken from the heading, not written down here. After the task has run, the
  // heading must have dropped by exactly the number of goods that were really listed, which may be
  // fewer than were asked for.
  test('all goods of a query are listed, loaded or not', async () => {
    await renderScreen('ErpXianYuGoodsList', shop);
    await tap('同步闲鱼 0');
    await see('请选择商品');
    // The pattern wants a digit from 1 to 9, so it waits until the count has loaded. A heading
    // that ends in "23" gives 23, provided that its child is one single string.
    const total = Number((await screen.findByText(/未同步商品 [1-9]/)).props.children.split(' ')[1]);
    await tap('全选', `同步闲鱼 ${total}`, '确定', '查看任务');
    await see('进行中');
    expect(lastTask()?.items).toHaveLength(total);
    // Has to be read before time passes, as the task adds its goods to the same set.
    const before = listedOn(currentWorld(), 1).size;
    passTime();
    const added = listedOn(currentWorld(), 1).size - before;
    expect(added).toBeGreaterThan(0);
    await tap('返回');
    await see(`未同步商品 ${total - added}`);
  });

  // The tapped category never loads, so the seven old rows stay on the screen. Choosing all must
  // send the query behind those rows, not the one for the category.
  test('after a failed reload "all" still means the goods that are shown', async () => {
    await renderScreen('ErpXianYuGoodsList', { ...shop, is_sync: 1 });
    await see('已同步商品 7');
    next(erpGoodsList, 'unreachable');
    await tap('腕表');
    // A fixed wait that gives the failed reply time to arrive before all goods are chosen.
    await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
    await tap('全选', '删除 7', '确定删除');
    await see('删除任务已创建成功！');
    expect(lastTask()?.items).toHaveLength(7);
  });

  // Both halves use one mounted screen, since the dialog keeps its input between openings.
  // Cancelling has to reset the direction as well as the amount, hence the look at the radio
  // button.
  test('a price setting that was cancelled is forgotten, a refused one is there for another try', async () => {
    const amount = () => screen.getByPlaceholderText('金额').props.value;
    await renderScreen('ErpXianYuGoodsList', { ...shop, is_sync: 1 });
    await see('已同步商品 7');
    await tap('全选', '一键改价 7', '减价');
    await type('金额', '300');
    await tap('取消', '一键改价 7');
    expect(screen.getByRole('radio', { name: '加价' })).toBeChecked();
    expect(amount()).toBe('0');
    await type('金额', '200');
    // Refuses only the coming price request. The amount typed before it must outlive that refusal.
    next(requestXianYuUpdatePrice, { code: 50000, message: '服务器繁忙' });
    await tap('确定');
    await see('服务器繁忙');
    await tap('一键改价 7');
    expect(amount()).toBe('200');
  });
});

describe('the rule', () => {
  // Takes a stored rule to form values and back. The price of -1990 fen turns into a lowering by
  // 19.9 yuan and has to return as -1990, while the lists that were never filled must not appear
  // in the result.
  test('amounts come back to the fen, empty fields stay out, the peer price needs its right', () => {
    const form = formOf({ price: -1990, goods_type: '0,2', price_type: 2 });
    expect(priceSettingOf(form, false)).toBeUndefined();
    expect(priceSettingOf({ ...form, price: '' }, true)).toBeUndefined();
    const price = priceSettingOf(form, true);
    expect(price && ruleOf(1, form, price)).toEqual({
      ...shop,
      goods_type: '0,2',
      price: -1990,
      price_type: 2,
      price_min: 0,
      price_max: 0,
      trade_rule: 'yhbOptional',
      assume_rule: 'buyer',
    });
    // Leading zeros go, a text with a letter falls back to the earlier "12", and clearing the
    // field is allowed.
    expect(['007', '12a', ''].map((typed) => wholeYuan(typed, '12'))).toEqual(['7', '12', '']);
  });

  // The count alone must store nothing. After the confirmation the reload is held back, to show
  // that the user can leave without a question before the stored rule has come.
  test('is stored only after its count was confirmed, and then runs', async () => {
    await renderScreen('SetSyncShopRules', { authorize_id: 2 });
    await tap('回收', '返回');
    await see('离开后不会保留已填写的内容，确定离开吗？');
    await tap('继续填写');
    await type('金额', '50');
    await tap('开启自动同步');
    await see(/件商品符合规则/);
    expect(bound(2)?.rule).toBeUndefined();
    const late = Promise.withResolvers<void>();
    next(requestXianYuAutoSyncDetail, { after: late.promise });
    await tap('确定');
    await see('设置成功');
    await tap('返回');
    expect(shownScreen()?.name).not.toBe('SetSyncShopRules');
    late.resolve();
    // The typed 50 yuan are stored as 5000 fen.
    expect(bound(2)?.rule).toMatchObject({ goods_type: '1', price: 5000 });
    passTime();
    expect(lastTask()).toMatchObject({ authorize_id: 2, task_type: 1 });
  });

  // The second choice is made between the save and the delayed reload. If the reload overwrote the
  // form, the last save would store "1" and not "1,2".
  test('that was changed again at once keeps the change when the stored one comes', async () => {
    await renderScreen('SetSyncShopRules', { authorize_id: 2 });
    await tap('回收', '开启自动同步');
    const late = Promise.withResolvers<void>();
    next(requestXianYuAutoSyncDetail, { after: late.promise });
    await tap('确定');
    await see('设置成功');
    await tap('寄卖');
    late.resolve();
    await see('更新自动同步');
    await tap('更新自动同步', '确定');
    await waitFor(() => expect(bound(2)?.rule).toMatchObject({ goods_type: '1,2' }));
  });

  test('shows a warehouse that was stopped since, which can be taken out', async () => {
    // Changes the platform's own record before the screen loads it. Of the two ids, 4 is the one
    // that the warehouse list doesn't have, so it shows under the substitute name.
    Object.assign(bound()?.rule ?? {}, { w_id: '2,4' });
    await renderScreen('SetSyncShopRules', shop);
    await see('湖滨门店');
    await tap('已停用的仓库', '更新自动同步', '确定');
    await see('设置成功');
    expect(bound()?.rule?.w_id).toBe('2');
  });

  // Status 1 is checked while the question is still open, so that only its confirmation can be
  // what sets it to 0.
  test('that was switched off lists nothing more, and is kept', async () => {
    await renderScreen('SetSyncShopRules', { authorize_id: 2 });
    await tap('回收', '开启自动同步', '确定', '关闭自动同步');
    expect(bound(2)?.rule?.status).toBe(1);
    await tap('确定关闭');
    await see('开启自动同步');
    const before = tasks(currentWorld()).length;
    passTime();
    expect(tasks(currentWorld())).toHaveLength(before);
    expect(bound(2)?.rule).toMatchObject({ goods_type: '1', status: 0 });
  });
});

describe('renewal', () => {
  // The wallet first answers 6001 without paying and then 9000 after paying. Only the second may
  // add a year and use up a coupon.
  test('by Alipay counts only once the wallet has paid', async () => {
    const statuses = ['6001', '9000'];
    answerHost('RNAlipayManager', 'payWithOrderStr', async (order: string, done) => {
      const resultStatus = statuses.shift();
      const bill = new URLSearchParams(order);
      const address = `/wallet/${bill.get('out_trade_no')}?sign=${bill.get('sign')}`;
      // The payment reaches the platform before the app hears of it, so a look at the order after
      // the callback finds it paid.
      if (resultStatus === '9000') await platform.request(address, { method: 'POST' });
      done({ resultStatus });
    });
    // The renewal costs 199 yuan, and the coupon takes 100 off.
    await openRenewal(/合计￥99$/);
    const before = renewals();
    await tap('支付宝支付', '确认支付');
    await see('支付未成功，请重试');
    expect(renewals()).toEqual(before);
    await tap('确定', '确认支付');
    await see('闲鱼商品同步已开通');
    expect(renewals()).toEqual({ years: before.years + 1, coupons: before.coupons - 1 });
  });

  // Adding the membership removes the coupon, so the total is 199 + 99 = 298. Once the membership
  // is paid, its gift coupon brings the renewal down to 0.
  test('a coupon of the renewal never goes with the membership, whose gift then pays the renewal', async () => {
    await renderScreen('XianyuPayPage', shop);
    await see('-100');
    next(myCouponList, 'unreachable');
    await tap('12个月Velquor会员服务');
    await see('暂无可用');
    await see(/合计￥298$/);
    // The gift isn't there yet when the wallet answers.
    next(myCouponList, { code: 0, data: [] });
    await tap('确认支付', '确认支付');
    await see('会员已开通');
    // Stands in for the wallet app's report that the payment went through.
    await act(async () => nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode: 0 }));
    // This promise never settles, so the page has to go on without knowing the coupon status.
    next(requestXianYuCouponStatus, { after: new Promise(() => undefined) });
    await tap('继续');
    await see(/合计￥0$/);
    // It would go late, and move the ways to pay.
    expect(screen.queryByText('1个月Velquor会员服务')).toBeNull();
    await tap('确认支付');
    await see('闲鱼商品同步已开通');
  });

  // An empty object, an empty array and an empty body all have to count as nothing to pay, as long
  // as the total is 0.
  test.each([{}, [], { body: null }])('whose payment is %j, as a coupon pays all, is done', async (payment) => {
    // 19900 fen are the full 199 yuan of a renewal.
    for (const coupon of coupons(currentWorld())) coupon.amount = 19_900;
    await openRenewal(/合计￥0$/);
    next(requestXianYuCreateOrder, { code: 0, data: { payment } });
    await tap('确认支付');
    await see('闲鱼商品同步已开通');
  });

  // The counterpart of the case above: with 99 yuan due, an empty bill must not pass for a
  // finished payment.
  test('that costs money is not done without a bill for it', async () => {
    await openRenewal(/合计￥99$/);
    next(requestXianYuCreateOrder, { code: 0, data: { payment: { body: '' } } });
    await tap('确认支付');
    await see('支付失败，请重试');
    expect(shownScreen()?.name).toBe('XianyuPayPage');
  });

  // Staff get here without a button, so the page itself has to refuse them and return to the list.
  test('a route that staff are sent to closes', async () => {
    await renderScreen('XianyuShopList', undefined, { as: 'staff' });
    await act(async () => goPage('XianyuPayPage', shop));
    await see('请使用主账户进行续期, 员工账户无法操作');
    await waitFor(() => expect(shownScreen()?.name).toBe('XianyuShopList'));
  });
});

/**
 * One renewal shows as a year more in the end date and a coupon fewer with status 1. Being a
 * constant, this can stand below the tests that use it only because their bodies run after the
 * whole module has loaded.
 */
const renewals = () => ({
  years: Number(bound()?.paidUntil.slice(0, 4)),
  coupons: coupons(currentWorld()).filter(({ status }) => status === 1).length,
});
/**
 * Opens the list first, so that the payment page has a screen to go back to, and waits for the
 * total, which depends on the coupon having loaded.
 */
async function openRenewal(total: RegExp) {
  await renderScreen('XianyuShopList');
  await act(async () => goPage('XianyuPayPage', shop));
  await see(total);
}
/**
 * The common part of the batch cases. It is called while the module loads, so it has to stay above
 * `testSending`.
 */
const batchOf = (name: string, is_sync: number) => ({
  name,
  async open() {
    await renderScreen('ErpXianYuGoodsList', { ...shop, is_sync });
    // Waits for a count above zero, because choosing all does nothing while there are no rows.
    await see(/同步商品 [1-9]/);
    await tap('全选');
  },
  count: () => ({ tasks: tasks(currentWorld()).length }),
  isOwnView: true,
  change: { tasks: 1 },
  done: /任务已创建成功/,
});

// With "lost" the platform has renewed but its answer is gone; with "unreachable" nothing has
// happened there. The app can't tell the two apart, so both must lead to the shop list, where the
// user can look.
test.each([
  ['lost', 1],
  ['unreachable', 0],
] as const)('a renewal that a coupon pays is told as neither done nor failed when %s', async (fault, times) => {
  for (const coupon of coupons(currentWorld())) coupon.amount = 19_900;
  await openRenewal(/合计￥0$/);
  const before = renewals();
  next(requestXianYuCreateOrder, fault);
  await tap('确认支付', '查看店铺');
  await waitFor(() => expect(shownScreen()?.name).toBe('XianyuShopList'));
  expect(renewals()).toEqual({ years: before.years + times, coupons: before.coupons - times });
});

testSending([
  {
    name: 'a renewal by wallet',
    isOwnView: true,
    open: () => openRenewal(/合计￥99$/),
    taps: ['确认支付'],
    endpoint: requestXianYuCreateOrder,
    // Spreading the renewals in shows that sending creates an order and nothing else: the year and
    // the coupons must stay until the wallet has paid.
    count: () => ({ ...renewals(), orders: purchases(currentWorld()).length }),
    change: { orders: 1 },
    done: '取消支付',
    isCheckout: true,
    paid: () => renewals().years,
    repeatsAfterLoss: 'An order whose bill never arrived cannot be paid.',
  },
  { ...batchOf('listing goods', 0), taps: [/^同步闲鱼 /, '确定'], endpoint: requestXianYuSyncGoods },
  { ...batchOf('removing goods', 1), taps: [/^删除 /, '确定删除'], endpoint: requestXianYuDeleteGoods },
]);
