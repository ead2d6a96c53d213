import { uniqBy } from 'es-toolkit/array/uniqBy';
import type { Page, Reply } from '@/core/request/endpoint';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import type { PageParams } from '@/ui/list/pager';
import { usePager } from '@/ui/list/usePager';
import { useRecord } from '@/ui/page/useRecord';
import { getMyCommunityInfo, likeComment, unlikeComment } from '../api';
import { banNotice, isVisibleComment, toggledLike } from '../rules';
import { sendLike, withLikes } from '../shared/likes';
import type { CommunityComment } from '../types';

interface CommentsOptions {
  ask: (paging: PageParams) => Promise<Reply<Page<CommunityComment>>>;
  isShown?: (comment: CommunityComment) => boolean;
}

/** Comments page by page, each once: new ones push older ones onto the next page. */
export function useComments({ ask, isShown = isVisibleComment }: CommentsOptions) {
  const pager = usePager<CommunityComment>({
    ask: (paging) => withLikes('comment', ask(paging)),
    keep: isShown,
    spinner: { first: false },
  });
  return { ...pager, rows: uniqBy(pager.rows, ({ id }) => id) };
}

type Like = ReturnType<typeof toggledLike>;

const sendCommentLike = ({ id, post_id, is_user_like }: CommunityComment) =>
  (is_user_like ? unlikeComment : likeComment)({ post_id, comment_id: id });

/** Shows a like at once; the server's answer changes nothing. */
export const toggleCommentLike = (
  comment: CommunityComment,
  show: (id: number, like: Like) => void,
  send: (comment: CommunityComment) => Promise<Reply<unknown>> = sendCommentLike,
) =>
  OnceTap(() => {
    show(comment.id, toggledLike(comment));
    sendLike('comment', comment, send(comment));
  }, 500);

/** Gives the test before a comment is written: true, with a notice, for a user who is banned. */
export function useBanCheck() {
  const profile = useRecord({ ask: () => getMyCommunityInfo(), isQuiet: true }).data;
  return () => {
    const notice = banNotice(profile, '评论');
    if (notice) ToastBox.show(notice);
    return Boolean(notice);
  };
}
