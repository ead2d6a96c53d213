import { useState } from 'react';
import { xetShareH5 } from '@/core/api';
import { isDebug } from '@/core/config';
import { dataOf } from '@/core/request/outcome';
import { BillDialog } from '@/ui/share/BillDialog';
import { cutText } from '@/ui/share/cards';
import { copyLink } from '@/ui/share/link';
import { ShareDialog } from '@/ui/share/ShareDialog';
import { shareCard } from '@/ui/share/wechat';
import { xetShareImage } from '../api';
import { getRequestObjBuyUrl, type Person, withPerson } from '../rules';
import { ShareButton } from './ShareButton';

interface LinkShareProps {
  address: string;
  title: string;
  person: Person;
}

/** Shares the page that is open as a card or as the poster that the course platform has for it. */
export function LinkShare({ address, title, person }: LinkShareProps) {
  const [shareObj, setShareObj] = useState({ visible: false });
  const [billObj, setBillObj] = useState({ visible: false, url: '' });
  const item = getRequestObjBuyUrl(address);

  const getShareUrl = async (scene: number) => {
    const page = await dataOf(xetShareH5({ ...item, loading: true }));
    if (!page?.url) return;
    const { url, img_url, introduction } = page;
    const texts = { title, description: cutText(introduction) };
    const thumbImageUrl = `${img_url}?x-oss-process=style/list-img`;
    shareCard('web', { ...texts, thumbImageUrl, webpageUrl: withPerson(url, person) }, { scene });
  };

  const getShareImg = async () => {
    const poster = await dataOf(xetShareImage({ ...item, loading: true }));
    if (poster?.file_path) setBillObj({ visible: true, url: poster.file_path });
  };

  // The test site knows its pages only by the long form.
  const copy = () => copyLink(isDebug ? address : address.replace('/index.html#/', '/#/'));

  const actions = [() => getShareUrl(0), () => getShareUrl(1), getShareImg, copy];
  return (
    <>
      <ShareButton onPress={() => setShareObj({ visible: true })} />
      <ShareDialog obj={shareObj} update={setShareObj} shareWithIndex={(position) => actions[position]?.()} />
      <BillDialog
        obj={billObj}
        update={setBillObj}
        shareWithIndex={(scene) => shareCard('image', { imageUrl: billObj.url }, { scene })}
      />
    </>
  );
}
