import { useIsFocused } from '@react-navigation/native';
import { StatusBar } from 'expo-status-bar';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { AppState, StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { openAlbum } from '@/core/media/imageHelper';
import { hasAndroidGallery } from '@/core/media/permission';
import { addressOf } from '@/core/media/size';
import { goBack } from '@/core/navigation/navigation';
import { useComeBack } from '@/core/navigation/useComeBack';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { hasLamp } from '@/ui/camera/Lens';
import { ShutterRow } from '@/ui/camera/ShutterRow';
import { TipMask } from '@/ui/dialog/TipMask';
import { Icon } from '@/ui/Icon';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { MainButton } from '@/ui/MainButton';
import { PageTop } from '@/ui/page/PageTop';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { useLatest } from '@/ui/useLatest';
import { GetCategoryName } from '../categories';
import { fileOf, type LibraryPhoto, recognizeImage, write64ToFile } from '../pictures';
import { Busy } from '../results/Busy';
import { ShapeClassListView } from '../results/ShapeClassListView';
import { LiveCameraPage, type Shutter } from '../shared/LiveCameraPage';
import { type PictureFile, useSendPicture } from '../shared/useSendPicture';
import type { DetectionEntry, PhotoType } from '../types';
import { AiChoiceCategoryView, comingSoon } from './AiChoiceCategoryView';
import type { DetectionRules } from './cycle';
import { GalleryView } from './GalleryView';
import { frame, useCycle } from './useCycle';
import { Viewfinder } from './Viewfinder';

interface LiveRecognitionProps {
  rules: DetectionRules;
  hint: string;
  /** Of the things found in a still picture, the one to search with first; none: the user names the category. */
  readStill: (found: DetectionEntry[], file: PictureFile, type: PhotoType) => Promise<DetectionEntry[] | 'tooMany'>;
  /** The thing that held still, with the file to search with. */
  readSteady: (entry: DetectionEntry, path: string) => Promise<DetectionEntry[]>;
  /** Undefined while the user is being asked. */
  cameraPermission: boolean | undefined;
  galleryPermission: boolean;
  onAskPermission?: () => unknown;
  /** A code in view; `isFree` tells whether the camera still has the screen to itself. */
  onPickCode?: (code: string, isFree: () => boolean) => void;
}

type Step =
  | { name: 'looking' | 'taking' | 'tips' }
  | { name: 'reading'; path: string }
  | { name: 'category'; path: string; type: PhotoType; url: string }
  | { name: 'result'; path: string; type: PhotoType; metaData: DetectionEntry[] };

const [album, shot] = [1, 2] as const;

/** The camera that takes a steady thing by itself, and the road from any picture to its styles. */
export function LiveRecognition({
  rules,
  readStill,
  readSteady,
  cameraPermission,
  onPickCode,
  ...props
}: LiveRecognitionProps) {
  const camera = useRef<Shutter>(null);
  const { cycle, initRecognize, hold, report } = useCycle(rules);
  const [step, setStep] = useState<Step>({ name: 'looking' });
  const [lightOn, setLightOn] = useState(false);
  const send = useSendPicture();
  const isFocused = useIsFocused();
  const paddingBottom = useBottomGap();

  function startOver() {
    setStep({ name: 'looking' });
    if (cameraPermission) initRecognize();
  }

  async function searchWith(metaData: DetectionEntry[], path: string, type: PhotoType): Promise<Step | undefined> {
    const [first, ...others] = metaData;
    const pathUrl = first?.path && (await send({ ...first, path: first.path }));
    return pathUrl ? { name: 'result', path, type, metaData: [{ ...first, pathUrl }, ...others] } : undefined;
  }

  async function identifyImage(picture: PictureFile, type: PhotoType): Promise<Step | undefined> {
    const path = addressOf(picture.path);
    const file = { ...picture, path };
    setStep({ name: 'reading', path });
    // The detector gets the path as the phone has told it.
    const found = await readStill(await recognizeImage(picture.path), file, type).catch(() => []);
    if (found === 'tooMany') return { name: 'tips' };
    if (found.length > 0) return searchWith(found, path, type);
    const url = await send(file);
    return url ? { name: 'category', path, type, url } : undefined;
  }

  /** One picture at a time; whatever ends without a next step leads back to the camera. */
  const run = useLockFn(async (work: () => Promise<Step | undefined>) => {
    hold();
    setStep({ name: 'taking' });
    const next = await work().catch(() => ToastBox.show('无法处理该图片'));
    if (next) setStep(next);
    else startOver();
  });
  const isFree = useLatest(step.name === 'looking');

  const start = useEffectEvent(() => cameraPermission && isFree.current && initRecognize());
  // While the user was on another screen, or in another app, the search may have given up.
  useComeBack(() => start());
  useEffect(() => {
    if (!cameraPermission) return;
    start();
    const returns = AppState.addEventListener('change', (state) => state === 'active' && start());
    return () => returns.remove();
  }, [cameraPermission]);

  const capture = ({ base64, ...entry }: DetectionEntry) =>
    run(async () => {
      // The phone's own camera tells the picture in which it has seen the thing; ours has to take one.
      const seen = base64 ? await write64ToFile(base64) : entry.path;
      const photo = seen ? { path: seen, isAcross: false } : await camera.current?.shoot();
      if (!photo) return undefined;
      const path = addressOf(photo.path);
      setStep({ name: 'reading', path });
      // With the phone on its side, the thing isn't where the detector has seen it.
      return searchWith(photo.isAcross ? [{ ...entry, path }] : await readSteady(entry, path), path, shot);
    });

  const takePhotoAction = () =>
    cameraPermission
      ? run(async () => {
          const photo = await camera.current?.shoot();
          return photo && identifyImage({ path: photo.path }, shot);
        })
      : ToastBox.show('相机权限未开启，请开启权限重试');

  const selectPhotoAction = () =>
    run(async () => {
      const [picked] = (await hasAndroidGallery()) ? await openAlbum({}) : [];
      return picked && identifyImage(picked, album);
    });

  const takeRecent = (photo: LibraryPhoto) =>
    run(async () => {
      setStep({ name: 'reading', path: photo.path });
      return identifyImage({ path: await fileOf(photo) }, album);
    });

  function chooseCategory(id: number) {
    if (id === comingSoon) return ToastBox.show('功能开发中，敬请期待！');
    if (step.name !== 'category') return;
    const entry = { path: step.url, pathUrl: step.url, category: GetCategoryName(id), confidence: 0.1 };
    setStep({ name: 'result', path: step.path, type: step.type, metaData: [entry] });
  }

  return (
    <View style={styles.page}>
      {isFocused && <StatusBar style="light" />}
      {cameraPermission && (
        <LiveCameraPage
          ref={camera}
          style={StyleSheet.absoluteFill}
          needCrop
          cropRect={frame}
          stop={'path' in step}
          lightson={lightOn}
          onPickCode={onPickCode && ((code) => isFree.current && onPickCode(code, () => isFree.current))}
          onRecognizeObject={({ nativeEvent }) => {
            const steady = report(nativeEvent.metaData);
            if (steady) capture(steady);
          }}
        />
      )}
      {'path' in step ? (
        <RemoteImage url={step.path} resizeMode="contain" style={styles.framed} />
      ) : (
        <Viewfinder cycle={cycle} hint={cameraPermission ? props.hint : ''} />
      )}
      <PageTop opaque hideBack title="AI智能识款" titleStyle={styles.light} leftView={<BackButton />} />
      {!('path' in step) && (
        <>
          {cameraPermission === false && (
            <View style={[styles.framed, styles.refused]}>
              <Text style={styles.light}>相机权限未开启，请开启权限重试</Text>
              <MainButton isSmall title="去开启" onPress={() => props.onAskPermission?.()} />
            </View>
          )}
          <View style={[styles.controls, { paddingBottom }]}>
            <ShutterRow
              isOnDark
              left={
                hasLamp
                  ? {
                      icon: lightOn ? 'flashlight-off' : 'flashlight',
                      title: lightOn ? '关灯' : '开灯',
                      onPress: () => setLightOn(!lightOn),
                    }
                  : undefined
              }
              right={{
                icon: 'circle-exclamation-point',
                title: '识别须知',
                onPress: () => run(async () => ({ name: 'tips' })),
              }}
              onShoot={takePhotoAction}
            />
            <GalleryView mayRead={props.galleryPermission} onTapGallery={selectPhotoAction} onTapItem={takeRecent} />
          </View>
        </>
      )}
      {step.name === 'reading' && <Busy />}
      {step.name === 'tips' && <TipMask show handleClose={startOver} />}
      {step.name === 'category' && <AiChoiceCategoryView onTapItem={chooseCategory} onClose={startOver} />}
      {step.name === 'result' && (
        <ShapeClassListView metaData={step.metaData} type={step.type} handleClose={startOver} />
      )}
    </View>
  );
}

const BackButton = () => (
  <Touch label="返回" style={styles.back} onPress={() => goBack()}>
    <Icon name="chevron-left" size={48} color={colors.inverse} />
  </Touch>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000000' },
  light: { color: colors.inverse },
  back: { padding: scaleSizeW(20) },
  framed: { position: 'absolute', left: frame.x, top: frame.y, width: frame.width, height: frame.height },
  refused: { alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(32) },
  controls: { marginTop: 'auto', gap: scaleSizeW(8) },
});
