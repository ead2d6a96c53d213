import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react';
import { buildSettings, isDebug } from '@/core/config';
import { holdSpinner } from '@/core/request/spinner';
import { cutText, type ShareItem, webCard } from './cards';
import { copyLink } from './link';
import { makePoster, type Shot, shareThumb } from './picture';
import { type ShareEntry, ShareSheet, type SheetProps } from './ShareSheet';
import { getAppletUrl, type PageParams, sharePage } from './sharePage';
import { isDevServer, shareCard } from './wechat';

export interface ShareActionHProps extends SheetProps {
  /** The view that the poster shows. */
  shotRef?: Shot;
  /** 2: a community, "wd": the exhibition, any other: a post. Without it a poster is shared. */
  shareType?: number | string;
  otherParams?: PageParams;
  shareItem?: ShareItem;
  /** Shares the membership, whatever is tapped. */
  isVip?: boolean;
  /** A friend gets this page of the mini-program, with the item's picture cut to a card. */
  miniPath?: string;
  sheet?: Pick<ComponentProps<typeof ShareSheet>, 'titles' | 'clickMaskClose'>;
}

function shareMembership() {
  const text = 'VelquorVIP & 20+项二奢特权，邀您来玩~';
  const { memberCard } = buildSettings;
  const card = { title: cutText(text), description: text, webpageUrl: memberCard, thumbImageUrl: memberCard };
  shareCard('mini', { ...card, path: '/pages/vip/index' }, { test: isDebug });
}

/** Shares what a screen shows: its page on the H5 site, or a poster that is made when the panel opens. */
export function ShareActionH(props: ShareActionHProps) {
  const { obj, update, shotRef, shareType, otherParams = {}, shareItem = {}, isVip } = props;
  const page = sharePage(shareType, otherParams);
  /** The page with the poster, which shows what the screen showed when the panel opened. */
  const poster = useRef<Promise<string>>(undefined);

  function makePage() {
    const made: Promise<string> = makePoster(shotRef).then((imgUrl) => {
      // One that has failed gets another try, unless a later opening has begun its own.
      if (!imgUrl && poster.current === made) poster.current = undefined;
      return imgUrl && sharePage(shareType, { ...otherParams, imgUrl });
    });
    poster.current = made;
    return made;
  }
  const preparePoster = useEffectEvent(() => {
    if (!isVip && !shareType) makePage();
  });
  useEffect(() => {
    if (obj.visible && page) preparePoster();
  }, [obj.visible, page]);

  const share = async ({ id }: ShareEntry) => {
    if (isVip) return shareMembership();
    // The upload of a poster takes a while.
    const url = shareType ? page : await (poster.current ?? makePage()).finally(holdSpinner());
    if (!url) return;
    if (id === 3) return copyLink(url);
    const { title, introduction } = shareItem;
    const card = { ...webCard(url, shareItem), description: introduction && cutText(introduction) };
    if (id === 0 && props.miniPath) {
      const own = { title: cutText(title), thumbImageUrl: await shareThumb(card.thumbImageUrl), path: props.miniPath };
      return shareCard('mini', { ...card, ...own }, { test: isDevServer });
    }
    const mini = id === 0 && getAppletUrl(otherParams);
    if (!mini) return shareCard('web', { ...card, title: cutText(title) }, { scene: id });
    const { path, card: own } = mini;
    shareCard('mini', { ...card, ...own, path }, { test: isDevServer });
  };
  return <ShareSheet {...props.sheet} obj={obj} update={update} ids={[0, 1, 3]} onShare={share} />;
}
