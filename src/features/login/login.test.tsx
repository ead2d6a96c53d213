import { type Next, next } from '@platform/answer';
import { lastSmsCode } from '@platform/login';
import { bindSession, endAllSessions, openSession } from '@platform/sessions';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { renderScreen, shownScreen } from '@test/render';
import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { endSession } from '@/core/account/account';
import { hasPermisson } from '@/core/account/permission';
import { SessionStore } from '@/core/account/session';
import {
  getCountryList,
  getMyCommunityMsgData,
  getSms,
  handleLogin,
  reportUserOnline,
  selectIdentityLogin,
} from '@/core/api';
import { emit, nativeEmitter } from '@/core/emitter';
import { StorageUtil } from '@/core/storage';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { getState } from '@/store/store';

const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });

beforeEach(async () => {
  jest.useFakeTimers();
  await renderScreen('Login', undefined, { as: 'nobody' });
});

const press = async (text: string) => user.press(await screen.findByText(text));
const type = (place: string, text: string) => user.type(screen.getByPlaceholderText(place), text);

async function askCode(phone: string) {
  await type('请输入手机号', phone);
  await press('获取验证码');
  await screen.findByText('短信验证码已发送，请注意查收');
}

async function logIn(phone: string, region?: string) {
  await askCode(phone);
  await type('请输入验证码', lastSmsCode(phone, region));
  await press('登录');
  if (screen.queryByText('同意并登录')) await press('同意并登录');
}

const seeTabs = () => screen.findByText('共享仓');

const restore: (() => void)[] = [];
const makeRoom = () => {
  for (const method of restore.splice(0)) method();
};
afterEach(makeRoom);

/** Until `makeRoom`, the phone neither stores nor removes anything. */
function fillPhone() {
  for (const method of ['setItem', 'removeItem', 'clear'] as const) {
    const mock = jest.mocked(AsyncStorage[method]);
    const work = mock.getMockImplementation();
    mock.mockRejectedValue(new Error('The disk is full.'));
    restore.push(() => mock.mockImplementation(work as never));
  }
}

test('an owner logs in with a code and finds the tabs', async () => {
  await logIn('13800000001');
  await seeTabs();
  expect(screen.getByText('登录成功！')).toBeOnTheScreen();
  expect(getState()).toMatchObject({ isLogin: true, perspective: 2, phone: '13800000001' });
  expect(await SessionStore.isBoss()).toBe(true);

  const kept = hostCalls.filter(({ method }) => method === 'putString').map(({ args }) => args);
  expect(Object.fromEntries(kept)).toMatchObject({ token: await SessionStore.getToken(), nickname: '"沈知远"' });
  expect(hostCalls).toContainEqual({ module: 'RNJPushManager', method: 'setAlias', args: ['13800000001'] });
  const inTheOpen = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  expect(JSON.stringify(inTheOpen)).not.toContain(await SessionStore.getToken());
});

test.each`
  phone            | shop            | perspective | seesCost
  ${'13800000004'} | ${'云栖中古'}   | ${1}        | ${false}
  ${'13800000002'} | ${'云栖中古'}   | ${1}        | ${true}
  ${'13800000002'} | ${'拾光名品'}   | ${2}        | ${true}
  ${'13800000004'} | ${'自己的店铺'} | ${2}        | ${true}
`('$phone enters $shop with the rights held there', async ({ phone, shop, perspective, seesCost }) => {
  await logIn(phone);
  const first = await screen.findByText('请选择要登录的店铺').then(() => SessionStore.getToken());
  expect(getState().isLogin).toBe(false);
  await press(shop);
  await seeTabs();
  expect(getState().perspective).toBe(perspective);
  expect(await hasPermisson('goods_cost_price')).toBe(seesCost);
  expect(await SessionStore.getToken()).not.toBe(first);
  expect(screen.queryByText('登录成功！')).toBeNull();
});

test.each([
  ['+86 138 0000 0001', undefined],
  ['+852 9123 4567', '852'],
])('a number that the phone fills in with its calling code, %s, gets its SMS', async (number, region) => {
  if (region) await press('境外手机号登录');
  fireEvent.changeText(screen.getByPlaceholderText('请输入手机号'), number);
  await press('获取验证码');
  await screen.findByText('短信验证码已发送，请注意查收');
  expect(lastSmsCode(region ? '91234567' : '13800000001', region)).not.toBe('');
});

