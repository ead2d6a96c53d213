/*
 * Drives the user's tab, the settings and the pages around them as a user would, against a
 * simulated server. `currentWorld` holds that server's records, which a test may alter, while
 * `next` prepares answers for the coming calls of one endpoint, after which the server answers
 * from its records again. The usual order is to start the session, prepare the server, render,
 * then press. What is checked is the screen shown, the stored session, the calls to the host and
 * the requests sent.
 */
import { next } from '@platform/answer';
import type { SampleAccount } from '@platform/login';
import { coupons, spendCoupon } from '@platform/membership/records';
import { currentWorld } from '@platform/server';
import { tradeOrders } from '@platform/trade/records';
import { renderApp, renderScreen, shownScreen, startAs } from '@test/render';
import { leaveBeforeAnswer, watchRequests } from '@test/requests';
import { scrollToEnd } from '@test/scroll';
import { press, type } from '@test/user';
import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { endSession } from '@/core/account/account';
import { SessionStore } from '@/core/account/session';
import { getBaseMsg, getUserCertification, mineInfoAction, pushRIDLogout, reportUserOffline } from '@/core/api';
import { buildSettings } from '@/core/config';
import { goBack } from '@/core/navigation/navigation';
import { StorageUtil } from '@/core/storage';
import { resetTapClock } from '@/core/tap';
import { getShopType } from '@/erp/common/api';
import { getShopFollowList } from '@/features/community/api';
import { checkBossIsFranchisee } from '@/features/goods/api';
import { getShopDetail } from '@/features/market/api';
import { hostCalls } from '@/host/hostModule';
import { periodOf } from './activities/rules';
import { editNickNameAction, getMineAllInformation, getShopFansList, setShopSms } from './api';
import { hasGaps } from './settings/rules';
import { isUnnamed } from './tab/rules';

/**
 * Gives the server's own record, not a copy, so assigning to it changes what the server answers.
 * The cast hides that an unknown id gives undefined.
 */
const shop = (id: number) =>
  currentWorld().shops.find((one) => one.id === id) as { nickname: string; is_open_account: number };
/**
 * Waits, because a screen may open after an answer. Without `params` the spread adds nothing and
 * the name alone is compared; with them, further params on the screen are tolerated.
 */
const opens = (name: string, params?: object) =>
  waitFor(() => expect(shownScreen()).toMatchObject({ name, ...(params && { params }) }));
const tap = (name: string | RegExp) => {
  // Clearing the clock lets a tap count even when it follows right after another one.
  resetTapClock();
  return press(name);
};

/**
 * `prepare` runs between the start and the first render, so its answers are in place before the
 * tab asks for anything, and the world it alters is the one just started.
 */
async function openMine(as: SampleAccount = 'owner', prepare?: () => unknown) {
  await startAs(as);
  prepare?.();
  await renderApp('Tabbar', { screen: 'Mine' });
  // Either wording will do, verified or not, so the helper suits accounts in both states.
  await screen.findByText(/^[已未]实名$/);
}

