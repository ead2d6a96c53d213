import { Suspense, type SuspenseProps } from 'react';
import { useArrivals } from '@/core/navigation/lazy';

/** `Suspense` that shows a lazy part as soon as it has come; left alone, React keeps the fallback for 300 ms. */
export function Awaiting(props: SuspenseProps) {
  'use no memo';
  useArrivals();
  return <Suspense {...props} />;
}
