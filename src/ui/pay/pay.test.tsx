import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { nativeEmitter } from '@/core/emitter';
import { answerHost, hostCalls } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { usePayment } from './usePayment';

const body = { partnerid: 1900000109, prepayid: 'wx1', noncestr: 'n', timestamp: 1, package: 'Sign=WXPay', sign: 's' };

async function openScreen(key: string) {
  const onPaid = jest.fn();
  const onUnpaid = jest.fn();
  const { result, unmount } = await renderHook(() => usePayment({ props: { route: { key } } }, { onPaid, onUnpaid }));
  return { pay: result.current, onPaid, onUnpaid, unmount };
}
const tell = (errCode: number, type = 'PayReq.Resp') => nativeEmitter.emit('WeChat_Resp', { type, errCode });

test('only the screen that handed over last hears how WeChat Pay ended, and only of payments', async () => {
  answerHost('WeChat', 'pay', () => undefined);
  const [first, second] = [await openScreen('first'), await openScreen('second')];
  const result = second.pay({ way: 'wechat', body });
  await act(async () => undefined);
  expect(hostCalls.at(-1)?.args).toEqual([
    { partnerId: '1900000109', prepayId: 'wx1', nonceStr: 'n', timestamp: 1, package: 'Sign=WXPay', sign: 's' },
  ]);
  tell(0, 'SendMessageToWX.Resp');
  expect(second.onPaid).not.toHaveBeenCalled();
  tell(0);
  expect(await result).toBe('paid');
  expect(first.onPaid).not.toHaveBeenCalled();
  expect(second.onPaid).toHaveBeenCalledTimes(1);
});

test('whoever comes back without an outcome may try again, and a late outcome still counts', async () => {
  jest.useFakeTimers();
  const listen = jest.spyOn(AppState, 'addEventListener');
  answerHost('WeChat', 'pay', () => undefined);
  const { pay, onUnpaid } = await openScreen('waiting');
  const comeBack = () => listen.mock.calls.at(-1)?.[1]('active');
  comeBack();
  const result = pay({ way: 'wechat', body });
  await act(async () => undefined);
  jest.advanceTimersByTime(2000);
  expect(await Promise.race([result, 'waiting'])).toBe('waiting');
  comeBack();
  jest.advanceTimersByTime(2000);
  expect(await result).toBe('open');
  tell(-2);
  expect(onUnpaid).toHaveBeenCalledTimes(1);
});

test.each([
  ['android', '{"resultStatus":"9000"}', 'paid'],
  ['android', '{"resultStatus":"6001"}', 'unpaid'],
  ['android', 'no json', 'unpaid'],
  ['ios', { resultStatus: '9000' }, 'paid'],
] as const)('Alipay on %s answers %j: %s', async (system, answer, outcome) => {
  playSystem(system);
  answerHost('RNAlipayManager', 'payWithOrderStr', (_: string, callback: (given: unknown) => void) => callback(answer));
  const { pay } = await openScreen('alipay');
  expect(await pay({ way: 'alipay', body: 'order' })).toBe(outcome);
});
