/*
 * Fetches a zone's top posts with useHotPosts and draws them as a compact ranking with HotPosts.
 * The hook gives undefined when the ranking would add nothing to the zone's own list, so a caller
 * has to check for posts before rendering. The component holds no state and hands the tapped
 * post's id to onOpen.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { lastPageOf } from '@/ui/list/pages';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { getPostList } from '../api';
import { zoneFilter } from '../shared/Review';
import type { CommunityPost } from '../types';

const orange = '#E67E19';
/**
 * Shared by the request and by the page count in useHotPosts, so both work with the same page
 * size.
 */
const paging = { page: 1, per_page: 3 };

/** The three hottest posts of a zone; none where it has no more than those. */
export const useHotPosts = (zone: number) =>
  useRecord({
    ask: () => getPostList({ ...paging, order_type: 1, ...zoneFilter(zone) }),
    of: [zone],
    // More than one page means that posts exist beyond these three. With 3 posts there is one page
    // and the result is undefined; with 4 there are two pages and the first three are returned.
    read: (hot) => (lastPageOf(hot, paging) > 1 ? hot.data : undefined),
    focus: true,
    isQuiet: true,
  });

/** A line for each of a zone's hottest posts. */
export function HotPosts({ posts, onOpen }: { posts: CommunityPost[]; onOpen: (params: { id: number }) => void }) {
  // The place comes from the array order, so posts must arrive already ranked. A post without a
  // title shows its content, with each run of whitespace and line breaks folded into one space so
  // that the single line is filled with text.
  return (
    <View style={styles.list}>
      {posts.map(({ id, title, content }, index) => (
        <Touch key={id} style={styles.row} onPress={() => onOpen({ id })}>
          {index === 0 ? <Icon name="medal" color={orange} /> : <Text style={styles.place}>{index + 1}</Text>}
          <Text numberOfLines={1} style={styles.title}>
            {(title || content)?.replace(/\s+/g, ' ')}
          </Text>
          {index === 0 && <Tag text="热" tone="danger" />}
        </Touch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: scaleSizeW(20), borderRadius: scaleSizeW(16), backgroundColor: colors.field },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12), height: scaleSizeW(72) },
  place: { width: scaleSizeW(40), color: orange, fontSize: scaleSizeW(28), fontWeight: 'bold', textAlign: 'center' },
  title: { ...textStyles.value, flex: 1, fontSize: scaleSizeW(26) },
});
