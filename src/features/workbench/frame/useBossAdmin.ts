import { useEffect, useState } from 'react';
import { SessionStore } from '@/core/account/session';
import { on } from '@/core/emitter';

/** Is the user the owner or an administrator? False until that is known. */
export function useBossAdmin() {
  const [isBossAdmin, setBossAdmin] = useState(false);
  useEffect(() => {
    const ask = () => SessionStore.isBossAdmin().then(setBossAdmin);
    ask();
    return on('rightsChange', ask);
  }, []);
  return isBossAdmin;
}
