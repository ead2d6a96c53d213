import { type CommunityComment, type CommunityPost, manualResults, showStatus } from '@/features/community/types';
import { type Call, Refusal } from '../answer';
import { nowText } from '../clock';
import { found } from '../records';
import type { World } from '../world';
import { bans, type Comment, comments, type Post, posts, zones } from './records';

export function publicUser(world: World, id: number) {
  const user = world.users.find((one) => one.id === id);
  return {
    id,
    nickname: user?.nickname,
    avatar: user?.avatar,
    shop_id: user?.shop_id,
    introduction: user?.introduction,
  };
}

export const dateText = (time: string) => time.slice(time.slice(0, 4) === nowText().slice(0, 4) ? 5 : 0, 16);
export const likesOf = ({ likes, likers }: Post | Comment) => likes + likers.length;

/** `order_type` 1: the hottest first; otherwise the newest. */
export const sorted = <T extends Post | Comment>(rows: T[], order_type?: number) =>
  [...rows].sort(
    (one, other) =>
      (order_type === 1 && likesOf(other) - likesOf(one)) ||
      other.created_at.localeCompare(one.created_at) ||
      other.id - one.id,
  );

export const isShownComment = ({ deleted_at, manual_result }: Comment) =>
  !deleted_at && manual_result !== manualResults.folded;

export function shownComment(call: Call, comment: Comment, isQuoted = false): CommunityComment {
  const { world, session } = call;
  const { id, post_id, user_id, manual_result, deleted_at } = comment;
  const parent = isQuoted ? undefined : comments(world).find((one) => one.id === comment.parent_id);
  const isShown = isShownComment(comment);
  return {
    ...{ id, post_id, user_id, manual_result, deleted_at },
    users: publicUser(world, user_id),
    community_user_info: { label: Number(world.users.find((one) => one.id === user_id)?.label === '内部') },
    content: isShown ? comment.content : '',
    image_list: isShown ? comment.images.map((material_url) => ({ material_url, machine_result: 1 })) : [],
    created_date: dateText(comment.created_at),
    like_count: likesOf(comment),
    is_user_like: Number(comment.likers.includes(session.userId)),
    son_comment_count: comments(world).filter((one) => one.parent_id === id && isShownComment(one)).length,
    parent_comment: parent && shownComment(call, parent, true),
    show_status: 1,
    is_live_show: 1,
  };
}

export function shownPost(call: Call, post: Post): CommunityPost {
  const { world, session } = call;
  const { options, goods_ids, likes: _, likers, created_at, category_id = 14, ...fields } = post;
  const own = comments(world).filter((one) => one.post_id === post.id && isShownComment(one));
  const [hottest] = sorted(own, 1);
  const chosen = options.find(({ voters }) => voters.includes(session.userId));
  const name = zones(world).find(({ id }) => id === category_id)?.name;
  const shopName = (shopId?: number) => world.shops.find(({ id }) => id === shopId)?.shop_name;
  return {
    ...fields,
    category_id,
    category_name: name,
    category: { name },
    users: publicUser(world, post.user_id),
    created_date: dateText(created_at),
    vote_list: options.map(({ id, vote_name, votes, voters }) => ({
      id,
      vote_name,
      vote_count: votes + voters.length,
    })),
    is_user_vote: Number(Boolean(chosen)),
    user_vote_id: chosen?.id ?? 0,
    exh_goods: goods_ids
      .flatMap((goodsId) => world.goods.filter(({ id }) => id === goodsId))
      .map(({ stock_code, front_pic }) => ({ goods_stock_code: stock_code, front_pic: front_pic.split(',')[0] })),
    shop_name: shopName(post.shop_id),
    live_broadcast_name: shopName(post.live_broadcast_shop_id),
    like_count: likesOf(post),
    is_user_like: Number(likers.includes(session.userId)),
    comment_count: own.length,
    hot_comment: hottest && likesOf(hottest) >= 10 ? shownComment(call, hottest) : null,
  };
}

export const postOf = (world: World, postId: number | string) =>
  found(
    posts(world).find(({ id, deleted_at }) => id === Number(postId) && !deleted_at),
    '该内容已被删除',
  );

/** A post that can be liked, forwarded and commented on. */
export function openPostOf(world: World, postId: number | string) {
  const post = postOf(world, postId);
  if (post.show_status === showStatus.takenDown) throw new Refusal(40301, '已下架内容不允许互动');
  return post;
}

export function banOf({ world, session }: Call) {
  const until = bans(world).get(session.userId);
  return until && until > nowText() ? until : undefined;
}

export function refuseBanned(call: Call, what: string) {
  if (banOf(call)) throw new Refusal(40302, `已被平台封禁不允许${what}`);
}

export function setLike({ session }: Call, liked: Post | Comment, isLiked: boolean) {
  liked.likers = [...liked.likers.filter((id) => id !== session.userId), ...(isLiked ? [session.userId] : [])];
}
