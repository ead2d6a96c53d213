import { AppConfig } from '@/core/config';
import { useUploader } from '@/ui/upload/useUploader';

export interface PictureFile {
  path: string;
  mime?: string;
  size?: number;
}

/** Uploads one picture and gives its address; nothing after a failure, of which the user has been told. */
export function useSendPicture() {
  const { ossUpload } = useUploader();
  return async ({ path, mime = 'image/jpeg', size = 0 }: PictureFile) => {
    const urls = await ossUpload(1, AppConfig.bucket, { path, mime, size }, AppConfig.cdnUrl, true);
    return urls ? urls[0] : undefined;
  };
}
