import { delay } from 'es-toolkit/promise/delay';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { CodeScanViewProps } from './scanner';
import { showCamera } from './webCamera';

const reader = () => import('./scannerReader');

/** The part of the picture in view, at most `most` pixels long. */
function pixelsOf(source: HTMLVideoElement | ImageBitmap, part: { width: number; height: number }, most: number) {
  const [width, height] =
    'videoWidth' in source ? [source.videoWidth, source.videoHeight] : [source.width, source.height];
  const scale = Math.min(1, most / Math.max(part.width, part.height));
  const canvas = new OffscreenCanvas(Math.round(part.width * scale), Math.round(part.height * scale));
  const context = canvas.getContext('2d', { willReadFrequently: true }) as OffscreenCanvasRenderingContext2D;
  const left = (width - part.width) / 2;
  const top = (height - part.height) / 2;
  context.drawImage(source, left, top, part.width, part.height, 0, 0, canvas.width, canvas.height);
  return context.getImageData(0, 0, canvas.width, canvas.height);
}

/**
 * Looks for a code in the middle of a running video, with `pause` milliseconds between two looks. What is half in view or
 * tilted may read as another code, so the same one has to come twice in a row.
 */
export async function watchCodes(
  view: HTMLVideoElement,
  pause: number,
  signal: AbortSignal,
  onCode: (text: string) => void,
) {
  const { readCode } = await reader();
  let former: string | undefined;
  while (!signal.aborted) {
    const side = Math.min(view.videoWidth, view.videoHeight);
    const text = readCode(pixelsOf(view, { width: side, height: side }, 720));
    if (text && text === former) onCode(text);
    former = text;
    await delay(pause);
  }
}

/** The computer's own camera, or the one on the back of a phone. */
export function CodeScanView({ onBarCodeRead, onMissing }: CodeScanViewProps) {
  const video = useRef<HTMLVideoElement>(null);
  const tell = useEffectEvent((text?: string) => (text === undefined ? onMissing() : onBarCodeRead({ data: text })));

  useEffect(() => {
    const ending = new AbortController();

    async function watch(view: HTMLVideoElement) {
      await showCamera(view, 1280, ending.signal);
      await watchCodes(view, 100, ending.signal, tell);
    }

    if (video.current) watch(video.current).catch(() => ending.signal.aborted || tell());
    return () => ending.abort();
  }, []);

  return (
    <video
      ref={video}
      muted
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  );
}

export async function readPicture(path: string) {
  const picture = await createImageBitmap(await (await fetch(path)).blob());
  const { readCode } = await reader();
  return readCode(pixelsOf(picture, picture, 1200), true);
}
