import { holdForms } from '@/core/media/reading';
import type { PixelSize } from '@/core/media/size';
import { ToastBox } from '@/core/toast';
import type { PickedMedia, PickOptions } from './pickers';

type Kind = 'image' | 'video';

const forms = { image: 'JPG 或 PNG 图片', video: 'MP4 视频' };

/** The browser's own window for it. An older browser never tells that nothing was chosen. */
function ask(from: 'camera' | 'album', kind: Kind, isMultiple: boolean): Promise<File[]> {
  const field = document.createElement('input');
  Object.assign(field, { type: 'file', accept: `${kind}/*`, multiple: isMultiple, hidden: true });
  if (from === 'camera') field.capture = 'environment';
  document.body.append(field);
  return new Promise((resolve) => {
    const end = () => {
      field.remove();
      resolve([...(field.files ?? [])]);
    };
    field.addEventListener('change', end);
    field.addEventListener('cancel', end);
    field.click();
  });
}

/** 0 where this browser can't open the file. */
function measure(path: string, kind: Kind): Promise<PixelSize> {
  return new Promise((resolve) => {
    if (kind === 'image') {
      const picture = new Image();
      picture.onload = () => resolve({ width: picture.naturalWidth, height: picture.naturalHeight });
      picture.onerror = () => resolve({ width: 0, height: 0 });
      picture.src = path;
    } else {
      const video = document.createElement('video');
      video.preload = 'metadata';
      video.onloadedmetadata = () => resolve({ width: video.videoWidth, height: video.videoHeight });
      video.onerror = () => resolve({ width: 0, height: 0 });
      video.src = path;
    }
  });
}

async function read(files: File[], kind: Kind, maxFiles: number): Promise<PickedMedia[]> {
  const all = await Promise.all(
    files.map(async (file) => {
      const path = URL.createObjectURL(file);
      return { path, mime: file.type, size: file.size, ...(await measure(path, kind)) };
    }),
  );
  // A video of a kind that only phones play is sent all the same.
  const good = all.filter(({ mime, width }) => mime.startsWith(kind) && (kind === 'video' || width > 0));
  if (good.length < all.length) ToastBox.show(`有文件无法打开，请换成 ${forms[kind]}`);
  else if (good.length > maxFiles) ToastBox.show(`最多选择${maxFiles}个，已保留前${maxFiles}个`);
  return good.slice(0, maxFiles);
}

/** Forms wait from the choice on. */
export async function chooseFiles(
  from: 'camera' | 'album',
  { mediaType, maxFiles = 1 }: PickOptions,
): Promise<PickedMedia[]> {
  const kind = mediaType === 'video' ? 'video' : 'image';
  const files = await ask(from, kind, maxFiles > 1);
  return read(files, kind, maxFiles).finally(holdForms());
}
