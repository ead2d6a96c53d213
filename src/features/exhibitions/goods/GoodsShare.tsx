import { useState } from 'react';
import { savePictures } from '@/core/media/album';
import { ToastBox } from '@/core/toast';
import { useRecord } from '@/ui/page/useRecord';
import { BillDialog } from '@/ui/share/BillDialog';
import { cutText } from '@/ui/share/cards';
import { copyUnmarked } from '@/ui/share/link';
import { shareThumb } from '@/ui/share/picture';
import { type ShareEntry, ShareSheet } from '@/ui/share/ShareSheet';
import { isDevServer, shareCard } from '@/ui/share/wechat';
import { getExpositionPort, getExpositionShareURL } from '../api';
import type { ExhibitionGoods } from '../types';
import { bannersOf } from './rules';
import { sheetLook } from './ShareActionExhibition';

/** Shares exhibition goods as a card, a page, a poster or a link. */
export function GoodsShare({
  goods,
  visible,
  onClose,
}: {
  goods: ExhibitionGoods;
  visible: boolean;
  onClose: () => void;
}) {
  const { id, title } = goods;
  const poster = useRecord({ ask: () => getExpositionPort({ id }), isQuiet: true });
  const link = useRecord({ ask: () => getExpositionShareURL({ id }), isQuiet: true });
  const [bill, setBill] = useState({ visible: false, url: '' });

  async function share(entry: ShareEntry) {
    const url = entry.id === 2 ? poster.data?.file_path : link.data?.result;
    if (!url) {
      ToastBox.show('分享内容加载失败，请重试');
      return (entry.id === 2 ? poster : link).reload();
    }
    const cover = bannersOf(goods)[0] ?? '';
    if (entry.id === 1) return shareCard('web', { webpageUrl: url, title, thumbImageUrl: cover }, { scene: 1 });
    if (entry.id === 2) return setBill({ visible: true, url });
    if (entry.id === 3) return copyUnmarked(url);
    const texts = { title: cutText(title), description: cutText(title) };
    const path = `pages/exhibition/ExpositionDetailView?id=${id}`;
    const thumbImageUrl = await shareThumb(cover);
    return shareCard('mini', { ...texts, path, webpageUrl: url, thumbImageUrl }, { test: isDevServer });
  }

  async function sendPoster(position: number) {
    if (position < 2) await shareCard('image', { imageUrl: bill.url }, { scene: position });
    else if (await savePictures([bill.url])) ToastBox.show('保存成功');
  }

  return (
    <>
      <ShareSheet {...sheetLook} obj={{ visible }} update={onClose} ids={[0, 1, 2, 3]} onShare={share} />
      <BillDialog canSave obj={bill} update={setBill} shareWithIndex={sendPoster} />
    </>
  );
}
