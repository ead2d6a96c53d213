/*
 * Binds the addresses of the community and of the business school's comments to typed functions,
 * so that a screen passes parameters and gets a typed reply. Reads are built with `get`, writes
 * with `post`, and lists are answered a page at a time. Comments on posts and on content share one
 * answer type, so `useComments` can page through both. The tests also use these functions as
 * handles, to hold back or replace the answer of a single endpoint.
 */
import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type {
  CommunityComment,
  CommunityMsgItem,
  CommunityPost,
  CommunityProfile,
  CommunityZone,
  FollowEntry,
  InviteCandidate,
  PostPublish,
  PublicUser,
} from './types';

/**
 * Text is accepted beside a number, as `CommentReplyList` hands on its `post_id` without
 * converting it.
 */
type Post = { post_id: number | string };
/** `order_type`: 1 hottest, 2 newest. */
type Sorted = Paging & { order_type?: number };
/**
 * Only one page: the rows are in `data`, and `last_page` tells how far the caller can go on
 * asking.
 */
type Posts = Page<CommunityPost>;
type Comments = Page<CommunityComment>;

export const getMyCommunityInfo = get<object, CommunityProfile>('api/v1/community/my-info');
export const getCommunityRules = get<object, { detail?: string }>('api/v1/community/rules');
export const getZoneList = get<object, CommunityZone[]>('api/v1/community/category-list');
export const getZoneDetail = get<{ category_id: number }, CommunityZone>('api/v1/community/category-detail');
/** `type` 12: the user enters a zone. */
export const getUserOtherAction = post<{ type: number; category_id?: number }>('api/v1/community/user-action');

export const getPostList = get<Sorted & { category_id?: number; type?: number }, Posts>('api/v1/community/post-list');
export const getMyPostList = get<Sorted, Posts>('api/v1/community/my-post-list');
/**
 * `is_follow_users` is either 1 or left out; the type has no 0 for switching it off.
 */
export const getOtherPostList = get<Sorted & { user_id?: number | string; is_follow_users?: 1 }, Posts>(
  'api/v1/community/other-post-list',
);
/**
 * Built on `Paging`, not on `Sorted`, so no order can be asked for.
 */
export const searchPost = get<Paging & { user_id?: number | string; keywords?: string }, Posts>(
  'api/v1/community/search-post',
);
/** `device`: 1 Android, 2 iOS. */
export const getPostDetail = get<Post & { device?: 1 | 2 }, CommunityPost>('api/v1/community/post-detail');
/**
 * The only write here with a declared answer: the new post's id, which the invitation calls below
 * need.
 */
export const publishPost = post<PostPublish, { post_id: number }>('api/v1/community/publish-post');
export const deletePost = post<Post>('api/v1/community/delete-post');
/**
 * Like and unlike are two calls, not a toggle, so the caller has to know the present state.
 */
export const likePost = post<Post>('api/v1/community/like-post');
export const unlikePost = post<Post>('api/v1/community/unlike-post');
export const forwardPost = post<Post & { category_id?: number }>('api/v1/community/forward-post');
/**
 * `vote_id` is the id of the chosen entry in the post's `options`, not of the poll.
 */
export const votePost = post<Post & { vote_id: number }>('api/v1/community/vote-post');

/**
 * `image_link` is required, so a comment without pictures still has to pass a text.
 * `parent_comment_id` is given only for a reply.
 */
type NewComment = Post & { content: string; image_link: string; parent_comment_id?: number };
/**
 * With `parent_comment_id` it lists the replies under that comment, as `CommentReplyList` does.
 */
export const getCommentList = get<Post & Sorted & { parent_comment_id?: number }, Comments>(
  'api/v1/community/comment-list',
);
export const publishComment = post<NewComment>('api/v1/community/publish-comment');
export const publishCommentLive = post<NewComment>('api/v1/community/publish-comment-live');
export const deleteComment = post<{ comment_id: number }>('api/v1/community/delete-comment');
/**
 * `post_id` may be missing here; `comment_id` is what must be given.
 */
export const likeComment = post<Partial<Post> & { comment_id: number }>('api/v1/community/like-comment');
export const unlikeComment = post<Partial<Post> & { comment_id: number }>('api/v1/community/unlike-comment');

/** An article or another item of the business school. */
type Content = { rel_id: number | string; content_type: number };
export const getCommentListNew = get<Content & Sorted, Comments>('api/v1/content/comment-list');
/**
 * Takes neither pictures nor a parent comment, unlike `NewComment`.
 */
export const publishCommentNew = post<Content & { content: string }>('api/v1/content/publish-comment');
/**
 * Despite its name it requires a `comment_id`, beside the two fields that name the content.
 */
export const likePostNew = post<Content & { comment_id: number }>('api/v1/content/like');
export const unlikePostNew = post<Content & { comment_id: number }>('api/v1/content/unlike');

export const followUser = post<{ follow_id: number }>('api/v1/community/follow');
export const unfollowUser = post<{ follow_id: number }>('api/v1/community/unfollow');
/** With `is_interrelation` 1 only those who follow back. */
export const getShopFollowList = get<Paging & { is_interrelation?: number }, Page<FollowEntry>>(
  'api/v1/community/follow-list',
);

export const getMyCommunityMsgList = get<Paging & { message_type: number | null }, Page<CommunityMsgItem>>(
  'api/v1/community/message-list',
);
/**
 * Each count may be missing, so a reader needs a fallback for it.
 */
export const getCommentMsg = get<object, Partial<Record<'all' | 'comment' | 'like' | 'invite', number>>>(
  'api/v1/community/message-count',
);
export const readCommunityMsg = post<{ message_type: number | null }>('api/v1/community/message-read');

/**
 * There is no page number to ask with: three lists come at once, and each of them may be missing.
 */
export const getInviteUserList = get<
  Post & { per_page: number },
  Partial<Record<'online_user' | 'category_user_list' | 'all_user_list', InviteCandidate[]>>
>('api/v1/community/invite-user-list');
/**
 * Several people go into one call as a single text, not as a list.
 */
export const inviteUser = post<Post & { user_string: string }>('api/v1/community/invite');
export const searchUser = get<Paging & { keyword: string }, Page<PublicUser>>('api/v1/community/search-user');
