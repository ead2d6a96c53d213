import '@/core/request/request';
import { registerRootComponent } from 'expo';
import { createElement } from 'react';
import { ToastBox } from '@/core/toast';
import { signInSample } from '@/features/login/signInSample';
import { persistor } from '@/store/store';
import { App } from './App';
import { loginScreens, screens } from './routes';

/** Starts with one screen and a sample account, from an address like `?as=staff&open=SaleOrderDetail&with={"id":3}`. */
async function openFromAddress() {
  const address = new URLSearchParams(location.search);
  const name = address.get('open') ?? '';
  const as = address.get('as') ?? (name in loginScreens ? 'nobody' : 'owner');
  const params = JSON.parse(address.get('with') ?? '{}');
  if (!persistor.hasHydrated()) await new Promise((resolve) => persistor.onFinishHydration(resolve));
  if (as !== 'nobody') await signInSample(as);
  ToastBox.hide();
  Object.assign(globalThis, { screenNames: [...Object.keys(loginScreens), ...Object.keys(screens)] });
  registerRootComponent(() => createElement(App, { opened: name ? { name, params } : undefined }));
}

openFromAddress();
