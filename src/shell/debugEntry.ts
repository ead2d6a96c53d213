import '@/core/request/request';
import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { screenNamesIn } from '@/core/navigation/registry';
import { ToastBox } from '@/core/toast';
import { signInSample } from '@/features/login/signInSample';
import { dispatch, persistor } from '@/store/store';
import { App } from './App';
import { loginScreens, padScreens, screens } from './routes';

declare const require: {
  context: (folder: string, isDeep: boolean, files: RegExp) => { (file: string): object; keys: () => string[] };
};

/** The names of all screens by the folder of their `routes.ts`, for `npm run look`. */
function screensByFolder() {
  const routes = require.context('..', true, /^\.\/(features|erp)\/.+\/routes\.ts$/);
  const all = screenNamesIn({ screens, loginScreens, padScreens });
  const registeredIn = (file: string) => screenNamesIn(routes(file)).filter((name) => all.includes(name));
  const areas = routes.keys().map((file) => [file.slice('./'.length, -'/routes.ts'.length), registeredIn(file)]);
  return { ...Object.fromEntries(areas), shell: ['Tabbar'] };
}

/** JSON has no functions: "()" stands for one that does nothing. */
const readParams = (text: string) => JSON.parse(text, (_, value) => (value === '()' ? () => undefined : value));

/** Starts with one screen and a sample account, from an address like `?as=staff&open=SaleOrderDetail&with={"id":3}`. */
async function openFromAddress() {
  const address = new URLSearchParams(location.search);
  const name = address.get('open') ?? '';
  const as = address.get('as') ?? (name in loginScreens ? 'nobody' : 'owner');
  const params = readParams(address.get('with') ?? sessionStorage.getItem('openWith') ?? '{}');
  if (!persistor.hasHydrated()) await new Promise((resolve) => persistor.onFinishHydration(resolve));
  if (as !== 'nobody') await signInSample(as);
  if (name in padScreens) dispatch({ type: 'SET_PAD_LOGIN', isPadLogin: true });
  ToastBox.hide();
  Object.assign(globalThis, { screensByFolder: screensByFolder() });
  registerRootComponent(() => createElement(App, { opened: name ? { name, params } : undefined }));
}

openFromAddress();
