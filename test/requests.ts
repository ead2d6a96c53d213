import { next } from '@platform/answer';
import { act } from '@testing-library/react-native';
import { goPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { press } from './user';

/** The addresses that the app asks from now on, by endpoint. */
export function watchRequests() {
  const spy = jest.spyOn(globalThis, 'fetch');
  const earlier = spy.mock.calls.length;
  return ({ path }: { path: string }) =>
    spy.mock.calls
      .slice(earlier)
      .map(([address]) => new URL(String(address)))
      .filter(({ pathname }) => pathname.endsWith(path))
      .map(({ searchParams }) => Object.fromEntries(searchParams));
}

/** Taps a button, leaves for another screen, and only then lets the endpoint that the tap has asked answer. */
export async function leaveBeforeAnswer(endpoint: Parameters<typeof next>[0], button: string, away: RouteName) {
  const late = Promise.withResolvers<void>();
  next(endpoint, { after: late.promise });
  await press(button);
  await act(() => goPage(away));
  await act(async () => {
    late.resolve();
    await new Promise((resolve) => setTimeout(resolve, 100));
  });
}
