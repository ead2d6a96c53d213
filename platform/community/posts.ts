/*
 * Answers the endpoints for zones and posts: lists, search, details, publishing, deleting, likes,
 * shares and votes. Lists for other readers start from `publicPosts`, while a user's own list also
 * keeps posts that were taken down; either way `pageOf` sorts, cuts and converts them. Changes are
 * made directly on the stored post, and likes and shares are then reported to its author through
 * `tellAuthor`.
 */
import type { Paging } from '@/core/request/endpoint';
import * as api from '@/features/community/api';
import { postTypes, showStatus } from '@/features/community/types';
import { answer, type Call, page, Refusal } from '../answer';
import { nowText } from '../clock';
import { found, hasWord, nextId } from '../records';
import type { World } from '../world';
import { isFollowing, type Post, posts, tellUser, zones } from './records';
import { rules } from './samples';
import { openPostOf, postOf, refuseBanned, setLike, shownPost, sorted } from './shown';

const publicPosts = (world: World) =>
  posts(world).filter((post) => !post.deleted_at && post.show_status === showStatus.shown);

/**
 * Sorting has to come before paging, or each page would be ordered by itself. `shownPost` runs for
 * the posts on the page only.
 */
function pageOf(call: Call, rows: Post[], { order_type, ...paging }: Paging & { order_type?: number }) {
  const part = page(sorted(rows, order_type), paging);
  return { ...part, data: part.data.map((post) => shownPost(call, post)) };
}

answer(api.getCommunityRules, () => ({ detail: rules }));
answer(api.getZoneList, (_, { world }) => zones(world));
answer(api.getZoneDetail, ({ category_id }, { world }) => {
  const zone = zones(world).find(({ id }) => id === category_id);
  // Zone 14 gathers video posts by type, whatever their category, because a post to it carries no
  // `category_id`.
  const own = publicPosts(world).filter((post) =>
    category_id === 14 ? post.type === postTypes.video : post.category_id === category_id,
  );
  return {
    ...found(zone, '专区不存在'),
    post_count: own.length,
    user_count: new Set(own.map((post) => post.user_id)).size,
  };
});
answer(api.getUserOtherAction, () => null);

answer(api.getPostList, ({ category_id, type, ...asked }, call) => {
  const fits = (post: Post) => (!category_id || post.category_id === category_id) && (!type || post.type === type);
  return pageOf(call, publicPosts(call.world).filter(fits), asked);
});
answer(api.getMyPostList, (asked, call) => {
  const own = posts(call.world).filter((post) => !post.deleted_at && post.user_id === call.session.userId);
  return pageOf(call, own, asked);
});
answer(api.getOtherPostList, ({ user_id, is_follow_users, ...asked }, call) => {
  // With `is_follow_users` the list holds posts of everyone the caller follows, and `user_id` is
  // ignored.
  const fits = (post: Post) =>
    is_follow_users ? isFollowing(call.world, call.session.userId, post.user_id) : post.user_id === Number(user_id);
  return pageOf(call, publicPosts(call.world).filter(fits), asked);
});
answer(api.searchPost, ({ user_id, keywords, ...asked }, call) => {
  const fits = (post: Post) =>
    (!user_id || post.user_id === Number(user_id)) && hasWord(keywords, post.title, post.content);
  return pageOf(call, publicPosts(call.world).filter(fits), asked);
});

answer(api.getPostDetail, ({ post_id }, call) => {
  const { world, session } = call;
  const post = postOf(world, post_id);
  // A post that was taken down still opens for its author; others are refused.
  if (post.show_status === showStatus.takenDown && post.user_id !== session.userId)
    throw new Refusal(40301, '该内容已下架');
  const { exh_goods, ...shown } = shownPost(call, post);
  const shop = world.shops.find(({ user_id }) => user_id === post.user_id);
  return {
    ...shown,
    online_exhibition_goods: exh_goods,
    shop: shop ? { id: shop.id } : null,
    follow_info: isFollowing(world, session.userId, post.user_id) ? { follow_user_id: session.userId } : [],
    is_live_post: Boolean(post.live_broadcast_id),
  };
});

// All checks come before the push, so a refused post leaves nothing behind. Either goods or media
// can stand in for text.
answer(api.publishPost, ({ image_link = [], video_link, vote_list, goods_ids = [], ...fields }, call) => {
  const { world, session } = call;
  refuseBanned(call, '发帖');
  // Options are stored in reverse: "A,B" becomes B, then A, and B gets the lower id. As the names
  // arrive joined by commas, a comma within a name would split it in two.
  const names = vote_list?.split(',').reverse() ?? [];
  // A video takes the place of the images; if both are sent, the images are dropped.
  const urls = video_link ? [video_link] : image_link;
  if (fields.type === postTypes.vote && names.length < 2) throw new Refusal(40000, '投票选项不能少于2个');
  if (!fields.content.trim() && urls.length + goods_ids.length === 0) throw new Refusal(40000, '内容不能为空');
  const rows = posts(world);
  const id = nextId(rows);
  // Media and option ids are unique across all posts, not just within one. If the next free media
  // id is 31, three images get 31, 32 and 33.
  const firstMedia = nextId(rows.flatMap(({ material }) => material));
  const firstOption = nextId(rows.flatMap(({ options }) => options));
  // `fields` is spread first, so that the values set here win over anything of the same name in
  // the request.
  rows.push({
    ...fields,
    id,
    user_id: session.userId,
    title: '',
    material: urls.map((material_url, index) => ({ id: firstMedia + index, material_url, machine_result: 1 })),
    manual_result: 0,
    options: names.map((vote_name, index) => ({ id: firstOption + index, vote_name, votes: 0, voters: [] })),
    goods_ids,
    likes: 0,
    likers: [],
    share_count: 0,
    show_status: 1,
    created_at: nowText(),
  });
  return { post_id: id };
});

answer(api.deletePost, ({ post_id }, { world, session }) => {
  const post = postOf(world, post_id);
  if (post.user_id !== session.userId) throw new Refusal(40300, '只能删除自己的内容');
  // Only marks the post; the lists and counts skip marked rows.
  post.deleted_at = nowText();
});

const tellAuthor = ({ world, session }: Call, post: Post, message_type: number) =>
  tellUser(world, { user_id: post.user_id, rel_user_id: session.userId, message_type, post_id: post.id });

answer(api.likePost, ({ post_id }, call) => {
  const post = openPostOf(call.world, post_id);
  setLike(call, post, true);
  tellAuthor(call, post, 2);
});
answer(api.unlikePost, ({ post_id }, call) => setLike(call, openPostOf(call.world, post_id), false));
answer(api.forwardPost, ({ post_id }, call) => {
  const post = openPostOf(call.world, post_id);
  // Every share counts, even a repeated one by the same user, but `tellUser` reports a user's
  // shares of a post just once.
  post.share_count += 1;
  tellAuthor(call, post, 5);
});
// A user has one vote per post and can't move it. Choosing the same option again succeeds without
// adding a second voter, another option is refused, and an unknown id from someone who hasn't
// voted ends in `found`.
answer(api.votePost, ({ post_id, vote_id }, { world, session }) => {
  const { options } = openPostOf(world, post_id);
  const chosen = options.find(({ voters }) => voters.includes(session.userId));
  if (chosen && chosen.id !== vote_id) throw new Refusal(40303, '您已经投过票了');
  const option = options.find(({ id }) => id === vote_id);
  if (!chosen) found(option, '选项不存在').voters.push(session.userId);
});
