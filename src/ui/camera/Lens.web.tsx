import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { watchCodes } from '@/host/scanner.web';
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

export function Lens({ ref, isFront, onCode, onMissing }: LensProps) {
  const video = useRef<HTMLVideoElement>(null);
  const tellMissing = useEffectEvent(onMissing);
  const tellCode = useEffectEvent((text: string) => onCode?.(text));
  const readCodes = useEffectEvent((view: HTMLVideoElement, signal: AbortSignal) => {
    // If the reader fails to load, the camera still takes photos.
    if (onCode) watchCodes(view, 500, signal, tellCode).catch(() => undefined);
  });

  useEffect(() => {
    const ending = new AbortController();
    const view = video.current;
    if (view)
      showCamera(view, 1920, ending.signal, isFront).then(
        () => readCodes(view, ending.signal),
        () => ending.signal.aborted || tellMissing(),
      );
    return () => ending.abort();
  }, [isFront]);

  useImperativeHandle(ref, () => ({
    async take(quality) {
      // A video knows its size before it has a picture.
      if (!video.current || video.current.readyState < video.current.HAVE_CURRENT_DATA)
        throw new Error('The camera is closed.');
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
