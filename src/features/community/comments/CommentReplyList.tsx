/*
 * Shows a comment on top of a paged list of its replies, with an entry at the foot for answering
 * it. The replies are loaded here, but the head belongs to the caller, so a like of the head shows
 * only when the caller passes a changed one. Writing, menus and deleting are left to the caller
 * too, who raises `changes` afterwards to have the replies read again.
 */
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { PagedList } from '@/ui/list/PagedList';
import { SmallWait } from '@/ui/page/Skeleton';
import { barEdge } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { getCommentList } from '../api';
import type { CommunityComment } from '../types';
import { CommentEntry } from './CommentDialog';
import { CommentRow, NoComments } from './CommentRow';
import { toggleCommentLike, useComments } from './useComments';

interface CommentReplyListProps {
  post_id: number | string;
  head: CommunityComment;
  /** Goes up whenever a comment was published or deleted. */
  changes: number;
  /** A like of the head or of a reply, for the screen's own copies. */
  onLiked: (id: number, like: Partial<CommunityComment>) => void;
  onShowReview: (comment: CommunityComment) => void;
  onReplies: (reply: CommunityComment) => void;
  /**
   * Undefined means that the row gets no menu mark; `openerOf` of `useCommentMenu` has this shape.
   */
  menuOf: (comment: CommunityComment) => (() => void) | undefined;
}

/** One comment with all its replies. Another head needs a list of its own: give it the head's id as its key. */
export function CommentReplyList({
  post_id,
  head,
  changes,
  onLiked,
  onShowReview,
  onReplies,
  menuOf,
}: CommentReplyListProps) {
  const replies = useComments({ ask: (paging) => getCommentList({ ...paging, post_id, parent_comment_id: head.id }) });
  // The value of `changes` that was last dealt with. It starts at the present one, so a list
  // opened when `changes` is already 3 doesn't reload at once; a step to 4 does.
  const known = useRef(changes);
  // As an effect event it sees the newest `replies` without being a dependency; otherwise the
  // effect could run after each render.
  const reload = useEffectEvent(() => replies.reload({ spinner: false }));
  useEffect(() => {
    if (known.current !== changes) reload();
    known.current = changes;
  }, [changes]);

  // Head and replies take their actions from here, so both answer, like and open menus in the same
  // way.
  const actionsOf = (comment: CommunityComment) => ({
    comment,
    isShort: true,
    onMenu: menuOf(comment),
    onReply: () => onShowReview(comment),
    onLike: () =>
      toggleCommentLike(comment, (id, like) => {
        replies.change(id, like);
        // The head is not among the rows of `replies`, so its like can only be shown by the
        // screen.
        onLiked(id, like);
      }),
  });

  return (
    <>
      <PagedList
        pager={replies}
        empty={<NoComments />}
        ListHeaderComponent={
          <>
            <CommentRow {...actionsOf(head)} isStrip />
            <Text style={styles.title}>全部回复</Text>
            {!replies.answered && <SmallWait />}
          </>
        }
        renderItem={({ item }) => <CommentRow {...actionsOf(item)} onReplies={() => onReplies(item)} />}
      />
      <View style={styles.bar}>
        <CommentEntry text={`回复 ${head.users?.nickname || '-'}`} onPress={() => onShowReview(head)} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: {
    ...textStyles.title,
    paddingTop: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(24),
    borderTopWidth: scaleSizeW(16),
    borderTopColor: colors.page,
  },
  bar: { ...barEdge, flexDirection: 'row', paddingHorizontal: scaleSizeW(24), paddingVertical: scaleSizeW(16) },
});
