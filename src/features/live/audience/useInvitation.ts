import { useEffect } from 'react';
import { inviteCertification } from '@/core/api';
import { dataOf } from '@/core/request/outcome';

/** Binds the invitation code that came with a link. */
export function useInvitation(invite_code?: string) {
  useEffect(() => {
    if (invite_code) dataOf(inviteCertification({ invite_code }));
  }, [invite_code]);
}
