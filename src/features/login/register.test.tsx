import { next } from '@platform/answer';
import { newUsers } from '@platform/home/records';
import { lastSmsCode } from '@platform/login';
import { nextId } from '@platform/records';
import { currentWorld } from '@platform/server';
import AsyncStorage from '@react-native-async-storage/async-storage';
import { playPhotos } from '@test/phone/imagePicker';
import { renderScreen } from '@test/render';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { handleLogin, reportUserOnline } from '@/core/api';
import { answerHost } from '@/host/hostModule';

const phone = '13912345678';
const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
const press = async (text: string) => user.press(await screen.findByText(text));
const pressButton = async (name: string) => user.press(await screen.findByRole('button', { name }));
const type = (place: string, text: string) => user.type(screen.getByPlaceholderText(place), text);

beforeEach(async () => {
  jest.useFakeTimers();
  playPhotos([{}]);
});
afterEach(() => jest.restoreAllMocks());

/** A number that nobody knows logs in and chooses its role. */
async function openForm(role: string) {
  answerHost('RNAliAutoLoginManager', 'getLoginToken', async () => `one-click-${phone}`);
  await renderScreen('Login', undefined, { as: 'nobody' });
  await press('本机号码一键登录');
  await press('同意并登录');
  await press(role);
  await screen.findByDisplayValue(phone);
}

async function fillIn(username: string, number = phone, region?: string) {
  await type('请输入用户名', username);
  await press('获取验证码');
  await screen.findByText('短信验证码已发送，请注意查收');
  await type('请输入验证码', lastSmsCode(number, region));
}

async function upload(label: string) {
  await pressButton(label);
  await press('相册');
}

const send = () => press('完成注册');
const seeTradeTab = () => screen.findByRole('tab', { name: '共享仓', selected: true });
const shownPicture = (label: string) => screen.getByLabelText(label).props.source[0].uri.split('?')[0];
const accounts = () => currentWorld().users.filter((one) => one.phone === phone);

test('a seller registers a shop with its pictures and finds the trade tab', async () => {
  await openForm('我是卖家');
  await send();
  expect(await screen.findByText('请输入用户名', { exact: true })).toBeOnTheScreen();
  await fillIn('晚风名品');

  await upload('上传头像');
  await screen.findByLabelText('头像');
  const avatar = shownPicture('头像');
  for (const place of [1, 2]) {
    await upload('上传图片');
    await screen.findByLabelText(`图片${place}`);
  }
  const second = shownPicture('图片2');
  await pressButton('删除图片1');
  expect(shownPicture('图片1')).toBe(second);

  await press('腕表');
  await press('箱包');
  await press('腕表');
  await press('请选择省市区');
  await press('确认');
  await screen.findByText('北京市 东城区');
  const sent = jest.spyOn(globalThis, 'fetch');
  await send();
  await seeTradeTab();

  const body = sent.mock.calls.find(([url]) => String(url).endsWith('auth/login'))?.[1]?.body;
  expect(JSON.parse(String(body)).register_params).toMatchObject({ avatar, image: second });
  expect(currentWorld().shops.at(-1)).toMatchObject({
    shop_name: '晚风名品',
    shop_phone: phone,
    category_ids: [1],
    province: '北京市',
    area: '东城区',
  });
});

test('a seller abroad registers with the calling code of the login', async () => {
  await renderScreen('Login', undefined, { as: 'nobody' });
  await press('境外手机号登录');
  await type('请输入手机号', '91234567');
  await press('获取验证码');
  await screen.findByText('短信验证码已发送，请注意查收');
  await type('请输入验证码', lastSmsCode('91234567', '852'));
  await press('登录');
  await press('同意并登录');
  await press('我是卖家');
  await screen.findByText('+852');
  await fillIn('维港珠宝', '91234567', '852');
  await press('首饰');
  await press('请选择国家或地区');
  await press('中国香港/HK');
  await send();
  await seeTradeTab();
  expect(currentWorld().users.at(-1)).toMatchObject({ phone: '91234567', region: '852', nickname: '维港珠宝' });
  expect(newUsers(currentWorld())).toContain(currentWorld().users.at(-1)?.id);
});

