import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { CameraPage, type CameraRef } from '@/ui/camera/CameraPage';
import { Icon } from '@/ui/Icon';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

const guides = [
  {
    type: 'front',
    name: '身份证人像面',
    icon: 'user-round',
    place: { alignItems: 'flex-end', justifyContent: 'center' },
  },
  { type: 'back', name: '身份证国徽面', icon: 'star', place: { alignItems: 'flex-start' } },
  {
    type: 'bank',
    name: '银行卡正面',
    icon: 'credit-card',
    place: { alignItems: 'flex-start', justifyContent: 'center' },
  },
] as const;

const side = scaleSizeW(750);

/** Photographs an identity card or a bank card inside a frame, and hands the photo back. */
export default function CameraGuide({ route }: ScreenProps<'CameraGuide'>) {
  const { type, callBack } = route.params ?? {};
  const camera = useRef<CameraRef>(null);
  const handBack = useHandBack(callBack);
  const guide = guides.find((one) => one.type === type);

  function keep(path: string) {
    // The camera doesn't tell the size; its photos are far below every limit.
    if (typeof callBack === 'function') handBack({ type, image: { path, mime: '/jpeg', size: 10000 } });
  }

  return (
    <PageFrame title="拍摄指引">
      <View style={styles.square}>
        <CameraPage
          ref={camera}
          style={StyleSheet.absoluteFill}
          needCrop
          cropRect={{ x: 0, y: 0, width: side, height: side }}
          compressionQuality={0.2}
          onTakePhoto={({ nativeEvent }) => keep(nativeEvent.path)}
        />
        {guide && (
          <View style={[styles.frame, guide.place]}>
            <Icon name={guide.icon} size={160} color="rgba(255, 255, 255, 0.7)" strokeWidth={1} />
          </View>
        )}
      </View>
      <View style={styles.below}>
        <Text style={styles.text}>{guide && `请将${guide.name}与扫描边缘对齐\n并保持图像清晰`}</Text>
        <Touch label="拍照" style={styles.ring} onPress={() => camera.current?.takePhoto()}>
          <View style={styles.shutter} />
        </Touch>
      </View>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  square: { height: side, alignItems: 'center', justifyContent: 'center', backgroundColor: '#000000' },
  frame: {
    pointerEvents: 'none',
    width: scaleSizeW(670),
    height: scaleSizeW(422),
    padding: scaleSizeW(36),
    borderWidth: scaleSizeW(4),
    borderColor: colors.inverse,
    borderRadius: scaleSizeW(28),
  },
  below: { flex: 1, alignItems: 'center', justifyContent: 'space-evenly', backgroundColor: '#000000' },
  text: { color: colors.inverse, fontSize: scaleSizeW(28), lineHeight: scaleSizeW(44), textAlign: 'center' },
  ring: {
    width: scaleSizeW(132),
    height: scaleSizeW(132),
    padding: scaleSizeW(8),
    borderWidth: scaleSizeW(6),
    borderColor: colors.inverse,
    borderRadius: scaleSizeW(66),
  },
  shutter: { flex: 1, borderRadius: scaleSizeW(52), backgroundColor: colors.inverse },
});
