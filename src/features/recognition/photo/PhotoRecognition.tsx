import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { categoryIds } from '@/core/codes/categories';
import { useLockFn } from '@/core/lock';
import { ImageHelper, openAlbum, pickedIn } from '@/core/media/imageHelper';
import { isIOS, scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CameraPage, type CameraRef } from '@/ui/camera/CameraPage';
import { ShutterRow } from '@/ui/camera/ShutterRow';
import { Overlay } from '@/ui/dialog/Overlay';
import { TipMask } from '@/ui/dialog/TipMask';
import { Chip, chipRow } from '@/ui/form/Chip';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { CommonStyles, card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { accessories } from '../categories';
import { bestLabel, recognizeImage } from '../pictures';
import type { PhotoCameraParams } from '../routes';
import { AiSameMask } from '../shared/AiSameMask';
import { type PictureFile, useSendPicture } from '../shared/useSendPicture';
import type { Box, DetectionEntry, PhotoType } from '../types';
import { framingTips, labelCategories, refusalOf } from './rules';

/** The picture at hand, from its file to its search. */
interface Photo {
  path: string;
  type?: PhotoType;
  url?: string;
  metaData?: DetectionEntry[];
  /** The category that the detector took it for, until the user has settled that. */
  recognized?: number;
  showSame?: boolean;
}

const nameOf = (id?: number) => accessories.find((row) => row.id === id)?.name;

/** The user names the category, photographs or picks a thing, and gets the styles that it may be. */
export function PhotoRecognition({
  resultImage,
  cid,
  exchangeBlock,
}: PhotoCameraParams & { exchangeBlock?: () => void }) {
  const camera = useRef<CameraRef>(null);
  const [chosen, setChosen] = useState<number>((resultImage && cid) || categoryIds.bags);
  const [photo, setPhoto] = useState<Photo | undefined>(resultImage ? { path: resultImage } : undefined);
  const [cropRect, setCropRect] = useState<Box>();
  const [showTip, setShowTip] = useState(false);
  const send = useSendPicture();

  const open = useEffectEvent(() => {
    eventWithUserId('App.priceHome.ai');
    // The sheet searches when its picture changes.
    if (resultImage) setPhoto({ path: resultImage, url: resultImage, showSame: true });
  });
  useEffect(() => open(), []);

  const identify = useLockFn(async (file: PictureFile, type: PhotoType) => {
    const { path } = file;
    setPhoto({ path });
    const found = isIOS() ? await recognizeImage(path) : [];
    const url = await send(file);
    const label = bestLabel(found[0]) ?? '';
    // Only a camera shot's label counts in any case of letters.
    const recognized = labelCategories[type === 2 ? label.toUpperCase() : label];
    setPhoto(url ? { path, type, url, recognized, metaData: label ? found : undefined } : undefined);
  });

  function imagePicked(text: string) {
    const [picked] = pickedIn(text);
    const refusal = picked && refusalOf(picked);
    if (refusal) ToastBox.show(refusal);
    else if (picked) identify(picked, 1);
  }

  async function pickImageAction() {
    if (photo) return;
    if (!isIOS()) return ImageHelper.selectImage({ width: 4096, height: 4096, maxSize: 4096 }, imagePicked);
    const [picked] = await openAlbum({}).catch(() => []);
    if (picked) identify({ path: picked.path }, 1);
  }

  function measure(area: Box) {
    const side = scaleSizeW(750);
    setCropRect(isIOS() ? { x: 0, y: area.y + (area.height - side) / 2, width: side, height: side } : area);
  }

  function searchIn(id: number) {
    setChosen(id);
    setPhoto((current) => current && { ...current, recognized: undefined });
  }

  const startOver = () => {
    setPhoto(undefined);
    if (!nameOf(chosen)) setChosen(categoryIds.bags);
  };
  const other = photo?.recognized === chosen ? undefined : photo?.recognized;

  return (
    <View style={CommonStyles.flex}>
      <PageFrame
        title="AI智能识款"
        rightTitle={exchangeBlock && '实时识别'}
        rightStyle={styles.exchange}
        rightAction={exchangeBlock}
      >
        <View style={styles.view}>
          <CameraPage
            ref={camera}
            style={StyleSheet.absoluteFill}
            needCrop
            cropRect={cropRect}
            stop={Boolean(photo)}
            onTakePhoto={({ nativeEvent }) => identify(nativeEvent, 2)}
          />
          <View style={styles.frame} onLayout={({ nativeEvent }) => measure(nativeEvent.layout)}>
            {photo && <RemoteImage url={photo.path} resizeMode="contain" style={CommonStyles.flex} />}
          </View>
          <Text style={styles.tip}>{framingTips[chosen]}</Text>
          {photo && !photo.showSame && !other && <Load />}
        </View>
        <BottomBar style={styles.bar}>
          <View style={styles.categories}>
            {accessories.map(({ id, name }) => (
              <Chip
                key={id}
                role="radio"
                text={name}
                isChosen={id === chosen}
                // A choice made during the upload still counts.
                disabled={Boolean(photo?.url)}
                style={styles.category}
                onPress={() => setChosen(id)}
              />
            ))}
          </View>
          <ShutterRow
            left={{ icon: 'image', title: '相册', onPress: pickImageAction }}
            right={{ icon: 'circle-exclamation-point', title: '识别须知', onPress: () => setShowTip(true) }}
            onShoot={() => photo || camera.current?.takePhoto()}
          />
        </BottomBar>
      </PageFrame>
      <TipMask show={showTip} handleClose={() => setShowTip(false)} />
      {other && (
        <Mismatch url={photo?.url} chosen={chosen} recognized={other} onChoose={searchIn} onCancel={startOver} />
      )}
      <AiSameMask
        visible={Boolean(photo?.showSame)}
        url={(!other && photo?.url) || ''}
        cid={chosen}
        type={photo?.type}
        metaData={photo?.metaData}
        handleShow={() => setPhoto((current) => current && { ...current, showSame: true })}
        handleClose={startOver}
      />
    </View>
  );
}

interface MismatchProps {
  url?: string;
  chosen: number;
  recognized: number;
  onChoose: (id: number) => void;
  onCancel: () => void;
}

const Mismatch = ({ url, chosen, recognized, onChoose, onCancel }: MismatchProps) => (
  <Overlay isFirm style={CommonStyles.txt_center} onClose={onCancel}>
    <ImagePre2 url={url} style={styles.doubted} />
    <View style={styles.question}>
      <Text numberOfLines={3} style={textStyles.value}>
        {`Velquor检测到您提供图片中的商品类目与选择的识别类目${nameOf(chosen)}不一致，是否继续？`}
      </Text>
      <View style={styles.answers}>
        <MainButton
          kind="outlined"
          title={`继续识别${nameOf(chosen)}`}
          style={CommonStyles.flex}
          onPress={() => onChoose(chosen)}
        />
        <MainButton
          title={`切换识别${nameOf(recognized)}`}
          style={CommonStyles.flex}
          onPress={() => onChoose(recognized)}
        />
      </View>
    </View>
  </Overlay>
);

const styles = StyleSheet.create({
  exchange: { color: colors.accent },
  view: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  frame: {
    width: scaleSizeW(640),
    height: scaleSizeW(640),
    maxHeight: '80%',
    overflow: 'hidden',
    borderWidth: scaleSizeW(4),
    borderStyle: 'dashed',
    borderColor: colors.inverse,
    borderRadius: scaleSizeW(24),
  },
  tip: { ...textStyles.value, position: 'absolute', bottom: scaleSizeW(28), color: colors.inverse },
  bar: { paddingHorizontal: 0 },
  categories: { ...chipRow, paddingHorizontal: scaleSizeW(40) },
  category: { flex: 1 },
  doubted: { width: scaleSizeW(480), height: scaleSizeW(480) },
  question: { ...card, gap: scaleSizeW(32), padding: scaleSizeW(32) },
  answers: { flexDirection: 'row', gap: scaleSizeW(20) },
});
