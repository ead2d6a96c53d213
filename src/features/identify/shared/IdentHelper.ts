import { getBrandListAction } from '@/core/api';
import { lockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { isIntercept2 } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { getAuthenSerialListData } from '../api';
import type { IdentificationActionParams } from '../photos/types';
import type { CodeInfo } from '../types';

type BrandId = number | string;
type Subject = Pick<IdentificationActionParams, 'goods_code' | 'codeInfo' | 'order_sn' | 'stock_code' | 'callback'>;

/** Whether a brand can be authenticated by photos. When it can't, or no answer came, the user has been told. */
export async function isBrandAbleIdent(brandId: BrandId, category_id: number, loading = true) {
  const reply = await succeed(getBrandListAction({ is_online: 1, category_id, loading }));
  const isAble = Boolean(reply?.data?.data?.some(({ id }) => Number(id) === Number(brandId)));
  if (reply && !isAble) ToastBox.show('该品牌暂不支持图片鉴定');
  return isAble;
}

const openSeries = lockFn(async (page: PageRef, brandId: BrandId, category_id: number, subject: Subject) => {
  const loading = !subject.codeInfo;
  if (!(await isBrandAbleIdent(brandId, category_id, loading))) return;
  const id = Number(brandId);
  const series = await succeed(getAuthenSerialListData({ page: 1, per_page: 10, brand_id: id, category_id, loading }));
  if (!series) return;
  const [only, second] = series.data?.data ?? [];
  if (!only || second) return openPage(page, 'IdentifyChooseSerialView', { id, category_id, ...subject });
  openPage(page, 'IdentificationActionView', {
    brandid: only.brand_id,
    name: only.brand?.name,
    brand: only.brand,
    sid: only.id,
    sname: only.name,
    image: only.image_url,
    category_name: only.brand?.category?.name,
    category_id,
    ...subject,
  });
});

/** Starts the authentication by photos of a goods item in stock; settles when the next screen is open, or won't be. */
export async function toIdentifyChooseSerial(
  page: PageRef,
  brandId: BrandId,
  category_id: number,
  goodsCode: string,
  codeInfo?: CodeInfo,
) {
  if (isIntercept2()) return;
  await openSeries(page, brandId, category_id, { goods_code: codeInfo ? '' : goodsCode, codeInfo });
}

/** The same for the goods of a trade order; `id` is their brand, and `callback` hears that the photos are in. */
export async function toIdentifyChooseSerialCallback(
  page: PageRef,
  { id, category_id, order_sn, stock_code }: { id: BrandId; category_id: number; order_sn: string; stock_code: string },
  callback?: () => void,
) {
  if (!isIntercept2()) await openSeries(page, id, category_id, { order_sn, stock_code, callback });
}
