import { useEffect, useState } from 'react';
import { SessionStore, type UserMsg } from '@/core/account/session';

/** The signed-in user's record, once the storage has given it. */
export function useSavedUser() {
  const [user, setUser] = useState<UserMsg | null>();
  useEffect(() => {
    SessionStore.getUserMsg().then(setUser);
  }, []);
  return user;
}
