import { useEffect, useRef, useState } from 'react';
import { emit } from '@/core/emitter';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { OnceTap } from '@/core/tap';
import { useSignal } from '@/core/useSignal';
import { likeComment, likePost, unlikeComment, unlikePost } from '../api';
import { useForward } from '../feed/useForward';
import { applyChange, toggledLike, videoBlock } from '../rules';
import { type CommunityPost, type FromPage, postTypes } from '../types';
import { sendLike } from './likes';

interface PostFeedOptions {
  fromPage: FromPage;
  /** Changes the posts of the list, as `setRows` of a pager does. */
  setRows: (change: (rows: CommunityPost[]) => CommunityPost[]) => void;
  /** Just before a post's own screen opens. */
  onOpen?: () => void;
  /** Videos don't play in the list; a tap opens their post. */
  disabledPlay?: boolean;
}

/**
 * All that the cards of one list share and do: likes, forwards, opening a post, the one video that plays. Hand it to each
 * `RenderItem` and to the list as `extraData`, give the list `onViewableItemsChanged`, and draw `overlay`.
 */
export function usePostFeed({ fromPage, setRows, onOpen, disabledPlay }: PostFeedOptions) {
  const page = usePage();
  const [videoIndex, setVideoIndex] = useState(-1);
  const [muted, setMuted] = useState(true);
  const choice = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(choice.current), []);

  useSignal('postChanged', (post) => setRows((rows) => applyChange(rows, post)));
  const { forward, overlay } = useForward(
    ({ id, share_count = 0 }, isForward) =>
      isForward && emit('postChanged', { id, share_count: share_count + 1, actionType: 'update' }),
    fromPage === 'home' ? '转发失败' : undefined,
  );

  const stopVideos = () => {
    clearTimeout(choice.current);
    setVideoIndex(-1);
  };

  return {
    fromPage,
    overlay,
    forward,
    stopVideos,
    video: { videoIndex, muted, disabledPlay, onChangeMuted: setMuted, onChangeVideoIndex: setVideoIndex },

    likeOnePost: (post: CommunityPost) =>
      OnceTap(() => {
        emit('postChanged', { id: post.id, ...toggledLike(post), actionType: 'update' });
        sendLike('post', post, (post.is_user_like ? unlikePost : likePost)({ post_id: post.id }));
      }, 500),

    likeHotComment: ({ id, hot_comment }: CommunityPost) =>
      OnceTap(() => {
        if (!hot_comment) return;
        const liked = { ...hot_comment, ...toggledLike(hot_comment) };
        setRows((rows) => rows.map((row) => (row.id === id ? { ...row, hot_comment: liked } : row)));
        const send = hot_comment.is_user_like ? unlikeComment : likeComment;
        sendLike('comment', hot_comment, send({ post_id: id, comment_id: hot_comment.id }));
      }, 500),

    goCommunityDetail: (params: { id: number; isReview?: boolean }) =>
      OnceTap(() => {
        onOpen?.();
        openPage(page, 'CommunityDetail', { ...params, fromPage });
      }, 1000),

    /** The lowest video on the screen plays, once the list has rested for half a second. */
    onViewableItemsChanged({ viewableItems }: { viewableItems: { item: CommunityPost }[] }) {
      const lowest = viewableItems.findLast(
        ({ item }) => item?.type === postTypes.video && !item.material?.slice(0, 1).some(videoBlock),
      )?.item;
      if (!lowest || disabledPlay) return stopVideos();
      const [video] = lowest.material ?? [];
      if (!video) return;
      clearTimeout(choice.current);
      choice.current = setTimeout(() => setVideoIndex(video.id), 500);
    },
  };
}

export type PostFeed = ReturnType<typeof usePostFeed>;
