/*
 * Answers the endpoints about a user's place in the community: profile counts, follows, messages
 * and invitations. Follows are plain pairs of ids, and a mutual follow is two such pairs, looked
 * up in both directions. Following and inviting call `tellUser`, which appends to the same message
 * list that the message endpoints read, count and mark as read.
 */
import { getMyCommunityMsgData } from '@/core/api';
import * as api from '@/features/community/api';
import { answer, type Call, page, Refusal } from '../answer';
import { noticesOf } from '../chat/records';
import { hasWord } from '../records';
import { userOf } from '../standing';
import { follows, isFollowing, messages, posts, tellUser } from './records';
import { banOf, dateText, likesOf, openPostOf, postOf, publicUser } from './shown';

answer(api.getMyCommunityInfo, (_, call) => {
  const { world, session } = call;
  const { id, nickname, avatar } = publicUser(world, session.userId);
  // Deleted posts are left out, but the user's own posts that were taken down still count, along
  // with their likes.
  const own = posts(world).filter(({ user_id, deleted_at }) => user_id === id && !deleted_at);
  return {
    user_id: id,
    nickname,
    avatar,
    is_ban: Boolean(banOf(call)),
    banned_end_time: banOf(call) ?? null,
    post_count: own.length,
    like_count: own.reduce((sum, post) => sum + likesOf(post), 0),
    follow_count: follows(world).filter(({ user_id }) => user_id === id).length,
    fans_count: follows(world).filter(({ follow_id }) => follow_id === id).length,
  };
});

answer(api.followUser, ({ follow_id }, { world, session: { userId } }) => {
  if (userOf(world, follow_id).id === userId) throw new Refusal(40000, '不能关注自己');
  // Keeps each pair unique. Unfollowing relies on that, since it removes just the first match; it
  // also does nothing if there is none.
  if (isFollowing(world, userId, follow_id)) return;
  follows(world).push({ user_id: userId, follow_id });
  tellUser(world, { user_id: follow_id, rel_user_id: userId, message_type: 8 });
});
answer(api.unfollowUser, ({ follow_id }, { world, session }) => {
  const index = follows(world).findIndex((one) => one.user_id === session.userId && one.follow_id === follow_id);
  if (index >= 0) follows(world).splice(index, 1);
});
// Mutual follows are filtered before paging, so that pages and totals fit the filtered list. In
// the sample data user 1 follows 6, 7, 8 and 5; all but 8 follow back, so the filter leaves three
// entries.
answer(api.getShopFollowList, ({ is_interrelation, ...paging }, { world, session }) =>
  page(
    follows(world)
      .filter(({ user_id }) => user_id === session.userId)
      .map(({ follow_id }) => ({
        cover_follow_user_id: follow_id,
        cover_follow: publicUser(world, follow_id),
        is_interrelation: Number(isFollowing(world, follow_id, session.userId)),
      }))
      .filter((entry) => !is_interrelation || entry.is_interrelation),
    paging,
  ),
);

// Messages

/** The tabs of likes and comments also hold those on the user's comments. */
const tabOf = (kind: number) => ({ 6: 2, 7: 3 })[kind] ?? kind;

/**
 * Lists the user's messages, newest first, as new ones are appended at the end. No tab, or 0,
 * means all kinds; tab 2 holds the kinds 2 and 6, tab 3 the kinds 3 and 7. The array is new, so
 * reversing it leaves the store alone, but its entries are the stored objects.
 */
const messagesOf = ({ world, session }: Call, tab?: number | null) =>
  messages(world)
    .filter(({ user_id, message_type }) => user_id === session.userId && (!tab || tabOf(message_type) === tab))
    .reverse();
const unreadOf = (call: Call, tab?: number) => messagesOf(call, tab).filter(({ is_read }) => !is_read);

