/*
 * Lets users delete their own comments through an action sheet. The screen has to render
 * `overlay`, because the opener reaches the sheet through a ref, and it passes `onDeleted` to
 * bring its lists up to date.
 */
import { useRef } from 'react';
import { ActionSheet, type ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { useSendOnce } from '@/ui/useSendOnce';
import { deleteComment } from '../api';
import type { CommunityComment } from '../types';
import { useViewer } from '../useViewer';

/** The menu on the user's own comments, which deletes them. */
export function useCommentMenu(onDeleted: (comment: CommunityComment) => void) {
  const { userId } = useViewer();
  const sheet = useRef<ActionSheetRef>(null);
  const send = useSendOnce();
  const remove = (comment: CommunityComment) =>
    send({
      call: () => deleteComment({ comment_id: comment.id }),
      isHarmless: true,
      successToast: '删除成功',
      onDone: () => onDeleted(comment),
    });
  // Index 1 is 删除评论 by its place in `options`; 0 cancels. `userId` is tested first, so that a
  // missing user never matches a comment without a `user_id`.
  return {
    overlay: <ActionSheet ref={sheet} options={['取消', '删除评论']} />,
    /** What opens the menu; nothing for the comments of others. */
    openerOf: (comment: CommunityComment) =>
      userId && comment.user_id === userId
        ? () => sheet.current?.onShowCustomActionSheet((index) => index === 1 && remove(comment))
        : undefined,
  };
}
