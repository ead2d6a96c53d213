import type { VideoViewProps } from 'expo-video';
import { type Ref, useImperativeHandle } from 'react';
import { View } from 'react-native';

/** The phone's own view in `VideoView`. */
export default function NativeVideoView({ ref, ...props }: VideoViewProps & { ref?: Ref<object> }) {
  useImperativeHandle(ref, () => ({ enterFullscreen: async () => props.onFullscreenEnter?.() }));
  return <View testID="film" {...(props as object)} />;
}