describe('the tab', () => {
  test('shows what the owner holds and stores the records that other screens read', async () => {
    await openMine();
    expect(await screen.findByText('26800')).toBeOnTheScreen();
    expect(await screen.findByText('去擦亮')).toBeOnTheScreen();
    expect(await SessionStore.getShopInfo()).toMatchObject({ id: 101, name: '云栖中古' });
    expect(await SessionStore.getBossInfo()).toMatchObject({ is_real_people: 1, area: '上城区' });
    await tap('我卖出的');
    await opens('OrderListInsidePage', { type: 0 });
  });

  test('what the server leaves empty counts as none, beside the bail of a user without a shop', async () => {
    await openMine('newcomer', () => {
      // The bail is in fen, so 500_000 reads as 5000. The null bail of the shop must not hide the
      // user's, and the null points have to read as 0.
      next(getMineAllInformation, { code: 0, data: { shop_bond: null as never, user_bond: 500_000 } });
      next(mineInfoAction, { code: 0, data: { id: 13, nickname: '夏初', point: null } });
    });
    expect(await screen.findByRole('button', { name: /保证金/ })).toHaveTextContent('5000保证金');
    expect(screen.getByRole('button', { name: /积分/ })).toHaveTextContent('0积分');
    expect(screen.getByRole('button', { name: /估价卡/ })).toHaveTextContent('0 张估价卡');
  });

  test('counts the orders under way and the coupons that can be used', async () => {
    await openMine('owner', () => {
      const world = currentWorld();
      // Moves all orders out of the way first, so that the two set to status 1 below are the whole
      // count. Likewise all coupons but the first are spent, which leaves 1.
      for (const order of tradeOrders(world)) order.status = 4;
      const sold = tradeOrders(world).filter(({ goods }) => goods.shop_id === 101);
      for (const order of sold.slice(0, 2)) order.status = 1;
      for (const coupon of coupons(world).slice(1)) spendCoupon(coupon);
    });
    const tile = (name: RegExp) => within(screen.getByRole('button', { name }));
    expect(await tile(/我卖出的/).findByText('2')).toBeOnTheScreen();
    expect(tile(/我购买的/).queryByText(/\d/)).toBeNull();
    expect(tile(/卡券/).getByText('1 张')).toBeOnTheScreen();
  });

  test('names no count of coupons that it could not get', async () => {
    // A refused request differs from an empty answer: a count missing from a good answer reads as
    // 0, this one as "--".
    await openMine('owner', () => next(getMineAllInformation, { code: 40001, message: '稍后再试' }));
    expect(await screen.findByRole('button', { name: /卡券/ })).toHaveTextContent('-- 张卡券');
  });

  test('an answer without a shop leaves the stored one alone', async () => {
    await openMine('owner', () => next(mineInfoAction, { code: 0, data: { id: 1, nickname: '沈知远' } }));
    // `toEqual` is deliberate: with `toMatchObject` a name added to the stored record would go
    // unnoticed.
    expect(await SessionStore.getShopInfo()).toEqual({ id: 101 });
  });

  test('answers that come after the logout store nothing', async () => {
    // The empty function is a placeholder until the promise's executor, which runs at once, puts
    // the real resolver in its place.
    let release = () => {};
    const after = new Promise<void>((resolve) => {
      release = resolve;
    });
    await startAs('owner');
    next(getUserCertification, { after });
    next(mineInfoAction, { after });
    await renderApp('Tabbar', { screen: 'Mine' });
    // The bail's figure does not depend on the two answers held back, so it can tell that the tab
    // is up while they are still under way.
    await screen.findByText('5000');
    // The server keeps the session, so the late answers are good ones.
    next(reportUserOffline, 'unreachable');
    await act(() => endSession('settings'));
    await act(async () => {
      release();
      // Gives the released answers time to be handled. Reading the store at once would find null
      // even if they were written a moment later.
      await new Promise((resolve) => setTimeout(resolve, 100));
    });
    expect([await SessionStore.getBossInfo(), await SessionStore.getShopInfo()]).toEqual([null, null]);
  });

  test('staff see their card and are refused what is not theirs', async () => {
    await openMine('trainee');
    expect(screen.getByText('云栖中古')).toBeOnTheScreen();
    await tap('我的直播');
    expect(await screen.findByText('暂无此功能权限，请联系管理员开通权限')).toBeOnTheScreen();
    await tap('保证金');
    expect(await screen.findByText('仅主账号可缴纳保证金！')).toBeOnTheScreen();
    // Both the stored record and the server's next answer are set to unverified, so the refusal
    // does not hinge on which of them is read.
    await SessionStore.saveBossInfo({ is_real_people: 0 });
    next(getUserCertification, { code: 0, data: { is_real_people: 0 } });
    await tap('工作台');
    expect(await screen.findByText('主账号未实名！')).toBeOnTheScreen();
    expect(shownScreen()?.name).toBe('Mine');
  });

  test("a franchisee's staff find the mini-shop, other staff don't", async () => {
    // The answer is good for one question. When the user comes back, the tab asks again, gets the
    // server's usual answer and drops the entry, which covers the other staff too.
    await openMine('trainee', () => next(checkBossIsFranchisee, { code: 0, data: { boss_label: '加盟商' } }));
    await tap('加盟小店');
    await opens('FShopHome');
    await act(async () => goBack());
    await waitFor(() => expect(screen.queryByText('加盟小店')).toBeNull());
  });

  test('a named owner who taps before the profile has come gets to the live rooms', async () => {
    await startAs('owner');
    // This promise is never resolved, and it is given to two calls, so a repeated question does
    // not bring the profile either.
    const after = new Promise<void>(() => undefined);
    next(mineInfoAction, { after }, { after });
    await renderApp('Tabbar', { screen: 'Mine' });
    await tap('我的直播');
    await opens('MyLiveListPage');
  });

  test('an unverified owner chooses a verification; one under review keeps the choice open', async () => {
    const underReview = { code: 0, data: { peerCertification: { status: 0 } } };
    await openMine('newcomer', () => next(getBaseMsg, underReview, underReview));
    await tap('工作台');
    await press('同行认证');
    expect(await screen.findByText('正在认证中，请耐心等待结果！')).toBeOnTheScreen();
    // Pressed without tapping the workbench again, which works only if the choice is still open
    // after the message.
    await press('学员认证');
    await opens('CreditIdentifyListPage');
  });

  test.each([
    ['继续入库', 'PutInGoods'],
    ['前往绑定', 'Setting'],
  ])('booking in without a receiving account, %s opens %s', async (choice, name) => {
    await openMine('owner', () => Object.assign(shop(101), { is_open_account: 0 }));
    await tap('商品入库');
    await press(choice);
    await opens(name);
  });

  test.each([
    ['student', '商品入库', 'PutInGoods'],
    ['liteSeller', '工作台', 'HomeGuidePage'],
  ] as const)('without a shop or a workbench, the %s taps %s and gets to %s', async (as, text, name) => {
    await openMine(as);
    await tap(text);
    await opens(name);
  });

  test("staff who also own a shop without a workbench get to their employer's", async () => {
    // Prepared twice, so that a second request for the same data gets this answer as well.
    const ownsOne = { code: 0, data: { is_self_shop: true, erp_shop_created: false } };
    await openMine('staff', () => next(getMineAllInformation, ownsOne, ownsOne));
    await tap('工作台');
    // The first tab of the workbench.
    await opens('工作台');
  });

  test.each([
    [1, '销售开单', '自营店铺不可开单'],
    [2, '商品入库', '租赁店铺不可商品入库'],
  ])('a shop of kind %i is refused %s', async (shop_type, entry, text) => {
    await openMine('owner', () => next(getShopType, { code: 0, data: { shop_type } }));
    await tap(entry);
    expect(await screen.findByText(text)).toBeOnTheScreen();
  });

  test('an unnamed shop is reminded once a day', async () => {
    // The shop's word followed by ten digits counts as unnamed, as the rules at the end of this
    // document's tests show.
    await openMine('owner', () => Object.assign(shop(101), { nickname: '店铺1234567890' }));
    await press('暂不完善');
    await tap('地址管理');
    await opens('AddressListView');
    await act(async () => goBack());
    // A second reminder might appear with a delay, so its absence is checked after a pause and not
    // at once.
    await act(() => new Promise((resolve) => setTimeout(resolve, 200)));
    expect(screen.queryByText('暂不完善')).toBeNull();
  });
});

