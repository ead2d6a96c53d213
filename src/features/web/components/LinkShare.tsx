import { useState } from 'react';
import { isInFront } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { BillDialog } from '@/ui/share/BillDialog';
import { ShareDialog } from '@/ui/share/ShareDialog';
import { shareCard } from '@/ui/share/wechat';
import { xetShareImage } from '../api';
import { getRequestObjBuyUrl, type Person, withPerson } from '../rules';
import { copyPageLink, shareCoursePage } from '../shared/coursePage';
import { ShareButton } from '../shared/ShareButton';

interface LinkShareProps {
  address: string;
  title: string;
  person: Person;
}

/** Shares the page that is open as a card or as the poster that the course platform has for it. */
export function LinkShare({ address, title, person }: LinkShareProps) {
  const [shareObj, setShareObj] = useState({ visible: false });
  const [billObj, setBillObj] = useState({ visible: false, url: '' });
  const page = usePage();
  const item = getRequestObjBuyUrl(address);

  const getShareUrl = (scene: number) => shareCoursePage({ address, title, scene }, (url) => withPerson(url, person));

  const getShareImg = async () => {
    const poster = await dataOf(xetShareImage({ ...item, loading: true }));
    if (poster?.file_path && isInFront(page)) setBillObj({ visible: true, url: poster.file_path });
  };

  const actions = [() => getShareUrl(0), () => getShareUrl(1), getShareImg, () => copyPageLink(address)];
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
