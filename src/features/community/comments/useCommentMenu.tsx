import { useRef } from 'react';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { ActionSheet, type ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { deleteComment } from '../api';
import type { CommunityComment } from '../types';
import { useViewer } from '../useViewer';

/** The menu on the user's own comments, which deletes them. */
export function useCommentMenu(onDeleted: (comment: CommunityComment) => void) {
  const { userId } = useViewer();
  const sheet = useRef<ActionSheetRef>(null);
  const remove = useLockFn(async (comment: CommunityComment) => {
    if (!(await succeed(deleteComment({ comment_id: comment.id })))) return;
    ToastBox.show('删除成功');
    onDeleted(comment);
  });
  return {
    overlay: <ActionSheet ref={sheet} options={['取消', '删除评论']} />,
    /** What opens the menu; nothing for the comments of others. */
    openerOf: (comment: CommunityComment) =>
      userId && comment.user_id === userId
        ? () => sheet.current?.onShowCustomActionSheet((index) => index === 1 && remove(comment))
        : undefined,
  };
}
