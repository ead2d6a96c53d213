import { type RefObject, useState } from 'react';
import { isIOS } from '@/core/screen';

/**
 * To save memory, phones end the process of a page that nobody looks at, which then stays white. With these `ends`, and
 * `copy` as its key, the page begins anew. An iPhone's `view` can do so by itself, and keeps its login and its steps
 * back; Android's is of no use after that.
 */
export function useRevival(view?: RefObject<{ reload: () => void } | null>, onLost?: () => void) {
  const [copy, setCopy] = useState(0);
  const revive = () => {
    onLost?.();
    if (view && isIOS()) view.current?.reload();
    else setCopy(copy + 1);
  };
  return { copy, ends: { onContentProcessDidTerminate: revive, onRenderProcessGone: revive } };
}
