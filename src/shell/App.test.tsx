import { next } from '@platform/answer';
import { playNetwork } from '@test/phone/network';
import { renderScreen, shownScreen } from '@test/render';
import { leaveBeforeAnswer, watchRequests } from '@test/requests';
import { pause, press } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { endSession } from '@/core/account/account';
import { SessionStore } from '@/core/account/session';
import { getMyShopDetail } from '@/core/api';
import { emit } from '@/core/emitter';
import { lazy } from '@/core/navigation/lazy';
import { frontPage, goPage, openPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { getMyAddressList } from '@/features/address/api';
import { dispatch } from '@/store/store';
import { askUser } from '@/ui/dialog/askUser';
import { screens } from './routes';

test('a question can be answered while the last one’s action still waits', async () => {
  await renderScreen('Tabbar');
  const answered: string[] = [];
  const ask = (content: string) => {
    const handleConfirm = () => {
      answered.push(content);
      return new Promise(() => undefined);
    };
    return act(() => askUser({ content, handleConfirm }));
  };
  await ask('删除第一件商品？');
  await userEvent.press(screen.getByRole('button', { name: '确定' }));
  expect(screen.queryByText('删除第一件商品？')).toBeNull();
  await ask('删除第二件商品？');
  await userEvent.press(screen.getByRole('button', { name: '确定' }));
  expect(answered).toEqual(['删除第一件商品？', '删除第二件商品？']);
});

test('a question that is cancelled closes before its owner goes on', async () => {
  await renderScreen('Tabbar');
  const handleCancel = () => askUser({ content: '不保存就离开？', handleConfirm: jest.fn() });
  await act(() => askUser({ content: '保存修改？', handleConfirm: jest.fn(), handleCancel }));
  await press('取消');
  expect(screen.queryByText('保存修改？')).toBeNull();
  expect(screen.getByText('不保存就离开？')).toBeOnTheScreen();
  await press('取消');
  expect(screen.queryByText('不保存就离开？')).toBeNull();
});

test('a logout closes what was asked, and what a late answer would open stays closed', async () => {
  await renderScreen('Tabbar');
  await act(() => askUser({ content: '删除商品？', handleConfirm: jest.fn() }));
  await act(() => dispatch({ type: 'UnReadBidMessage', bidMessage: [{ id: 1 }] }));
  await screen.findByText('您收到了 1 条新的出价');
  await act(() => emit('showTip', true, '您的账号已在其他设备登录'));
  await act(() => endSession('settings'));
  await act(() => goPage('IdentifyADView'));
  expect(shownScreen()?.name).toBe('Login');
  expect(screen.queryByText('删除商品？')).toBeNull();
  expect(screen.queryByText('您的账号已在其他设备登录')).toBeNull();
  expect(screen.queryByText('您收到了 1 条新的出价')).toBeNull();
});

test('word of a lost session ends none that another window has begun since', async () => {
  await renderScreen('Tabbar');
  await act(async () => emit('showTip', true, '您的账号已在其他设备登录'));
  await SessionStore.saveToken('a newer one');
  await press('我知道了');
  await pause();
  expect(await SessionStore.getToken()).toBe('a newer one');
});

test('an answer opens nothing over a user who has left, but the button of a late question does', async () => {
  await renderScreen('Setting');
  const settings = frontPage();
  await leaveBeforeAnswer(getMyShopDetail, '收款账户', 'AddressListView');
  expect(shownScreen()?.name).toBe('AddressListView');

  await act(() => askUser({ content: '前往关于？', handleConfirm: () => openPage(settings, 'AboutPage') }));
  await press('确定');
  expect(shownScreen()?.name).toBe('AboutPage');
});

test('what got no answer is asked for again each time the network returns, and not when it only gets better', async () => {
  const asked = watchRequests();
  next(getMyAddressList, ...Array<'unreachable'>(3).fill('unreachable'));
  await renderScreen('AddressListView');
  await screen.findByText(/检查网络/);
  for (const network of ['NONE', 'WIFI', 'WIFI', 'CELLULAR'] as const) await act(async () => playNetwork(network));
  await waitFor(() => expect(asked(getMyAddressList)).toHaveLength(3));
  for (const network of ['NONE', 'WIFI'] as const) await act(async () => playNetwork(network));
  expect(await screen.findByText('沈若琳')).toBeOnTheScreen();
});

test('a screen that a lost connection keeps away can be loaded again, and the rest of the app stays', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const load = jest.fn().mockRejectedValueOnce(new Error('Loading failed.'));
  load.mockResolvedValue({ default: () => <Text>到店提醒</Text> });
  screens.Reminder = { screen: lazy(load) };
  await renderScreen('Reminder' as RouteName);
  await userEvent.press(await screen.findByRole('button', { name: '重新加载' }));
  expect(await screen.findByText('到店提醒')).toBeOnTheScreen();
});
