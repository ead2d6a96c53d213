/*
 * Checks two promises of the return screens through what a user sees: whether a typed refund
 * survives closing the dialog, and whether a refused batch keeps its form open behind a question.
 */
import { next } from '@platform/answer';
import { renderScreen } from '@test/render';
import { press } from '@test/user';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { resetTapClock } from '@/core/tap';
import { addPicture, tap } from '@/features/sales/testing';
import { inOutBatchCreate } from './api';

test.each([
  ['InQuitGoodsListPage', '确认已退款', false],
  ['InQuitDetailPage', '确认退款', true],
] as const)('on %s "%s" reopens with what was typed: %s', async (name, button, isKept) => {
  await renderScreen(name, { order_id: 1 });
  await press(button);
  await fireEvent.changeText(await screen.findByLabelText('退款金额'), '12.5');
  await press('取消');
  // Without this wait the search after the second press could find the field of the dialog that is
  // still closing.
  await waitFor(() => expect(screen.queryByLabelText('退款金额')).toBeNull());
  // The same button is pressed twice within one test, so the tap clock starts afresh in between.
  resetTapClock();
  await press(button);
  await screen.findByLabelText('退款金额');
  expect(screen.queryByDisplayValue('12.5') !== null).toBe(isKept);
});

test('a return with its vouchers is left only after a question, also when its goods were refused', async () => {
  await renderScreen('BuildInQuitePage', { id: 700 });
  await tap(/^退货原因 /, '鉴定不通过', '已退款');
  await addPicture();
  const error_data = [{ goods_warehouse_stock_id: -1, message: '可售库存不足' }];
  // Code 0 with `error_data` is the case in which the request succeeds but goods are refused.
  next(inOutBatchCreate, { code: 0, message: 'ok', data: { error_data } });
  await tap('确定提交');
  await screen.findByText('可售库存不足');
  await tap('返回');
  expect(await screen.findByText('离开后不会保留已填写的内容，确定离开吗？')).toBeOnTheScreen();
});
