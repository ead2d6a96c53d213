import { useState } from 'react';
import { eventWithUidAid } from '@/core/analytics';
import { couponPopUp, getHomePopupAD, type PopupAd } from '@/core/api';
import { AppConfig } from '@/core/config';
import { getSize } from '@/core/media/size';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { useAsyncEffect } from '@/core/useAsyncEffect';

export interface Popup {
  picture: string;
  /** Of the picture, in points. */
  height: number;
  target?: string;
  params?: object;
}

const isCoupon = ({ get_pop_type }: PopupAd) => get_pop_type === 'content';

function targetOf(ad: PopupAd) {
  if (!isCoupon(ad)) return ad.link;
  const { deliver_type, coupon_id } = ad.setup ?? {};
  return deliver_type === 1 ? 'CouponListView' : `${AppConfig.htmlUrl}/pages/coupon/index?id=${coupon_id}`;
}

/**
 * What pops up on a page, one after the other; `closePopup` takes away the first. What `instead` gives shows in the place
 * of the server's adverts.
 */
export function usePopups(location: number, instead?: () => Promise<PopupAd | undefined>) {
  const [popups, setPopups] = useState<Popup[]>([]);

  async function add({ cover_link: picture, setup }: PopupAd, target?: string) {
    if (!picture) return;
    const size = await getSize(picture).catch(() => undefined);
    if (!size) return;
    const popup = { picture, height: (scaleSizeW(614) * size.height) / size.width, target, params: setup };
    setPopups((shown) => [...shown, popup]);
  }
  async function getAD() {
    const ad = await dataOf(getHomePopupAD({ location }));
    if (!ad || !(isCoupon(ad) || ad.cover_link)) return;
    eventWithUidAid('HomePopUpAD.Explosure', ad.id || undefined);
    await add(ad, targetOf(ad));
  }
  async function getAD1() {
    const ad = await dataOf(couponPopUp({ location }));
    if (ad) await add(ad, ad.link);
  }

  useAsyncEffect(async () => {
    const only = await instead?.();
    await (only ? add(only, only.link) : Promise.all([getAD(), getAD1()]));
  }, []);

  return { popup: popups.at(0), closePopup: () => setPopups((shown) => shown.slice(1)) };
}
