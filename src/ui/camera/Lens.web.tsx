import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { showCamera } from '@/host/webCamera';
import type { LensProps } from './Lens';

export type { LensRef, Shot } from './Lens';

export const hasLamp = false;

/** The part of the video that the view shows, as a JPEG file. */
async function draw(view: HTMLVideoElement, quality: number) {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = view;
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
  const width = Math.round(clientWidth / scale);
  const height = Math.round(clientHeight / scale);
  const canvas = new OffscreenCanvas(width, height);
  const left = (width - videoWidth) / 2;
  const top = (height - videoHeight) / 2;
  canvas.getContext('2d')?.drawImage(view, left, top);
  const file = await canvas.convertToBlob({ type: 'image/jpeg', quality });
  return { path: URL.createObjectURL(file), width, height };
}

export function Lens({ ref, onMissing }: LensProps) {
  const video = useRef<HTMLVideoElement>(null);
  const tellMissing = useEffectEvent(onMissing);

  useEffect(() => {
    const ending = new AbortController();
    if (video.current)
      showCamera(video.current, 1920, ending.signal).catch(() => ending.signal.aborted || tellMissing());
    return () => ending.abort();
  }, []);

  useImperativeHandle(ref, () => ({
    async take(quality) {
      if (!video.current?.videoWidth) throw new Error('The camera is closed.');
      return draw(video.current, quality);
    },
  }));

  return (
    <video
      ref={video}
      muted
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  );
}
