import { NavigationContext } from '@react-navigation/native';
import { playApp } from '@test/phone/app';
import { press } from '@test/user';
import { act, render, renderHook, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { tellUnheard } from '@/core/doubts';
import { emit } from '@/core/emitter';
import type { Reply } from '@/core/request/endpoint';
import { together } from '@/core/request/together';
import { ToastBox } from '@/core/toast';
import { playSystem } from '@/host/platform';
import { ToastOutlet } from '../dialog/ToastOutlet';
import { RecordView } from './RecordView';
import { type RecordOptions, useRecord } from './useRecord';
import { useWatch } from './useWatch';

type Order = { name: string; status?: number };

/** A server whose answers the test gives, in any order. */
let asked: { id: number; resolve: (reply: Reply<Order>) => void }[] = [];
const detail = (id = 1) => new Promise<Reply<Order>>((resolve) => asked.push({ id, resolve }));
const reply = (at: number, data: unknown, code = 0, message = '') =>
  act(async () => asked[at]?.resolve({ code, message, data: data as Order }));
beforeEach(() => {
  asked = [];
});

function Page(options: Partial<Omit<RecordOptions<Order>, 'read'>>) {
  const order = useRecord({ ask: detail, ...options });
  return (
    <>
      <RecordView record={order}>{({ name }) => <Text>{name}</Text>}</RecordView>
      <ToastOutlet />
    </>
  );
}

test('a failure gives its reason once, keeps toasts off its button, and can be tried again', async () => {
  await render(<Page />);
  expect(screen.getByLabelText('加载中')).toBeOnTheScreen();
  await reply(0, null, 140001, '订单已删除');
  expect(screen.getAllByText('订单已删除')).toHaveLength(1);
  await act(async () => ToastBox.show('网络异常'));
  expect(screen.getByRole('alert').parent?.parent).toHaveStyle({ justifyContent: 'flex-end' });

  await press('重新加载');
  expect(screen.getByLabelText('加载中')).toBeOnTheScreen();
  await reply(1, { name: '甲' });
  expect(screen.getByText('甲')).toBeOnTheScreen();
});

function Checkout() {
  const part = useRecord({ ask: detail });
  return (
    <>
      <RecordView record={part}>{({ name }) => <Text>{name}</Text>}</RecordView>
      <RecordView record={useRecord({ ask: undefined })} also={[part]}>
        <Text>支付宝支付</Text>
      </RecordView>
    </>
  );
}

test('what waits for a part comes with it or with its failure, and stays while that is asked again', async () => {
  await render(<Checkout />);
  expect(screen.queryByText('支付宝支付')).toBeNull();
  await reply(0, null, 140001, '服务繁忙');
  expect(screen.getByText('支付宝支付')).toBeOnTheScreen();
  await press('重新加载');
  expect(screen.getByText('支付宝支付')).toBeOnTheScreen();
});

test('a record that got no answer comes by itself once the line is back, a refused one does not', async () => {
  const answers: (() => Promise<Reply<Order>>)[] = [
    () => Promise.reject(new Error('No network')),
    async () => ({ code: 140001, message: '订单已删除', data: { name: '' } }),
    async () => ({ code: 0, data: { name: '甲' } }),
  ];
  const backOnLine = () => act(async () => emit('lineBack'));
  await render(<Page ask={() => answers.shift()?.() as Promise<Reply<Order>>} />);
  expect(await screen.findByText(/检查网络/)).toBeOnTheScreen();
  await backOnLine();
  expect(await screen.findByText('订单已删除')).toBeOnTheScreen();
  await backOnLine();
  expect(answers).toHaveLength(1);
  await press('重新加载');
  expect(await screen.findByText('甲')).toBeOnTheScreen();
});

test('news of the line doubles no request that is on its way', async () => {
  const ask = jest.fn(detail).mockRejectedValueOnce(new Error('No network'));
  await render(<Page ask={() => ask()} />);
  await screen.findByText(/检查网络/);
  for (const _ of ['the phone has a network', 'the first answer has come']) await act(async () => emit('lineBack'));
  await reply(0, { name: '甲' });
  expect(screen.getByText('甲')).toBeOnTheScreen();
  expect(ask).toHaveBeenCalledTimes(2);
});

test.each([[null], [{}], [[]]])('an answer of %j is no record, unless a blank one stands in', async (data) => {
  const onLoaded = jest.fn();
  await render(<Page onLoaded={onLoaded} />);
  await reply(0, data);
  expect(screen.getByText('暂无数据')).toBeOnTheScreen();
  expect(onLoaded).not.toHaveBeenCalled();

  await render(<Page blank={{ name: '空白' }} />);
  await reply(1, data);
  expect(screen.getByText('空白')).toBeOnTheScreen();
});

test('another id never shows the old record, nor its late answer; a closed screen hears nothing', async () => {
  const onLoaded = jest.fn();
  const page = (id: number) => <Page ask={() => detail(id)} of={[id]} onLoaded={onLoaded} />;
  await render(page(1));
  await reply(0, { name: '甲' });
  await screen.rerender(page(2));
  expect(screen.queryByText('甲')).toBeNull();
  await screen.rerender(page(3));
  await reply(2, { name: '丙' });
  await reply(1, { name: '乙' });
  expect(screen.getByText('丙')).toBeOnTheScreen();

  await screen.rerender(page(4));
  await screen.unmount();
  await reply(3, { name: '丁' });
  expect(asked.map(({ id }) => id)).toEqual([1, 2, 3, 4]);
  expect(onLoaded.mock.calls).toEqual([[{ name: '甲' }], [{ name: '丙' }]]);
});

test('the record outlasts a failed reload, and a change an older answer, which brings the rest', async () => {
  const { result } = await renderHook(() => useRecord({ ask: detail }));
  await reply(0, { name: '甲' });
  const settled = jest.fn();
  await act(async () => void result.current.reload().then(settled));
  expect(settled).not.toHaveBeenCalled();
  await reply(1, null, 140001, '繁忙');
  expect(settled).toHaveBeenCalled();
  expect(result.current).toMatchObject({ data: { name: '甲' }, hasLoaded: true, failure: { text: '繁忙' } });
  expect(ToastBox.toast?.text).toBe('繁忙');

  await act(async () => result.current.pull());
  expect(result.current.pulling).toBe(true);
  await act(async () => result.current.change({ name: '乙' }));
  await reply(2, { name: '甲', status: 2 });
  expect(result.current).toMatchObject({ data: { name: '乙', status: 2 }, loading: false, pulling: false });

  await act(async () => void result.current.reload());
  await reply(3, { name: '丙', status: 2 });
  expect(result.current.data?.name).toBe('丙');
});

describe('once an outcome is unknown', () => {
  /** A screen that can be covered and come back. */
  function makeScreen() {
    let shown = 'focus';
    const listeners = new Set<[string, () => void]>();
    const navigation = {
      isFocused: () => shown === 'focus',
      addListener(...entry: [string, () => void]) {
        listeners.add(entry);
        return () => listeners.delete(entry);
      },
    };
    return {
      wrapper: ({ children }: { children: ReactNode }) => (
        <NavigationContext value={navigation as never}>{children}</NavigationContext>
      ),
      turn: (event: 'focus' | 'blur') =>
        act(async () => {
          shown = event;
          for (const [type, listener] of [...listeners]) if (type === event) listener();
        }),
    };
  }

  test('a record is asked again at once, and on each return while the server may still be at work', async () => {
    const { wrapper, turn } = makeScreen();
    const clock = jest.spyOn(Date, 'now');
    const visitAfter = async (minutes: number) => {
      await turn('blur');
      clock.mockReturnValue(Date.now() + minutes * 60_000);
      await turn('focus');
      return asked.length;
    };
    const { result } = await renderHook(() => useRecord({ ask: detail }), { wrapper });
    await reply(0, { name: '甲' });
    expect(await visitAfter(0)).toBe(1);
    await act(async () => tellUnheard());
    expect(result.current.data).toEqual({ name: '甲' });
    await reply(1, { name: '乙' });
    expect(result.current.data).toEqual({ name: '乙' });
    expect(await visitAfter(1)).toBe(3);
    expect(await visitAfter(60)).toBe(3);

    await turn('blur');
    await act(async () => tellUnheard());
    expect(asked).toHaveLength(3);
    expect(await visitAfter(60)).toBe(4);
    expect(await visitAfter(0)).toBe(4);
    clock.mockRestore();
  });

  test('a form that has taken it over keeps what was typed, and a screen shows no waiting', async () => {
    const { result } = await renderHook(() => [
      useRecord({ ask: detail, onLoaded: () => {} }),
      useRecord({ ask: () => detail(2) }),
    ]);
    await reply(0, { name: '甲' });
    await reply(1, { name: '甲' });
    await act(async () => tellUnheard());
    expect(asked.map(({ id }) => id)).toEqual([1, 2, 2]);
    expect(result.current[1]).toMatchObject({ data: { name: '甲' }, loading: false });
  });
});

test('a record that may move on is asked again, but not over a slow answer, and after a lost one more rarely', async () => {
  jest.useFakeTimers();
  await renderHook(() => {
    const order = useRecord({ ask: detail });
    useWatch(order, true);
  });
  const askedAfter = async (seconds: number) => {
    await act(() => jest.advanceTimersByTimeAsync(seconds * 1000));
    return asked.length;
  };
  await reply(0, { name: '甲' });
  expect(await askedAfter(6)).toBe(2);
  expect(await askedAfter(12)).toBe(2);
  await act(async () => asked[1]?.resolve(null));
  expect([await askedAfter(12), await askedAfter(48)]).toEqual([2, 3]);
  await reply(2, { name: '乙' });
  expect(await askedAfter(6)).toBe(4);
  await reply(3, null, 140001, '订单已删除');
  expect(await askedAfter(120)).toBe(4);
});

test('while the user pays in another app, whose front an iPhone may give no answers, it rests, and asks on the return', async () => {
  playSystem('ios');
  jest.useFakeTimers();
  await renderHook(() => useWatch(useRecord({ ask: detail }), true));
  await reply(0, { name: '甲' });
  await act(async () => playApp('background'));
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  expect(asked).toHaveLength(1);
  await act(async () => playApp('active'));
  expect(asked).toHaveLength(2);
  // Left once more before the answer, which never comes.
  for (const state of ['background', 'active'] as const) await act(async () => playApp(state));
  await act(async () => asked[1]?.resolve(null));
  await act(() => jest.advanceTimersByTimeAsync(6000));
  expect(asked).toHaveLength(3);
});

const Form = ({ id }: { id?: number }) => (
  <RecordView record={useRecord({ ask: id ? detail : undefined })}>
    <Text>保存</Text>
  </RecordView>
);

test('the form of a new record is there at once, that of an old one only with its record', async () => {
  await render(<Form />);
  expect(screen.getByText('保存')).toBeOnTheScreen();
  await screen.rerender(<Form id={1} />);
  await reply(0, null, 50000);
  expect(screen.queryByText('保存')).toBeNull();
  await press('重新加载');
  await reply(1, { name: '甲' });
  expect(screen.getByText('保存')).toBeOnTheScreen();
});

test('calls made together succeed together, and the first is the record', async () => {
  const call = async (data: unknown, code = 0) => ({ code, data });
  expect(await together(call('甲'), call({}), call(0))).toEqual({ code: 0, data: ['甲', undefined, 0] });
  expect(await together(call('甲'), call(null, 13001))).toMatchObject({ code: 13001 });
  expect(await together(call(null), call('乙'))).toEqual({ code: 0, data: [] });
});
