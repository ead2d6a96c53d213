import { act, screen } from '@testing-library/react-native';
import { goBack } from '@/core/navigation/navigation';
import { navigationRef } from '@/core/navigation/navigationRef';
import { ToastBox } from '@/core/toast';
import { leaveApp, renderApp, startAs } from './render';
import { pause } from './user';

const underWay = /加载中|中 \(disabled\)/;
/** A countdown, which goes on between two readings. */
const clock = /\d\d：\d\d：\d\d/g;

/** What can be read on the screen in front once it has come to rest; lists may hold their rows in another order. */
async function read() {
  let last = '';
  for (let turn = 0; turn < 60; turn += 1) {
    await pause();
    await act(async () => ToastBox.hide());
    const lines = (screen.toJSON()?.children ?? []).map(String).sort().join('\n').replace(clock, '');
    if (lines === last && !underWay.test(lines)) break;
    last = lines;
  }
  return last;
}

/** After a success, the screen in front and those under it show what they would show if they were opened anew. */
export async function expectNews() {
  const { routes = [] } = navigationRef.value?.getRootState() ?? {};
  const shown: [name: string, params: object | undefined, text: string][] = [];
  // The first one is the home.
  for (const { name, params } of routes.slice(1).reverse()) {
    shown.push([name, params, await read()]);
    if (shown.length < routes.length - 1) await act(async () => goBack());
  }
  for (const [name, params, text] of shown) {
    await leaveApp('restart');
    await startAs('nobody');
    await renderApp(name, params);
    expect(text).toBe(await read());
  }
}
