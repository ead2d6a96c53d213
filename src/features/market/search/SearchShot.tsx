/*
 * Gets one photo from the camera or the album and turns it into an uploaded URL. Both sources end
 * in `send`, which uploads and passes the first URL to `onUploaded`; what happens with it then is
 * up to the owner. The chosen category is the owner's too, and the tabs here just report a change
 * of it.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AppConfig } from '@/core/config';
import { useBusy } from '@/core/lock';
import { uploadCropImagP } from '@/core/media/picker';
import type { UploadItem } from '@/core/media/upload';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CameraPage, type CameraRef } from '@/ui/camera/CameraPage';
import { ShutterRow } from '@/ui/camera/ShutterRow';
import { TipMask } from '@/ui/dialog/TipMask';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { TabLayout } from '@/ui/tabs/TabLayout';
import { useUploader } from '@/ui/upload/useUploader';
import { useTradeCategories } from '../shared/useMarketList';

interface SearchShotProps {
  category: number;
  onCategory: (id: number) => void;
  onUploaded: (url: string) => void;
}

const album = 2;

/** Takes or picks the photo to search by, and sends it up. */
export function SearchShot({ category, onCategory, onUploaded }: SearchShotProps) {
  const camera = useRef<CameraRef>(null);
  // An empty list stands in until the categories have loaded. A tab index without an entry hands
  // the current category back to `onCategory`, so the choice can't become undefined.
  const categories = useTradeCategories().data ?? [];
  const { ossUpload } = useUploader();
  const [isSending, run] = useBusy();
  const [showsTips, setShowsTips] = useState(false);

  // Takes one item or a list: `flat` turns `[a]` into `[a]` and `[[a, b]]` into `[a, b]`. A failed
  // upload becomes an empty list, so `url` is undefined, `onUploaded` isn't called and the user
  // stays here to try again.
  const send = (picked: UploadItem | UploadItem[]) =>
    run(async () => {
      const urls = await ossUpload(album, AppConfig.bucket, [picked].flat(), AppConfig.cdnUrl, false).catch(() => []);
      const [url] = urls || [];
      if (url) onUploaded(url);
    });

  return (
    <PageFrame title="拍照找货">
      <CameraPage
        ref={camera}
        compressionQuality={0.8}
        onTakePhoto={({ nativeEvent }) => send({ ...nativeEvent, mime: 'image/jpeg', size: 0 })}
      />
      <BottomBar style={styles.bar}>
        {TabLayout(categories, category, (index) => onCategory(categories[index]?.id ?? category))}
        <ShutterRow
          left={{ icon: 'image', title: '相册', onPress: () => uploadCropImagP(album, false, 0.8, send) }}
          right={{ icon: 'circle-exclamation-point', title: '识别须知', onPress: () => setShowsTips(true) }}
          onShoot={() => camera.current?.takePhoto()}
        />
      </BottomBar>
      <TipMask show={showsTips} handleClose={() => setShowsTips(false)} />
      {isSending && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({ bar: { paddingTop: 0, paddingHorizontal: 0 } });
