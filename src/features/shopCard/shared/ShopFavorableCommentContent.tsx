/*
 * Draws a strip with the reviewers' avatars, up to two of their names and the total of good
 * reviews. The caller supplies both the list and the total; nothing is loaded or counted here.
 * Without reviews the strip is left out entirely.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import type { ShopReview } from '@/features/shopSettings/types';
import { ImagePre } from '@/ui/image/ImagePre';
import { colors } from '@/ui/theme';

/**
 * A gradient needs at least two colours; the same one twice gives a flat ground.
 */
const light = { ground: [colors.field, colors.field], color: colors.text, count: colors.warning } as const;
const dark = { ground: ['#3B4257', '#1B2136'], color: colors.inverse, count: '#F5D99B' } as const;

export interface FavorableComments {
  /** The latest five. */
  favorableCommentList?: ShopReview[] | null;
  /**
   * Counts all good reviews, so it can exceed the length of the list. A missing total is shown as
   * 0.
   */
  favorableCommentTotal?: number;
}

interface StripProps extends FavorableComments {
  /** The light look. */
  boolShopList?: boolean;
  /**
   * Applied after the strip's own style, so it wins where both set the same property.
   */
  style?: StyleProp<ViewStyle>;
}

/** Who has spoken well of a shop, in one line. */
export function ShopFavorableCommentContent(props: StripProps) {
  const { favorableCommentList: reviews, favorableCommentTotal, boolShopList, style } = props;
  // Null, undefined and an empty list all end here, whatever the total says.
  if (!reviews?.length) return null;
  const { ground, color, count } = boolShopList ? light : dark;
  // The cut to two comes before nameless shops are dropped, so a third review doesn't fill a gap:
  // A, nameless, C gives "A，". The last name keeps its comma too.
  const names = reviews.slice(0, 2).flatMap(({ shop }) => (shop?.name ? `${shop.name}，` : []));
  return (
    <LinearGradient colors={ground} style={[styles.strip, style]}>
      <View style={styles.avatars}>
        {reviews.map(({ id, shop }) =>
          shop?.avatar ? <ImagePre key={id} url={shop.avatar} style={styles.avatar} /> : null,
        )}
      </View>
      <Text numberOfLines={1} style={[styles.text, styles.names, { color }]}>
        {names.join('')}
      </Text>
      <Text style={[styles.text, styles.end, { color }]}>
        等<Text style={[styles.count, { color: count }]}>{favorableCommentTotal ?? 0}人</Text>觉得TA靠谱！
      </Text>
    </LinearGradient>
  );
}

/**
 * Avatars overlap: with a width of 56 and a left margin of -40, the next one starts 16 further on,
 * so five take 56 + 4 × 16 = 120. The left padding of 40 makes up for the margin of the first.
 */
const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scaleSizeW(116),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(16),
  },
  avatars: { flexDirection: 'row', paddingLeft: scaleSizeW(40), marginRight: scaleSizeW(14) },
  avatar: {
    width: scaleSizeW(56),
    height: scaleSizeW(56),
    marginLeft: scaleSizeW(-40),
    borderRadius: scaleSizeW(28),
    borderWidth: scaleSizeW(2),
    borderColor: colors.card,
  },
  text: { fontSize: scaleSizeW(24), lineHeight: scaleSizeW(40) },
  names: { flexShrink: 1 },
  // A browser would break the line here instead of cutting the names.
  end: { flexShrink: 0 },
  count: { fontSize: scaleSizeW(30), fontWeight: 'bold' },
});
