/*
 * Checks which basis the settlement price sheet marks and sends when the stored one changes
 * between visits, arrives late or is hidden from the user. The tests write to the warehouse record
 * in the test world directly, as a colleague's change would, and then work the sheet from the
 * goods list.
 */
import { next } from '@platform/answer';
import { currentWorld } from '@platform/server';
import { temporaries } from '@platform/warehouses/records';
import { renderScreen } from '@test/render';
import { screen, waitFor } from '@testing-library/react-native';
import type { SettlePriceField } from '@/erp/common/codes/types';
import { tap } from '@/features/sales/testing';
import { temporaryStockDetail } from '../api';

/**
 * `Object.assign` returns the record itself, not a copy, so a test that keeps the result can later
 * read from it what a save has left there.
 */
const settleAt = (settlement_field: SettlePriceField) =>
  Object.assign(temporaries(currentWorld())[0] ?? {}, { settlement_field });

test('whoever only confirms the basis keeps what a colleague has chosen since the last visit', async () => {
  settleAt('agent_price');
  await renderScreen('TemporaryGoodsList', { temporary_warehouse_id: 1 });
  await tap('结算价');
  await waitFor(() => expect(screen.getByRole('radio', { name: '代理价' })).toBeChecked());
  await tap('关闭');
  const basis = settleAt('retail_price');
  await tap('结算价');
  // Confirming before the answer has arrived would only bring up the request to choose.
  await waitFor(() => expect(screen.getByRole('radio', { name: '零售价' })).toBeChecked());
  await tap('确认');
  await screen.findByText('修改成功');
  expect(basis.settlement_field).toBe('retail_price');
});

test('until the current basis is known, none is marked, so that confirming sends no former one', async () => {
  settleAt('agent_price');
  await renderScreen('TemporaryGoodsList', { temporary_warehouse_id: 1 });
  await tap('结算价');
  await waitFor(() => expect(screen.getByRole('radio', { name: '代理价' })).toBeChecked());
  await tap('关闭');
  const basis = settleAt('retail_price');
  const late = Promise.withResolvers<void>();
  // Has to be set before the sheet opens, as it holds back the answer to the next request until
  // `late` resolves.
  next(temporaryStockDetail, { after: late.promise });
  await tap('结算价', '确认');
  await screen.findByText('请选择结算价');
  late.resolve();
  await waitFor(() => expect(screen.getByRole('radio', { name: '零售价' })).toBeChecked());
  // Had the basis of the first visit been sent, this would read `agent_price`.
  expect(basis.settlement_field).toBe('retail_price');
});

test('a basis that the user may not see is neither marked nor sent', async () => {
  const packer = currentWorld().staff.find(({ id }) => id === 12);
  // The role is set before the screen renders, so the sheet starts with the bases this role may
  // see.
  if (packer) packer.role_ids = [3];
  settleAt('peer_price');
  await renderScreen('TemporaryGoodsList', { temporary_warehouse_id: 1 }, { as: 'trainee' });
  await tap('结算价', '确认');
  await screen.findByText('请选择结算价');
});
