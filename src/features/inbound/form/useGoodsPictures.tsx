import { useRef } from 'react';
import { AppConfig } from '@/core/config';
import { useLockFn } from '@/core/lock';
import { saveImageToPhotoTwo } from '@/core/media/album';
import { type Picked, uploadImg } from '@/core/media/picker';
import { holdSpinner } from '@/core/request/spinner';
import { LogUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import type { ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { CustomActionSheet } from '@/ui/sheet/CustomActionSheet';
import { useUploader } from '@/ui/upload/useUploader';
import type { GoodsForm } from '../shared/useGoodsForm';
import type { GoodsPicture } from '../types';
import { editPicture, hasEditor } from './editPicture';
import { toPictures } from './rules';

const { bucket, cdnUrl } = AppConfig;
const camera = 1;

/** Adds pictures to a goods form, and changes them in the phone's editor; `onFirst` follows the first upload. */
export function useGoodsPictures(form: GoodsForm, onFirst: (way: number) => unknown) {
  const { aliyunOssUpload, ossUpload } = useUploader();
  const ways = useRef<ActionSheetRef>(null);
  const goingUp = useRef(0);
  const held = () => form.storageData().goods_pic_list ?? [];
  const change = (pictures: GoodsPicture[]) => form.setItemData('goods_pic_list', pictures);

  const upload = async (way: number, image: Picked) => {
    const item = { type: way, bucketName: bucket, image, cdnUrl };
    goingUp.current += 1;
    const urls = await aliyunOssUpload({ item, boolUploadLoading: true }).catch(() => undefined);
    goingUp.current -= 1;
    if (!urls?.[0]) return;
    if (way === camera) saveImageToPhotoTwo(urls[0]).catch(LogUtil.e);
    const before = held();
    const all = [...before, ...toPictures(urls)];
    if (all.length > 9) ToastBox.show('最多只能上传9张图片');
    change(all.slice(0, 9));
    if (before.length === 0) await onFirst(way);
  };

  return {
    /** The progress on the screen leaves room beside it to send the form. */
    isUploading: () => goingUp.current > 0,
    change,
    add: () => ways.current?.onShowCustomActionSheet((way) => uploadImg(way, true, 1, (image) => upload(way, image))),
    edit: useLockFn(async ({ img, key }: GoodsPicture) => {
      const file = (await hasEditor()) && (await editPicture(img).catch(() => undefined));
      if (!file) return;
      const [url] = (await ossUpload(1, bucket, file, cdnUrl, true).finally(holdSpinner())) || [];
      if (url) change(held().map((one) => (one.key === key ? { key, img: url } : one)));
    }),
    overlay: <CustomActionSheet ref={ways} />,
  };
}
