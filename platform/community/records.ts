import type { CommunityZone, PostMaterial } from '@/features/community/types';
import { daysAgo, nowText } from '../clock';
import { nextId, records } from '../records';
import type { World } from '../world';
import { sampleComments, samplePosts, sampleZones } from './samples';

/** `likes` and a vote's `votes` count users outside the sample world; `likers` and `voters` name those inside. */
export interface Post {
  id: number;
  user_id: number;
  type: number;
  /** None for a post to the video zone. */
  category_id?: number;
  title: string;
  content: string;
  material: PostMaterial[];
  manual_result: number;
  options: { id: number; vote_name: string; votes: number; voters: number[] }[];
  goods_ids: number[];
  shop_id?: number;
  live_broadcast_id?: number;
  live_broadcast_shop_id?: number;
  exhibition_number?: string;
  room_number?: string;
  likes: number;
  likers: number[];
  share_count: number;
  show_status: 1 | 2;
  created_at: string;
  deleted_at?: string;
}

export interface Comment {
  id: number;
  /** Under a post, or under an item of the business school, as "type id". */
  post_id?: number;
  content_key?: string;
  parent_id?: number;
  user_id: number;
  content: string;
  images: string[];
  manual_result: number;
  likes: number;
  likers: number[];
  created_at: string;
  deleted_at?: string;
}

interface Message {
  id: number;
  user_id: number;
  rel_user_id: number;
  message_type: number;
  post_id?: number;
  is_read: boolean;
  created_at: string;
}

export const zones = records((): CommunityZone[] => sampleZones());
export const posts = records(samplePosts);
export const comments = records(sampleComments);

export const follows = records((): { user_id: number; follow_id: number }[] =>
  Object.entries({ 1: [6, 7, 8, 5], 3: [1, 6], 5: [1], 6: [1, 7], 7: [1, 6], 12: [1] }).flatMap(([user, followed]) =>
    followed.map((follow_id) => ({ user_id: Number(user), follow_id })),
  ),
);

export const isFollowing = (world: World, userId: number, otherId: number) =>
  follows(world).some(({ user_id, follow_id }) => user_id === userId && follow_id === otherId);

/** Users who may neither post nor comment until then. */
export const bans = records(() => new Map([[10, daysAgo(-2.5)]]));

export const messages = records((): Message[] => {
  const rows: [days: number, kind: number, from: number, post?: number][] = [
    [6, 8, 5],
    [4, 5, 7, 3],
    [3, 4, 6, 4],
    [2, 7, 6, 1],
    [1.5, 6, 8, 1],
    [1, 8, 12],
    [0.2, 2, 3, 3],
    [0.05, 3, 6, 3],
  ];
  return rows.map(([days, message_type, rel_user_id, post_id], index) => ({
    id: index + 1,
    user_id: 1,
    rel_user_id,
    message_type,
    post_id,
    is_read: days >= 1,
    created_at: daysAgo(days),
  }));
});

/** Tells a user what another one did; the same like, follow or invitation only once. */
export function tellUser(world: World, news: Pick<Message, 'user_id' | 'rel_user_id' | 'message_type' | 'post_id'>) {
  const { user_id, rel_user_id, message_type, post_id } = news;
  const rows = messages(world);
  const isTold = rows.some(
    (one) =>
      one.user_id === user_id &&
      one.rel_user_id === rel_user_id &&
      one.message_type === message_type &&
      one.post_id === post_id,
  );
  if (user_id === rel_user_id || (isTold && ![3, 7].includes(message_type))) return;
  rows.push({ ...news, id: nextId(rows), is_read: false, created_at: nowText() });
}
