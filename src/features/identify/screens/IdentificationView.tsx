import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { beginLogPageView, endLogPageView } from '@/core/analytics';
import { isReading, subscribeReading } from '@/core/media/reading';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useBackKey } from '@/core/navigation/useBackKey';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { CameraPage } from '@/ui/camera/CameraPage';
import { hasLamp } from '@/ui/camera/Lens';
import { askUser } from '@/ui/dialog/askUser';
import { Icon, type IconName } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { usePreview } from '@/ui/image/usePreview';
import { useInsets } from '@/ui/page/useInsets';
import { Spinner } from '@/ui/Spinner';
import { disabledLook } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { RetryBar } from '../photos/components/RetryBar';
import { SlotStrip } from '../photos/components/SlotStrip';
import { useGuidedCamera } from '../photos/useGuidedCamera';

const watched = 'ai识款首页';
/** Categories of small things. */
const near = [2, 3];

/** Photographs an item slot by slot. Each photo goes up at once, and the next empty slot follows. */
export default function IdentificationView({ route }: ScreenProps<'IdentificationView'>) {
  const params = { data: [], ...route.params };
  const { usemore, maxLength, useSingle, isBid, category_id, frameUrlMap } = params;
  const page = usePage();
  const insets = useInsets();
  const { camera, slots, at, sending, isBusy, ...guided } = useGuidedCamera(params);
  const { overlay, showPreview } = usePreview();
  const [videoZoom, setVideoZoom] = useState(1);
  const [lightsOn, setLightsOn] = useState(false);
  const [isLeaving, setIsLeaving] = useState(false);

  useEffect(() => {
    // The camera takes a moment to start.
    const timer = setTimeout(() => setVideoZoom(near.includes(category_id ?? 0) ? 1.8 : 1), 500);
    return () => clearTimeout(timer);
  }, [category_id]);

  useFocus(() => {
    if (!useSingle) return;
    beginLogPageView(watched);
    guided.reset();
    return () => endLogPageView(watched);
  });

  const isChoosing = useSyncExternalStore(subscribeReading, isReading, isReading);
  const isAwaited = (isBusy || isChoosing) && !useSingle;
  /** Photos that didn't go up end with the camera. */
  const leaveBy = (leave: () => unknown) => {
    const { length } = sending.unsent;
    if (length === 0 && !isAwaited) return leave();
    askUser({
      content: `${isAwaited ? '照片还在上传' : `${length}张照片没有上传成功`}，离开后需要重拍`,
      cancelText: '继续拍照',
      confirmText: '离开',
      handleConfirm() {
        guided.giveUp();
        leave();
      },
    });
  };
  const goBack = () => {
    const isFirstPress = isAwaited && !isLeaving;
    setIsLeaving(isFirstPress);
    if (isFirstPress) return ToastBox.show('图片上传中，请稍候');
    // It would cover the question.
    ToastBox.hide();
    leaveBy(() => closePage(page));
  };
  useBackKey(goBack);
  // Who goes back while a photo goes up leaves once it is there; a second press asks, and the answer decides.
  const leaveNow = useEffectEvent(goBack);
  useEffect(() => {
    if (isLeaving && !isAwaited) leaveNow();
  }, [isLeaving, isAwaited]);

  const slot = slots[at];
  const waiting = sending.waitingAt(at);
  const photo = waiting?.path ?? slot?.image;
  const sample = slot?.appraisal_sample;
  const frame = frameUrlMap?.[at];
  const hasRoom = maxLength === undefined || slots.length < maxLength;

  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <View style={styles.top}>
        <Touch label="返回" style={styles.corner} onPress={goBack}>
          <Icon name="chevron-left" size={52} color={colors.inverse} />
        </Touch>
        <Text numberOfLines={1} style={styles.title}>
          {slot?.name || '拍照'}
        </Text>
        <Touch
          disabled={isBusy}
          style={[styles.done, isBusy && disabledLook]}
          onPress={() => leaveBy(guided.onDoneAction)}
        >
          <Text style={styles.doneText}>完成</Text>
        </Touch>
      </View>

      <View style={styles.view}>
        <CameraPage ref={camera} lightson={lightsOn} videoZoom={videoZoom} onTakePhoto={guided.onTakePhoto} />
        {photo ? (
          <RemoteImage url={photo} label="已拍的照片" resizeMode="contain" style={styles.photo} />
        ) : (
          frame && <ImageCustom url={frame} resizeMode="contain" style={styles.frame} />
        )}
        {waiting?.isSending && (
          <View style={styles.progress}>
            <Spinner size={32} />
            <Text style={styles.caption}>上传中</Text>
          </View>
        )}
        {Boolean(sample) && !photo && (
          <Touch label="看示例" style={styles.sample} onPress={() => showPreview([sample ?? ''], 0)}>
            <ImageCustom url={sample} style={styles.samplePicture} />
            <Text style={styles.sampleText}>示例</Text>
          </Touch>
        )}
        {hasLamp && !photo && (
          <Touch label={lightsOn ? '关灯' : '开灯'} style={styles.lamp} onPress={() => setLightsOn(!lightsOn)}>
            <Icon name="zap" size={44} color={lightsOn ? '#FFD54A' : colors.inverse} />
          </Touch>
        )}
      </View>

      <RetryBar count={isBusy ? 0 : sending.unsent.length} onRetry={guided.retry} onDrop={() => sending.drop()} />
      <SlotStrip
        slots={slots}
        at={at}
        isBid={isBid}
        waitingAt={sending.waitingAt}
        disabled={isBusy}
        onSelect={guided.select}
        onAdd={usemore && hasRoom ? guided.add : undefined}
      />

      <View style={styles.controls}>
        <Control icon="image" title="相册" disabled={isBusy} onPress={() => OnceTap(guided.choosePhotoFromAlbum)} />
        {photo && !waiting?.isSending ? (
          <Control icon="rotate-cw" title="重拍" disabled={isBusy} onPress={guided.delRetakeAction} />
        ) : (
          <Touch label="拍照" disabled={isBusy} style={styles.shutter} onPress={guided.shoot}>
            <View style={[styles.button, isBusy && disabledLook]} />
          </Touch>
        )}
        <Control icon="chevron-right" title="下一张" disabled={isBusy} onPress={guided.takeNextPhotoAction} />
      </View>
      {overlay}
    </View>
  );
}

