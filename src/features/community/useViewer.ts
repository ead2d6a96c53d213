import { useEffect, useState } from 'react';
import { SessionStore } from '@/core/account/session';

/** Who looks at posts and comments; empty until the session is read. */
export function useViewer() {
  const [viewer, setViewer] = useState<{ userId?: number | null; shopId?: number }>({});
  useEffect(() => {
    Promise.all([SessionStore.getUserID(), SessionStore.getShopInfo()]).then(([userId, shop]) =>
      setViewer({ userId, shopId: shop?.id }),
    );
  }, []);
  return viewer;
}
