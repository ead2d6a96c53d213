import { next } from '@platform/answer';
import { startAs } from '@test/render';
import { act, renderHook } from '@testing-library/react-native';
import { getNetworkStateAsync } from 'expo-network';
import { on } from '@/core/emitter';
import { post } from '@/core/request/endpoint';
import { ToastBox } from '@/core/toast';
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

async function sender() {
  const { result } = await renderHook(() => useSureSend());
  return (form: string, find: Sending['find'] & {} = async () => false) =>
    act(() => result.current({ call: ship, lookIn: '订单详情', form, find, onDone }));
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
