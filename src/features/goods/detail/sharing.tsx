/*
 * Turns one goods record into things that leave the app: pictures in the album, cards for a chat,
 * or a poster. GoodsShare shows its sheet while the caller's `visible` holds and no poster is up;
 * the poster entry fetches a picture, keeps it together with its record and swaps the sheet for
 * the poster dialog. Pictures come from picturesOf, so the main one, first in that list, also
 * serves as the thumbnail of the cards.
 */
import { useState } from 'react';
import { eventWithUserId } from '@/core/analytics';
import { mineInfoAction } from '@/core/api';
import { AppConfig } from '@/core/config';
import { useLockFn } from '@/core/lock';
import { saveFile } from '@/core/media/album';
import { hasAndroidStorage } from '@/core/media/permission';
import { isInFront, openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { holdSpinner } from '@/core/request/spinner';
import { ToastBox } from '@/core/toast';
import { BillDialog } from '@/ui/share/BillDialog';
import { copyText } from '@/ui/share/link';
import { shareThumb } from '@/ui/share/picture';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { isDevServer, shareCard } from '@/ui/share/wechat';
import { useLatest } from '@/ui/useLatest';
import { getGoodsPoster } from '../api';
import type { GoodsDetail } from '../types';
import { picturesOf } from './record';

/**
 * Waits for each save before it begins the next and stops at the first failure, leaving the
 * earlier pictures saved. An empty list counts as success.
 */
async function saveInOrder(urls: string[]) {
  // Members get the pictures without the platform's mark.
  const style = (await dataOf(mineInfoAction()))?.is_member ? 'download-img' : 'pre-mark';
  for (const url of urls) if (!(await saveFile(`${url}?x-oss-process=style/${style}`))) return false;
  return true;
}

/** Saves all pictures of a goods item, and copies its selling points. */
export async function downloadFile(goods: GoodsDetail) {
  if (!(await hasAndroidStorage())) return;
  eventWithUserId('Trade.GoodsDetail.download');
  // holdSpinner() runs as soon as the saving has begun; the function it returns runs when the
  // saving ends, even if that throws.
  if (!(await saveInOrder(picturesOf(goods)).finally(holdSpinner()))) return ToastBox.show('下载失败');
  const sellPoint = goods.spu_info?.sell_point?.content;
  if (sellPoint) await copyText(sellPoint, '下载成功, 卖点已复制');
  else ToastBox.show('下载成功');
}

interface GoodsShareProps {
  goods: GoodsDetail;
  visible: boolean;
  onClose: () => void;
}

/** The four ways to share a goods item, and its poster. */
export function GoodsShare({ goods, visible, onClose }: GoodsShareProps) {
  const page = usePage();
  // A poster shows the record that it was made from.
  const [poster, setPoster] = useState<{ of: GoodsDetail; url: string }>();
  const [isPosterShown, setIsPosterShown] = useState(false);
  // showPoster waits for an answer, and its own `visible` would still be the one from the tap.
  const isWanted = useLatest(visible);
  const { goods_title: title, word_description, share_goods_code = '' } = goods;
  const images = picturesOf(goods);
  const [front = ''] = images;
  const query = `share_goods_code=${encodeURIComponent(share_goods_code)}`;
  const webpageUrl = `${AppConfig.htmlUrl}/pages/erp-goods/index?${query}`;

  const showPoster = async () => {
    // Compares by identity: a record that was read again is a new object and gets a new poster,
    // while a second tap on the same one reuses the first.
    if (poster?.of !== goods) {
      ToastBox.show('海报生成中', 8000);
      const url = (await dataOf(getGoodsPoster({ id: goods.id })))?.result;
      if (!url) return ToastBox.show('海报生成失败！');
      ToastBox.hide();
      setPoster({ of: goods, url });
    }
    // The user may have closed the sheet or moved to another screen meanwhile. The poster is kept
    // then, but doesn't pop up.
    if (isWanted.current && isInFront(page)) setIsPosterShown(true);
  };

  // The position in this array is the number that shareWithIndex takes, so a new way must not
  // shift the others.
  const ways = [
    async () => {
      const card = { title, description: title, webpageUrl, path: `pages/goods-detail/index?${query}` };
      await shareCard('mini', { ...card, thumbImageUrl: await shareThumb(front) }, { test: isDevServer });
    },
    () => {
      const thumbImageUrl = `${front}?x-oss-process=style/list-img`;
      return shareCard('web', { title, description: '描述', webpageUrl, thumbImageUrl }, { scene: 1 });
    },
    showPoster,
    () => openPage(page, 'ErpGoodsShare', { goods_title: title, word_description, images }),
  ];
  const shareWithIndex = useLockFn((scene: number) => ways[scene]?.());

  const shareImgWithIndex = async (scene: number) => {
    eventWithUserId('Trade.GoodsDetail.Share');
    // Without this the sheet would come back as soon as the poster dialog closes.
    onClose();
    const imageUrl = poster?.url ?? '';
    if (scene < 2) return shareCard('image', { imageUrl }, { scene });
    if (!(await hasAndroidStorage())) return;
    const isSaved = await saveFile(imageUrl).finally(holdSpinner());
    ToastBox.show(isSaved ? '海报保存成功！' : '海报图片失败，请开启相册权限重试');
  };

  // The sheet doesn't call onClose for entry 2, the poster, because isWanted must still be true
  // when the picture arrives.
  return (
    <>
      <ShareSheet
        clickMaskClose
        obj={{ visible: visible && !isPosterShown }}
        ids={[0, 1, 2, 4]}
        update={(_, scene) => scene !== 2 && onClose()}
        onShare={(_, scene) => shareWithIndex(scene)}
      />
      <BillDialog
        canSave
        obj={{ visible: isPosterShown, url: poster?.url ?? '' }}
        update={() => setIsPosterShown(false)}
        shareWithIndex={shareImgWithIndex}
      />
    </>
  );
}
