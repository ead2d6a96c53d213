import { useState } from 'react';
import { useLockFn } from '@/core/lock';

/** Runs a form's sending, one at a time; draw `Load` while `isSending`. */
export function useSubmit() {
  const [isSending, setSending] = useState(false);
  const submit = useLockFn((send: () => Promise<unknown>) => {
    setSending(true);
    return send().finally(() => setSending(false));
  });
  return { submit, isSending };
}