answer(api.getMyCommunityMsgList, ({ message_type, ...paging }, call) => {
  const { world, session } = call;
  const rows = messagesOf(call, message_type).map(({ id, rel_user_id, post_id, created_at, ...message }) => {
    // A message outlives its post: once that is deleted, the entry is still listed, with `post`
    // null.
    const post = posts(world).find((one) => one.id === post_id && !one.deleted_at);
    const isFollowed = isFollowing(world, session.userId, rel_user_id);
    return {
      id,
      rel_user_id,
      message_type: message.message_type,
      rel_user: publicUser(world, rel_user_id),
      is_follow: Number(isFollowed),
      is_interrelation: Number(isFollowed && isFollowing(world, rel_user_id, session.userId)),
      created_date: dateText(created_at),
      post: post ? { id: post.id, type: post.type, content: post.content, material_one: post.material[0] } : null,
    };
  });
  return page(rows, paging);
});
// `all` can exceed the sum of the others, because shares (5) and follows (8) have no count of
// their own. With the sample messages user 1 gets 2 in all: one like, one comment, no invitation.
answer(api.getCommentMsg, (_, call) => ({
  all: unreadOf(call).length,
  like: unreadOf(call, 2).length,
  comment: unreadOf(call, 3).length,
  invite: unreadOf(call, 4).length,
}));
answer(api.readCommunityMsg, ({ message_type }, call) => {
  // Writes through to the stored messages, as `messagesOf` hands out the rows themselves.
  for (const message of messagesOf(call, message_type)) message.is_read = true;
});
// Both lists come newest first, so their first unread entries are the latest ones. Without any,
// the answer holds empty objects rather than null.
answer(getMyCommunityMsgData, (_, call) => {
  const [last] = unreadOf(call);
  const notices = noticesOf(call.world, call.session.userId).filter(({ is_read }) => !is_read);
  return {
    not_read_community_message_num: unreadOf(call).length,
    not_read_invite_community_message_num: unreadOf(call, 4).length,
    user_sys_message_not_read_num: notices.length,
    last_not_read_community_message: last
      ? { id: last.id, message_type: last.message_type, rel_user: publicUser(call.world, last.rel_user_id) }
      : {},
    last_user_sys_message_data: notices[0] ? { user_message: { content: notices[0].content } } : {},
  };
});

// Invitations

answer(api.getInviteUserList, ({ post_id, per_page }, { world, session }) => {
  const { category_id } = postOf(world, post_id);
  const taken = new Set([session.userId]);
  // Picks up to `per_page` fitting users and adds them to `taken`, so nobody appears in two lists;
  // the inviting user is in there from the start. Someone cut off by the limit stays available to
  // the next list.
  const take = (fits: (id: number) => boolean, is_online = 0) => {
    const ids = world.users.map(({ id }) => id).filter((id) => !taken.has(id) && fits(id));
    return ids.slice(0, per_page).map((user_id) => {
      taken.add(user_id);
      return { user_id, users: publicUser(world, user_id), is_online };
    });
  };
  // The order of these properties matters, as each call takes users away from the following ones:
  // the catch-all has to come last.
  return {
    online_user: take((id) => [3, 6].includes(id), 1),
    category_user_list: take((id) => posts(world).some((one) => one.user_id === id && one.category_id === category_id)),
    all_user_list: take(() => true),
  };
});
answer(api.inviteUser, ({ post_id, user_string }, { world, session }) => {
  const post = openPostOf(world, post_id);
  // All ids are looked up before the first message goes out, so a lookup that throws leaves nobody
  // invited. Inviting the same user to the same post again adds no second message.
  for (const user of user_string.split(',').map((id) => userOf(world, Number(id)))) {
    tellUser(world, { user_id: user.id, rel_user_id: session.userId, message_type: 4, post_id: post.id });
  }
});
answer(api.searchUser, ({ keyword, ...paging }, { world, session }) =>
  page(
    world.users
      .filter(({ id, nickname }) => id !== session.userId && hasWord(keyword, nickname))
      .map(({ id }) => publicUser(world, id)),
    paging,
  ),
);
