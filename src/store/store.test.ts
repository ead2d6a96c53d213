import AsyncStorage from '@react-native-async-storage/async-storage';
import { initialState } from './reducer';
import { getState, persistor, useStore } from './store';

async function restart(root: string) {
  useStore.setState(initialState);
  await AsyncStorage.setItem('root', root);
  await persistor.rehydrate();
  // Without this the app draws nothing.
  expect(persistor.hasHydrated()).toBe(true);
}

test('a restart brings back what was kept, with the first value for fields that are new or damaged', async () => {
  const state = { isLogin: true, phone: null, tradeInfo: null, bidMessage: 3, unReadCommunity: 2 };
  await restart(JSON.stringify({ state, version: 0 }));
  expect(getState()).toMatchObject({ ...initialState, isLogin: true, unReadCommunity: 2 });
});

test.each(['{', 'null', '[]', '{"state":null}', '{"state":[]}'])('the record %s counts as none', async (root) => {
  await restart(root);
  expect(getState()).toMatchObject(initialState);
});
