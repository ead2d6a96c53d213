import { next } from '@platform/answer';
import { startAs } from '@test/render';
import { act, renderHook } from '@testing-library/react-native';
import { getNetworkStateAsync } from 'expo-network';
import { hasDoubts } from '@/core/doubts';
import { on } from '@/core/emitter';
import { post } from '@/core/request/endpoint';
import { ToastBox } from '@/core/toast';
import { useStore } from '@/store/store';
import type { Question } from './dialog/askUser';
import { type Sending, useSureSend } from './useSureSend';

jest.mock('expo-network', () => ({ getNetworkStateAsync: jest.fn() }));

const ship = post('api/v1/ship');
const onDone = jest.fn();
const setConnected = (isConnected: boolean) => jest.mocked(getNetworkStateAsync).mockResolvedValue({ isConnected });
let dialogs: Question[];
let stopListening: () => void;

beforeEach(async () => {
  await startAs('owner');
  onDone.mockClear();
  setConnected(true);
  dialogs = [];
  stopListening = on('showDialog', (dialog) => dialogs.push(dialog));
});
afterEach(() => stopListening());

async function sender(subject?: string) {
  const { result, unmount } = await renderHook(() => useSureSend(subject));
  const send = (form: string, find: Sending['find'] & {} = async () => false) =>
    act(() => result.current({ call: ship, lookIn: '订单详情', form, find, onDone }));
  return Object.assign(send, { leave: unmount, start: result.current });
}

test.each([
  ['the phone has no network', 'unreachable', false],
  ['the gateway turns it away', { status: 403 }, true],
] as const)('nothing is unknown when %s', async (_, fault, isConnected) => {
  const send = await sender();
  setConnected(isConnected);
  next(ship, fault, { code: 0 });
  await send('SF1');
  await send('SF1');
  expect({ dialogs, done: onDone.mock.calls.length }).toEqual({ dialogs: [], done: 1 });
});

test.each([
  ['a gateway has answered', { status: 504 }, 0],
  ['the request was long under way', 'lost', 20_000],
] as const)('a phone that calls itself offline proves nothing when %s', async (_, fault, duration) => {
  const { start } = await sender();
  setConnected(false);
  next(ship, fault);
  const end = Date.now() + duration;
  const clock = jest.spyOn(Date, 'now');
  const call = () => ship().finally(() => clock.mockReturnValue(end));
  await act(() => start({ call, lookIn: '订单详情', onDone }));
  clock.mockRestore();
  expect(dialogs).toMatchObject([{ title: '提交结果未知' }]);
});

test.each([
  ['cannot be decrypted', { code: 0, is_encrypt: true, data: 'garbled' }, [{ title: '提交结果未知' }]],
  ['has no code', {}, [{ title: '提交结果未知' }]],
  ['ends the session', { code: 21001, message: '已在别处登录' }, []],
])('what is said of an answer that %s', async (_, envelope, said) => {
  const send = await sender();
  next(ship, { text: JSON.stringify(envelope) });
  await send('SF1');
  expect({ dialogs, done: onDone.mock.calls }).toMatchObject({ dialogs: said, done: [] });
});

test('the doubt outlasts its screen for that record, and ends with the session', async () => {
  next(ship, 'lost', { code: 0 }, { code: 0 });
  const first = await sender('A');
  let isBooked = false;
  await first('SF1', async () => isBooked);
  await first.leave();
  isBooked = true;
  await (await sender('B'))('SF1');
  expect(onDone).toHaveBeenCalledTimes(1);

  const again = await sender('A');
  await again('SF1');
  expect(dialogs.at(-1)?.content).toMatch(/再次提交可能会重复/);
  expect(onDone).toHaveBeenCalledTimes(1);

  useStore.setState({ isLogin: false });
  await startAs('staff');
  await again('SF1');
  expect(onDone).toHaveBeenCalledTimes(2);
});

test('who leaves while the call is under way is told, and asked in the form opened anew', async () => {
  const first = await sender();
  first.start({ call: () => new Promise(() => {}), lookIn: '订单详情', onDone });
  const told = jest.fn();
  const stop = on('outcomeUnknown', () => told(hasDoubts()));
  await first.leave();
  stop();
  expect(told.mock.calls).toEqual([[true]]);
  expect(ToastBox.toast?.text).toMatch(/仍在进行.*订单详情/);
  await (await sender())('SF1');
  expect(dialogs).toMatchObject([{ confirmText: '继续提交' }]);
});

test('a harmless success on the same screen settles no other doubt', async () => {
  const send = await sender();
  next(ship, 'lost', { code: 0 });
  await send('SF1');
  await act(() => send.start({ call: ship, isHarmless: true, onDone }));
  await send('SF1');
  expect(dialogs.at(-1)?.content).toMatch(/再次提交可能会重复/);
});

test('the user is told before the look ends, and a proof hands over its record', async () => {
  const send = await sender();
  let told: string | undefined;
  next(ship, { status: 504 });
  await send('SF1', async () => {
    told = ToastBox.toast?.text;
    return { id: 7 };
  });
  expect(told).toMatch(/可能已经生效.*订单详情/);
  expect({ dialogs, done: onDone.mock.calls }).toEqual({ dialogs: [], done: [[{ id: 7 }]] });
});

test('an earlier form that turns out booked is told as such, and proves nothing of a later one', async () => {
  const send = await sender();
  let isBooked = false;
  const findWaybill = async () => isBooked;
  next(ship, 'unreachable', 'unreachable');
  await send('SF1 by air', findWaybill);
  isBooked = true;
  await send('SF1 by road', findWaybill);
  expect(dialogs.at(-1)?.content).toMatch(/已经生效，但不包含之后的修改/);
  await act(async () => dialogs.at(-1)?.handleConfirm());
  expect(dialogs.at(-1)?.title).toBe('提交结果未知');
  expect(onDone).not.toHaveBeenCalled();
});
