/*
 * Shares the home as a web card, a mini-program card or a copied link, depending on the `id` of
 * the entry. `getPicture` stores the poster in state, and the link and `onShare` are rebuilt from
 * it on the next render, so a picture counts for shares that start after that.
 */
import { useState } from 'react';
import { isDebug } from '@/core/config';
import { copyLink } from '@/ui/share/link';
import { makePoster, type Shot } from '@/ui/share/picture';
import type { ShareEntry } from '@/ui/share/ShareSheet';
import { sharePage } from '@/ui/share/sharePage';
import { shareCard } from '@/ui/share/wechat';
import { identPicture } from '../shared/pictures';

const title = 'Quor检测，更快、更放心的二奢鉴定专家';
const page = sharePage(undefined, { address_url: 'IdentifyADView' });

/** Shares the home, with a picture of it once `getPicture` has one up. */
export function useSharing(view: Shot) {
  const [poster, setPoster] = useState('');
  const link = poster ? `${page}&imgUrl=${poster}` : page;

  function onShare({ id }: ShareEntry) {
    // The bare link is handed over here, while the cards below add `wxType` themselves.
    if (id === 3) return copyLink(link);
    const card = { title, webpageUrl: `${link}&wxType=link` };
    if (id === 1) {
      // Falls back to a stock picture while there is no poster.
      const picture = poster || identPicture('share');
      return shareCard('web', { ...card, description: '', thumbImageUrl: picture }, { scene: 1 });
    }
    const path = 'pages/identification/identifyad';
    return shareCard('mini', { ...card, path, thumbImageUrl: identPicture('share-icon') }, { test: isDebug });
  }

  return { getPicture: async () => setPoster(await makePoster(view)), onShare };
}
