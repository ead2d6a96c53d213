import { useState } from 'react';
import { refusalText } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { ShareActionH } from '@/ui/share/ShareActionH';
import { wechatReady } from '@/ui/share/wechat';
import { forwardPost } from '../api';
import { shareIcon } from '../rules';
import type { CommunityPost } from '../types';

/** The place of "复制链接" in the sheet. A copied link is reported too, but lists don't count it as a forward. */
const copiedLink = 2;

/**
 * The share sheet of a post; the server hears of each entry that is taken, and `onReported` that it has, and whether the
 * entry counts as a forward. `failureText` is for a lost report.
 */
export function useForward(onReported: (post: CommunityPost, isForward: boolean) => void, failureText?: string) {
  const [obj, setObj] = useState<{ visible: boolean; post?: CommunityPost }>({ visible: false });
  const { post } = obj;

  const update = async (_: unknown, position?: number) => {
    setObj({ visible: false, post });
    if (!post || position === undefined) return;
    // The sheet itself tells the user that WeChat is missing.
    if (position !== copiedLink && !(await wechatReady(() => undefined))) return;
    const call = forwardPost({ post_id: post.id, category_id: post.category_id });
    const reply = await succeed(call);
    if (!reply && failureText && !refusalText(await call.catch((refusal) => refusal))) ToastBox.show(failureText);
    if (!reply) return;
    const isForward = position !== copiedLink;
    if (isForward) ToastBox.show('转发成功');
    onReported(post, isForward);
  };

  return {
    forward: (chosen: CommunityPost) => setObj({ visible: true, post: chosen }),
    overlay: post && (
      <ShareActionH
        obj={obj}
        update={update}
        shareType={1}
        otherParams={{ id: post.id }}
        shareItem={{
          title: post.title || post.content || 'Velquor社区',
          introduction: post.content,
          icon: shareIcon(post),
        }}
      />
    ),
  };
}
