import { eventWithUserId } from '@/core/analytics';
import { requestGetShortLink } from '@/core/api';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { type ShareItem, webCard } from './cards';
import { copyLink, copyUnmarked } from './link';
import { type ShareEntry, ShareSheet, type SheetProps } from './ShareSheet';
import { isDevServer, shareCard } from './wechat';

interface WebShareActionHProps extends SheetProps {
  notInclude?: number[];
  /** A link; with `boolWeChat` a page of the mini-program. */
  shareUrl: string;
  /** The same page on the web, for those who can't open the mini-program. */
  webpageUrl?: string;
  shareItem: ShareItem;
  boolWeChat?: boolean;
}

async function copyMiniLink(path: string) {
  const short = await dataOf(requestGetShortLink({ page_url: path.slice(1) }));
  if (short) await copyUnmarked(short.link);
}

/** Shares a page of the H5 site, or the page of the mini-program that stands for it. */
export function WebShareActionH(props: WebShareActionHProps) {
  const { obj, update, notInclude = [], shareUrl, webpageUrl = shareUrl, shareItem, boolWeChat } = props;
  const share = ({ id }: ShareEntry) => {
    if (shareUrl.includes('/pages/activity/index')) eventWithUserId('LowPrice.share');
    if (!shareUrl) return id === 3 ? undefined : ToastBox.show('分享链接尚未生成，请稍后再试');
    const card = webCard(webpageUrl, shareItem);
    if (id === 3) boolWeChat ? copyMiniLink(shareUrl) : copyLink(shareUrl);
    else if (id === 0 && boolWeChat) shareCard('mini', { ...card, path: shareUrl }, { test: isDevServer });
    else shareCard('web', card, { scene: id });
  };
  return (
    <ShareSheet obj={obj} update={update} ids={[0, 1, 3].filter((id) => !notInclude.includes(id))} onShare={share} />
  );
}
