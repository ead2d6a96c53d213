import { getBrandListAction } from '@/core/api';
import { lockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { isIntercept2 } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { getAuthenSerialListData } from '../api';
import type { CodeInfo } from '../types';

/** The brand, if it can be authenticated by photos; otherwise the user has been told. */
async function openBrand(brandId: number | string, category_id: number, loading: boolean) {
  const reply = await succeed(getBrandListAction({ is_online: 1, category_id, loading }));
  const brand = reply?.data?.data?.find(({ id }) => id === Number(brandId));
  if (reply && !brand) ToastBox.show('该品牌暂不支持图片鉴定');
  return brand;
}

const openSeries = lockFn(
  async (page: PageRef, brandId: number | string, category_id: number, goodsCode: string, codeInfo?: CodeInfo) => {
    const loading = !codeInfo;
    const brand = await openBrand(brandId, category_id, loading);
    const series =
      brand &&
      (await succeed(getAuthenSerialListData({ page: 1, per_page: 10, brand_id: brand.id, category_id, loading })));
    if (!brand || !series) return;
    const item = { category_id, goods_code: codeInfo ? '' : goodsCode, codeInfo };
    const [only, second] = series.data?.data ?? [];
    if (!only || second) return openPage(page, 'IdentifyChooseSerialView', { id: brand.id, ...item });
    openPage(page, 'IdentificationActionView', {
      brandid: only.brand_id,
      name: only.brand.name,
      brand: only.brand,
      sid: only.id,
      sname: only.name,
      image: only.image_url,
      category_name: only.brand.category.name,
      ...item,
    });
  },
);

/** Starts the authentication by photos of a goods item in stock; settles when the next screen is open, or won't be. */
export async function toIdentifyChooseSerial(...goods: Parameters<typeof openSeries>) {
  if (!isIntercept2()) await openSeries(...goods);
}
