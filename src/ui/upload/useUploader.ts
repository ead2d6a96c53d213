import { useEffect, useEffectEvent, useRef } from 'react';
import { on } from '@/core/emitter';
import { coverUploadLoading, hideUploadLoading } from '@/core/media/progress';
import {
  aliyunOssUpload,
  failed,
  getAliyunOSSNoToken,
  getAliyunOSSToken,
  ossUpload,
  ossUploadVideo,
} from '@/core/media/upload';
import { askUser } from '../dialog/askUser';
import { colors } from '../theme';

/** In milliseconds. The server doesn't say how long it gives access; object storages give a quarter of an hour or more. */
const accessLasts = 10 * 60 * 1000;

/** True when the user wants to send the same file once more. */
async function askToRepeat() {
  const uncover = coverUploadLoading();
  let endReplacement = () => {};
  const answer = await new Promise<boolean>((resolve) => {
    askUser({
      content: failed,
      cancelText: '放弃',
      confirmText: '重试',
      confirmColor: colors.accent,
      handleConfirm: () => resolve(true),
      handleCancel: () => resolve(false),
    });
    // The next question takes the place of this one, which then gets no answer.
    endReplacement = on('showDialog', () => resolve(false));
  });
  endReplacement();
  uncover();
  return answer;
}

/**
 * The uploads of a form. They go on while another screen covers it, as a picker does, and end when it is closed. Asks
 * for access to the object storage when the form opens, and again before an upload that comes much later, or after one
 * that brought no address. The user may send a file that didn't arrive once more, without taking or picking it again,
 * unless `asksAgain` is false, as where a photo only serves a search.
 */
export function useUploader({ noLogin = false, asksAgain = true } = {}) {
  const access = useRef<{ since: number; opening: Promise<boolean> }>(undefined);
  const openStorage = async () => {
    if (!access.current || Date.now() - access.current.since > accessLasts)
      access.current = { since: Date.now(), opening: noLogin ? getAliyunOSSNoToken() : getAliyunOSSToken() };
    if (!(await access.current.opening)) access.current = undefined;
  };
  const start = useEffectEvent(openStorage);
  const running = useRef(0);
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

  async function askAgain() {
    if (isLeft() || !(await askToRepeat())) return false;
    access.current = undefined;
    await openStorage();
    return true;
  }
  const own = asksAgain ? { isLeft, askAgain } : { isLeft };

  const withAccess =
    <A extends unknown[], R extends string[] | false | undefined>(upload: (...args: A) => Promise<R>) =>
    async (...args: A) => {
      await openStorage();
      let hasUrls = false;
      running.current += 1;
      try {
        const urls = await upload(...args);
        hasUrls = Boolean(urls && urls.length > 0);
        return urls;
      } finally {
        running.current -= 1;
        if (!hasUrls) access.current = undefined;
      }
    };

  return {
    ossUpload: withAccess((...[type, bucket, image, cdnUrl, single, isSize, extra]: Parameters<typeof ossUpload>) =>
      ossUpload(type, bucket, image, cdnUrl, single, isSize, { ...extra, ...own }),
    ),
    ossUploadVideo: withAccess((...[type, bucket, video, cdnUrl]: Parameters<typeof ossUploadVideo>) =>
      ossUploadVideo(type, bucket, video, cdnUrl, own),
    ),
    aliyunOssUpload: withAccess(({ item, ...options }: Parameters<typeof aliyunOssUpload>[0]) =>
      aliyunOssUpload({ ...options, item: { ...item, extra: { ...item.extra, ...own } } }),
    ),
  };
}
