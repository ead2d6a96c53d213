import '@/core/request/request';
import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { PixelRatio } from 'react-native';
import { create } from 'zustand';
import { screenNamesIn } from '@/core/navigation/registry';
import { dropSpinner } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { signInSample } from '@/features/login/signInSample';
import { dropQuestions } from '@/host/question';
import { storage } from '@/host/storage';
import { initialState } from '@/store/reducer';
import { dispatch, persistor, useStore } from '@/store/store';
import { App } from './App';
import type { Opened } from './Navigators';
import { loginScreens, padScreens, screens } from './routes';

declare const require: {
  context: (folder: string, isDeep: boolean, files: RegExp) => { (file: string): object; keys: () => string[] };
};

/** The names of all screens by the folder of their `routes.ts`, for `npm run look`. */
function screensByFolder() {
  const routes = require.context('..', true, /^\.\/(features|erp)\/.+\/routes\.ts$/);
  const all = screenNamesIn({ screens, loginScreens, padScreens });
  const registeredIn = (file: string) => screenNamesIn(routes(file)).filter((name) => all.includes(name));
  const areas = routes
    .keys()
    .map((file) => [file.slice('./'.length, -'/routes.ts'.length), registeredIn(file)] as const);
  return { ...Object.fromEntries(areas), shell: ['Tabbar'] };
}

/** JSON has no functions: "()" stands for one that does nothing. */
const readParams = (text: string) => JSON.parse(text, (_, value) => (value === '()' ? () => undefined : value));

/** What is drawn: no app between two screens, so that each begins as after a start. */
const useShown = create<{ app?: { opened?: Opened } }>(() => ({}));

function Root() {
  const { app } = useShown();
  return app ? createElement(App, app) : null;
}

async function signIn(name: string, as = name in loginScreens ? 'nobody' : 'owner') {
  if (as !== 'nobody') await signInSample(as);
  if (name in padScreens) dispatch({ type: 'SET_PAD_LOGIN', isPadLogin: true });
  ToastBox.hide();
}

function show(name: string, params: string) {
  useShown.setState({ app: { opened: name ? { name, params: readParams(params) } : undefined } });
}

/** For `npm run look`, which goes from screen to screen without loading the app again. */
async function close() {
  useShown.setState({ app: undefined });
  await new Promise((resolve) => setTimeout(resolve));
  dropSpinner();
  dropQuestions();
  await storage.clear();
  useStore.setState(initialState);
}

async function open(name: string, params: string, as?: string) {
  await signIn(name, as);
  show(name, params);
}

/** Starts with one screen and a sample account, from an address like `?as=staff&open=SaleOrderDetail&with={"id":3}`. */
async function openFromAddress() {
  const address = new URLSearchParams(location.search);
  const name = address.get('open') ?? '';
  PixelRatio.getFontScale = () => Number(address.get('text') ?? 1);
  if (!persistor.hasHydrated()) await new Promise((resolve) => persistor.onFinishHydration(resolve));
  await signIn(name, address.get('as') ?? undefined);
  show(name, address.get('with') ?? '{}');
  registerRootComponent(Root);
  Object.assign(globalThis, { look: { screensByFolder: screensByFolder(), close, open } });
}

openFromAddress();