describe('the settings', () => {
  // The event carries true even where a test switches something off, so the outcome rests on the
  // state that the screen itself holds.
  const toggle = async (name: string) => fireEvent(await screen.findByLabelText(name), 'valueChange', true);

  test.each([
    ['owner', 1, 'MyBank'],
    ['owner', 0, 'BindAccount'],
    // Who has no shop yet.
    ['student', 0, 'BindAccount'],
  ] as const)('the %s with account state %i gets to %s', async (as, is_open_account, name) => {
    await renderScreen('Setting', undefined, { as });
    // For the owner this field alone decides between the list of cards and the binding.
    shop(101).is_open_account = is_open_account;
    await press('收款账户');
    await opens(name);
  });

  test.each([
    ['staff', '员工账号不可修改店铺信息，请使用主账号操作'],
    ['newcomer', '认证提示'],
  ] as const)('the receiving account is closed to %s', async (as, text) => {
    await renderScreen('Setting', undefined, { as });
    await press('收款账户');
    expect(await screen.findByText(text)).toBeOnTheScreen();
  });

  test('who has gone on to another screen is not asked there to verify for the account', async () => {
    await renderScreen('Setting', undefined, { as: 'newcomer' });
    // The answer about the verification arrives once the other screen is shown, and the prompt
    // must not pop up there.
    await leaveBeforeAnswer(getUserCertification, '收款账户', 'AboutPage');
    expect(screen.queryByText('认证提示')).toBeNull();
  });

  test('reminders by SMS end only after a question, and a refusal puts the switch back', async () => {
    await renderScreen('Setting');
    await toggle('短信提醒');
    await press('确定');
    // This hint stands there while the reminders are off, so the test reads the state of the
    // switch from it. Switching on again below asks no question, and after the refusal the hint
    // has to be back.
    await screen.findByText(/^开启后/);
    await waitFor(() => expect(shop(101)).toMatchObject({ is_open_sms: 0 }));
    next(setShopSms, { code: 40001, message: '稍后再试' });
    await toggle('短信提醒');
    await screen.findByText('稍后再试');
    expect(await screen.findByText(/^开启后/)).toBeOnTheScreen();
  });

  test('when the server keeps the notices on, the phone is signed on again', async () => {
    await renderScreen('Setting');
    // Calls to the host pile up in one list, so just the push module's are kept and the last two
    // compared.
    const pushCalls = () => hostCalls.filter(({ module }) => module === 'RNJPushManager').map(({ method }) => method);
    next(pushRIDLogout, { code: 40001, message: '稍后再试' });
    await toggle('消息通知');
    await press('确定');
    await waitFor(() => expect(pushCalls().slice(-2)).toEqual(['logout', 'setAlias']));
    expect(await SessionStore.getPushStatue()).toBe(true);
    // No answer is prepared this time, so the server accepts and the stored state may change to
    // off.
    await toggle('消息通知');
    await press('确定');
    await screen.findByText('关闭成功！');
    expect(await SessionStore.getPushStatue()).toBe(false);
  });

  test('the logout leaves only the guides', async () => {
    await renderScreen('Setting');
    await StorageUtil.save('PriceGuide', true);
    await StorageUtil.save('dailyFirstReminder', { today: true });
    await press('退出登录');
    await press('退出');
    await screen.findByPlaceholderText('请输入手机号');
    await waitFor(async () => expect(await StorageUtil.get('PriceGuide')).toBe(true));
    // The mark of the daily reminder is no guide and goes with the token.
    expect([await SessionStore.getToken(), await StorageUtil.get('dailyFirstReminder')]).toEqual([null, null]);
  });

  test('a refused nickname stays to be tried again; a saved one shows', async () => {
    await renderScreen('Setting');
    await press('沈知远');
    // The typed text joins the present name: three characters and nine make twelve, and the field
    // keeps ten, which is why the saved name ends at 七.
    await type('昵称最多输入10位', '一二三四五六七八九');
    next(editNickNameAction, { code: 40001, message: '昵称含有敏感词' });
    await press('保存');
    await screen.findByText('昵称含有敏感词');
    // The refusal was prepared for one call, so the same text goes through now without being typed
    // again.
    await press('保存');
    expect(await screen.findByText('沈知远一二三四五六七')).toBeOnTheScreen();
  });
});

