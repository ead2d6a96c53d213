import { goGoods } from '../gates';
import { saveFile } from '../media/album';
import { skipPage } from '../navigation/navigation';
import type { PageRef } from '../navigation/routes';
import { ToastBox } from '../toast';
import { isWebAddress } from './hosts';
import type { Payload } from './push';

async function savePicture({ url }: Payload) {
  if (typeof url !== 'string' || !isWebAddress(url)) return;
  const isSaved = await saveFile(url);
  ToastBox.show(isSaved ? '图片保存成功' : '保存图片失败，请开启相册权限重试');
}

async function openGoods({ stock_code }: Payload) {
  // A lost connection rejects, and the request client has told the user of it.
  if (typeof stock_code === 'string') await goGoods(stock_code).catch(() => undefined);
}

type PageRequest = [type: unknown, act: (data: Payload, page: PageRef) => unknown];

const isId = (id: unknown): id is number => Number.isInteger(id) && Number(id) > 0;

/** A course's page leads to its checkout, a lesson's page to the reader's note. */
export const courseRequests: PageRequest[] = [
  [2001, ({ id }, page) => isId(id) && skipPage(page, 'XetOrderConfirmPage', { id })],
  [2002, ({ id }, page) => isId(id) && skipPage(page, 'NoteEditPage', { goods_id: id })],
];

/** What the own H5 pages may ask of the app, whatever screen shows them: by the type of their message. */
export const pageRequests: PageRequest[] = [[186, savePicture], [1111, openGoods], ...courseRequests];
