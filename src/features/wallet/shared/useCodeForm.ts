import { useRef, useState } from 'react';
import { ownerOnly } from '@/core/gates/account';
import { type Sending, useSendOnce } from '@/ui/useSendOnce';
import { staffText } from './rules';
import type { CodeButtonRef } from './WalletVerifyCode';

/**
 * Sends a form of the owner that an SMS code confirms: once only, and after a refusal with the code gone and its button
 * free. `row` goes to the `CodeRow`.
 */
export function useCodeForm() {
  const [code, changeCode] = useState('');
  const ref = useRef<CodeButtonRef>(null);
  const sendOnce = useSendOnce();

  async function send(sending: Sending) {
    if (!(await ownerOnly(staffText))) return;
    await sendOnce({
      ...sending,
      onDone() {
        changeCode('');
        sending.onDone();
      },
      onRefused(reply) {
        ref.current?.reSet();
        changeCode('');
        return sending.onRefused?.(reply);
      },
    });
  }

  return { code, send, row: { ref, code, changeCode } };
}
