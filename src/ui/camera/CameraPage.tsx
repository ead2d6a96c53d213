import { useIsFocused } from '@react-navigation/native';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { colors } from '../theme';
import '@/host/permissions';
import { useLockFn } from '@/core/lock';
import { openAlbum } from '@/core/media/imageHelper';
import { isIOS, scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { hostModule } from '@/host/hostModule';
import { drawPicture } from '@/host/resizer';
import { Lens, type LensRef } from './Lens';
import { type Frame, isAcross, partUnder } from './part';

export interface CameraRef {
  /** Settles when the photo, if there is one, has been dealt with. */
  takePhoto: () => Promise<void>;
  /** Whether there is a live picture just now. */
  isRunning: () => boolean;
  /** A photo, which goes to nobody else; `isAcross`: the phone was held on its side. */
  shoot: () => Promise<{ path: string; isAcross: boolean } | undefined>;
}

export interface CameraPageProps {
  ref?: Ref<CameraRef>;
  style?: StyleProp<ViewStyle>;
  /** Keeps only what lies under `cropRect`, which is measured in the view. */
  needCrop?: boolean;
  cropRect?: Frame;
  /** The lamp. */
  lightson?: boolean;
  stop?: boolean;
  videoZoom?: number;
  /** 0 to 1. Above 0.9 a photo only grows heavier. */
  compressionQuality?: number;
  /** Gets the path of a JPEG file. */
  onTakePhoto: (event: { nativeEvent: { path: string } }) => unknown;
  /** Gets the text of a code in view, again and again. */
  onPickCode?: (code: string) => void;
}

/** The back camera, which takes a photo when its owner asks for one. Where there is none, the user picks a picture. */
export function CameraPage({
  ref,
  needCrop,
  cropRect,
  videoZoom = 1,
  compressionQuality = 0.9,
  ...props
}: CameraPageProps) {
  const isFocused = useIsFocused();
  const [camera, setCamera] = useState<'closed' | 'open' | 'missing'>('closed');
  const lens = useRef<LensRef>(null);
  const view = useRef({ width: 0, height: 0 });

  const open = async () => {
    const isAllowed = (await hostModule('RNPermissions').request?.('CAMERA')) === 'granted';
    if (isAllowed) setCamera('open');
    return isAllowed;
  };
  useAsyncEffect(open, []);

  async function shoot() {
    const isPicked = camera === 'missing';
    const zoom = isPicked ? 1 : videoZoom;
    const frame = needCrop ? cropRect : undefined;
    const isWhole = !frame && zoom === 1;
    const picture = isPicked ? (await openAlbum({}))[0] : await lens.current?.take(isWhole ? compressionQuality : 1);
    if (!picture) return undefined;
    const photo = { path: picture.path, isAcross: isAcross(view.current, picture) };
    if (isWhole && !isPicked) return photo;
    // Picked pictures are drawn anew too, as they may be of any kind.
    const { width, height } = view.current;
    const part = isWhole ? undefined : partUnder(frame ?? { x: 0, y: 0, width, height }, view.current, picture, zoom);
    const drawing = { ...(part ?? picture), quality: compressionQuality * 100, part };
    return { ...photo, path: (await drawPicture(picture.path, drawing)).path };
  }

  // An iPhone refuses a second photo during the first, Android takes both.
  const takePhoto = useLockFn(async () => {
    if (camera === 'closed' && !(await open())) return ToastBox.show('相机权限未开启，请开启权限重试');
    const photo = await shoot().catch(() => ToastBox.show('拍照失败，请重试'));
    if (photo) await props.onTakePhoto({ nativeEvent: { path: photo.path } });
  });
  useImperativeHandle(ref, () => ({ takePhoto, shoot, isRunning: () => lens.current !== null }));

  return (
    <View
      style={[styles.view, props.style]}
      onLayout={({ nativeEvent }) => {
        view.current = nativeEvent.layout;
      }}
    >
      {camera === 'open' && isFocused && !props.stop && (
        <View style={[styles.picture, enlarged(videoZoom)]}>
          <Lens
            ref={lens}
            isLit={props.lightson}
            onCode={props.onPickCode ?? (isIOS() ? ToastBox.show : undefined)}
            onMissing={() => setCamera('missing')}
          />
        </View>
      )}
      {camera === 'missing' && <Text style={styles.hint}>没有可用的相机，拍照时请选择一张图片</Text>}
    </View>
  );
}

const enlarged = (zoom: number): ViewStyle => ({
  width: `${zoom * 100}%`,
  height: `${zoom * 100}%`,
  left: `${(1 - zoom) * 50}%`,
  top: `${(1 - zoom) * 50}%`,
});

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: '#000000' },
  picture: { position: 'absolute' },
  hint: { padding: scaleSizeW(48), color: colors.inverse, fontSize: scaleSizeW(28), textAlign: 'center' },
});
