import { useEffect, useState } from 'react';
import { SessionStore } from '@/core/account/session';

/** Whether the owner looks, or which member; neither until the session is read. */
export function useViewer() {
  const [viewer, setViewer] = useState<{ isBoss: boolean; staffId?: number }>({ isBoss: false });
  useEffect(() => {
    SessionStore.getStaffInfo().then((staff) => setViewer({ isBoss: !staff, staffId: staff?.id }));
  }, []);
  return viewer;
}
