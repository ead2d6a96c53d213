import { next } from '@platform/answer';
import { renderScreen, shownScreen } from '@test/render';
import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { checkTrade, getBaseMsg, hasErpGoods } from '@/core/api';
import { goGoods, verifyGate } from '@/core/gates';
import { goPage } from '@/core/navigation/navigation';
import { ToastBox } from '@/core/toast';
import { answerHost } from '@/host/hostModule';
import { dispatch, getState } from '@/store/store';

test('a shop with too few goods sees what is missing, and gets to the workbench or to a person', async () => {
  await renderScreen('Tabbar', undefined, { as: 'buyer' });
  next(checkTrade, { code: 0, data: { erp_goods_count: 12 } });
  await act(() => goGoods('VQ1'));
  expect(await screen.findByText('再入库 18 件商品，解锁同行货源')).toBeOnTheScreen();

  answerHost('WeChat', 'isWXAppInstalled', async () => false);
  await userEvent.press(screen.getByRole('button', { name: '联系顾问开通' }));
  expect(await screen.findAllByText('没有安装微信软件，请您安装微信之后再试')).not.toHaveLength(0);

  next(hasErpGoods, 'unreachable', { code: 0, data: { is_self_shop: true, erp_shop_created: false } });
  await userEvent.press(screen.getByRole('button', { name: '去工作台入库' }));
  expect(getState().lockVisible).toBe(true);
  await userEvent.press(screen.getByRole('button', { name: '去工作台入库' }));
  await waitFor(() => expect(shownScreen()?.name).toBe('HomeGuidePage'));
  expect(getState().lockVisible).toBe(false);
});

test("staff who also own a shop without a workbench get to their employer's", async () => {
  next(hasErpGoods, ...Array(5).fill({ code: 0, data: { is_self_shop: true, erp_shop_created: false } }));
  await renderScreen('StudentStock', undefined, { as: 'staff' });
  await act(() => dispatch({ type: 'SHOW_LOCK', lockVisible: true }));
  await userEvent.press(screen.getByRole('button', { name: '去工作台入库' }));
  await waitFor(() => expect(shownScreen()?.name).toBe('工作台'));
});

test('unverified users choose a verification', async () => {
  const underReview = { code: 0, data: { peerCertification: { status: 0 } } };
  next(getBaseMsg, underReview, underReview, underReview);
  await renderScreen('Tabbar', undefined, { as: 'buyer' });
  await waitFor(async () => expect((await SessionStore.getIdentifyStatus()).busStatue).toBe(1));
  const ask = () => act(async () => expect(await verifyGate({ props: {} }, { ask: 'dialog' })).toBe(false));
  await ask();
  await userEvent.press(await screen.findByText('同行认证'));
  expect(ToastBox.toast?.text).toBe('正在认证中，请耐心等待结果！');
  await ask();
  await userEvent.press(await screen.findByText('学员认证'));
  await waitFor(() => expect(shownScreen()?.name).toBe('CreditIdentifyListPage'));
});

test('new offers lead to those received, also above the list of those made', async () => {
  await renderScreen('MyBid');
  await act(() => dispatch({ type: 'UnReadBidMessage', bidMessage: [{}] }));
  await userEvent.press(await screen.findByText('去查看'));
  expect(await screen.findByRole('tab', { name: '收到的出价', selected: true })).toBeOnTheScreen();
});

test('the back key takes the lock away together with the screen below it', async () => {
  await renderScreen('Tabbar');
  await act(() => goPage('MyGoodsDetailView'));
  await act(() => dispatch({ type: 'SHOW_LOCK', lockVisible: true }));
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(getState().lockVisible).toBe(false);
  expect(shownScreen()?.name).toBe('Velquor');
});
