import { useEffect, useState } from 'react';
import { SessionStore } from '@/core/account/session';

/** Is the user the owner or an administrator? False until that is known. */
export function useBossAdmin() {
  const [isBossAdmin, setBossAdmin] = useState(false);
  useEffect(() => {
    SessionStore.isBossAdmin().then(setBossAdmin);
  }, []);
  return isBossAdmin;
}