test.each([
  ['notification', 'synchronizePush', JSON.stringify({ address_url: 'CommunityDetail', id: 1 })],
  ['link', 'openUrl', 'tosvi://CommunityDetail?id=1'],
])('a %s that was tapped before the login opens after it, once', async (_, event, given) => {
  nativeEmitter.emit(event, given);
  await logIn('13800000001');
  await waitFor(() => expect(shownScreen()?.name).toBe('CommunityDetail'));
  await act(() => endSession('settings'));
  await logIn('13800000001');
  await seeTabs();
  expect(shownScreen()?.name).toBe('Velquor');
});

test('a wrong code keeps the form, and the right one then opens the tabs', async () => {
  await askCode('13800000001');
  await type('请输入验证码', '12');
  await press('登录');
  await press('同意并登录');
  expect(await screen.findByText('验证码错误，请重新输入')).toBeOnTheScreen();
  expect(screen.getByDisplayValue('13800000001')).toBeOnTheScreen();
  await user.clear(screen.getByDisplayValue('12'));
  await type('请输入验证码', lastSmsCode('13800000001'));
  await press('登录');
  await seeTabs();
});

test('a foreign number logs in with its calling code; without an answer the countries stay away', async () => {
  await press('境外手机号登录');
  next(getCountryList, 'unreachable');
  await user.press(await screen.findByRole('button', { name: /国家或地区/ }));
  await act(async () => emit('lineBack'));
  expect(screen.queryByText('新加坡/SG')).toBeNull();
  await user.press(await screen.findByRole('button', { name: /国家或地区/ }));
  await press('新加坡/SG');
  await logIn('80000010', '65');
  await seeTabs();
  expect(getState().phone).toBe('80000010');
});

test('the one-click service asks by itself where it is ready, and takes no for an answer', async () => {
  answerHost('RNAliAutoLoginManager', 'shouldAutoLogin', async () => true);
  await press('其他方式');
  expect(getState().isLogin).toBe(false);
  await act(async () => nativeEmitter.emit('nativeLoadSuc'));
  await press('一键登录');
  await seeTabs();
});

test.each([
  ['refuses its key, as it holds one,', () => Promise.reject(new Error('The key is set.'))],
  ['says nothing about its key', () => new Promise(() => undefined)],
])('a one-click service that %s still logs in', async (_, setAuthSDKInfo) => {
  answerHost('RNAliAutoLoginManager', 'setAuthSDKInfo', setAuthSDKInfo);
  await press('本机号码一键登录');
  await press('同意并登录');
  await press('一键登录');
  await seeTabs();
});

test('a one-click service that is slow leaves alone who has logged in otherwise meanwhile', async () => {
  answerHost('RNAliAutoLoginManager', 'setAuthSDKInfo', () => new Promise(() => undefined));
  await press('本机号码一键登录');
  await press('同意并登录');
  await logIn('13800000001');
  await seeTabs();
  await act(() => jest.advanceTimersByTimeAsync(6000));
  expect(hostCalls.map(({ method }) => method)).not.toContain('getLoginToken');
});

test.each`
  version     | isAsked
  ${'2.5.0'}  | ${true}
  ${'2.10.0'} | ${false}
`('on iOS with version $version', async ({ version, isAsked }) => {
  await screen.unmount();
  playSystem('ios');
  answerHost('RNVersionHelper', 'fetchAppVersion', (callback) => callback(version, ''));
  await renderScreen('Login', undefined, { as: 'nobody' });
  await screen.findByText('本机号码一键登录');
  await act(async () => nativeEmitter.emit('nativeLoadSuc'));
  expect(Boolean(screen.queryByText('一键登录'))).toBe(isAsked);

  nativeEmitter.emit('NotificationComes', { address_url: 'ServicePage' });
  expect(JSON.parse((await SessionStore.getAppProperties()) ?? '')).toEqual({
    UIApplicationLaunchOptionsRemoteNotificationKey: { address_url: 'ServicePage' },
  });
});

const failures: [string, Next][] = [
  ['refused', { code: 13001, message: '请稍后再试' }],
  ['lost', 'lost'],
  ['no JSON', { text: '<html>' }],
];
const steps = [
  ['the code request', getSms],
  ['the login', handleLogin],
  ['the choice of a shop', selectIdentityLogin],
  ['the report', reportUserOnline],
] as const;

