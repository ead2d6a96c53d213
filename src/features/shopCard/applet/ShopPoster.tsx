import '@/host/wechat';
import '@/host/files';
import { type ComponentRef, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { useLockFn } from '@/core/lock';
import { hasAndroidStorage } from '@/core/media/permission';
import { addressOf } from '@/core/media/size';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import { RoundClose } from '@/ui/dialog/RoundClose';
import { Window } from '@/ui/dialog/Window';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { capture } from '@/ui/share/capture';
import { ShotView } from '@/ui/share/ShotView';
import { CommonStyles } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import type { ShopShareData } from '../types';
import { hasWechat, sharedEvent, showTip } from './tip';

interface ShopPosterProps {
  /** Shown while there is one. */
  data?: ShopShareData;
  cover: string;
  onClose: () => void;
}

/** The shop with its code as one picture, to send or to keep. */
export function ShopPoster({ data, cover, onClose }: ShopPosterProps) {
  const poster = useRef<ComponentRef<typeof View>>(null);

  /** False when the picture could not be taken or handed over. */
  const handOver = async (take: (path: string) => unknown) => {
    const isDone = await capture(poster)
      .then(take)
      .then(Boolean, () => false);
    onClose();
    if (isDone) eventWithUserId(sharedEvent);
    return isDone;
  };

  const save = useLockFn(async () => {
    if (!(await hasAndroidStorage())) return;
    ToastBox.show((await handOver((path) => hostModule('RNFiles').saveToAlbum?.(path))) ? '保存成功' : '保存失败');
  });

  const send = useLockFn(async (scene: 0 | 1) => {
    if (!(await hasWechat())) return;
    const isSent = await handOver(async (path) => {
      await hostModule('WeChat').shareImage?.({ imageUrl: addressOf(path), scene });
      return true;
    });
    if (!isSent) showTip('分享失败');
  });

  return (
    <Window visible={data !== undefined} onRequestClose={onClose}>
      <View style={[CommonStyles.mask, styles.dim]}>
        <ShotView ref={poster} style={styles.poster}>
          <ImageCustom url={cover} style={styles.cover} />
          <View style={[layout.row, styles.foot]}>
            <View style={styles.wide}>
              <Text numberOfLines={2} style={textStyles.title}>
                {data?.shop_name}
              </Text>
              <Text style={textStyles.caption}>长按识别，进店看看</Text>
            </View>
            <ImageCustom url={data?.qrcode_url} style={styles.code} />
          </View>
        </ShotView>
        <View style={[layout.row, styles.buttons]}>
          <MainButton kind="white" title="微信好友" style={styles.wide} onPress={() => send(0)} />
          <MainButton kind="white" title="朋友圈" style={styles.wide} onPress={() => send(1)} />
          <MainButton title="保存图片" style={styles.wide} onPress={save} />
        </View>
        <RoundClose onPress={onClose} />
      </View>
    </Window>
  );
}

const styles = StyleSheet.create({
  dim: { backgroundColor: 'rgba(0,0,0,0.7)' },
  poster: { width: scaleSizeW(600), backgroundColor: colors.card },
  cover: { width: scaleSizeW(600), height: scaleSizeW(600) },
  foot: { padding: scaleSizeW(28) },
  wide: { flex: 1, gap: scaleSizeW(8) },
  code: { width: scaleSizeW(190), height: scaleSizeW(190) },
  buttons: { width: scaleSizeW(686), marginTop: scaleSizeW(36) },
});
