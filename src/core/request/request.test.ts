import { answer, next, Refusal } from '@platform/answer';
import { Alert } from 'react-native';
import { answerHost } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { SessionStore } from '../account/session';
import { nativeEmitter, off, on } from '../emitter';
import { ToastBox } from '../toast';
import { get, post } from './endpoint';
import { withNulls } from './nulls';
import { dataOf, isOk, refusalText, untoldText } from './outcome';
import { alertFunc } from './request';
import { holdSpinner, isSpinning } from './spinner';

interface Echo {
  page?: number;
  keyword?: string;
  ids?: number[];
  filter?: { brand: string };
  none?: null;
  since?: Date | string;
}

const ask = get<Echo, Echo>('api/v1/test/ask');
const tell = post<Echo, Echo>('/api/v1/test/tell');
const secret = get<object, { price: number }>('api/v1/test/secret');
answer(ask, (params) => params, { open: true });
answer(tell, (params) => params, { open: true });
answer(secret, () => ({ price: 100 }), { open: true, encrypted: true });

const settle = (call: Promise<unknown>) =>
  call.then(
    (value) => ({ resolved: value }),
    (error: unknown) => ({ rejected: error }),
  );

test('signed parameters of every kind arrive as they were given', async () => {
  const given = { page: 2, keyword: " 包'(1)* & 表 ", ids: [1, 2], filter: { brand: '甲' } };
  const asked = await ask(given);
  expect(isOk(asked) && asked.data).toEqual(given);
  const told = await tell({ ...given, none: null });
  expect(isOk(told) && told.data).toStrictEqual({ ...given, none: undefined });
  const odd = await ask({ page: Number.NaN, since: new Date(0), keyword: '包😀\ud83d' });
  expect(isOk(odd) && odd.data).toEqual({ since: '1970-01-01T00:00:00.000Z', keyword: '包😀' });
  const read = await secret();
  expect(isOk(read) && read.data).toEqual({ price: 100 });
});

test('a null field takes its default, still clears an older value, and can be sent back as it came', async () => {
  const data = { name: null, rows: [{ pics: null, price: 0 }, null], shop: { tags: null, note: '' } };
  next(ask, { code: 0, data });
  const read = await dataOf(ask());
  const rows = [{ pics: undefined, price: 0 }, null];
  expect({ name: '旧名', ...read }).toStrictEqual({ name: undefined, rows, shop: { tags: undefined, note: '' } });
  expect(withNulls(read)).toStrictEqual(data);
});

test('the spinner shows until the answer, each time the same record asks for it, and the server never hears of it', async () => {
  const params = { page: 1, loading: true };
  for (let time = 0; time < 2; time += 1) {
    let finish: (value?: unknown) => void = () => undefined;
    next(ask, { after: new Promise((resolve) => (finish = resolve)) });
    const call = ask(params);
    while (!isSpinning()) await Promise.resolve();
    finish();
    expect(await call).toEqual(expect.objectContaining({ data: { page: 1 } }));
    expect(isSpinning()).toBe(false);
  }
});

test.each`
  code      | end           | told
  ${0}      | ${'value'}    | ${false}
  ${10006}  | ${'value'}    | ${true}
  ${12001}  | ${'value'}    | ${false}
  ${13001}  | ${'value'}    | ${false}
  ${120103} | ${'value'}    | ${false}
  ${140050} | ${'value'}    | ${false}
  ${140100} | ${'text'}     | ${true}
  ${100001} | ${'envelope'} | ${false}
  ${100002} | ${'envelope'} | ${false}
  ${21003}  | ${'envelope'} | ${false}
  ${30001}  | ${'envelope'} | ${false}
  ${50000}  | ${'text'}     | ${true}
`('code $code ends as $end', async ({ code, end, told }) => {
  next(ask, { code, message: '说明' });
  const outcome = await settle(ask());
  const envelope = expect.objectContaining({ code, message: '说明' });
  expect(outcome).toEqual(
    { value: { resolved: envelope }, envelope: { rejected: envelope }, text: { rejected: '说明' } }[end as string],
  );
  expect(ToastBox.toast?.text).toBe(told ? '说明' : undefined);
  const given = 'resolved' in outcome ? outcome.resolved : outcome.rejected;
  expect(refusalText(given)).toBe('说明');
  // Whoever asks for the text the user hasn't seen never repeats a toast.
  expect(untoldText(given) !== '').toBe(!told && code !== 0 && code !== 12001);
  alertFunc.cancel();
});

test.each`
  failure                      | toast
  ${'unreachable'}             | ${'网络异常，请检查网络'}
  ${'lost'}                    | ${'网络异常，请检查网络'}
  ${{ status: 502 }}           | ${'服务器异常'}
  ${{ text: '<html></html>' }} | ${'服务器异常'}
  ${{ text: '{"data":1}' }}    | ${undefined}
`('a failure of the connection ($failure) rejects and closes the spinner', async ({ failure, toast }) => {
  next(ask, failure);
  expect(await settle(ask({ loading: true }))).toEqual({ rejected: expect.any(Error) });
  expect(ToastBox.toast?.text).toBe(toast);
  expect(isSpinning()).toBe(false);
});

