import { type ReactNode, useState } from 'react';

interface OnceProps {
  /** Such as `isSettled(banner, plan)` of the parts above. */
  when: boolean;
  children: ReactNode;
  waiting?: ReactNode;
}

/** What lies below parts that may stay away: it comes once they are known, and then stays, whatever they load again. */
export function Once({ when, children, waiting = null }: OnceProps) {
  const [hasCome, setHasCome] = useState(when);
  if (when && !hasCome) setHasCome(true);
  return hasCome ? children : waiting;
}
