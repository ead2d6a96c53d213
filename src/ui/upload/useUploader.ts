import { useEffect, useEffectEvent, useRef } from 'react';
import {
  aliyunOssUpload,
  getAliyunOSSNoToken,
  getAliyunOSSToken,
  ossUpload,
  ossUploadVideo,
} from '@/core/media/upload';

/**
 * The uploads of a screen. Asks for access to the object storage when the screen opens, and again before the next
 * upload after one that brought no address.
 */
export function useUploader({ noLogin = false } = {}) {
  const access = useRef<Promise<void>>(undefined);
  const openStorage = () => {
    access.current ??= noLogin ? getAliyunOSSNoToken() : getAliyunOSSToken();
    return access.current;
  };
  const start = useEffectEvent(openStorage);
  useEffect(() => {
    start();
  }, []);

  const withAccess =
    <A extends unknown[], R extends string[] | false | undefined>(upload: (...args: A) => Promise<R>) =>
    async (...args: A) => {
      await openStorage();
      let hasUrls = false;
      try {
        const urls = await upload(...args);
        hasUrls = Boolean(urls && urls.length > 0);
        return urls;
      } finally {
        if (!hasUrls) access.current = undefined;
      }
    };

  return {
    ossUpload: withAccess(ossUpload),
    ossUploadVideo: withAccess(ossUploadVideo),
    aliyunOssUpload: withAccess(aliyunOssUpload),
  };
}