test('a picture that doesn’t go up leaves the form as it was; while one goes up, the form waits', async () => {
  await openForm('我是买家');
  await fillIn('林晚');
  for (const failure of [async () => false, () => Promise.reject(new Error('The upload broke off.'))]) {
    answerHost('AliyunOSS', 'upload', failure);
    await upload('上传头像');
    expect(await screen.findByText('上传失败，请重试')).toBeOnTheScreen();
    expect(screen.getByText('头像（选填）')).toBeOnTheScreen();
    await act(() => jest.advanceTimersByTime(3000));
  }

  let arrive = (_isStored: boolean) => {};
  answerHost('AliyunOSS', 'upload', () => new Promise<boolean>((resolve) => (arrive = resolve)));
  await upload('上传头像');
  await screen.findByText('头像上传中…');
  await send();
  expect(accounts()).toHaveLength(0);
  await act(async () => arrive(true));
  await screen.findByLabelText('头像');
  await send();
  await seeTradeTab();
  expect(accounts()).toMatchObject([{ nickname: '林晚', avatar: expect.stringContaining('/app/image/') }]);
});

test('a registration that is begun asks before it is left, by arrow and back key alike', async () => {
  await openForm('我是买家');
  await fillIn('林晚');
  for (const goBack of [
    () => user.press(screen.getByLabelText('返回')),
    () => act(() => DeviceEventEmitter.emit('hardwareBackPress')),
  ]) {
    await goBack();
    await press('继续填写');
    expect(screen.getByDisplayValue('林晚')).toBeOnTheScreen();
  }
  await user.press(screen.getByLabelText('返回'));
  await press('离开');
  expect(await screen.findByText('请问你是？')).toBeOnTheScreen();
});

test('a new account that a shop has hired already chooses where to enter', async () => {
  await openForm('我是买家');
  await fillIn('林晚');
  const { staff, users } = currentWorld();
  const job = staff.find(({ is_default, is_enable }) => !is_default && is_enable);
  if (job) staff.push({ ...job, id: nextId(staff), staff_user_id: nextId(users) });
  await send();
  await press('自己的店铺');
  await seeTradeTab();
});

test('a refused registration keeps the form, and the next attempt waits three seconds', async () => {
  await openForm('我是买家');
  await fillIn('林晚');
  const code = lastSmsCode(phone);
  const retype = async (old: string, text: string) => {
    await user.clear(screen.getByDisplayValue(old));
    await type('请输入验证码', text);
  };
  await retype(code, '12');
  await send();
  expect(await screen.findByText('验证码错误，请重新输入')).toBeOnTheScreen();
  expect(screen.getByDisplayValue('林晚')).toBeOnTheScreen();
  await waitFor(() => expect(screen.queryByLabelText('加载中')).toBeNull());
  await retype('12', code);
  await send();
  expect(accounts()).toHaveLength(0);
  await act(() => jest.advanceTimersByTime(3000));
  await send();
  await seeTradeTab();
});

test('a full phone says why the new account is not logged in', async () => {
  await openForm('我是买家');
  await fillIn('林晚');
  const write = jest.mocked(AsyncStorage.setItem);
  const store = write.getMockImplementation();
  write.mockRejectedValue(new Error('The disk is full.'));
  await send();
  expect(await screen.findByText('手机存储空间不足，请清理后重试')).toBeOnTheScreen();
  write.mockImplementation(store);
  await act(() => jest.advanceTimersByTime(3000));
  await send();
  await seeTradeTab();
  expect(accounts()).toHaveLength(1);
});

test('two taps register once, and a login that breaks off afterwards starts anew without a second account', async () => {
  await openForm('我是买家');
  await fillIn('林晚');
  let answer = () => {};
  next(handleLogin, { after: new Promise<void>((resolve) => (answer = resolve)) });
  next(reportUserOnline, 'unreachable');
  const sent = jest.spyOn(globalThis, 'fetch');
  await send();
  await send();
  await act(async () => answer());
  await screen.findByText('网络异常，请检查网络');
  await act(() => jest.advanceTimersByTime(3000));
  await send();
  await seeTradeTab();
  expect(sent.mock.calls.filter(([url]) => String(url).endsWith('auth/login'))).toHaveLength(1);
  expect(accounts()).toHaveLength(1);
});
