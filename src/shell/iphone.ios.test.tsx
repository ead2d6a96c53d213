/*
 * Checks on iOS which screens a swipe back may leave, what happens when a screen holds it, and how
 * windows and shared pictures behave around navigation. The swipe is simulated by calling the
 * handlers that the top native screen received as props, so the tests exercise the app's real
 * wiring of those props. Most cases then compare the name of the shown screen, where 起点 is the one
 * beneath the screen under test.
 */
import { currentWorld } from '@platform/server';
import { sampleOrder } from '@platform/trade/records';
import { StackActions } from '@react-navigation/native';
import { renderApp, renderScreen, shownScreen, startAs } from '@test/render';
import { press, type } from '@test/user';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { endSession } from '@/core/account/account';
import { closePage, goBack, goPage, navigationRef, pageReset, swapPage } from '@/core/navigation/navigation';
import { StorageUtil } from '@/core/storage';
import { answerHost, hostCalls } from '@/host/hostModule';
import { askUser } from '@/ui/dialog/askUser';

/**
 * Finds the native element of the topmost route by matching its key with `screenId`. The root
 * state is used, so a tab nested inside a screen doesn't count as the top.
 */
function topScreen() {
  const key = navigationRef.value?.getRootState()?.routes.at(-1)?.key;
  return screen.container.queryAll(({ props }) => props.screenId === key)[0];
}

/** What iOS does at a swipe back, if there is one: it takes the screen away and says so, unless the screen is held. */
async function swipeBack() {
  // If no screen is found the handlers are undefined and the call below throws, so a test can't
  // pass on a swipe that reached nothing.
  const { gestureEnabled, onDismissed, onNativeDismissCancelled, preventNativeDismiss } = topScreen()?.props ?? {};
  if (gestureEnabled === false) return;
  const left = shownScreen()?.name;
  await act(async () =>
    (preventNativeDismiss ? onNativeDismissCancelled : onDismissed)({ nativeEvent: { dismissCount: 1 } }),
  );
  // Checked only for a free screen. A held one may stay or react in its own way, which each test
  // asserts itself.
  if (!preventNativeDismiss) expect(shownScreen()?.name).not.toBe(left);
}

test('the swipe back asks what the back button asks, and the answer may leave', async () => {
  await renderScreen('AddressListView');
  await press('修改沈知远的地址');
  // Typing adds to the name that is already there: 沈知远 becomes 沈知远先生, which the list must show
  // after saving.
  await type('请输入姓名', '先生');
  await swipeBack();
  expect(await screen.findByText('是否保存此次修改')).toBeOnTheScreen();
  expect(shownScreen()?.name).toBe('AddAddressView');
  await press('确定');
  expect(await screen.findByText('沈知远先生')).toBeOnTheScreen();
  await swipeBack();
  expect(shownScreen()?.name).toBe('起点');
});

test('the swipe back closes a panel first, then its screen', async () => {
  await renderScreen('StudentStock');
  await press('宝贝');
  await press('默认排序');
  await screen.findByTestId('mask');
  await swipeBack();
  // Compared as a pair: the mask must be gone while the screen is still the same one.
  expect([screen.queryByTestId('mask'), shownScreen()?.name]).toEqual([null, 'StudentStock']);
  await swipeBack();
  expect(shownScreen()?.name).toBe('起点');
});

test('the workbench is left by a swipe, and a result page that has no way back stays', async () => {
  await renderScreen('ErpTab');
  await screen.findByText('待办事项');
  await act(async () => goPage('SyncStatusPage', { num: 1, source: 'work-bench' }));
  await screen.findByText('回到工作台');
  await swipeBack();
  // The name has to be checked here, because `swipeBack` asserts nothing when the gesture is off
  // or held.
  expect(shownScreen()?.name).toBe('SyncStatusPage');
  await press('回到工作台');
  await waitFor(() => expect(shownScreen()?.name).toBe('工作台'));
  await swipeBack();
  expect(shownScreen()?.name).toBe('起点');
});

test('an order is left by no swipe while its payment is open, but after the payment was cancelled', async () => {
  await renderScreen('OrderDetailInsidePage', { order_no: sampleOrder(currentWorld(), 'unpaid').order_no });
  for (const name of ['去付款', '微信支付', '确认付款']) await press(name);
  await screen.findByText('取消支付');
  await swipeBack();
  expect(shownScreen()?.name).toBe('OrderDetailInsidePage');
  await press('取消支付');
  await press('查看订单');
  await swipeBack();
  expect(shownScreen()?.name).toBe('起点');
});

