/*
 * Draws the requested video, whose code is loaded on first use, and nothing while there is no
 * request. A failure caught by the boundary closes the request with the values it came with.
 */
import { Suspense } from 'react';
import { lazy } from '@/core/navigation/lazy';
import { Boundary } from '../page/Boundary';
import { closeFullVideo, useFullVideo } from './fullVideo';

const FullVideo = lazy(() => import('./FullVideo'));

/** Mounted once, above all screens. */
export function FullVideoOutlet() {
  const request = useFullVideo();
  if (!request) return null;
  const { startAt = 0, startsMuted = false, autoPlay } = request;
  return (
    <Boundary onFailed={() => closeFullVideo({ seek: startAt * 1000, isPlay: autoPlay, muted: startsMuted })}>
      <Suspense>
        <FullVideo {...request} />
      </Suspense>
    </Boundary>
  );
}
