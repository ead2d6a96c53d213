import type { FlashListRef } from '@shopify/flash-list';
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getUserIMInfo } from '@/core/api';
import { emit } from '@/core/emitter';
import { useLockFn } from '@/core/lock';
import { closePage, goBack, openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { useSignal } from '@/core/useSignal';
import { isIOS } from '@/host/platform';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { Skeleton, SmallWait } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { ActionSheet, type ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { barEdge } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { deletePost, followUser, getPostDetail, likePost, unlikePost, votePost } from '../api';
import { CommentEntry } from '../comments/CommentDialog';
import { NoComments } from '../comments/CommentRow';
import { CountButton, LikeButton } from '../feed/LikeButton';
import { useForward } from '../feed/useForward';
import { PostBody } from '../post/PostBody';
import { usePostComments } from '../post/usePostComments';
import { applyChange, shortCount, toggledLike } from '../rules';
import { sendLike, withLikes } from '../shared/likes';
import { type CommunityComment, type CommunityPost, showStatus, type VoteOption } from '../types';
import { useViewer } from '../useViewer';

const isFollowed = ({ follow_info }: CommunityPost) =>
  Array.isArray(follow_info) ? follow_info.length > 0 : Boolean(follow_info?.follow_user_id);

/** Until new comments are drawn, in milliseconds: before that, the list can't scroll to them. */
const drawingTime = 200;

/** One post in full with its comments: the user likes, votes, comments, forwards and follows here. */
export default function CommunityDetail({ route }: ScreenProps<'CommunityDetail'>) {
  const page = usePage();
  const { id: post_id = 0, isReview, fromPage } = route.params ?? {};
  const isRecount = useRef(false);
  const detail = useRecord({
    ask() {
      const params = isRecount.current ? { post_id } : ({ post_id, device: isIOS() ? 2 : 1 } as const);
      isRecount.current = false;
      return withLikes('post', getPostDetail(params));
    },
    of: [post_id],
  });
  /** After a comment or a forward the post is asked without the device. */
  const recount = () => {
    isRecount.current = true;
    return detail.reload();
  };
  const post = detail.data;
  const { userId } = useViewer();
  const isSelf = Boolean(userId) && userId === post?.user_id;
  const authorId = post?.users?.id;

  const isRefused = () => {
    if (post?.show_status === showStatus.takenDown) ToastBox.show('已下架内容不允许互动');
    return post?.show_status === showStatus.takenDown;
  };
  const comments = usePostComments({ post_id, post, isRefused, onChanged: recount });
  const draft = useRef<() => void>(null);
  const { forward, overlay } = useForward(recount);
  const menu = useRef<ActionSheetRef>(null);
  const list = useRef<FlashListRef<CommunityComment>>(null);
  const [postHeight, setPostHeight] = useState(0);
  const [hasLeftAuthor, setHasLeftAuthor] = useState(false);
  const paddingBottom = useBottomGap();

  // The lists behind follow every change, however the user leaves.
  const isDeleted = useRef(false);
  const report = useEffectEvent(
    (now: CommunityPost) => isDeleted.current || emit('postChanged', { ...now, actionType: 'update' }),
  );
  useEffect(() => {
    if (post) report(post);
  }, [post]);

  // The author's own list, opened from here, shows the same post.
  useSignal('postChanged', (change) => {
    const changed = (old: CommunityPost) => applyChange([old], change)[0] ?? old;
    if (post && !isEqual(changed(post), post)) detail.change(changed);
  });

  // Who finds a post deleted on opening it, or while it is open, doesn't meet it again in a list.
  const isGone = Boolean(detail.failure?.text.includes('删除'));
  const reportGone = useEffectEvent(() => emit('postChanged', { ...post, id: Number(post_id), actionType: 'delete' }));
  useEffect(() => {
    if (isGone) reportGone();
  }, [isGone]);

  const showComments = () => list.current?.scrollToOffset({ offset: postHeight, animated: true });
  /** The list stands where it was opened, at the post or at its comments. */
  const [isPlaced, setIsPlaced] = useState(!isReview);
  const place = useEffectEvent(() => {
    list.current?.scrollToOffset({ offset: postHeight, animated: false });
    setIsPlaced(true);
  });
  const canPlace = !isPlaced && post !== undefined && comments.list.answered;
  useEffect(() => {
    if (!canPlace) return;
    const whenLaidOut = setTimeout(place, drawingTime);
    return () => clearTimeout(whenLaidOut);
  }, [canPlace]);

  const like = () => {
    if (!post || isRefused()) return;
    detail.change(toggledLike(post));
    sendLike('post', post, (post.is_user_like ? unlikePost : likePost)({ post_id }));
  };
  const share = () => post && !isRefused() && forward(post);

  const vote = useLockFn(async ({ id }: VoteOption) => {
    if (isRefused()) return;
    // Who has voted on another phone is refused, and sees the result as well.
    if (!(await succeed(votePost({ post_id, vote_id: id })))) return detail.reload();
    detail.change((old) => {
      if (old.is_user_vote) return old;
      const vote_list = old.vote_list?.map((one) =>
        one.id === id ? { ...one, vote_count: (one.vote_count ?? 0) + 1 } : one,
      );
      return { ...old, is_user_vote: 1, user_vote_id: id, vote_list };
    });
  });

  const openAuthor = () => {
    if (fromPage === 'myHomePage' || fromPage === 'search') return closePage(page);
    openPage(page, 'ShopDetailPage', { isSelf, userId: post?.user_id, shopId: post?.shop?.id });
  };

  const follow = async () => {
    if (!authorId || !(await succeed(followUser({ follow_id: authorId })))) return;
    ToastBox.show('关注成功');
    await detail.reload();
  };

  const chat = async () => {
    const convId = authorId && (await succeed(getUserIMInfo({ user_id: authorId })))?.data?.username;
    if (convId) openPage(page, 'ChatView', { convId, chatType: 0 });
  };

  const send = useSendOnce();
  const remove = () =>
    post &&
    send({
      call: () => deletePost({ post_id }),
      isHarmless: true,
      successToast: '删除成功',
      onDone() {
        isDeleted.current = true;
        closePage(page);
        emit('postChanged', { ...post, actionType: 'delete' });
      },
    });

  const entries: [string, () => unknown][] = [
    ['分享', share],
    ['邀请好友看帖', () => isRefused() || openPage(page, 'Invite', { post_id })],
    isSelf ? ['删除', remove] : ['举报', () => ToastBox.show('举报成功')],
  ];
  const openMenu = () => menu.current?.onShowCustomActionSheet((index) => entries[index - 1]?.[1]());

  const drawPost = (shown: CommunityPost) => (
    <>
      <View style={styles.post} onLayout={(event) => setPostHeight(event.nativeEvent.layout.height)}>
        <PostBody
          post={shown}
          onAuthor={() => OnceTap(openAuthor)}
          onVote={vote}
          buttons={
            userId && !isSelf ? (
              <>
                <MainButton isSmall kind="outlined" title="私信" style={styles.small} onPress={chat} />
                <MainButton
                  isSmall
                  title={isFollowed(shown) ? '已关注' : '关注'}
                  disabled={isFollowed(shown) || !Array.isArray(shown.follow_info)}
                  style={styles.small}
                  onPress={follow}
                />
              </>
            ) : null
          }
        />
      </View>
      <SortSwitch
        order={comments.order_type}
        onSort={(order) => OnceTap(() => comments.sort(order).then(() => setTimeout(showComments, drawingTime)))}
      />
      {comments.list.loading && comments.list.rows.length === 0 && <SmallWait />}
    </>
  );

  if (isGone) {
    return (
      <PageFrame title="动态详情">
        <EmptyUi3 url="eye-off" msg="该内容已被删除" />
      </PageFrame>
    );
  }
  return (
    <PageFrame
      title={(hasLeftAuthor && post?.users?.nickname) || '动态详情'}
      goBack={() => (draft.current ?? goBack)()}
      rightIcon={post && 'ellipsis'}
      rightAction={openMenu}
    >
      <RecordView record={detail}>
        {(shown) => (
          <View style={styles.page}>
            <PagedList
              ref={list}
              pager={comments.list}
              extraData={comments}
              empty={<NoComments />}
              ListHeaderComponent={drawPost(shown)}
              renderItem={comments.drawRow}
              onScroll={(event) => setHasLeftAuthor(event.nativeEvent.contentOffset.y > scaleSizeW(100))}
              onRefresh={() => {
                detail.reload();
                comments.list.pull();
              }}
            />
            {!isPlaced && (
              <View style={styles.cover}>
                <Skeleton />
              </View>
            )}
            <View style={[styles.bar, { paddingBottom }]}>
              <CommentEntry onPress={() => comments.write()} />
              <LikeButton isStacked of={shown} onPress={() => OnceTap(like, 500)} />
              <CountButton
                isStacked
                label="评论"
                icon="message-square"
                text={shortCount(shown.comment_count)}
                onPress={showComments}
              />
              <CountButton isStacked label="转发" icon="forward" text={shortCount(shown.share_count)} onPress={share} />
            </View>
          </View>
        )}
      </RecordView>
      <ActionSheet ref={menu} options={['取消', ...entries.map(([text]) => text)]} />
      {comments.overlay}
      {comments.hasDraft && <DraftGuard ref={draft} />}
      {overlay}
    </PageFrame>
  );
}

/** Asks before a begun comment is lost. It is drawn only then: on iOS, a screen with a question follows no swipe back. */
function DraftGuard({ ref }: { ref: Ref<() => void> }) {
  const leave = useLeaveQuestion(true);
  useImperativeHandle(ref, () => leave);
  return null;
}

const SortSwitch = ({ order, onSort }: { order: number; onSort: (order: number) => void }) => (
  <View style={styles.section}>
    <Text style={textStyles.title}>高能评论区</Text>
    <View style={styles.capsule}>
      {['最热', '最新'].map((text, index) => {
        const isChosen = order === index + 1;
        return (
          <Touch
            key={text}
            accessibilityRole="radio"
            aria-checked={isChosen}
            style={[styles.pill, isChosen && styles.chosenPill]}
            onPress={() => onSort(index + 1)}
          >
            <Text style={[textStyles.caption, isChosen && styles.chosenText]}>{text}</Text>
          </Touch>
        );
      })}
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.card },
  cover: { ...StyleSheet.absoluteFill, backgroundColor: colors.page },
  post: { paddingBottom: scaleSizeW(16), backgroundColor: colors.page },
  small: { minWidth: scaleSizeW(112), height: scaleSizeW(56), borderRadius: scaleSizeW(28) },
  section: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(24),
  },
  capsule: { flexDirection: 'row', padding: scaleSizeW(4), borderRadius: scaleSizeW(32), backgroundColor: '#F0F2F6' },
  pill: { paddingHorizontal: scaleSizeW(24), paddingVertical: scaleSizeW(10), borderRadius: scaleSizeW(28) },
  chosenPill: { backgroundColor: colors.card },
  chosenText: { color: colors.text, fontWeight: 'bold' },
  bar: {
    ...barEdge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(32),
    paddingTop: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
  },
});
