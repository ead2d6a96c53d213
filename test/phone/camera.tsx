import type { CameraCapturedPicture, CameraPictureOptions, CameraViewProps } from 'expo-camera';
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { isIOS } from '@/host/platform';
import { answerOf, ask } from './permissions';

interface Play {
  /** The camera hasn't opened yet. */
  isSlow?: boolean;
  /** So the user holds the phone. */
  isOnSide?: boolean;
  /** A photo takes so long. */
  photo?: Promise<void>;
}

let now: Play = {};

/** What the photos were to be like, the newest last. */
export const shots: CameraPictureOptions[] = [];

export const lamp = { isLit: false };

export function playCamera(play: Play = {}) {
  now = play;
}

export const cameraManager = {
  async requestMicrophonePermissionsAsync() {
    ask('MICROPHONE');
    return answerOf('MICROPHONE');
  },
};

/** The phone's own view in `CameraView`. */
export default function ExpoCamera({ ref, ...props }: CameraViewProps & { ref?: Ref<object> }) {
  const state = useRef<'closed' | 'open' | 'taking' | 'gone'>('closed');
  const { onCameraReady, enableTorch = false } = props;
  useEffect(() => {
    lamp.isLit = enableTorch;
  }, [enableTorch]);
  useEffect(() => {
    if (now.isSlow) return;
    state.current = 'open';
    // An iPhone's lamp goes out when the camera starts.
    if (isIOS()) lamp.isLit = false;
    onCameraReady?.();
    return () => {
      state.current = 'gone';
    };
  }, [onCameraReady]);

  useImperativeHandle(ref, () => ({
    async takePicture(options: CameraPictureOptions): Promise<Partial<CameraCapturedPicture>> {
      if (isIOS() && state.current !== 'open') throw new Error('The camera is not ready yet');
      // Android forgets who asks too early.
      if (state.current === 'closed') return new Promise(() => undefined);
      state.current = 'taking';
      shots.push(options);
      await now.photo;
      if ((state.current as string) === 'gone') throw new Error('The camera has gone');
      state.current = 'open';
      const isAcross = now.isOnSide && (!isIOS() || props.responsiveOrientationWhenOrientationLocked);
      const [width, height] = isAcross ? [4000, 3000] : [3000, 4000];
      return { uri: `file:///shot${shots.length}`, width, height };
    },
  }));
  return <View testID="camera" {...(props as object)} />;
}
