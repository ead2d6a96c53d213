import '@/host/detector';
import { delay } from 'es-toolkit/promise/delay';
import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import { hostModule } from '@/host/hostModule';
import { CameraPage, type CameraPageProps, type CameraRef } from '@/ui/camera/CameraPage';
import type { Box, DetectionEntry } from '../types';

interface LiveCameraPageProps extends Omit<CameraPageProps, 'ref' | 'onTakePhoto'> {
  ref?: RefObject<CameraRef | null>;
  /** Where the detector looks. */
  cropRect: Box;
  shouldRecognizeObject?: boolean;
  onTakePhoto?: CameraPageProps['onTakePhoto'];
  /** Comes several times a second while the camera runs. */
  onRecognizeObject?: (event: { nativeEvent: { metaData: DetectionEntry[] } }) => void;
}

const pause = 150;
const nothing = () => undefined;

/** The back camera with the phone's object detector. */
export function LiveCameraPage({
  ref,
  shouldRecognizeObject = true,
  onRecognizeObject,
  ...props
}: LiveCameraPageProps) {
  const own = useRef<CameraRef>(null);
  const camera = ref ?? own;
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
