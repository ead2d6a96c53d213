/*
 * Shows the comments of one content item, with an entry for writing and a button for more. The
 * outer component draws nothing without an id and keys the inner one by it, so another item starts
 * with fresh rows and a closed dialog. `useComments` holds the rows; a like goes through its
 * `change`, while a sent comment makes the list load again.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { MainButton } from '@/ui/MainButton';
import { LoadFailure } from '@/ui/page/LoadFailure';
import { SmallWait } from '@/ui/page/Skeleton';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { getCommentListNew, likePostNew, publishCommentNew, unlikePostNew } from '../api';
import { CommentDialog, CommentEntry } from '../comments/CommentDialog';
import { CommentRow, NoComments } from '../comments/CommentRow';
import { useCommentMenu } from '../comments/useCommentMenu';
import { toggleCommentLike, useBanCheck, useComments } from '../comments/useComments';
import { type CommunityComment, showStatus } from '../types';

interface ContentCommentListProps {
  /** The id of the content item. */
  goodsId?: number | string;
  /** 2: an article. */
  content_type: number;
  /** As wide as the screen. */
  showOrigin?: boolean;
  /** The screen asks for the input to close, and hears by `onChangeCloseAll` that it has. */
  closeAll?: boolean;
  onChangeCloseAll?: () => void;
}

/** The comments under an item of the business school, for the end of a scrolling page. */
const ContentCommentList = ({ goodsId, ...props }: ContentCommentListProps) =>
  goodsId ? <Comments key={goodsId} rel_id={goodsId} {...props} /> : null;

export { ContentCommentList as ContentComments };

type CommentsProps = Omit<ContentCommentListProps, 'goodsId'> & { rel_id: number | string };

function Comments({ rel_id, content_type, showOrigin, closeAll, onChangeCloseAll }: CommentsProps) {
  const comments = useComments({
    ask: (paging) => getCommentListNew({ ...paging, rel_id, content_type, order_type: 2 }),
    isShown: ({ show_status, deleted_at }) => show_status !== showStatus.takenDown && !deleted_at,
  });
  const reload = () => comments.reload({ spinner: false });
  const menu = useCommentMenu(reload);
  // A truthy result ends the tap on the entry there, and the dialog stays shut.
  const checkBan = useBanCheck();
  const [isWriting, setIsWriting] = useState(false);

  // An effect event reads the newest `onChangeCloseAll` without being a dependency, so a parent
  // that passes a new function at each render doesn't close the dialog again. `closeAll` has to
  // turn false before it can ask a second time.
  const close = useEffectEvent(() => {
    setIsWriting(false);
    onChangeCloseAll?.();
  });
  useEffect(() => {
    if (closeAll) close();
  }, [closeAll]);

  const send = useSendOnce(rel_id);
  // The dialog closes even for empty text, which ends in a toast and no request. `clear` waits for
  // `onDone`, so text that wasn't sent isn't cleared from here.
  const publish = (content: string, clear: () => void) => {
    setIsWriting(false);
    if (!content) return ToastBox.show('请输入评论内容');
    return send({
      call: () => publishCommentNew({ rel_id, content_type, content }),
      lookIn: '评论区',
      successToast: '评论成功',
      onDone() {
        clear();
        reload();
      },
    });
  };

  // For likes, `content_type` 1 means "a comment", whatever it stands under.
  const sendLike = ({ id, is_user_like }: CommunityComment) =>
    (is_user_like ? unlikePostNew : likePostNew)({ rel_id, comment_id: id, content_type: 1 });

  // The order of the checks matters: before the first answer the rows are empty too, and without
  // the first check `NoComments` would show too early. A failure is shown only while there are no
  // rows; with rows, the button for more stays until `atEnd`.
  const end = () => {
    if (comments.loadingMore || !comments.answered) return <SmallWait />;
    if (comments.rows.length === 0)
      return comments.hasFailed ? <LoadFailure isSmall text={comments.reason} onRetry={reload} /> : <NoComments />;
    return !comments.atEnd && <MainButton kind="white" isSmall title="查看更多评论" onPress={comments.next} />;
  };

  return (
    <View style={[styles.box, { width: scaleSizeW(showOrigin ? 718 : 590) }]}>
      <View style={styles.head}>
        <SectionTitle title="评论" note={comments.total ? `共${comments.total}条` : undefined} />
        <View style={styles.entry}>
          <CommentEntry onPress={() => checkBan() || setIsWriting(true)} />
        </View>
      </View>
      {comments.rows.map((comment) => (
        <CommentRow
          key={comment.id}
          comment={comment}
          parent="named"
          onMenu={menu.openerOf(comment)}
          onLike={() => toggleCommentLike(comment, comments.change, sendLike)}
        />
      ))}
      {end()}
      {menu.overlay}
      <CommentDialog visible={isWriting} handleClose={() => setIsWriting(false)} handleConfirm={publish} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    alignSelf: 'center',
    paddingBottom: scaleSizeW(20),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  head: { gap: scaleSizeW(20), padding: scaleSizeW(24) },
  entry: { flexDirection: 'row' },
});
