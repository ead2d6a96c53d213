import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AppConfig } from '@/core/config';
import { type PickedMedia, uploadCropVideo } from '@/core/media/picker';
import { ToastBox } from '@/core/toast';
import { ActionSheet, type ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { useUploader } from '@/ui/upload/useUploader';
import type { PlayerOptions } from '@/ui/video/usePlayer';
import { Video } from '@/ui/video/Video';
import { videoFault } from '../rules';
import { ShopImageUploadUi } from './ShopImageUploadUi';

const ways = ['取消', '拍摄', '相册'];
/** Milliseconds after which a player that has reported neither length nor failure counts as unable to read the file. */
const patience = 20000;

/** The video of a shop's form: chosen, timed by a hidden player, and sent up when it will do. Draw `overlay`. */
export function useShopVideo(start?: string | null) {
  const { ossUploadVideo } = useUploader();
  const sheet = useRef<ActionSheetRef>(null);
  const [url, setUrl] = useState(start ?? '');
  const [unchecked, setUnchecked] = useState<PickedMedia>();
  const [isSending, setSending] = useState(false);
  const busy = isSending || Boolean(unchecked);

  const giveUp = () => {
    setUnchecked(undefined);
    ToastBox.show('视频无法读取，请重新选择');
  };
  const onSilence = useEffectEvent(giveUp);
  useEffect(() => {
    if (!unchecked) return;
    const timer = setTimeout(() => onSilence(), patience);
    return () => clearTimeout(timer);
  }, [unchecked]);

  const check: PlayerOptions['onLoad'] = async ({ duration }) => {
    if (!unchecked) return;
    setUnchecked(undefined);
    const fault = videoFault(unchecked, duration);
    if (fault) return ToastBox.show(fault);
    setSending(true);
    const urls = await ossUploadVideo(undefined, AppConfig.bucket, unchecked, AppConfig.cdnUrl);
    setSending(false);
    if (urls[0]) setUrl(urls[0]);
  };

  const add = () => sheet.current?.onShowCustomActionSheet((way) => uploadCropVideo(way, false, 0.4, setUnchecked));

  const overlay = (
    <>
      <ShopImageUploadUi
        imgList={url ? [url] : undefined}
        showLoading={busy}
        handleUpload={add}
        handleDelete={() => setUrl('')}
      />
      <ActionSheet ref={sheet} title="请选择上传方式" options={ways} />
      {unchecked && (
        <Video
          url={unchecked.path}
          hideControl
          notBg
          error={false}
          styleData={styles.hidden}
          onLoad={check}
          onError={giveUp}
        />
      )}
    </>
  );
  return { url, busy, overlay };
}

const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 0, height: 0, overflow: 'hidden' } });