test('the checkout of an authentication is left by no swipe, nor after a payment that failed', async () => {
  // Makes the payment fail without a real one: the host answers that WeChat isn't installed.
  answerHost('WeChat', 'isWXAppInstalled', async () => false);
  await renderScreen('IdentificationConfirmView', {
    type: 2,
    brand: { id: 101, name: 'CORVELLE', logo: '', category_id: 1 },
  });
  await press('微信支付');
  await userEvent.press(screen.getByRole('checkbox'));
  await press('去支付');
  await screen.findByText('没有安装微信软件，请您安装微信之后再试');
  // Waits until the pay button is back, so the swipe comes after the failed attempt and not during
  // it.
  await screen.findByText('去支付');
  await swipeBack();
  expect(shownScreen()?.name).toBe('IdentificationConfirmView');
});

/**
 * Builds just the part of a page that `closePage` and `swapPage` are given here. It is a function
 * because the current route exists only once the screen is open, long after the table below is
 * built.
 */
const held = () => ({ props: { route: navigationRef.value?.getCurrentRoute() } }) as Parameters<typeof closePage>[0];

// Each row has a title, a way to leave and the screen expected next. The stack is 起点,
// AddressListView, AddAddressView, so one step back gives the list and `popToTop` gives 起点.
test.each([
  ['goBack', () => goBack(), 'AddressListView'],
  ['closePage', () => closePage(held()), 'AddressListView'],
  ['swapPage', () => swapPage(held(), 'OrderPayDone'), 'OrderPayDone'],
  ['goPage to one below', () => goPage('AddressListView'), 'AddressListView'],
  ['popTo', () => navigationRef.value?.dispatch(StackActions.popTo('AddressListView')), 'AddressListView'],
  ['popToTop', () => navigationRef.value?.dispatch(StackActions.popToTop()), '起点'],
  ['pageReset', () => pageReset('OrderPayDone'), 'OrderPayDone'],
  ['a logout', () => endSession('settings'), 'Login'],
])('%s leaves a screen that holds the swipe, and the next one is free', async (_, leave, next) => {
  await renderScreen('AddressListView');
  await press('修改沈知远的地址');
  await screen.findByPlaceholderText('请输入姓名');
  // Without this precondition a row would prove nothing about leaving a held screen.
  expect(topScreen()?.props.preventNativeDismiss).toBe(true);
  await act(async () => leave());
  await waitFor(() => expect(shownScreen()?.name).toBe(next));
  expect(topScreen()?.props.preventNativeDismiss).toBeFalsy();
});

test("the home's pop-up waits behind the tab that a new seller starts on, and swallows no question", async () => {
  await startAs('newcomer');
  // Saved before the render, since the tab bar reads the flag when it mounts.
  await StorageUtil.save('firstGoTrade', true);
  await renderApp('Tabbar');
  await screen.findByRole('tab', { name: '共享仓', selected: true });
  await screen.findAllByTestId('goods');
  await act(async () => askUser({ content: '确定吗？', confirmText: '好的', handleConfirm: () => undefined }));
  await press('好的');
  // Hidden elements are included, so the pop-up must be absent and not merely covered.
  expect(screen.queryByLabelText('查看活动', { includeHiddenElements: true })).toBeNull();
  await press('首页');
  expect(await screen.findByLabelText('查看活动')).toBeOnTheScreen();
});

test('an open window makes way for the screen that a push opens, and comes back', async () => {
  await renderScreen('Tabbar', undefined, { as: 'newcomer' });
  await screen.findByLabelText('查看活动');
  await act(async () => goPage('OrderPayDone'));
  await screen.findByText('回到首页');
  expect(screen.queryByLabelText('查看活动', { includeHiddenElements: true })).toBeNull();
  await swipeBack();
  expect(await screen.findByLabelText('查看活动')).toBeOnTheScreen();
});

const imageUrl = 'file:///poster.jpg';

test.each([
  ['a note', 'ShareNote', { id: 1 }, ['分享微信']],
  ['the shop', 'ErpTab', undefined, ['分享小程序', '同行价', '生成图片', '微信好友']],
] as const)('the picture of %s reaches WeChat by its address', async (_, name, params, taps) => {
  await renderScreen(name, params);
  for (const tap of taps) await press(tap);
  // The picture is shared asynchronously, hence the wait. The last host call must carry exactly
  // one argument, with the file's address in `imageUrl`.
  await waitFor(() => expect(hostCalls.at(-1)).toMatchObject({ method: 'shareImage', args: [{ imageUrl }] }));
});