test.each(['isUnasked', 'isRepeated'])(
  'a silent request (%s) that fails says nothing, and leaves the spinner to what the user waits for',
  async (how) => {
    const glance = get('api/v1/test/ask', { [how]: true });
    const release = holdSpinner();
    next(ask, 'unreachable');
    expect(await settle(glance())).toEqual({ rejected: expect.any(Error) });
    expect(ToastBox.toast).toBeUndefined();
    expect(isSpinning()).toBe(true);
    release();
  },
);

test('no answer within 20 seconds counts as a lost connection', async () => {
  jest.useFakeTimers();
  next(ask, { after: new Promise(() => undefined) });
  const call = settle(ask());
  await jest.advanceTimersByTimeAsync(20000);
  expect(await call).toEqual({ rejected: expect.any(Error) });
  expect(ToastBox.toast?.text).toBe('网络异常，请检查网络');
  jest.useRealTimers();
});

test('the first answer after a while without any tells that the line is back; one loss among answers does not', async () => {
  const onBack = jest.fn();
  const stop = on('lineBack', onBack);
  jest.useFakeTimers();
  next(ask, 'unreachable');
  await settle(ask());
  await ask();
  expect(onBack).not.toHaveBeenCalled();
  next(ask, 'unreachable', 'lost');
  await settle(ask());
  jest.setSystemTime(Date.now() + 4000);
  await settle(ask());
  expect(onBack).not.toHaveBeenCalled();
  await ask();
  await ask();
  jest.useRealTimers();
  expect(onBack).toHaveBeenCalledTimes(1);
  stop();
});

test('a missing version service fails the call without a word', async () => {
  answerHost('RNToolsManager', 'fetchAppVersion', undefined);
  expect(await settle(ask())).toEqual({ rejected: expect.any(Error) });
  expect(ToastBox.toast).toBeUndefined();
});

test('an answer that cannot be decrypted gives no value', async () => {
  answerHost('RNKeyAccessManager', 'getDecryptKey', async () => 'another-key-of-16-chars');
  expect(await secret()).toBeNull();
});

test.each([[''], [null], [[]]])(
  'a refusal among encrypted answers that brings no text to decrypt (%j) is heard',
  async (data) => {
    next(secret, { code: 50000, message: '余额不足', data, is_encrypt: true });
    expect(await settle(secret())).toEqual({ rejected: '余额不足' });
    expect(ToastBox.toast?.text).toBe('余额不足');
  },
);

describe('the end of a session', () => {
  const ended = jest.fn();
  const tip = jest.fn();
  let logins = 0;
  let token = '';
  beforeEach(async () => {
    ended.mockClear();
    tip.mockClear();
    token = `old-${++logins}`;
    await SessionStore.saveToken(token);
    nativeEmitter.on('tokenExpired', ended);
    on('showTip', tip);
  });
  afterEach(() => {
    nativeEmitter.off('tokenExpired');
    off('showTip');
  });

  test('20001 drops the token, once', async () => {
    next(ask, { code: 20001, message: '过期' }, { code: 20001, message: '过期' });
    expect(await Promise.all([settle(ask()), settle(ask())])).toEqual([{ rejected: '过期' }, { rejected: '过期' }]);
    expect(await SessionStore.getToken()).toBeNull();
    expect(ended).toHaveBeenCalledTimes(1);
    expect(ToastBox.toast?.text).toBe('登录失效，请重新登录');
  });

  test('a token that is handed out again can be lost again', async () => {
    for (const losses of [1, 2]) {
      await SessionStore.saveToken('same');
      next(ask, { code: 20001, message: '过期' });
      await settle(ask());
      expect(ended).toHaveBeenCalledTimes(losses);
    }
  });

  test('21001 asks on Android and drops the token on iOS', async () => {
    next(ask, { code: 21001, message: '别处登录' });
    expect(await ask()).toBeUndefined();
    expect(tip).toHaveBeenCalledWith(true, '别处登录');
    expect(await SessionStore.getToken()).toBe(token);

    playSystem('ios');
    next(ask, { code: 21001, message: '别处登录' });
    expect(await ask()).toBeUndefined();
    expect(await SessionStore.getToken()).toBeNull();
    expect(ended).toHaveBeenCalledTimes(1);
  });

  test('a late answer to the last account leaves the new session alone', async () => {
    let finish: (value?: unknown) => void = () => undefined;
    const late = get('api/v1/test/late');
    next(late, { after: new Promise((resolve) => (finish = resolve)) });
    answer(
      late,
      () => {
        throw new Refusal(20001, '过期');
      },
      { open: true },
    );
    const call = settle(late());
    await SessionStore.saveToken('new');
    finish();
    expect(await call).toEqual({ rejected: '过期' });
    expect(await SessionStore.getToken()).toBe('new');
    expect(ended).not.toHaveBeenCalled();
  });
});

test('an out-of-date app is told at once and once more after eight seconds', async () => {
  jest.useFakeTimers();
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  next(ask, { code: 12002 }, { code: 12002 }, { code: 12002 });
  for (let call = 0; call < 3; call += 1) await ask();
  expect(alert).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(8000);
  expect(alert).toHaveBeenCalledTimes(2);
  jest.advanceTimersByTime(60000);
  expect(alert).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});
