import { type ComponentRef, useEffect, useRef } from 'react';
import {
  findNodeHandle,
  PixelRatio,
  Platform,
  requireNativeComponent,
  StatusBar,
  UIManager,
  type ViewProps,
} from 'react-native';
import { deviceHeight, scaleSizeW } from '@/core/screen';

const nativeView = <P,>(viewName: string) =>
  Platform.OS === 'android' && UIManager.hasViewManagerConfig?.(viewName)
    ? requireNativeComponent<ViewProps & P>(viewName)
    : undefined;

const name = 'RnPhotoView';
const RnPhotoView = nativeView<{ token?: string }>(name);
const RnImageView2 = nativeView<{ src: string }>('RnImageView2');

/** The phone's own view of the picture at `src`, where it has one. */
export const ImageViewAndroid2 =
  RnImageView2 &&
  function ImageViewAndroid2(props: ViewProps & { src: string }) {
    return <RnImageView2 {...props} />;
  };

export function createPhoto(viewTag: number) {
  const { Commands } = UIManager.getViewManagerConfig(name) as { Commands: Record<string, number> };
  // The view manager takes the command's number as a text.
  UIManager.dispatchViewManagerCommand(viewTag, String(Commands.create) as unknown as number, [viewTag]);
}

/** The phone's own photo view, where it has one. It reports by the events `onImageResult` and `goBack`. */
export const AndroidPhotoView =
  RnPhotoView &&
  function AndroidPhotoView({ token }: { token?: string }) {
    const view = useRef<ComponentRef<typeof RnPhotoView>>(null);
    useEffect(() => {
      const tag = findNodeHandle(view.current);
      if (tag) createPhoto(tag);
    }, []);
    // It lays itself out in pixels.
    const [width, height, marginTop] = [scaleSizeW(750), deviceHeight, StatusBar.currentHeight ?? 0].map((length) =>
      PixelRatio.getPixelSizeForLayoutSize(length),
    );
    return <RnPhotoView ref={view} token={token} style={{ width, height, marginTop }} />;
  };
