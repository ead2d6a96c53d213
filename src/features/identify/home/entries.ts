import { eventWithUserId } from '@/core/analytics';
import { isDebug } from '@/core/config';
import { isWebAddress, openLink } from '@/core/links';
import { lockFn } from '@/core/lock';
import { frontPage, openPage, skipPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { succeed } from '@/core/request/succeed';
import { isIOS } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { launchMini } from '@/ui/share/wechat';
import { getAuthenSerialListData } from '../api';
import type { IdentBrand, IdentifyCategory } from '../types';
import type { PastChoice } from './api';

/** A brand with one series has nothing to choose from. */
const openSeries = lockFn(async (page: PageRef, category: IdentifyCategory, brand: IdentBrand) => {
  const { category_id, category_name } = category;
  const { id, name } = brand;
  const reply = await succeed(
    getAuthenSerialListData({ loading: true, page: 1, per_page: 2, brand_id: id, category_id }),
  );
  if (!reply) return;
  const [only, second] = reply.data.data;
  if (!only || second) {
    return openPage(page, 'IdentifyChooseSerialView', { id, name, category_id, category_name, brand });
  }
  const series = { sid: only.id, sname: only.name, image: only.image_url };
  openPage(page, 'IdentificationActionView', { brandid: id, name, ...series, category_name, category_id, brand });
});

/** The way to the photos of an item, from its category on. The picker of brands stays open below what follows. */
export function toChooseBrandView(page: PageRef, category: IdentifyCategory) {
  eventWithUserId('Identification.ImageIdentification.ChooseCategory');
  const { category_id } = category;
  skipPage(page, 'selectGoodsCat', {
    type: 4,
    requestParams: { page: 1, per_page: 9999, category_id, is_online: 1, is_merchant_valuation: 0 },
    callBack: (_, brand) => openSeries(frontPage(), category, brand),
    customBack: true,
  });
}

/** Straight to the photos, for a series that the user has chosen before. */
export function goToEntry(page: PageRef, choice: PastChoice) {
  eventWithUserId('Identification.ImageIdentification.ChooseCategory');
  const { brand, category_id, category_name } = choice;
  skipPage(page, 'IdentificationActionView', {
    brandid: brand.id,
    sid: choice.appraisal_classify_online_id,
    name: brand.name,
    sname: choice.appraisal_classify_online_name,
    image: choice.appraisal_classify_online_image_url,
    category_name,
    category_id,
    brand,
  });
}

/** The merchants' own entry: a web page, a page of the mini-program or a screen. */
export function checkTipAction(
  page: PageRef,
  { ios_link, android_link }: { ios_link?: string; android_link?: string },
) {
  const link = (isIOS() ? ios_link : android_link)?.trim();
  if (!link) return ToastBox.show('暂未开放，敬请期待');
  if (!isWebAddress(link) && link.includes('/pages/')) return launchMini(link, isDebug);
  OnceTap(() => openLink(page, link));
}
