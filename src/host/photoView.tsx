import { type Ref, useEffect, useRef } from 'react';
import { PixelRatio, StatusBar, type ViewProps } from 'react-native';
import { deviceHeight, scaleSizeW } from '@/core/screen';
import { handleOf, nativeView, sendCommand } from './nativeView';

const name = 'RnPhotoView';
const RnPhotoView = nativeView<ViewProps & { ref: Ref<unknown>; token?: string }>('android', name);
const RnImageView2 = nativeView<ViewProps & { src: string }>('android', 'RnImageView2');

/** The phone's own view of the picture at `src`, where it has one. */
export const ImageViewAndroid2 =
  RnImageView2 &&
  function ImageViewAndroid2(props: ViewProps & { src: string }) {
    return <RnImageView2 {...props} />;
  };

export const createPhoto = (viewTag: number) => sendCommand(name, 'create', viewTag);

/** The phone's own photo view, where it has one. It reports by the events `onImageResult` and `goBack`. */
export const AndroidPhotoView =
  RnPhotoView &&
  function AndroidPhotoView({ token }: { token?: string }) {
    const view = useRef<unknown>(null);
    useEffect(() => {
      const tag = handleOf(view.current);
      if (tag) createPhoto(tag);
    }, []);
    // The view lays itself out in pixels.
    const [width, height, marginTop] = [scaleSizeW(750), deviceHeight, StatusBar.currentHeight ?? 0].map((length) =>
      PixelRatio.getPixelSizeForLayoutSize(length),
    );
    return <RnPhotoView ref={view} token={token} style={{ width, height, marginTop }} />;
  };
