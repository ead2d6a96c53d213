import { create } from 'zustand';
import { createJSONStorage, persist, redux } from 'zustand/middleware';
import type { LoginResult } from '@/core/api';
import { LogUtil } from '@/core/storage';
import { storage } from '@/host/storage';
import { type Action, initialState, LoginReducer, type StoreState } from './reducer';

type Store = StoreState & { dispatch: (action: Action) => Action };

const stored = createJSONStorage<StoreState>(() => ({
  getItem: async (key) => {
    const text = await storage.getItem(key).catch(() => null);
    // A damaged record counts as none, so that the app starts with an empty state instead of not at all.
    return text && isRecord(text) ? text : null;
  },
  // If the phone is full, the app goes on; only its next start knows less.
  setItem: (key, text) => storage.setItem(key, text).catch(LogUtil.e),
  removeItem: (key) => storage.removeItem(key),
}));

function isRecord(text: string) {
  try {
    const record = JSON.parse(text) as { state?: unknown } | null;
    return typeof record?.state === 'object' && record.state !== null && !Array.isArray(record.state);
  } catch {
    return false;
  }
}

/** The state may come from any earlier release; a field that held something else there starts anew. */
const fits = ([name, value]: [string, unknown]) => {
  const initial: unknown = initialState[name as keyof StoreState];
  return initial == null || (value !== null && typeof value === typeof initial);
};

/** The result of a login holds its tokens too, which have a safer place. */
function withoutTokens(userInfo: Partial<LoginResult>) {
  const { access_token: _, dezuv_token: __, ...others } = userInfo;
  return others;
}

/** The little state that several screens share, kept whole over restarts under the key "root". */
export const useStore = create<Store>()(
  persist(redux(LoginReducer, initialState), {
    name: 'root',
    storage: stored,
    partialize: ({ dispatch: _, ...state }) => ({ ...state, userInfo: withoutTokens(state.userInfo) }),
    merge: (restored, current) => ({
      ...current,
      ...Object.fromEntries(Object.entries((restored as Partial<Store> | undefined) ?? {}).filter(fits)),
    }),
  }),
);

export const dispatch = (action: Action) => useStore.getState().dispatch(action);
export const getState = (): StoreState => useStore.getState();

/** Tells when the stored state is back. */
export const persistor = useStore.persist;
