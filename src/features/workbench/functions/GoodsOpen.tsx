/*
 * Draws two cards of equal width side by side, each with a title, a line of text and a coloured
 * icon, and calls the caller's handler for the one tapped.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/** The two things that a shop does most: booking goods in, and selling. */
export function GoodsOpen({ onBookIn, onSell }: { onBookIn: () => void; onSell: () => void }) {
  // `as const` keeps the icon names as literals, which `Icon` needs for its `name`. The titles
  // double as React keys and so have to differ.
  const actions = [
    { title: '商品入库', line: '快速入库商品', icon: 'package-plus', color: colors.accent, onPress: onBookIn },
    { title: '销售开单', line: '系统快速开单', icon: 'file-plus', color: colors.orange, onPress: onSell },
  ] as const;
  return (
    <View style={styles.row}>
      {actions.map(({ title, line, icon, color, onPress }) => (
        <Touch key={title} style={styles.action} onPress={onPress}>
          <View>
            <Text style={textStyles.title}>{title}</Text>
            <Text style={textStyles.caption}>{line}</Text>
          </View>
          <View style={[styles.icon, { backgroundColor: color }]}>
            <Icon name={icon} size={44} color={colors.inverse} />
          </View>
        </Touch>
      ))}
    </View>
  );
}

/**
 * In `action` the margin of 0 must come after `...card` to override it; the row sets the outer
 * margin and the gap.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(24), marginHorizontal: scaleSizeW(24) },
  action: {
    ...card,
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: 0,
  },
  icon: { padding: scaleSizeW(18), borderRadius: scaleSizeW(40) },
});