test.each(steps.flatMap(([step, endpoint]) => failures.map(([name, end]) => ({ step, name, endpoint, end }))))(
  '$step: $name leaves a form that can be used',
  async ({ endpoint, end }) => {
    next(endpoint, end);
    await type('请输入手机号', '13800000004');
    await press('获取验证码');
    if (endpoint !== getSms) {
      await type('请输入验证码', lastSmsCode('13800000004'));
      await press('登录');
      await press('同意并登录');
    }
    if (endpoint !== getSms && endpoint !== handleLogin) await press('云栖中古');
    await screen.findByText(/请稍后再试|网络异常，请检查网络|服务器异常/);
    await waitFor(() => expect(screen.queryByLabelText('加载中')).toBeNull());
    expect(getState().isLogin).toBe(false);
    expect(screen.getByDisplayValue('13800000004')).toBeOnTheScreen();
  },
);

test.each([1, 3])('a full phone that user %i had last says why nobody is logged in', async (last) => {
  await SessionStore.saveUserID(last);
  await askCode('13800000001');
  await type('请输入验证码', lastSmsCode('13800000001'));
  fillPhone();
  await press('登录');
  await press('同意并登录');
  expect(await screen.findByText('手机存储空间不足，请清理后重试')).toBeOnTheScreen();
  makeRoom();
  await press('登录');
  await seeTabs();
});

test('a number of the wrong length gets no code; after one, a new code waits for a minute', async () => {
  await type('请输入手机号', '1380000000');
  await press('获取验证码');
  expect(await screen.findByText('手机号输入有误，请确认')).toBeOnTheScreen();
  await type('请输入手机号', '1');
  await press('获取验证码');
  await screen.findByText('60秒后重发');
  await act(() => jest.advanceTimersByTime(59_000));
  expect(screen.getByText('1秒后重发')).toBeOnTheScreen();
  await act(() => jest.advanceTimersByTime(1000));
  expect(screen.getByText('重新获取')).toBeOnTheScreen();
});

describe('the server ends the session', () => {
  beforeEach(async () => {
    await logIn('13800000001');
    await seeTabs();
    await StorageUtil.save('goodsDraft', { title: '未发布的商品' });
  });

  const askAnything = () => act(() => getMyCommunityMsgData().catch(() => undefined));

  test('after a login on another device it says so, and closing that logs out and clears the phone', async () => {
    bindSession(openSession({ userId: 1, staff: null, shopId: 101 }), 'another phone');
    await askAnything();
    expect(await screen.findByText('您的账号已在其他设备登录，请重新登录')).toBeOnTheScreen();
    expect(getState().isLogin).toBe(true);
    await press('我知道了');
    await screen.findByText('本机号码一键登录');
    expect(await StorageUtil.get('goodsDraft')).toBeNull();
    expect(await SessionStore.getToken()).toBeNull();
  });

  test('without a valid token the login comes back; the same user finds the drafts again, the next one none', async () => {
    endAllSessions();
    await askAnything();
    expect(await screen.findByText('登录失效，请重新登录')).toBeOnTheScreen();
    await screen.findByText('本机号码一键登录');
    expect([await SessionStore.getXetInfo(), await SessionStore.getUserMsg()]).toEqual([null, null]);
    await logIn('13800000001');
    await seeTabs();
    expect(await StorageUtil.get('goodsDraft')).not.toBeNull();

    endAllSessions();
    await askAnything();
    expect(getState().unReadCommunity).toBeGreaterThan(0);
    await logIn('13800000004');
    await screen.findByText('云栖中古');
    expect(getState().unReadCommunity).toBe(0);
    await press('云栖中古');
    await seeTabs();
    expect(await StorageUtil.get('goodsDraft')).toBeNull();
    expect(await hasPermisson('goods_cost_price')).toBe(false);

    endAllSessions();
    await askAnything();
    await screen.findByText('本机号码一键登录');
    expect(await SessionStore.getStaffInfo()).toBeNull();
  });

  test.each([
    ['the server has ended the session', () => askAnything()],
    ['the user logs out', () => act(() => endSession('settings'))],
  ])('a full phone, which removes nothing either, shows the login when %s', async (_, leave) => {
    fillPhone();
    endAllSessions();
    await leave();
    expect(await screen.findByText('本机号码一键登录')).toBeOnTheScreen();
    expect(await SessionStore.getToken()).toBeNull();
  });
});
