import '@/host/permissions';
import { useIsFocused } from '@react-navigation/native';
import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { hostModule } from '@/host/hostModule';
import { handleOf, nativeView } from '@/host/nativeView';
import { isANDROID } from '@/host/platform';
import type { LiveCameraPageProps } from './LiveCameraPage';

type Photo = { path: string };
type Fixed = Record<'backCamera' | 'continous' | 'enablePickCode' | 'continousPickCode', boolean>;

interface Inputs extends Omit<LiveCameraPageProps, 'ref' | 'lightson' | 'onPickCode'>, Fixed {
  ref: Ref<unknown>;
  flashon?: boolean;
  light?: boolean;
  onTakePhoto: (event: { nativeEvent: Photo }) => void;
  onPermissionDeny: () => void;
  onPickCode: (event: { nativeEvent: { results: string[] } }) => void;
}

const liveCamera = () => nativeView<Inputs>(isANDROID() ? 'android' : 'ios', 'RNLiveCameraView');
export const hasPhoneCamera = () => Boolean(liveCamera());

const patience = 10_000;
const nothing = () => undefined;

/** The phone's own camera view. It detects by itself, and tells with each thing the picture in which it saw it. */
export function PhoneCamera(props: LiveCameraPageProps) {
  const isFocused = useIsFocused();
  const [isAllowed, setAllowed] = useState(false);
  useAsyncEffect(async () => setAllowed((await hostModule('RNPermissions').request?.('CAMERA')) === 'granted'), []);
  const [wasOpen, setOpen] = useState(false);
  // Behind another screen, which may need the camera, it closes. It opens again only to run, never to stand still.
  const isOpen = isAllowed && isFocused && (wasOpen || !props.stop);
  if (isOpen !== wasOpen) setOpen(isOpen);
  return isOpen && <RunningCamera {...props} />;
}

function RunningCamera({ ref, lightson, onPickCode, ...inputs }: LiveCameraPageProps) {
  const view = useRef<unknown>(null);
  const settle = useRef<(photo?: Photo) => void>(undefined);
  // Whoever has left gets no photo, and hears of no failure.
  useEffect(() => () => settle.current?.(), []);

  /** Android answers with the photo, an iPhone sends it as an event. */
  const take = () =>
    new Promise<Photo | undefined>((resolve, reject) => {
      settle.current = resolve;
      const handle = handleOf(view.current);
      if (isANDROID()) hostModule('LiveCameraModule').takePhoto2?.(handle).then(resolve, reject);
      else hostModule('RNLiveCameraViewManager').takePhoto?.(handle);
    });
  const [failures, setFailures] = useState(0);
  useImperativeHandle(ref, () => ({
    async shoot() {
      const photo = await withTimeout(take, patience).catch((failure) => {
        setFailures(failures + 1);
        throw failure;
      });
      return photo && { path: photo.path, isAcross: false };
    },
  }));

  const RNLiveCameraView = liveCamera();
  return (
    RNLiveCameraView && (
      <RNLiveCameraView
        ref={view}
        // The picture stands still from the shutter on: if no photo comes, a new view takes its place.
        key={failures}
        shouldRecognizeObject
        // An iPhone's view may report without asking whether anybody listens.
        onRecognizeObject={nothing}
        onPermissionDeny={nothing}
        {...inputs}
        backCamera
        continous={false}
        enablePickCode
        continousPickCode
        flashon={lightson}
        light={lightson}
        onTakePhoto={({ nativeEvent }) => settle.current?.(nativeEvent)}
        onPickCode={({ nativeEvent: { results } }) => results[0] && onPickCode?.(results[0])}
      />
    )
  );
}