interface ControlProps {
  icon: IconName;
  title: string;
  disabled: boolean;
  onPress: () => unknown;
}

const Control = ({ icon, title, disabled, onPress }: ControlProps) => (
  <Touch disabled={disabled} style={[styles.control, disabled && disabledLook]} onPress={onPress}>
    <Icon name={icon} size={48} color={colors.inverse} />
    <Text style={styles.caption}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: '#000000' },
  top: { height: scaleSizeW(96), flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  corner: { width: scaleSizeW(140), height: '100%', justifyContent: 'center', paddingLeft: scaleSizeW(16) },
  title: { flex: 1, color: colors.inverse, fontSize: scaleSizeW(32), fontWeight: '600', textAlign: 'center' },
  done: {
    width: scaleSizeW(116),
    height: scaleSizeW(60),
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: scaleSizeW(12),
    borderRadius: scaleSizeW(30),
    backgroundColor: colors.accent,
  },
  doneText: { color: colors.inverse, fontSize: scaleSizeW(28), fontWeight: '600' },
  view: { flex: 1 },
  photo: { ...StyleSheet.absoluteFill, backgroundColor: '#000000' },
  frame: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  progress: {
    position: 'absolute',
    alignSelf: 'center',
    bottom: scaleSizeW(32),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    paddingVertical: scaleSizeW(14),
    paddingHorizontal: scaleSizeW(28),
    borderRadius: scaleSizeW(40),
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  sample: {
    position: 'absolute',
    top: scaleSizeW(24),
    right: scaleSizeW(24),
    overflow: 'hidden',
    borderWidth: scaleSizeW(3),
    borderColor: colors.card,
    borderRadius: scaleSizeW(16),
  },
  samplePicture: { width: scaleSizeW(160), height: scaleSizeW(160) },
  sampleText: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingVertical: scaleSizeW(4),
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    textAlign: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  lamp: {
    position: 'absolute',
    top: scaleSizeW(24),
    left: scaleSizeW(24),
    width: scaleSizeW(88),
    height: scaleSizeW(88),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(44),
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  controls: {
    height: scaleSizeW(200),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
    paddingBottom: scaleSizeW(16),
  },
  control: { width: scaleSizeW(140), height: scaleSizeW(120), alignItems: 'center', justifyContent: 'center' },
  caption: { color: colors.inverse, fontSize: scaleSizeW(24) },
  shutter: {
    width: scaleSizeW(148),
    height: scaleSizeW(148),
    padding: scaleSizeW(10),
    borderWidth: scaleSizeW(6),
    borderColor: colors.card,
    borderRadius: scaleSizeW(74),
  },
  button: { flex: 1, borderRadius: scaleSizeW(74), backgroundColor: colors.card },
});
