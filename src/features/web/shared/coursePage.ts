import { xetShareH5 } from '@/core/api';
import { isDebug } from '@/core/config';
import { dataOf } from '@/core/request/outcome';
import { cutText } from '@/ui/share/cards';
import { copyLink } from '@/ui/share/link';
import { shareCard } from '@/ui/share/wechat';

import { getRequestObjBuyUrl } from '../rules';

interface SharedPage {
  address: string;
  title: string;
  scene: number;
}

/** Sends WeChat the card that the server has for a page; `sign` may add to its link. */
export async function shareCoursePage({ address, title, scene }: SharedPage, sign = (url: string) => url) {
  const page = await dataOf(xetShareH5({ ...getRequestObjBuyUrl(address), loading: true }));
  if (!page?.url) return;
  const { url, img_url, introduction } = page;
  const thumbImageUrl = img_url ? `${img_url}?x-oss-process=style/list-img` : '';
  shareCard('web', { title, description: cutText(introduction), thumbImageUrl, webpageUrl: sign(url) }, { scene });
}

// The test site knows its pages only by the long form.
export const copyPageLink = (address: string) => copyLink(isDebug ? address : address.replace('/index.html#/', '/#/'));
