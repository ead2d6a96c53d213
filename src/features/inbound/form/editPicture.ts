import '@/host/photoEditor';
import { versionAsNumbers } from '@/core/format/version';
import { addressOf } from '@/core/media/size';
import { fetchVersions } from '@/core/request/request';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';

/** Older builds of the app have no editor. */
export async function hasEditor() {
  const [version] = await fetchVersions().catch(() => ['']);
  return versionAsNumbers(version, isIOS() ? '2.4.8' : '1.8.5') > 0;
}

/** Opens the phone's editor; gives the edited file, and rejects when there is none. */
export async function editPicture(url: string) {
  const path: string | undefined = await (isIOS()
    ? hostModule('PhotoEditor').open?.({ path: url, stickers: [] })
    : hostModule('RnCropHelper').open?.({ path: url }));
  if (!path) throw new Error('ERROR_UNKNOW');
  // In a browser the edited file has no name to read its type from.
  const extension = /\.(\w+)$/.exec(path)?.[1] ?? 'jpeg';
  return { path: addressOf(path), mime: `image/${extension}`, size: 0 };
}
