import { useEffect, useEffectEvent, useRef } from 'react';
import { hideUploadLoading } from '@/core/media/progress';
import {
  aliyunOssUpload,
  getAliyunOSSNoToken,
  getAliyunOSSToken,
  ossUpload,
  ossUploadVideo,
} from '@/core/media/upload';
import { useUploads } from '../form/entries';

/** In milliseconds. The server doesn't say how long it gives access; object storages give a quarter of an hour or more. */
const accessLasts = 10 * 60 * 1000;

/**
 * The uploads of a form. They go on while another screen covers it, as a picker does, and end when it is closed. Asks
 * for access to the object storage when the form opens, and again before an upload that comes much later, or after one
 * that brought no address.
 */
export function useUploader({ noLogin = false } = {}) {
  const access = useRef<{ since: number; opening: Promise<boolean> }>(undefined);
  const openStorage = async () => {
    if (!access.current || Date.now() - access.current.since > accessLasts)
      access.current = { since: Date.now(), opening: noLogin ? getAliyunOSSNoToken() : getAliyunOSSToken() };
    if (!(await access.current.opening)) access.current = undefined;
  };
  const start = useEffectEvent(openStorage);
  const running = useRef(0);
  useUploads(running);
  const hasLeft = useRef(false);
  const isLeft = () => hasLeft.current;
  useEffect(() => {
    hasLeft.current = false;
    start();
    return () => {
      hasLeft.current = true;
      if (running.current > 0) hideUploadLoading();
    };
  }, []);

  const withAccess =
    <A extends unknown[], R extends string[] | false | undefined>(upload: (...args: A) => Promise<R>) =>
    async (...args: A) => {
      let hasUrls = false;
      running.current += 1;
      try {
        await openStorage();
        const urls = isLeft() ? [] : await upload(...args);
        hasUrls = Boolean(urls && urls.length > 0);
        // What would follow, such as the reading of a card, has no place on the next page.
        return isLeft() ? [] : urls;
      } finally {
        running.current -= 1;
        if (!hasUrls) access.current = undefined;
      }
    };

  return {
    ossUpload: withAccess((...[type, bucket, image, cdnUrl, single, isSize, extra]: Parameters<typeof ossUpload>) =>
      ossUpload(type, bucket, image, cdnUrl, single, isSize, { ...extra, isLeft }),
    ),
    ossUploadVideo: withAccess((...[type, bucket, video, cdnUrl]: Parameters<typeof ossUploadVideo>) =>
      ossUploadVideo(type, bucket, video, cdnUrl, { isLeft }),
    ),
    aliyunOssUpload: withAccess(({ item, ...options }: Parameters<typeof aliyunOssUpload>[0]) =>
      aliyunOssUpload({ ...options, item: { ...item, extra: { ...item.extra, isLeft } } }),
    ),
  };
}
