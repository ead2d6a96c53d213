import { useEffect, useState } from 'react';
import { SessionStore } from '@/core/account/session';

/** Whether the owner or an administrator is signed in; false until that is known. */
export function useIsBossAdmin() {
  const [isBossAdmin, setIsBossAdmin] = useState(false);
  useEffect(() => {
    SessionStore.isBossAdmin().then(setIsBossAdmin);
  }, []);
  return isBossAdmin;
}
