/*
 * Draws one article of a list with its picture, title, mark, detail and date, and the bones that
 * hold its place during loading. Both use the same row style, so padding and background agree. The
 * row keeps no state: it gets the article as a prop and passes its id to `openArticle` on a tap.
 */
import dayjs from 'dayjs';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { RowBones } from '../components/Bone';
import { Cover } from '../components/Cover';
import { useOpen } from '../components/useOpen';
import type { OrvaneArticle } from '../types';

interface ArticleRowProps {
  article: OrvaneArticle;
  level?: number;
  /** Free articles carry the mark "免费". */
  marksFree?: boolean;
}

/** An article in a list; a tap opens it. */
export function ArticleRow({ article, level, marksFree }: ArticleRowProps) {
  const { openArticle } = useOpen();
  // Either of `vip` and `is_enjoy_vip` is enough for the member mark, which goes before the free
  // one. An article with neither shows "免费" only if the list asks for it with `marksFree`. A
  // missing `created_at` is shown as "-".
  const { id, image, title, detail, created_at, vip, is_enjoy_vip } = article;
  return (
    <Touch style={styles.row} onPress={() => openArticle(id)}>
      <Cover url={image} width={128} height={128} radius={8} level={level} />
      <View style={styles.texts}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          {vip || is_enjoy_vip ? <Tag text="会员" tone="member" /> : marksFree && <Tag text="免费" />}
        </View>
        <Text numberOfLines={1} style={textStyles.caption}>
          {detail}
        </Text>
        <View style={styles.line}>
          <Icon name="clock" size={20} color={colors.caption} />
          <Text style={styles.date}>{created_at ? dayjs(created_at).format('YYYY/MM/DD') : '-'}</Text>
        </View>
      </View>
    </Touch>
  );
}

/**
 * The picture has the size of the real cover, and the three lines stand for title, detail and
 * date.
 */
export const ArticleBones = () => (
  <View style={styles.row}>
    <RowBones
      picture={[128, 128]}
      lines={[
        [300, 30],
        [410, 28],
        [200, 28],
      ]}
    />
  </View>
);

/**
 * `flexShrink` makes a long title give way, so the mark beside it stays in view.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: scaleSizeW(16),
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  texts: { flex: 1, justifyContent: 'space-between' },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  title: { ...textStyles.value, flexShrink: 1, fontWeight: '500' },
  date: { color: colors.caption, fontSize: scaleSizeW(22) },
});
