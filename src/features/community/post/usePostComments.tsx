import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { uploadCropImag } from '@/core/media/picker';
import { ToastBox } from '@/core/toast';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { usePictures } from '@/ui/upload/usePictures';
import { useSendOnce } from '@/ui/useSendOnce';
import { getCommentList, publishComment, publishCommentLive } from '../api';
import { CommentDialog } from '../comments/CommentDialog';
import { CommentReplyList } from '../comments/CommentReplyList';
import { CommentRow } from '../comments/CommentRow';
import { useCommentMenu } from '../comments/useCommentMenu';
import { toggleCommentLike, useBanCheck, useComments } from '../comments/useComments';
import type { CommunityComment, CommunityPost } from '../types';

interface PostCommentsOptions {
  post_id: number | string;
  post?: CommunityPost;
  /** True, with a notice, when the post takes no likes and comments. */
  isRefused: () => boolean;
  /** A comment was published or deleted. */
  onChanged: () => void;
}

/** The comments of a post: their list and order, the replies of one of them, writing and deleting. */
export function usePostComments({ post_id, post, isRefused, onChanged }: PostCommentsOptions) {
  const [order_type, setOrder] = useState(1);
  const list = useComments({ ask: (paging) => getCommentList({ ...paging, post_id, order_type }) });
  const [thread, setThread] = useState<{ visible: boolean; head?: CommunityComment }>({ visible: false });
  const [writing, setWriting] = useState<{ visible: boolean; parent?: CommunityComment }>({ visible: false });
  const [changes, setChanges] = useState(0);
  const checkBan = useBanCheck();
  const pictures = usePictures({
    source: 2,
    max: 9,
    fullText: '最多只能上传9张图片',
    pick: (source, onPicked) => uploadCropImag(source, true, 0.4, onPicked),
  });

  const changed = () => {
    setChanges((count) => count + 1);
    list.reload({ spinner: false });
    onChanged();
  };
  const menu = useCommentMenu(({ id }) => {
    setThread((old) => (old.head?.id === id ? { ...old, visible: false } : old));
    changed();
  });

  const write = (parent?: CommunityComment) => {
    if (!isRefused() && !checkBan()) setWriting({ visible: true, parent });
  };
  const stopWriting = () => setWriting((old) => ({ ...old, visible: false }));

  const [hasText, setHasText] = useState(false);
  const send = useSendOnce(post_id);
  const publish = (content: string, clear: () => void) => {
    if (!content && pictures.urls.length === 0) return ToastBox.show('请输入评论内容');
    const fields = { post_id, content, image_link: pictures.urls.join(','), parent_comment_id: writing.parent?.id };
    return send({
      call: () => (post?.is_live_post ? publishCommentLive : publishComment)(fields),
      lookIn: '动态详情的评论区',
      successToast: '评论成功',
      onDone() {
        clear();
        pictures.reset();
        stopWriting();
        changed();
      },
    });
  };

  const showLike = (id: number, like: Partial<CommunityComment>) => {
    list.change(id, like);
    setThread((old) => (old.head?.id === id ? { ...old, head: { ...old.head, ...like } } : old));
  };
  const showReplies = (head: CommunityComment) => setThread({ visible: true, head });

  return {
    list,
    order_type,
    write,
    /** A begun comment is out of sight, and would be lost with the screen. */
    hasDraft: (hasText || pictures.busy || pictures.urls.length > 0) && !writing.visible && !thread.visible,
    sort(order: number) {
      setOrder(order);
      list.setRows([]);
      return list.reload({ spinner: false });
    },
    drawRow: ({ item }: { item: CommunityComment }) => (
      <CommentRow
        comment={item}
        parent="quoted"
        onMenu={menu.openerOf(item)}
        onLike={() => isRefused() || toggleCommentLike(item, showLike)}
        onReply={() => write(item)}
        onReplies={() => showReplies(item)}
      />
    ),
    overlay: (
      <>
        {thread.head && (
          <CustomModal
            visible={thread.visible}
            title="评论详情"
            style={styles.thread}
            onRequestClose={() => setThread({ visible: false })}
          >
            <CommentReplyList
              key={thread.head.id}
              {...{ post_id, changes }}
              head={thread.head}
              menuOf={menu.openerOf}
              onLiked={showLike}
              onShowReview={write}
              onReplies={showReplies}
            />
          </CustomModal>
        )}
        {menu.overlay}
        <CommentDialog
          visible={writing.visible}
          target={writing.parent && `回复 ${writing.parent.users?.nickname || '-'}`}
          pictures={pictures}
          onTyped={setHasText}
          handleClose={stopWriting}
          handleConfirm={publish}
        />
      </>
    ),
  };
}

const styles = StyleSheet.create({ thread: { height: '85%' } });
