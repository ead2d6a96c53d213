import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { Video } from '@/ui/video/Video';
import { Author } from '../feed/Author';
import { ExtraExpend, hasLinks } from '../feed/ExtraExpend';
import { Pictures, Tiles, Withheld } from '../feed/Tiles';
import { VoteBox } from '../feed/VoteBox';
import { ZoneChip } from '../feed/ZoneChip';
import { firstPicture, goodsOf, videoBlock } from '../rules';
import { type CommunityPost, postTypes, showStatus, type VoteOption } from '../types';

interface PostBodyProps {
  post: CommunityPost;
  /** Beside the author. */
  buttons: ReactNode;
  onAuthor: () => void;
  onVote: (option: VoteOption) => void;
}

/** A post in full: author, text, all its media and its links. */
export const PostBody = ({ post, buttons, onAuthor, onVote }: PostBodyProps) => (
  <View style={styles.post}>
    {post.show_status === showStatus.takenDown && <Text style={styles.takenDown}>该内容已被平台下架，仅自己可见</Text>}
    <View style={styles.head}>
      <Touch style={styles.author} onPress={onAuthor}>
        <Author post={post} />
      </Touch>
      {buttons}
    </View>
    {Boolean(post.title) && <Text style={styles.title}>{post.title}</Text>}
    {Boolean(post.content) && (
      <Text selectable style={styles.content}>
        {post.content}
      </Text>
    )}
    <Media post={post} />
    {post.type === postTypes.vote && <VoteBox post={post} onVote={onVote} />}
    {hasLinks(post) && <ExtraExpend info={post} isDetail />}
    <ZoneChip post={post} />
  </View>
);

function Media({ post }: { post: CommunityPost }) {
  const page = usePage();
  if (post.type === postTypes.pictures || post.type === postTypes.vote) {
    return <Pictures list={post.material} owner={post} layout={post.type === postTypes.pictures ? 'large' : 'pair'} />;
  }
  if (post.type === postTypes.goods) {
    const goods = goodsOf(post);
    const open = (index: number) =>
      skipPage(page, 'MyGoodsDetailView', { stock_code: goods[index]?.goods_stock_code ?? '' });
    return <Tiles urls={goods.map((one) => firstPicture(one.front_pic))} layout="large" label="商品" onPress={open} />;
  }
  const [video] = post.material ?? [];
  if (post.type !== postTypes.video || !video) return null;
  const block = videoBlock(video);
  return (
    <View style={[styles.video, block ? styles.withheld : undefined]}>
      {block ? <Withheld text={block} /> : <Video autoPlay url={video.material_url} lockRatio={2} />}
    </View>
  );
}

const styles = StyleSheet.create({
  post: { gap: scaleSizeW(24), padding: scaleSizeW(24), backgroundColor: colors.card },
  takenDown: {
    ...textStyles.caption,
    padding: scaleSizeW(16),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.warningSoft,
    color: colors.warning,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  author: { flex: 1 },
  title: { ...textStyles.title, fontSize: scaleSizeW(36), lineHeight: scaleSizeW(52) },
  content: { color: colors.text, fontSize: scaleSizeW(30), lineHeight: scaleSizeW(48) },
  video: { marginHorizontal: scaleSizeW(-24), overflow: 'hidden' },
  withheld: { height: scaleSizeW(422) },
});
