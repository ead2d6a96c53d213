import { goGoods } from '../gates';
import { saveFile } from '../media/album';
import { ToastBox } from '../toast';
import { isWebAddress } from './hosts';
import type { Payload } from './push';

async function savePicture({ url }: Payload) {
  if (typeof url !== 'string' || !isWebAddress(url)) return;
  const isSaved = await saveFile(url);
  ToastBox.show(isSaved ? '图片保存成功' : '保存图片失败，请开启相册权限重试');
}

async function openGoods({ stock_code }: Payload) {
  // Without a connection the user has been told.
  if (typeof stock_code === 'string') await goGoods(stock_code).catch(() => undefined);
}

/** What the own H5 pages may ask of the app, whatever screen shows them: by the type of their message. */
export const pageRequests: [type: unknown, act: (data: Payload) => unknown][] = [
  [186, savePicture],
  [1111, openGoods],
];
