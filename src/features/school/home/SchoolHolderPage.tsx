import { range } from 'es-toolkit/math/range';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Bone } from '../components/Bone';

/** How many blocks of which size stand in each row. */
const rows = [
  [2, 346, 154],
  [1, 324, 44],
  [5, 120, 120],
  [5, 120, 120],
  [1, 324, 44],
  [5, 168, 104],
  [1, 702, 238],
  [1, 324, 44],
  [5, 574, 310],
] as const;

/** The shape of the home, until the first of its answers has come. */
export const SchoolHolderPage = () => (
  <View accessible accessibilityRole="progressbar" accessibilityLabel="加载中" style={styles.page}>
    {[...rows.entries()].map(([row, [count, width, height]]) => (
      <View key={row} style={styles.row}>
        {range(count).map((place) => (
          <Bone key={place} width={width} height={height} radius={12} />
        ))}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, gap: scaleSizeW(32), padding: scaleSizeW(24), overflow: 'hidden' },
  row: { flexDirection: 'row', gap: scaleSizeW(24) },
});