test.each([
  [{ type: 1, nickname: '沈知远' }, '昵称最多输入10位'],
  [{ type: 2, inc: '' }, '请填写个人信息，让同行更了解您'],
])('what was typed with %o is left only after a question', async (params, field) => {
  await renderScreen('MineNickNameView', params);
  await type(field, '新');
  await press('返回');
  // Choosing to go on writing closes the question and leaves the user on the same screen.
  await press('继续填写');
  expect(shownScreen()?.name).toBe('MineNickNameView');
});

test('the agreements are pages of the own website', async () => {
  const site = jest.replaceProperty(buildSettings, 'websiteUrl', 'https://www.velquor.example/');
  // Replaced so that no real page is opened and the addresses can be read from the calls.
  const openURL = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  await renderScreen('AboutPage');
  for (const name of ['用户协议', '隐私协议']) await tap(name);
  // Put back before the comparison, so that a mismatch does not leave the changed address to later
  // tests.
  site.restore();
  expect(openURL.mock.calls.map(([url]) => url)).toEqual(
    ['user-rule', 'secret-rule'].map((page) => `https://www.velquor.example/${page}`),
  );
});

test('the points go on with their second page', async () => {
  await renderScreen('MineScoreView');
  // Any row will do to scroll by, and several may show the same change, hence the first.
  await scrollToEnd((await screen.findAllByText('-90'))[0] as never);
  expect(await screen.findByText('客服充值')).toBeOnTheScreen();
  // The balance from the first page must survive the arrival of the second.
  expect(screen.getByText('26800')).toBeOnTheScreen();
});

