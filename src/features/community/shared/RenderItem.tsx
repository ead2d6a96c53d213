/*
 * Draws one community post as a card: author, texts, media, links, hot comment and a row of
 * buttons. The card keeps no state of its own; taps on it go to the `feed` that the whole list
 * shares. A like, for example, leaves through `feed.likeOnePost`, which announces the change, and
 * the list's rows then bring the changed post back as `item`. `Media` picks the middle part by the
 * post's type and draws nothing for a type it doesn't know.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { card } from '@/ui/styles';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { LateVideoCell } from '@/ui/video/LateVideoCell';
import { Author } from '../feed/Author';
import { ExtraExpend, hasLinks } from '../feed/ExtraExpend';
import { CountButton, LikeButton } from '../feed/LikeButton';
import { Pictures, Tiles, Withheld } from '../feed/Tiles';
import { VoteBox } from '../feed/VoteBox';
import { ZoneChip } from '../feed/ZoneChip';
import { firstPicture, goodsOf, shortCount, videoBlock } from '../rules';
import { type CommunityPost, postTypes, showStatus } from '../types';
import type { PostFeed } from './usePostFeed';

interface RenderItemProps {
  item: CommunityPost;
  /**
   * One object for the whole list, made by `usePostFeed`; a separate one per card would let
   * several videos play at once.
   */
  feed: PostFeed;
}

/** A post as a card in a list. */
export function RenderItem({ item, feed }: RenderItemProps) {
  const { id, title, content, hot_comment } = item;
  // Looked at only on the user's own page; in other lists the card ignores `show_status`.
  const isTakenDown = feed.fromPage === 'myHomePage' && item.show_status === showStatus.takenDown;
  // Wraps a button's action and decides at the tap. On a taken-down post, forward, comment and
  // both likes end in the toast, while a tap on the card itself still opens the post.
  const allowed = (action: () => unknown) => () => (isTakenDown ? ToastBox.show('已下架内容不允许互动') : action());

  // `accessible={false}` keeps the card from becoming one element for screen readers, which would
  // hide the buttons inside it.
  return (
    <Pressable accessible={false} style={styles.card} onPress={() => feed.goCommunityDetail({ id })}>
      <Author post={item}>{isTakenDown && <Tag text="已下架" tone="grey" />}</Author>
      {Boolean(title || content) && (
        <View style={styles.texts}>
          {Boolean(title) && (
            <Text numberOfLines={2} style={styles.title}>
              {title}
            </Text>
          )}
          {Boolean(content) && (
            <Text numberOfLines={3} style={styles.content}>
              {content}
            </Text>
          )}
        </View>
      )}
      <Media item={item} feed={feed} />
      {hasLinks(item) && <ExtraExpend info={item} />}
      {hot_comment?.id ? (
        <View style={styles.comment}>
          <View style={styles.row}>
            <Tag text="热评" tone="warning" />
            <Text numberOfLines={1} style={styles.commenter}>
              {hot_comment.users?.nickname || '-'}
            </Text>
            <LikeButton of={hot_comment} what="热评" onPress={allowed(() => feed.likeHotComment(item))} />
          </View>
          {Boolean(hot_comment.content) && (
            <Text numberOfLines={2} style={styles.commentText}>
              {hot_comment.content}
            </Text>
          )}
          <Pictures list={hot_comment.image_list} owner={hot_comment} layout="strip" height={186} />
        </View>
      ) : null}
      <View style={styles.row}>
        <ZoneChip post={item} disabled={feed.fromPage === 'Community'} />
        <View style={styles.buttons}>
          <CountButton
            label="转发"
            icon="forward"
            text={shortCount(item.share_count)}
            onPress={allowed(() => feed.forward(item))}
          />
          <CountButton
            label="评论"
            icon="message-square"
            text={shortCount(item.comment_count)}
            onPress={allowed(() => feed.goCommunityDetail({ id, isReview: true }))}
          />
          <LikeButton of={item} onPress={allowed(() => feed.likeOnePost(item))} />
        </View>
      </View>
    </Pressable>
  );
}

function Media({ item, feed }: RenderItemProps) {
  const page = usePage();
  const openPost = () => feed.goCommunityDetail({ id: item.id });

  if (item.type === postTypes.pictures || item.type === postTypes.vote) {
    return (
      <>
        <Pictures list={item.material} owner={item} layout="strip" />
        {item.type === postTypes.vote && <VoteBox post={item} />}
      </>
    );
  }
  if (item.type === postTypes.goods) {
    const goods = goodsOf(item);
    // The third tile, index 2, opens the post instead of its goods, so the rest of the goods can
    // be reached from there. With five goods, tiles 0 and 1 open their own goods and tile 2 the
    // post.
    const open = (index: number) =>
      index === 2
        ? openPost()
        : skipPage(page, 'MyGoodsDetailView', { stock_code: goods[index]?.goods_stock_code ?? '' });
    return <Tiles urls={goods.map((one) => firstPicture(one.front_pic))} layout="strip" label="商品" onPress={open} />;
  }

  // Just the first material counts, as in the feed's choice of the video to play. A video post
  // without material draws nothing.
  const [video] = item.material ?? [];
  if (item.type !== postTypes.video || !video) return null;
  // A text here takes the place of the player. The feed skips such posts by the same check, so a
  // withheld video isn't chosen to play.
  const block = videoBlock(video);
  // `videoIndex` in `feed.video` holds the id of the chosen video, not a row number, and -1 for
  // none. The key gives another video a new cell instead of the old one's state. The cell gets a
  // press handler only where playing is disabled; the tap then opens the post.
  return (
    <View style={styles.video}>
      {block ? (
        <Withheld text={block} />
      ) : (
        <LateVideoCell
          key={video.id}
          {...feed.video}
          autoPlay
          data={video}
          onPressVideo={feed.video.disabledPlay ? openPost : undefined}
        />
      )}
    </View>
  );
}

/**
 * `overflow: 'hidden'` on the video box cuts the player to the rounded corners.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  texts: { gap: scaleSizeW(8) },
  title: { ...textStyles.title, fontSize: scaleSizeW(30), lineHeight: scaleSizeW(44) },
  content: { ...textStyles.label, lineHeight: scaleSizeW(42) },
  video: { height: scaleSizeW(372), borderRadius: scaleSizeW(12), overflow: 'hidden' },
  comment: {
    gap: scaleSizeW(12),
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  commenter: { ...textStyles.caption, flex: 1 },
  commentText: { color: colors.body, fontSize: scaleSizeW(26), lineHeight: scaleSizeW(38) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  buttons: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', gap: scaleSizeW(38) },
});
