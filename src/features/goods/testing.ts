import { currentWorld } from '@platform/server';
import type { Goods } from '@platform/world';
import { press } from '@test/user';
import { screen, waitFor } from '@testing-library/react-native';
import { resetTapClock } from '@/core/tap';
import { ToastBox } from '@/core/toast';

export const goodsWith = (id: number) => currentWorld().goods.find((goods) => goods.id === id) as Goods;

export const row = (id: number) => `编码：VQ${100_000 + id}`;

/** Taps one thing after the other, as slowly as a user would. */
export async function tap(...names: (string | RegExp)[]) {
  for (const name of names) {
    await waitFor(() => screen.queryAllByLabelText(name)[0] ?? screen.getAllByText(name));
    resetTapClock();
    await press(name);
  }
}

export const seesToast = (text: string) => waitFor(() => expect(ToastBox.toast?.text).toBe(text));

/** Collects the parameters of each request to an endpoint from now on. */
export function watch() {
  const { mock } = jest.spyOn(globalThis, 'fetch').mockClear();
  return ({ path }: { path: string }): Record<string, unknown>[] =>
    mock.calls
      .filter(([url]) => new URL(String(url)).pathname === `/${path}`)
      .map(([url, init]) =>
        init?.body ? JSON.parse(String(init.body)) : Object.fromEntries(new URL(String(url)).searchParams),
      );
}
