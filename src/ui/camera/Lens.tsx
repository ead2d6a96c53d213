import { type BarcodeType, CameraView } from 'expo-camera';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

/** A picture in a file of the phone, or at an address of the browser. */
export interface Shot {
  path: string;
  width: number;
  height: number;
}

export interface LensRef {
  /** `quality`: 0 to 1. Rejects while the camera isn't ready; gives nothing when the user leaves meanwhile. */
  take: (quality: number) => Promise<Shot | undefined>;
}

export interface LensProps {
  ref?: Ref<LensRef>;
  isLit?: boolean;
  /** The front camera, which looks at the user. */
  isFront?: boolean;
  /** May come again and again for the same code. */
  onCode?: (text: string) => void;
  /** There is no camera to look through. */
  onMissing: () => void;
}

/** Whether the camera has a lamp that the app can switch. */
export const hasLamp = true;

const barcodeTypes: BarcodeType[] = ['qr', 'ean13', 'code39', 'code128'];

/** What the back camera sees; fills the view around it. */
export function Lens({ ref, isLit, isFront, onCode, onMissing }: LensProps) {
  const camera = useRef<CameraView>(null);
  const [isOpen, setOpen] = useState(false);
  useImperativeHandle(ref, () => ({
    async take(quality) {
      // Android never answers who asks too early.
      if (!camera.current || !isOpen) throw new Error('The camera is closed.');
      try {
        const { uri, width, height } = await camera.current.takePictureAsync({ quality });
        return { path: uri, width, height };
      } catch (failure) {
        if (camera.current) throw failure;
        return undefined;
      }
    },
  }));
  return (
    <CameraView
      ref={camera}
      style={StyleSheet.absoluteFill}
      facing={isFront ? 'front' : 'back'}
      // An iPhone's lamp goes out when the camera opens.
      enableTorch={isLit && isOpen}
      // The app stays upright: else an iPhone that is held on its side gives photos that lie on theirs.
      responsiveOrientationWhenOrientationLocked
      barcodeScannerSettings={onCode && { barcodeTypes }}
      onBarcodeScanned={onCode && (({ data }) => onCode(data))}
      onCameraReady={() => setOpen(true)}
      onMountError={onMissing}
    />
  );
}
