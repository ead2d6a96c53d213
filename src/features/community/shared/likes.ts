import type { Page, Reply } from '@/core/request/endpoint';
import { dataOf, isOk } from '@/core/request/outcome';
import { toggledLike } from '../rules';
import type { CommunityComment, CommunityPost } from '../types';

type Kind = 'post' | 'comment';
type Liked = Pick<CommunityComment, 'id' | 'is_user_like' | 'like_count'>;

/** The last tap on each like button: what it has made of the like, and when its request had ended. */
const taps = new Map<string, { isLiked: boolean; endedAt: number }>();
let ended = 0;

/** Sends a like, or takes one back. Nobody waits for the answer. */
export async function sendLike(kind: Kind, { id, is_user_like }: Liked, call: Promise<Reply<unknown>>) {
  const tap = { isLiked: !is_user_like, endedAt: Number.POSITIVE_INFINITY };
  taps.set(`${kind} ${id}`, tap);
  await dataOf(call);
  ended += 1;
  tap.endedAt = ended;
}

/**
 * A page of posts or comments, or one post, with the likes that were given while it was on its way, of which it may not
 * know. A pager keeps what was done to its own rows; likes also pass from a list to the post that it opens, and back.
 */
export async function withLikes<T extends CommunityPost | Page<CommunityPost | CommunityComment>>(
  kind: Kind,
  call: Promise<Reply<T>>,
): Promise<Reply<T>> {
  const askedAt = ended;
  const reply = await call;
  if (!isOk(reply) || !reply.data) return reply;
  const renewed = <L extends Liked>(of: Kind, row: L): L => {
    const tap = taps.get(`${of} ${row.id}`);
    return tap && tap.endedAt > askedAt && tap.isLiked !== Boolean(row.is_user_like)
      ? { ...row, ...toggledLike(row) }
      : row;
  };
  const addLikes = (row: CommunityPost | CommunityComment) => {
    const { hot_comment } = row as CommunityPost;
    return { ...renewed(kind, row), ...(hot_comment && { hot_comment: renewed('comment', hot_comment) }) };
  };
  const { data } = reply;
  const isPage = 'data' in data && Array.isArray(data.data);
  return {
    ...reply,
    data: isPage ? { ...data, data: data.data.map(addLikes) } : (addLikes(data as CommunityPost) as T),
  };
}
