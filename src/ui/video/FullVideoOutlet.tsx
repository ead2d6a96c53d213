import { lazy, Suspense } from 'react';
import { useFullVideo } from './fullVideo';

const FullVideo = lazy(() => import('./FullVideo'));

/** Mounted once, above all screens. */
export function FullVideoOutlet() {
  const request = useFullVideo();
  return <Suspense>{request && <FullVideo {...request} />}</Suspense>;
}
