import { partition } from 'es-toolkit/array/partition';
import { useState } from 'react';
import { AppConfig } from '@/core/config';
import { useLockFn } from '@/core/lock';
import type { UploadItem } from '@/core/media/upload';
import { useUploader } from '@/ui/upload/useUploader';
import { useLatest } from '@/ui/useLatest';

export interface Photo {
  file: UploadItem;
  /** The place of its slot; -1: it gets a slot of its own. */
  at: number;
  /** The photo comes from the camera, not from the album. */
  isShot?: boolean;
}

const { bucket: bucketName, cdnUrl } = AppConfig;

interface Options {
  /** Makes pictures of the album smaller. */
  isReduced?: boolean;
  /** Hears of each photo as soon as it is up. */
  onStored: (url: string, at: number) => void;
}

/** Sends photos up, one after the other. Those that didn't arrive stay, to be tried again. */
export function useSending({ isReduced, onStored }: Options) {
  const { aliyunOssUpload } = useUploader();
  const [sending, setSending] = useState<Photo[]>([]);
  const [unsent, setUnsent] = useState<Photo[]>([]);
  const tell = useLatest(onStored);

  /** Takes photos of one kind; true when any of them has arrived. */
  const send = useLockFn(async (photos: Photo[]) => {
    const isShot = photos[0]?.isShot;
    const isOf = (photo: Photo) => photos.some(({ at }) => at >= 0 && at === photo.at);
    setUnsent((others) => others.filter((photo) => !isOf(photo)));
    setSending(photos);
    let rest = photos;
    const onStored = (url: string) => {
      tell.current(url, rest[0]?.at ?? -1);
      rest = rest.slice(1);
      setSending(rest);
    };
    const item = { type: 2, bucketName, image: photos.map(({ file }) => file), cdnUrl, onStored };
    const compressConfig = !isShot && isReduced && { limitation: 1500 };
    await aliyunOssUpload({ item, boolUploadLoading: !isShot, compressConfig }).catch(() => undefined);
    setSending([]);
    setUnsent((others) => [...others, ...rest]);
    return rest.length < photos.length;
  });

  return {
    isSending: sending.length > 0,
    unsent,
    send,
    async retry() {
      setUnsent([]);
      const results = [];
      for (const photos of partition(unsent, ({ isShot }) => Boolean(isShot))) {
        if (photos.length > 0) results.push(await send(photos));
      }
      return results.some(Boolean);
    },
    /** Gives up the photo for one slot, or all. */
    drop: (place?: number) => setUnsent((all) => all.filter(({ at }) => place !== undefined && at !== place)),
    /** The photo that is on its way to a slot, or waits to be tried again. */
    waitingAt(place: number) {
      const photo = [...sending, ...unsent].find(({ at }) => at === place);
      return photo && { path: photo.file.path, isSending: sending.includes(photo) };
    },
  };
}
export type Sending = ReturnType<typeof useSending>;
