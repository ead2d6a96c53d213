import { useImperativeHandle } from 'react';
import { View } from 'react-native';
import type { LensProps } from '../Lens';

export const hasLamp = true;

let count = 0;

/** Tests have no camera: each shot gives another picture, and the event `code` shows it a code. */
export function Lens({ ref, onCode }: LensProps) {
  useImperativeHandle(ref, () => ({
    async take() {
      count += 1;
      return { path: `file:///shot${count}`, width: 3000, height: 4000 };
    },
  }));
  return <View testID="camera" {...{ onCode }} />;
}
