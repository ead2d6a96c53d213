/*
 * Lays categories out as tappable tiles with a picture, a name and, where `is_insured` is truthy,
 * a badge in the corner. The flag goes through `Boolean` because a bare 0 would otherwise be
 * rendered as text outside a `Text`, which React Native rejects.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { IdentifyCategory } from '../../types';

/**
 * `is_insured` becomes optional while the other fields stay required, so lists that lack the flag
 * fit too.
 */
type Category = Omit<IdentifyCategory, 'is_insured'> & Partial<IdentifyCategory>;

/**
 * Generic so that `onPress` receives the caller's own type of category, not the looser one above.
 */
interface CategoryTilesProps<T extends Category> {
  categories: T[];
  onPress: (category: T) => void;
}

/** Categories, two to a row; those with a guarantee say so. */
export const CategoryTiles = <T extends Category>({ categories, onPress }: CategoryTilesProps<T>) => (
  <View style={styles.tiles}>
    {categories.map((category) => (
      <Touch key={category.category_id} style={styles.tile} onPress={() => onPress(category)}>
        <ImagePre url={category.category_pic} style={styles.picture} />
        <Text numberOfLines={1} style={styles.name}>
          {category.category_name}
        </Text>
        {Boolean(category.is_insured) && <Text style={styles.badge}>可兜底</Text>}
      </Touch>
    ))}
  </View>
);

/**
 * A row takes 30 + 335 + 20 + 335 + 30 = 750 units; on a screen of that width a wider tile or gap
 * would wrap to one per row. The tile's `overflow` clips the badge to its rounded corner.
 */
const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(20), paddingHorizontal: scaleSizeW(30) },
  tile: {
    overflow: 'hidden',
    width: scaleSizeW(335),
    height: scaleSizeW(144),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.page,
  },
  picture: { width: scaleSizeW(96), height: scaleSizeW(96), borderRadius: scaleSizeW(12) },
  name: { flex: 1, color: colors.text, fontSize: scaleSizeW(30) },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingVertical: scaleSizeW(4),
    paddingHorizontal: scaleSizeW(12),
    borderBottomLeftRadius: scaleSizeW(16),
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    backgroundColor: colors.warning,
  },
});