test('an activity opens only while it runs', async () => {
  await renderScreen('ActivityCentre');
  await tap('门店荣誉榜');
  await screen.findByText('不在活动时间！');
  await tap('到店免费清洁');
  await screen.findByText('请到就近门店出示会员码参加');
  await tap('连锁定向采购周');
  await opens('PurchaseFindList');
});

// The price sign occurs in the collected items, so its first and last places stand for the two
// kinds: 0 is a shop's goods, -1 a commercial one.
test.each([
  [0, 'MyGoodsDetailView'],
  [-1, 'CommercialDetailView'],
])('the collected item at %i opens %s', async (place, name) => {
  await renderScreen('MyCollectPage');
  await fireEvent.press((await screen.findAllByText('￥')).at(place) as never);
  await opens(name);
});

test('late follows do not land among the fans', async () => {
  await startAs('owner');
  next(getShopFollowList, { after: new Promise((resolve) => setTimeout(resolve, 300)) });
  await renderApp('MyFollowPage');
  await press('粉丝');
  await screen.findByText('周予安');
  // The follows take 300 ms and the wait is 400, so they have surely arrived while the fans are on
  // show.
  await act(() => new Promise((resolve) => setTimeout(resolve, 400)));
  expect(screen.queryByText('黎晚棠')).toBeNull();
});

test('a fan whom the server names by no id opens nothing', async () => {
  // The row has a nickname but no `follow_user_id`, so there is no page that a press could lead
  // to.
  next(getShopFansList, { code: 0, data: { data: [{ follow: { nickname: '某位粉丝' } }] } });
  await renderScreen('MyFollowPage', { tabType: 1 });
  await press('某位粉丝');
  expect(shownScreen()?.name).toBe('MyFollowPage');
});

test('whom the user has stopped following on their page is gone from the follows', async () => {
  await renderScreen('MyFollowPage');
  await press('黎晚棠');
  await opens('ShopDetailPage');
  // The test does not press a button to stop following; the empty answer plays that part. It is
  // seen only if the list is asked for again on return.
  next(getShopFollowList, { code: 0, data: { data: [] } });
  await act(async () => goBack());
  expect(await screen.findByText('还没有关注的店铺')).toBeOnTheScreen();
});

test('rules', () => {
  // Ten digits exactly count as a default name, nine or eleven do not, and an empty name does. The
  // avatar is set throughout, so the nickname alone decides.
  const names = ['店铺123456789', '店铺1234567890', '店铺12345678901', ''];
  expect(names.map((nickname) => isUnnamed({ new_avatar: 'a', nickname }))).toEqual([false, true, false, true]);
  // Gaps are an empty list, an empty string inside a nested object, and null; the first profile
  // has none of them.
  const profiles = [{ a: 'x', b: [1], c: { d: 1 } }, { b: [] }, { c: { d: '' } }, { a: null }];
  expect(profiles.map(hasGaps)).toEqual([false, true, true, true]);
  // The year is passed in, so the result does not depend on the day the test runs. "2026.12.20"
  // loses its first five characters and becomes "12.20"; once the end lies in 2027, both days keep
  // their years.
  const activity = { id: 1, start_time: '2026-12-20 10:00:00', end_time: '2026-12-31 10:00:00' };
  expect(periodOf(activity, 2026)).toBe('12.20 - 12.31');
  expect(periodOf({ ...activity, end_time: '2027-01-03 10:00:00' }, 2026)).toBe('2026.12.20 - 2027.01.03');
});

test("a staff member's shared card shows the shop that it links", async () => {
  await renderScreen('Tabbar', { screen: 'Mine' }, { as: 'staff' });
  await screen.findByText('分享店铺');
  const staff = await SessionStore.getStaffInfo();
  // The stored staff record now points to shop 102 while the link still leads to 101, so a card
  // built from the wrong one would show.
  if (staff) await SessionStore.saveStaffInfo({ ...staff, boss_shop_id: 102 });
  const asked = watchRequests();
  await tap('分享店铺');
  await waitFor(() =>
    expect(hostCalls.find(({ method }) => method === 'shareMiniProgram')?.args[0]).toMatchObject({
      path: '/pages/userShop/index?shopId=101',
    }),
  );
  // Exactly one request for the shop may follow the tap, and it has to carry the id in the link,
  // as a string.
  expect(asked(getShopDetail)).toEqual([{ shop_id: '101' }]);
});
