export interface PublicUser {
  id: number;
  nickname?: string;
  avatar?: string;
}

/** `type` of a post. */
export const postTypes = { pictures: 1, video: 2, vote: 3, goods: 4 } as const;

/** `show_status` of a post or a comment. */
export const showStatus = { shown: 1, takenDown: 2 } as const;

/** `machine_result`: the automatic check of a picture or a video. */
export const machineResults = { flagged: 2, rejected: 3 } as const;

/** `manual_result`: what a reviewer has said, whose word counts for more. */
export const manualResults = { none: 0, passed: 1, folded: 2 } as const;

export interface PostMaterial {
  id: number;
  material_url: string;
  machine_result?: number;
  manual_result?: number;
}

export interface VoteOption {
  id: number;
  vote_name?: string;
  vote_count?: number;
}

interface PostGoods {
  goods_stock_code: string;
  front_pic?: string;
}

export interface CommunityComment {
  id: number;
  post_id?: number;
  user_id?: number;
  users?: PublicUser;
  /** `label` 1: an official account. */
  community_user_info?: { label?: number };
  content?: string;
  image_list?: Pick<PostMaterial, 'material_url' | 'machine_result'>[];
  created_date?: string;
  like_count?: number;
  is_user_like?: number | boolean;
  son_comment_count?: number;
  parent_comment?: CommunityComment | null;
  show_status?: number;
  manual_result?: number;
  /** 1: released for display. */
  is_live_show?: number;
  deleted_at?: string | null;
}

export interface CommunityPost {
  id: number;
  type?: number;
  category_id?: number;
  category_name?: string;
  /** In the place of `category_name` in search results. */
  category?: { name?: string };
  title?: string;
  content?: string;
  created_date?: string;
  user_id?: number;
  users?: PublicUser;
  shop?: { id: number } | null;
  /** An empty list while the viewer doesn't follow the author. */
  follow_info?: unknown[] | { follow_user_id?: number } | null;
  is_live_post?: boolean | number;
  material?: PostMaterial[];
  manual_result?: number;
  vote_list?: VoteOption[];
  is_user_vote?: number;
  user_vote_id?: number;
  exh_goods?: PostGoods[];
  /** The detail's name for `exh_goods`. */
  online_exhibition_goods?: PostGoods[];
  shop_id?: number;
  shop_name?: string;
  live_broadcast_id?: number;
  live_broadcast_name?: string;
  exhibition_number?: string;
  room_number?: string;
  like_count?: number;
  is_user_like?: number;
  comment_count?: number;
  share_count?: number;
  show_status?: number;
  hot_comment?: CommunityComment | null;
}

/** What lists of posts are told; an update may hold some fields only. */
export type PostChange = CommunityPost & { actionType: 'update' | 'delete' };

/** The screen that a list of posts stands on. */
export type FromPage = 'home' | 'Community' | 'myHomePage' | 'search';

export interface FollowEntry {
  cover_follow_user_id: number;
  cover_follow?: PublicUser & { shop_id?: number; introduction?: string };
  is_interrelation?: number;
}

export interface CommunityZone {
  id: number;
  name?: string;
  logo_url?: string;
  description?: string;
  post_count?: number;
  user_count?: number;
}

export interface CommunityProfile {
  is_ban?: boolean | number;
  banned_end_time?: string | null;
  user_id?: number;
  nickname?: string;
  avatar?: string;
  post_count?: number;
  follow_count?: number;
  fans_count?: number;
  like_count?: number;
}

export interface PostPublish {
  category_id?: number;
  type: number;
  content: string;
  shop_id?: number;
  live_broadcast_id?: number;
  live_broadcast_shop_id?: number;
  exhibition_number?: string;
  room_number?: string;
  goods_ids?: number[];
  image_link?: string[];
  video_link?: string;
  /** The options from the last to the first, joined by commas. */
  vote_list?: string;
}

export const CommunityMsgType: Record<number, string | undefined> = {
  1: '系统消息',
  2: '赞了你的作品',
  3: '评论了你的作品',
  4: '邀请你看帖',
  5: '分享了你的作品',
  6: '赞了你的评论',
  7: '回复了你的评论',
  8: '关注了你',
};

export interface CommunityMsgItem {
  id: number;
  message_type?: number;
  rel_user_id: number;
  rel_user?: PublicUser;
  is_follow?: number;
  is_interrelation?: number;
  created_date?: string;
  post?: (Pick<CommunityPost, 'id' | 'type' | 'content'> & { material_one?: PostMaterial | null }) | null;
}

export interface InviteCandidate {
  user_id: number;
  users?: PublicUser;
  is_online?: number;
}

declare module '@/core/emitter' {
  interface AppSignals {
    postPublished: [];
    /** A post was deleted, or its counts have changed: every list that shows it follows. */
    postChanged: [change: PostChange];
    communityMessagesRead: [];
  }
}
