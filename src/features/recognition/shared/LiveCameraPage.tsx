import '@/host/detector';
import { delay } from 'es-toolkit/promise/delay';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { hostModule } from '@/host/hostModule';
import { CameraPage, type CameraPageProps, type CameraRef } from '@/ui/camera/CameraPage';
import type { Box, DetectionEntry } from '../types';
import { hasPhoneCamera, PhoneCamera } from './PhoneCamera';

export type Shutter = Pick<CameraRef, 'shoot'>;

export interface LiveCameraPageProps extends Omit<CameraPageProps, 'ref' | 'onTakePhoto'> {
  ref?: Ref<Shutter>;
  /** Where the detector looks. */
  cropRect: Box;
  shouldRecognizeObject?: boolean;
  /** Comes several times a second while the camera runs. */
  onRecognizeObject?: (event: { nativeEvent: { metaData: DetectionEntry[] } }) => void;
}

const pause = 150;
const nothing = () => undefined;

/** The back camera with an object detector: the phone's own view, or ours where it brings none. */
export const LiveCameraPage = (props: LiveCameraPageProps) =>
  hasPhoneCamera() ? <PhoneCamera {...props} /> : <OwnCamera {...props} />;

function OwnCamera({ ref, shouldRecognizeObject = true, onRecognizeObject, ...props }: LiveCameraPageProps) {
  const camera = useRef<CameraRef>(null);
  useImperativeHandle(ref, () => ({ shoot: async () => camera.current?.shoot() }));
  const isLooking = shouldRecognizeObject && !props.stop;

  const look = useEffectEvent(async (signal: AbortSignal) => {
    if (!camera.current?.isRunning()) return;
    const metaData = await hostModule('LiveCameraModule').detectObjects?.(props.cropRect);
    if (metaData && !signal.aborted) onRecognizeObject?.({ nativeEvent: { metaData } });
  });

  useEffect(() => {
    if (!isLooking) return;
    const ending = new AbortController();
    async function watch({ signal }: AbortController) {
      while (!signal.aborted) {
        await delay(pause, { signal });
        await look(signal).catch(nothing);
      }
    }
    watch(ending).catch(nothing);
    return () => ending.abort();
  }, [isLooking]);

  return <CameraPage ref={camera} onPickCode={nothing} onTakePhoto={nothing} {...props} />;
}
