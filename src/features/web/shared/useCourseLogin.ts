/*
 * Reads the stored token and course login once on mount and keeps them as state for the web view.
 * `onLogOut` fetches a new login, saves it and only then hands it on through the state.
 */
import { useEffect, useState } from 'react';
import { sessionMark } from '@/core/account/account';
import { SessionStore } from '@/core/account/session';
import { xetRefresh } from '@/core/api';
import { dataOf } from '@/core/request/outcome';

type XetInfo = NonNullable<Awaited<ReturnType<typeof SessionStore.getXetInfo>>>;
const asEntity = ({ token_key, token_value }: XetInfo) => ({ tokenKey: token_key, tokenValue: token_value });

/** The props by which `WebViewBase` signs a page in, and renews the course platform's login. */
export function useCourseLogin() {
  const [token, setToken] = useState('');
  const [tokenEntity, setTokenEntity] = useState<ReturnType<typeof asEntity>>();

  useEffect(() => {
    SessionStore.getToken().then((stored) => setToken(stored ?? ''));
    SessionStore.getXetInfo().then((stored) => stored && setTokenEntity(asEntity(stored)));
  }, []);

  const onLogOut = async () => {
    // Taken before the request and compared after it: if the session changed meanwhile, the answer
    // is dropped and not saved for the next user.
    const mark = sessionMark();
    const login = await dataOf(xetRefresh());
    if (!login || mark !== sessionMark()) return;
    await SessionStore.saveXetInfo(login);
    setTokenEntity(asEntity(login));
  };
  return { token, tokenEntity, onLogOut };
}
