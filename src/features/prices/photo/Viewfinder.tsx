import { type ReactNode, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useBusy } from '@/core/lock';
import { openPlainAlbum } from '@/core/media/picker';
import { scaleSizeW } from '@/core/screen';
import { type PictureFile, useSendPicture } from '@/features/recognition/shared/useSendPicture';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { CameraPage, type CameraRef } from '@/ui/camera/CameraPage';
import { Icon, type IconName } from '@/ui/Icon';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { Load } from '@/ui/page/Load';
import { row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { square } from '../cards/styles';

interface ViewfinderProps {
  hint: string;
  /** Shown in the place of the preview. */
  image?: string;
  /** Gets the address of the uploaded photo; nothing when it is to be taken again. */
  onChange: (image?: string) => void;
  /** Above the shutter. */
  children?: ReactNode;
}

/** Takes one photo, or picks it from the album, and uploads it. */
export function Viewfinder({ hint, image, onChange, children }: ViewfinderProps) {
  const camera = useRef<CameraRef>(null);
  const [lightsOn, setLightsOn] = useState(false);
  const sendPicture = useSendPicture();
  const [isSending, send] = useBusy();
  const paddingBottom = useBottomGap();

  async function upload(file?: PictureFile) {
    const url = file && (await send(() => sendPicture(file)));
    if (url) onChange(url);
  }

  return (
    <View style={styles.page}>
      <View style={styles.view}>
        <CameraPage
          ref={camera}
          style={StyleSheet.absoluteFill}
          lightson={lightsOn}
          stop={isSending || Boolean(image)}
          onTakePhoto={({ nativeEvent: { path } }) => upload({ path })}
        />
        {image ? (
          <ImagePre2 key={image} url={image} resizeMode="contain" style={styles.photo} />
        ) : (
          <Text style={styles.hint}>{hint}</Text>
        )}
      </View>
      {children}
      <View style={[styles.controls, { paddingBottom }]}>
        <Control icon="image" text="相册" onPress={() => openPlainAlbum(1, -1).then(([picture]) => upload(picture))} />
        {image ? (
          <Control icon="rotate-ccw" text="重拍" onPress={() => onChange()} />
        ) : (
          <Touch label="拍照" style={styles.shutter} onPress={() => camera.current?.takePhoto()} />
        )}
        <Control icon="zap" text={lightsOn ? '关灯' : '开灯'} onPress={() => setLightsOn(!lightsOn)} />
      </View>
      {isSending && <Load />}
    </View>
  );
}

const Control = ({ icon, text, onPress }: { icon: IconName; text: string; onPress: () => void }) => (
  <Touch style={styles.control} onPress={onPress}>
    <Icon name={icon} size={48} color={colors.inverse} />
    <Text style={styles.text}>{text}</Text>
  </Touch>
);

const night = '#000000';

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: night },
  view: { flex: 1 },
  photo: { flex: 1, backgroundColor: night },
  hint: {
    alignSelf: 'center',
    margin: scaleSizeW(32),
    paddingHorizontal: scaleSizeW(24),
    paddingVertical: scaleSizeW(10),
    borderRadius: scaleSizeW(30),
    color: colors.inverse,
    fontSize: scaleSizeW(26),
    backgroundColor: colors.mask,
  },
  controls: { ...row, justifyContent: 'space-evenly', paddingTop: scaleSizeW(24) },
  control: { ...square(128), alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(8) },
  shutter: { ...square(128, 64), borderWidth: scaleSizeW(10), borderColor: colors.hint, backgroundColor: colors.card },
  text: { color: colors.inverse, fontSize: scaleSizeW(24) },
});
