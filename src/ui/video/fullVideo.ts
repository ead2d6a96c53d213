import { useSyncExternalStore } from 'react';
import { nativeEmitter } from '@/core/emitter';
import { makeSubscribers } from '@/core/subscribers';
import { standIn } from '@/host/hostModule';
import type { VideoUrl } from './source';

/** The page that shows one video over the whole screen, drawn by `FullVideoOutlet`. */
export interface FullVideoRequest {
  url: VideoUrl;
  /** In seconds. */
  startAt?: number;
  startsMuted?: boolean;
  autoPlay: boolean;
  /** The player that asked and hears when the page closes. */
  uid?: number;
}

let current: FullVideoRequest | undefined;
const { redraw, subscribe } = makeSubscribers();

const currentRequest = () => current;

/** The open page; while there is one, the videos of the screens wait. */
export const useFullVideo = () => useSyncExternalStore(subscribe, currentRequest, currentRequest);

function open(request: FullVideoRequest | undefined) {
  current = request;
  redraw();
}

/** `seek` in milliseconds. */
export function closeFullVideo(end: { seek: number; isPlay: boolean; muted: boolean }) {
  const uid = current?.uid;
  open(undefined);
  if (uid) nativeEmitter.emit('onPlayerCallBack', { uid, ...end });
}

/** For a video that a screen has opened by itself, and that ends with that screen. */
export function dropFullVideo(url: string) {
  if (current?.url === url) open(undefined);
}

const show = (url: string) => open({ url, autoPlay: true });

standIn('RNVideoViewer', { viewWithURL: show });
standIn('RnSkipHelper', {
  toVideo: show,
  toFullVideo: (url: VideoUrl, _: string, position: number, startsMuted: boolean, uid: number, autoPlay: boolean) =>
    open({ url, startAt: position / 1000, startsMuted, uid, autoPlay }),
});
