import { renderHook } from '@testing-library/react-native';
import { lockFn, useLockFn } from './lock';

test('a locked action runs once at a time, also after a failure', async () => {
  let fail = (_: Error) => {};
  const pay = jest.fn(
    (_: number) =>
      new Promise<string>((_resolve, reject) => {
        fail = reject;
      }),
  );
  const locked = lockFn(pay);
  const first = locked(1);
  expect(await locked(2)).toBeUndefined();
  fail(new Error('refused'));
  await expect(first).rejects.toThrow('refused');
  pay.mockResolvedValueOnce('paid');
  expect(await locked(3)).toBe('paid');
  expect(pay.mock.calls).toEqual([[1], [3]]);
});

test('the lock of a component holds while it is drawn again', async () => {
  let finish = () => {};
  const slow = () =>
    new Promise<void>((resolve) => {
      finish = resolve;
    });
  const save = jest.fn(slow);
  const { result, rerender } = await renderHook(({ action }: { action: typeof slow }) => useLockFn(action), {
    initialProps: { action: save },
  });
  const first = result.current();
  const before = result.current;
  await rerender({ action: save });
  expect(result.current).toBe(before);
  const other = jest.fn(slow);
  await rerender({ action: other });
  await result.current();
  expect(other).not.toHaveBeenCalled();
  finish();
  await first;
});
