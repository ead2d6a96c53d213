import { next } from '@platform/answer';
import type { SampleAccount } from '@platform/login';
import { playNetwork } from '@test/phone/network';
import { startAs } from '@test/render';
import { act, renderHook } from '@testing-library/react-native';
import { endSession } from '@/core/account/account';
import { hasDoubts } from '@/core/doubts';
import { on } from '@/core/emitter';
import { post } from '@/core/request/endpoint';
import { ToastBox } from '@/core/toast';
import { signInSample } from '@/features/login/signInSample';
import * as marks from '@/host/marks';
import type { Question } from './dialog/askUser';
import { type Sending, useSendOnce } from './useSendOnce';

const ship = post('api/v1/ship');
const onDone = jest.fn();
let dialogs: Question[];
let stopListening: () => void;

beforeEach(async () => {
  await startAs('owner');
  onDone.mockClear();
  dialogs = [];
  stopListening = on('showDialog', (dialog) => dialogs.push(dialog));
});
afterEach(() => stopListening());

async function sender(subject?: string) {
  const { result, unmount } = await renderHook(() => useSendOnce(subject));
  const send = (form: string, find: Sending['find'] & {} = async () => false) =>
    act(() => result.current({ call: ship, lookIn: '订单详情', form, find, onDone }));
  return Object.assign(send, { leave: unmount, start: result.current });
}

test.each([
  ['the phone has no network', 'unreachable', 'NONE'],
  ['the gateway turns it away', { status: 403 }, 'WIFI'],
] as const)('nothing is unknown when %s', async (_, fault, network) => {
  const send = await sender();
  playNetwork(network);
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
  playNetwork('NONE');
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

/** Ends a session as the server does, and signs an account in again. */
async function signInAgain(as: SampleAccount) {
  await endSession('token');
  await signInSample(as);
}

test.each<[string, () => unknown]>([
  ['its screen', () => undefined],
  ['a logout', () => endSession('settings').then(() => signInSample('owner'))],
  ['a new login and that of a colleague', () => signInAgain('staff').then(() => signInAgain('owner'))],
])('a doubt outlasts %s, for that record alone', async (_, pass) => {
  next(ship, 'lost', { code: 0 });
  const first = await sender('A');
  await first('SF1');
  await first.leave();
  await pass();
  await (await sender('B'))('SF1');
  expect(onDone).toHaveBeenCalledTimes(1);

  await (await sender('A'))('SF1');
  expect(dialogs.at(-1)?.content).toMatch(/\d 的提交可能已生效\n请先到订单详情查看/);
  expect(onDone).toHaveBeenCalledTimes(1);
});

test("a colleague's sending is no doubt of mine", async () => {
  next(ship, 'lost', { code: 0 });
  await (await sender())('SF1');
  await signInAgain('staff');
  await (await sender())('SF1');
  expect(onDone).toHaveBeenCalledTimes(1);
});

test('only who has looked ends the doubt, or a week', async () => {
  next(ship, 'lost', { code: 0 }, { code: 0 }, { code: 0 }, 'lost', { code: 0 });
  const send = await sender();
  await send('SF1');
  for (const answer of ['handleOther', 'handleOther', 'handleConfirm'] as const) {
    dialogs = [];
    await send('SF2');
    await act(async () => dialogs.at(-1)?.[answer]?.());
  }
  expect(onDone).toHaveBeenCalledTimes(3);
  dialogs = [];
  await send('SF1');
  expect(dialogs).toMatchObject([{ title: '提交结果未知' }]);

  const later = Date.now() + 7.1 * 24 * 60 * 60 * 1000;
  const clock = jest.spyOn(Date, 'now').mockReturnValue(later);
  await send('SF1');
  clock.mockRestore();
  expect(onDone).toHaveBeenCalledTimes(4);
});

test('an edit asks only when it differs from one that may be booked over it', async () => {
  next(ship, 'lost', { code: 0 }, { code: 0 });
  const { start } = await sender('A');
  const edit = (price: number) =>
    act(() => start({ call: ship, lookIn: '订单详情', isEdit: true, form: { price }, onDone }));
  await edit(1);
  await edit(1);
  expect({ dialogs: dialogs.length, done: onDone.mock.calls.length }).toEqual({ dialogs: 1, done: 1 });
  await edit(2);
  expect(dialogs.at(-1)?.content).toMatch(/以免互相覆盖/);
  expect(onDone).toHaveBeenCalledTimes(1);
});

test('a phone that keeps nothing still asks until the app ends', async () => {
  jest.spyOn(marks, 'keepMark').mockRejectedValueOnce(new Error('full'));
  next(ship, 'lost', { code: 0 });
  await (await sender())('SF1');
  await (await sender())('SF1');
  expect(onDone).not.toHaveBeenCalled();
  await act(async () => dialogs.at(-1)?.handleConfirm());
  expect(onDone).toHaveBeenCalled();
});

test('who leaves while the call is under way is told, and asked in the form opened anew', async () => {
  const first = await sender();
  await act(async () => void first.start({ call: () => new Promise(() => {}), lookIn: '订单详情', onDone }));
  const told = jest.fn();
  const stop = on('outcomeUnknown', () => told(hasDoubts()));
  await first.leave();
  stop();
  expect(told.mock.calls).toEqual([[true]]);
  expect(ToastBox.toast?.text).toMatch(/仍在进行.*订单详情/);
  await (await sender())('SF1');
  expect(dialogs).toMatchObject([{ confirmText: '已查看，继续提交' }]);
});

test('a harmless success on the same screen settles no other doubt', async () => {
  const send = await sender();
  next(ship, 'lost', { code: 0 });
  await send('SF1');
  await act(() => send.start({ call: ship, isHarmless: true, onDone }));
  await send('SF1');
  expect(dialogs.at(-1)?.content).toMatch(/可能已生效\n请先到订单详情查看/);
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
  expect(dialogs.at(-1)?.content).toMatch(/已生效，但不包含之后的修改/);
  await act(async () => dialogs.at(-1)?.handleConfirm());
  expect(dialogs.at(-1)?.title).toBe('提交结果未知');
  expect(onDone).not.toHaveBeenCalled();
});
