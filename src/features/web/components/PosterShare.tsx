import { useState } from 'react';
import { AppConfig } from '@/core/config';
import { hasAndroidStorage } from '@/core/media/permission';
import { hasAction } from '@/ui/share/cards';
import { makePoster } from '@/ui/share/picture';
import { WebShareActionH } from '@/ui/share/WebShareActionH';
import { ShareButton } from '../shared/ShareButton';

interface PosterShareProps {
  /** The address that the screen was opened with. */
  start: string;
  title: string;
  bannerImage?: string;
}

/** Shares a page of the course platform by way of an own page that shows a picture of it. */
export function PosterShare({ start, title, bannerImage }: PosterShareProps) {
  const [actionObj, setActionObj] = useState({ visible: false });
  const [shareActionUrl, setShareActionUrl] = useState('');
  const card = hasAction(start, title);

  const getPicture = async () => {
    const imgUrl = await makePoster();
    if (!imgUrl) return;
    const banner = bannerImage ? `&bannerImage=${bannerImage}` : '';
    const page = `${AppConfig.htmlUrl}/pages/share/index`;
    setShareActionUrl(`${page}?type=${card?.type}&img=${imgUrl}&id=0&url=${start}${banner}`);
  };

  const handleAction = async () => {
    if (!(await hasAndroidStorage())) return;
    getPicture();
    // The sheet opens later, so that it isn't in the picture.
    setTimeout(() => setActionObj({ visible: true }), 200);
  };

  return (
    <>
      <ShareButton label="分享海报" icon="image" onPress={handleAction} />
      <WebShareActionH obj={actionObj} update={setActionObj} shareUrl={shareActionUrl} shareItem={card ?? {}} />
    </>
  );
}
