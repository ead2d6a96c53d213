import { useState } from 'react';
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { buildSettings } from '@/core/config';
import { randomString } from '@/core/format/text';
import { openBrowser } from '@/core/links';
import { saveFile } from '@/core/media/album';
import { hasAndroidStorage } from '@/core/media/permission';
import { ToastBox } from '@/core/toast';
import { cutText, type ShareItem, webCard } from './cards';
import { ForwardMask } from './ForwardMask';
import { copyLink, copyText } from './link';
import { type ShareEntry, ShareSheet, type SheetProps } from './ShareSheet';
import { shareCard } from './wechat';

interface ShareActionTeacherProps extends SheetProps {
  notInclude?: number[];
  /** The kind of what is shared, and its id, for the statistics. */
  webType: number;
  shareMainId?: number;
  shareUrl: string;
  /** The poster that goes to the outside site. */
  imgUrl: string;
  shareItem: ShareItem;
  onChangeLoading?: (isLoading: boolean) => void;
}

const events: Record<number, string> = {
  0: 'Share.Teacher.Wx',
  1: 'Share.Teacher.Wxp',
  3: 'Share.Teacher.Copy',
  5: 'Share.Teacher.Xhs',
};

/** Shares a teacher or an article as a link, or forwards its poster to another site. */
export function ShareActionTeacher(props: ShareActionTeacherProps) {
  const { obj, update, notInclude = [], webType, shareMainId, shareUrl, imgUrl, shareItem, onChangeLoading } = props;
  const { introduction } = shareItem;
  const [forwarded, setForwarded] = useState({ visible: false, hasText: false });

  const count = async (id: number) => {
    const userId = await SessionStore.getUserID();
    const params = JSON.stringify({ type: webType, shareId: shareMainId || 0, userId });
    eventWithUserId(events[id] ?? '', { params });
  };

  const forward = async () => {
    const text = [shareItem.title, introduction].filter(Boolean).join('\n');
    const hasText = text !== '' && (await copyText(text));
    if (!(await hasAndroidStorage())) return;
    onChangeLoading?.(true);
    const isSaved = await saveFile(imgUrl);
    onChangeLoading?.(false);
    if (isSaved) setForwarded({ visible: true, hasText });
    else ToastBox.show('保存图片失败，请点击分享按钮重试');
  };

  const share = ({ id }: ShareEntry) => {
    count(id);
    if (id === 5) return forward();
    if (!shareUrl) return ToastBox.show('分享链接尚未生成，请稍后再试');
    if (id === 3) return copyLink(shareUrl);
    const description = cutText(introduction) || randomString();
    shareCard('web', { ...webCard(shareUrl, shareItem), description }, { scene: id });
  };

  return (
    <>
      <ShareSheet
        obj={obj}
        update={update}
        ids={[0, 1, 3, 5].filter((id) => !notInclude.includes(id))}
        onShare={share}
      />
      <ForwardMask
        {...forwarded}
        onClose={() => setForwarded({ ...forwarded, visible: false })}
        onGoOn={() => openBrowser(buildSettings.socialSite)}
      />
    </>
  );
}
