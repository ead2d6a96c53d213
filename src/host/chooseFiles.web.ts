import { holdForms } from '@/core/media/reading';
import { getSize, type PixelSize } from '@/core/media/size';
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

/** A phone's browser may not read a video before it is played: then it goes without a size. */
const patience = 10_000;

function measureVideo(path: string): Promise<PixelSize> {
  const video = document.createElement('video');
  return new Promise((resolve) => {
    const end = () => resolve({ width: video.videoWidth, height: video.videoHeight });
    setTimeout(end, patience);
    video.onloadedmetadata = video.onerror = end;
    video.preload = 'metadata';
    video.src = path;
  });
}

async function read(files: File[], kind: Kind, maxFiles: number): Promise<PickedMedia[]> {
  const measure = kind === 'image' ? getSize : measureVideo;
  const all = await Promise.all(
    files.map(async (file) => {
      const path = URL.createObjectURL(file);
      const size = file.type.startsWith(kind) && (await measure(path).catch(() => undefined));
      return size ? [{ path, mime: file.type, size: file.size, ...size }] : [];
    }),
  );
  const good = all.flat();
  const notes = [
    good.length < files.length && `有文件无法打开，请换成 ${forms[kind]}`,
    good.length > maxFiles && `一次最多选${maxFiles}张，多出的没有添加`,
  ].filter(Boolean);
  if (notes.length > 0) ToastBox.show(notes.join('\n'));
  return good.slice(0, maxFiles);
}

/** Forms wait from the choice on. */
export async function chooseFiles<T>(
  from: 'camera' | 'album',
  { mediaType, maxFiles = 1 }: PickOptions,
  adapt: (chosen: PickedMedia[]) => Promise<T>,
) {
  const kind = mediaType === 'video' ? 'video' : 'image';
  const files = await ask(from, kind, maxFiles > 1);
  return read(files, kind, maxFiles).then(adapt).finally(holdForms());
}
