/*
 * Lists the shop levels, each with its badge and the range of goods it covers. A level stores only
 * its lower bound, so the upper one is taken from the level after it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { shopLevels, UserGradeContent } from '@/features/shopCard/shared/UserGradeContent';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';

/**
 * Relies on levels in ascending order. With bounds of 0, 10 and 50, for example, the texts are
 * 小于10, 10-49 and 50+; the last level has no next bound.
 */
function rangeOf(from: number, next?: number) {
  if (!next) return `${from}+`;
  return from ? `${from}-${next - 1}` : `小于${next}`;
}

/** How many goods a shop has at each level. */
export default function LevelDescription() {
  return (
    <PageFrame title="等级说明">
      <View style={styles.page}>
        {shopLevels.map(({ from }, index) => (
          <View key={from} style={styles.row}>
            <UserGradeContent num={from} width={154} height={40} />
            <Text style={textStyles.value}>货品数量{rangeOf(from, shopLevels[index + 1]?.from)}</Text>
          </View>
        ))}
      </View>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: scaleSizeW(32), backgroundColor: colors.card },
  row: {
    height: scaleSizeW(120),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
});
