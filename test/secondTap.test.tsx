/*
 * Presses buttons at chosen moments of a faked clock, to show that taps are held for a while after
 * the picture has changed and count again afterwards. The tests share `now`, which only pass()
 * moves; performance.now() reads it as it is, Date.now() adds it threefold. Where a limit is
 * tried, drawn() first waits until the hold has its start, then the clock goes to one millisecond
 * short of the limit for a tap in vain, and one further for a tap that works.
 */
import { currentWorld } from '@platform/server';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { InboundParams } from '@/features/inbound/routes';
import { samples } from '@/features/inbound/samples';
import { areTapsHeld } from '@/host/holdTaps';
import { renderScreen, shownScreen } from './render';
import { paramsOf } from './samples';
import { pause, press } from './user';

/** The moment begins with the first picture, which takes a few frames. */
const drawn = () => waitFor(() => expect(areTapsHeld(now + 1000)).toBe(false));

/** A phone asks the view around everything first, which the fingers of other tests don't. */
async function tap(name: string) {
  if (!screen.root?.props.onStartShouldSetResponderCapture()) await press(name);
}

/**
 * Not set back between tests: each goes on from the time at which the last one ended, so only
 * differences count.
 */
let now = 0;
const pass = (ms: number) => {
  now += ms;
};
beforeEach(() => {
  jest.spyOn(performance, 'now').mockImplementation(() => now);
  // The clock of OnceTap runs ahead: it would stop these taps too.
  const { now: realNow } = Date;
  // A pass(300) moves this clock by 900 ms on top of real time. `realNow` is taken before the spy,
  // as Date.now() in here would call itself without end.
  jest.spyOn(Date, 'now').mockImplementation(() => realNow() + 3 * now);
});
afterEach(() => jest.restoreAllMocks());

test('for 0.3 s nothing can be pressed on a question or a screen that has just come to the front', async () => {
  await renderScreen('ErpGoodsDetail', { id: 100 });
  await screen.findByText('下架');
  const asks = () => screen.queryByText('确认是否要下架?') !== null;
  const steps: [name: string, change: () => unknown, before: unknown, after: unknown][] = [
    ['下架', asks, false, true],
    ['取消', asks, true, false],
    ['编辑', () => shownScreen()?.name, 'ErpGoodsDetail', 'Inbound'],
    ['返回', () => shownScreen()?.name, 'Inbound', 'ErpGoodsDetail'],
    ['下架', asks, false, true],
  ];
  for (const [name, state, before, after] of steps) {
    await drawn();
    // At 299 ms the state must stay as it was; at exactly 300 ms the tap already works.
    pass(299);
    await tap(name);
    expect(state()).toBe(before);
    pass(1);
    await tap(name);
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
  await drawn();
  pass(1000);
  await tap('保存');
  // Leaving the empty field fills in 1, after the first tap has come and gone. That new picture
  // starts the 600 ms that are tried next.
  await fireEvent(cost, 'blur');
  expect(cost).toHaveDisplayValue('1');
  await drawn();
  pass(599);
  await tap('保存');
  // Gives a save that went out after all the time to arrive before the stored cost is compared.
  await pause();
  expect(stored()).toBe(before);
  pass(1);
  await tap('保存');
  await waitFor(() => expect(stored()).toBe(100));
});

test('for 0.6 s no recognised style fills the form, as it has just pushed the brand away', async () => {
  await renderScreen('Inbound', (await paramsOf(samples.Inbound?.watch ?? {})) as InboundParams);
  await screen.findByText('AI识款');
  await drawn();
  pass(300);
  await press('AI识款');
  const style = '赫尔文 深域 41 毫米自动潜水腕表 黑色';
  await screen.findByText(style);
  await drawn();
  pass(599);
  await tap(style);
  // The style also stands in the list as a text, so only a field's value tells that the form was
  // filled.
  expect(screen.queryByDisplayValue(style)).toBeNull();
  pass(1);
  await tap(style);
  expect(await screen.findByDisplayValue(style)).toBeOnTheScreen();
});

test('of two quick taps on one spot a plus counts both, and a cross removes no second goods, which have come up to it', async () => {
  await renderScreen('OpenOrderPage', { id: 200 });
  await screen.findAllByLabelText('删除商品');
  await drawn();
  pass(300);
  const pieces = () => screen.queryAllByText(/^\d$/).map(({ children }) => children[0]);
  // Here the events carry the time, and the faked clock stands still. The cross at 1350 comes 150
  // ms after the one at 1200 and removes nothing; the one at 1500 works, 300 ms after 1200, so an
  // ignored tap doesn't prolong the wait.
  const steps: [timestamp: number, pageX: number, name: string, after: string[]][] = [
    [1000, 260, '增加', ['2', '1']],
    [1150, 260, '增加', ['3', '1']],
    [1200, 340, '删除商品', ['1']],
    [1350, 345, '删除商品', ['1']],
    [1500, 340, '删除商品', []],
  ];
  for (const [timestamp, pageX, name, after] of steps) {
    // Looked up anew for each step, since the first cross belongs to other goods once a row has
    // gone.
    const [button] = screen.getAllByLabelText(name);
    if (button) await fireEvent.press(button, { nativeEvent: { pageX, pageY: 500, timestamp } });
    expect(pieces()).toEqual(after);
  }
});

test("once a refused order has left the list, the next one can't be refused for 0.3 s", async () => {
  await renderScreen('MerchantBidList');
  const buttons = await screen.findAllByText('不出价');
  await drawn();
  pass(300);
  // Shows that nothing was held before the press, so the hold found at the end comes from the
  // order's leaving.
  expect(areTapsHeld()).toBe(false);
  await press('不出价');
  await waitFor(() => expect(screen.getAllByText('不出价')).toHaveLength(buttons.length - 1));
  expect(areTapsHeld()).toBe(true);
});
