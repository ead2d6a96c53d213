import { currentWorld } from '@platform/server';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { InboundParams } from '@/features/inbound/routes';
import { samples } from '@/features/inbound/samples';
import { renderScreen, shownScreen } from './render';
import { paramsOf } from './samples';
import { pause, press } from './user';

// These fingers are as fast as a user's.
jest.mock('@/host/holdTaps', () => jest.requireActual('@/host/holdTaps'));

let now = 0;
const pass = (ms: number) => {
  now += ms;
};
beforeEach(() => void jest.spyOn(performance, 'now').mockImplementation(() => now));
afterEach(() => jest.restoreAllMocks());

test('for 0.3 s nothing can be pressed on a question or a screen that has just come to the front', async () => {
  await renderScreen('ErpGoodsDetail', { id: 100 });
  await screen.findByText('下架');
  const asks = () => screen.queryByText('确认是否要下架?') !== null;
  const steps: [tap: string, change: () => unknown, before: unknown, after: unknown][] = [
    ['下架', asks, false, true],
    ['取消', asks, true, false],
    ['编辑', () => shownScreen()?.name, 'ErpGoodsDetail', 'Inbound'],
    ['返回', () => shownScreen()?.name, 'Inbound', 'ErpGoodsDetail'],
    ['下架', asks, false, true],
  ];
  for (const [tap, state, before, after] of steps) {
    pass(299);
    await press(tap);
    expect(state()).toBe(before);
    pass(1);
    await press(tap);
    await waitFor(() => expect(state()).toBe(after));
  }
});

test('the least cost, which the first of two quick taps has brought, is not stored by the second', async () => {
  const params = (await paramsOf(samples.Inbound?.edit ?? {})) as InboundParams;
  await renderScreen('Inbound', { ...params, detail: { ...params.detail, is_recover: 1 } });
  const cost = await screen.findByLabelText('成本价');
  const stored = () => currentWorld().goods.find(({ id }) => id === 100)?.cost_price;
  const before = stored();
  await fireEvent(cost, 'focus');
  await fireEvent.changeText(cost, '');
  pass(1000);
  await press('保存');
  await fireEvent(cost, 'blur');
  expect(cost).toHaveDisplayValue('1');
  pass(599);
  await press('保存');
  await pause();
  expect(stored()).toBe(before);
  pass(1);
  await press('保存');
  await waitFor(() => expect(stored()).toBe(100));
});
