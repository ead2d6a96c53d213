import type { SampleAccount } from '@platform/login';
import { cleanup, render } from '@testing-library/react-native';
import { endSession } from '@/core/account/account';
import { preload } from '@/core/navigation/lazy';
import { navigationRef } from '@/core/navigation/navigationRef';
import type { RouteName, RouteParams } from '@/core/navigation/routes';
import { StorageUtil } from '@/core/storage';
import { signInSample } from '@/features/login/signInSample';
import { dropMark, keptMarks } from '@/host/marks';
import { App } from '@/shell/App';
import { SignedIn } from '@/shell/signedInPart';
import { initialState } from '@/store/reducer';
import { persistor, useStore } from '@/store/store';
import { printOutline } from './outline';

export interface RenderOptions {
  /** Which sample account uses the app; "nobody" gets the login. */
  as?: SampleAccount | 'nobody';
}

let left: 'restart' | 'new login' | undefined;

/** Closes the app. The next start finds the phone as it is, with the session or after a logout. */
export async function leaveApp(before: 'restart' | 'new login') {
  await cleanup();
  if (before === 'new login') await endSession('settings');
  left = before;
}

/** A phone on which nothing is stored but the login of this account, unless the test has just left the app on it. */
export async function startAs(as: SampleAccount | 'nobody') {
  const before = left;
  left = undefined;
  if (before === 'restart') return persistor.rehydrate();
  await StorageUtil.clear();
  if (!before) for (const mark of await keptMarks()) await dropMark(mark);
  useStore.setState(initialState);
  if (as !== 'nobody') await signInSample(as);
}

export async function renderApp(name: string, params?: object) {
  await preload(SignedIn);
  // The login is where nobody starts anyway; as the first screen it makes room for the tabs.
  const rendered = await render(<App opened={name === 'Login' ? undefined : { name, params }} />);
  printOutline();
  return rendered;
}

/**
 * Opens one screen of the real app, signed in and connected to the local platform. The screens it leads to open too.
 */
export async function renderScreen<N extends RouteName>(name: N, params?: RouteParams<N>, options: RenderOptions = {}) {
  await startAs(options.as ?? 'owner');
  return renderApp(name, params);
}

/** The screen in front and what it was opened with. */
export function shownScreen() {
  return navigationRef.value?.getCurrentRoute() as { name: string; params?: object } | undefined;
}
