/*
 * Answers the endpoints for comments, both those under posts and those under other content, which
 * are told apart by `post_id` and `content_key` on rows of one shared list. Listing goes through
 * `pageOf` and writing through `addComment`, so filtering, bans and the check for empty text are
 * the same for both kinds. Actions on a post's comments also leave a message for the user
 * concerned through `tellUser`.
 */
import type { Paging } from '@/core/request/endpoint';
import * as api from '@/features/community/api';
import { answer, type Call, page, Refusal } from '../answer';
import { nowText } from '../clock';
import { found, nextId } from '../records';
import type { World } from '../world';
import { type Comment, comments, tellUser } from './records';
import { isShownComment, openPostOf, refuseBanned, setLike, shownComment, sorted } from './shown';

const commentOf = (world: World, commentId: number) =>
  found(
    comments(world).find(({ id, deleted_at }) => id === commentId && !deleted_at),
    '该评论已删除',
  );

/**
 * Filters and sorts the whole list first and cuts the page afterwards; only the comments on that
 * page are converted for the caller.
 */
function pageOf(call: Call, fits: (comment: Comment) => boolean, asked: Paging & { order_type?: number }) {
  const part = page(sorted(comments(call.world).filter(isShownComment).filter(fits), asked.order_type), asked);
  return { ...part, data: part.data.map((comment) => shownComment(call, comment)) };
}

/**
 * Throws before anything is stored if the user is banned or the comment has neither text nor
 * images. `fresh` is spread after `fields`, so a caller cannot preset likes or the time.
 */
function addComment(call: Call, fields: Partial<Comment> & Pick<Comment, 'content' | 'images'>) {
  refuseBanned(call, '评论');
  if (!fields.content.trim() && fields.images.length === 0) throw new Refusal(40000, '请输入评论内容');
  const rows = comments(call.world);
  const fresh = { manual_result: 0, likes: 0, likers: [], created_at: nowText() };
  rows.push({ ...fields, ...fresh, id: nextId(rows), user_id: call.session.userId });
}

// Without a parent id the list holds all shown comments of the post, replies included; with one,
// just the direct replies to it.
answer(api.getCommentList, ({ post_id, parent_comment_id, ...asked }, call) =>
  pageOf(
    call,
    (one) => one.post_id === Number(post_id) && (!parent_comment_id || one.parent_id === parent_comment_id),
    asked,
  ),
);

for (const endpoint of [api.publishComment, api.publishCommentLive]) {
  answer(endpoint, ({ post_id, content, image_link, parent_comment_id }, call) => {
    const { world, session } = call;
    const post = openPostOf(world, post_id);
    const parent = parent_comment_id ? commentOf(world, parent_comment_id) : undefined;
    addComment(call, {
      post_id: post.id,
      parent_id: parent?.id,
      content,
      images: image_link.split(',').filter(Boolean),
    });
    // A reply is reported to the author of the parent comment (type 7), any other comment to the
    // author of the post (type 3). `tellUser` drops the message if that is the writer.
    const { user_id } = parent ?? post;
    tellUser(world, { user_id, rel_user_id: session.userId, message_type: parent ? 7 : 3, post_id: post.id });
  });
}

answer(api.deleteComment, ({ comment_id }, { world, session }) => {
  const comment = commentOf(world, comment_id);
  if (comment.user_id !== session.userId) throw new Refusal(40300, '只能删除自己的评论');
  // The row stays in the list and is merely marked; `commentOf` no longer finds it, so it can't be
  // liked, answered or deleted again.
  comment.deleted_at = nowText();
});

function like({ comment_id }: { comment_id: number }, call: Call) {
  const comment = commentOf(call.world, comment_id);
  const { user_id, post_id } = comment;
  setLike(call, comment, true);
  // Comments under other content have no `post_id`, so their likes are counted without a message.
  if (post_id) tellUser(call.world, { user_id, rel_user_id: call.session.userId, message_type: 6, post_id });
}
const unlike = ({ comment_id }: { comment_id: number }, call: Call) =>
  setLike(call, commentOf(call.world, comment_id), false);

answer(api.likeComment, like);
answer(api.unlikeComment, unlike);
answer(api.likePostNew, like);
answer(api.unlikePostNew, unlike);

// The key joins type and id, so items of different types with the same id keep separate comments.
answer(api.getCommentListNew, ({ rel_id, content_type, ...asked }, call) =>
  pageOf(call, ({ content_key }) => content_key === `${content_type} ${rel_id}`, asked),
);
answer(api.publishCommentNew, ({ rel_id, content_type, content }, call) =>
  addComment(call, { content_key: `${content_type} ${rel_id}`, content, images: [] }),
);
