/*
 * Runs the sharing of a goods item through two dialogs. The first reports an entry number to
 * `share`, which either fetches a poster and opens the second dialog with it, or builds a signed
 * link and copies or sends it. The second reports to `sharePoster`, which sends the poster as an
 * image or saves it to the album.
 */
import { useState } from 'react';
import { getUserCertification, mineInfoAction } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { saveFile } from '@/core/media/album';
import { hasAndroidStorage } from '@/core/media/permission';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { BillDialog } from '@/ui/share/BillDialog';
import { copyUnmarked } from '@/ui/share/link';
import { ShareDialog } from '@/ui/share/ShareDialog';
import { renderUrl } from '@/ui/share/sharePage';
import { shareCard } from '@/ui/share/wechat';
import { getCommercialPort, getCommercialShareLink } from '../api';
import type { TradeGoodsItem } from '../types';
import { coverOf } from './goods';

interface ShareBottomDialogProps {
  visible: boolean;
  goods: Pick<TradeGoodsItem, 'stock_code' | 'goods_title' | 'front_pic'>;
  /** Staff sign the link with their name in the shop. */
  signsAsStaff?: boolean;
  onClose: () => void;
  /**
   * Called after a copied link or a card that went out, for the poster too, but not after saving
   * the poster.
   */
  onShareComplete?: () => void;
}

/** The goods' page, signed by the sharer. */
async function linkTo(stock_code: string, signsAsStaff?: boolean) {
  // Asked together, so the wait is that of the slowest. Just the link is indispensable: without
  // the profile or the certificate the page is still shared, with those fields left undefined.
  const [link, mine, certification] = await Promise.all([
    succeed(getCommercialShareLink({ stock_code, loading: true })),
    dataOf(mineInfoAction()),
    dataOf(getUserCertification()),
  ]);
  // Needs both the caller's wish and a staff id in the profile. Otherwise the link is signed with
  // the profile's own nickname and avatar.
  const staff = signsAsStaff && mine?.staff_info?.id ? mine.staff_info : undefined;
  const sharer = {
    avatar: (staff ?? mine)?.avatar,
    username: staff ? staff.staff_name : mine?.nickname,
    invite_code: certification?.invite_code,
  };
  // Joined with `&`, which relies on the link already having a query. Without a link the result is
  // empty, and `share` stops there.
  return link?.data?.result && `${link.data.result}&${renderUrl(sharer)}`;
}

/**
 * The dialogs name their buttons by number. 2 fetches the poster in the first dialog and saves it
 * in the second; 3 copies the link in the first. Other numbers go on to `shareCard` as the scene.
 */
const posterEntry = 2;
const linkEntry = 3;

/** Shares a goods item: its page to a friend or the moments, its poster, or its link. */
export function ShareBottomDialog({ visible, goods, signsAsStaff, onClose, onShareComplete }: ShareBottomDialogProps) {
  const page = usePage();
  const { stock_code, goods_title: title = '' } = goods;
  // Visibility and URL are set together, so the poster dialog doesn't open before there is a
  // picture to show.
  const [poster, setPoster] = useState({ visible: false, url: '' });

  const share = useLockFn(async (entry: number) => {
    if (entry === posterEntry) {
      // Without a file path nothing is set, and the poster dialog stays closed.
      const url = (await succeed(getCommercialPort({ stock_code, loading: true }), page))?.data?.file_path;
      return url && setPoster({ visible: true, url });
    }
    const webpageUrl = await linkTo(stock_code, signsAsStaff);
    if (!webpageUrl) return;
    const card = { webpageUrl, title, thumbImageUrl: coverOf(goods) };
    // Both ways answer whether they worked, and a falsy answer leaves `onShareComplete` uncalled.
    if (await (entry === linkEntry ? copyUnmarked(webpageUrl) : shareCard('web', card, { scene: entry }))) {
      onShareComplete?.();
    }
  });

  const sharePoster = useLockFn(async (entry: number) => {
    if (entry !== posterEntry) {
      if (await shareCard('image', { imageUrl: poster.url }, { scene: entry })) onShareComplete?.();
    } else if (await hasAndroidStorage()) {
      // Reached after the storage permission is granted; without it nothing is saved and neither
      // message appears.
      ToastBox.show((await saveFile(poster.url)) ? '图片保存成功' : '保存失败');
    }
  });

  return (
    <>
      <ShareDialog obj={{ visible }} update={onClose} shareWithIndex={share} />
      <BillDialog canSave obj={poster} update={setPoster} shareWithIndex={sharePoster} />
    </>
  );
}
