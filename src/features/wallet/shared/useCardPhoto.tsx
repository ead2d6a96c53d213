import { useRef, useState } from 'react';
import { AppConfig } from '@/core/config';
import { uploadCropImag } from '@/core/media/picker';
import type { UploadItem } from '@/core/media/upload';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import type { ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { CustomActionSheet } from '@/ui/sheet/CustomActionSheet';
import { useUploader } from '@/ui/upload/useUploader';
import type { CameraGuideResult, CardSide } from '../types';

const largest = 1.5 * 1024 * 1024;

interface CardPhotoOptions {
  /** Of a picture from the album. */
  quality: number;
  /** Said of a picture above the limit. */
  tooLarge: string;
}

/** Photos of bank and identity cards, from the guided camera or the album; they go to the account bucket only. */
export function useCardPhoto({ quality, tooLarge }: CardPhotoOptions) {
  const page = usePage();
  const { ossUpload } = useUploader();
  const sheet = useRef<ActionSheetRef>(null);
  const [isBusy, setBusy] = useState(false);

  async function upload(image: UploadItem) {
    const urls = await ossUpload(1, AppConfig.bucketAccount, image, AppConfig.cdnUrlAccount, true);
    return urls ? urls[0] : undefined;
  }

  /** `onStored` gets the photo's address; the form is busy until it has settled. */
  function take(type: CardSide, onStored: (url: string) => Promise<unknown>) {
    async function store(image?: UploadItem) {
      if (!image) return;
      if (image.size >= largest) return ToastBox.show(tooLarge);
      setBusy(true);
      await upload(image)
        .then((url) => url && onStored(url))
        .finally(() => setBusy(false));
    }
    sheet.current?.onShowCustomActionSheet((way) => {
      if (way === 1) openPage(page, 'CameraGuide', { type, callBack: ({ image }: CameraGuideResult) => store(image) });
      if (way === 2) uploadCropImag(way, false, quality, (picked) => store([picked].flat()[0]));
    });
  }

  return { take, upload, isBusy, overlay: <CustomActionSheet ref={sheet} /> };
}
