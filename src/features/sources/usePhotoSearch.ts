import { uploadImag } from '@/core/media/picker';
import { usePictures } from '@/ui/upload/usePictures';

/** Takes or picks one photo, sends it up, and hands over its address in the size for searching. */
export const usePhotoSearch = (onPhoto: (url: string) => void, ossPath?: string) =>
  usePictures({
    keep: 'replace',
    ossPath,
    pick: (source, onPicked) => uploadImag(source, false, onPicked),
    onChange: ([url]) => url && onPhoto(`${url}?x-oss-process=style/img-search`),
  });
