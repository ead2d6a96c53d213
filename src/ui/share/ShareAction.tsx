import { randomString } from '@/core/format/text';
import { cutText, type ShareItem, webCard } from './cards';
import { copyLink } from './link';
import { type ShareEntry, ShareSheet, type SheetProps } from './ShareSheet';
import { shareCard } from './wechat';

interface ShareActionProps extends SheetProps {
  shareUrl: string;
  shareItem: ShareItem;
  /** Does the sharing in the sheet's place. */
  onShare?: (id: number, entry: ShareEntry) => void;
}

/** Shares a link with a friend or in the moments, or copies it. */
export function ShareAction({ obj, update, shareUrl, shareItem, onShare }: ShareActionProps) {
  const share = (entry: ShareEntry) => {
    if (onShare) return onShare(entry.id, entry);
    if (entry.id === 3) return copyLink(shareUrl);
    const { title, introduction } = shareItem;
    const texts = { title: cutText(title), description: cutText(introduction) || randomString() };
    if (shareUrl) shareCard('web', { ...webCard(shareUrl, shareItem), ...texts }, { scene: entry.id });
  };
  return <ShareSheet obj={obj} update={update} ids={[0, 1, 3]} onShare={share} clickMaskClose />;
}
