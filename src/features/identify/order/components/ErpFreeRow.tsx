/*
 * Draws a radio row that offers a free count as the way to pay. It shows what it is given and
 * reports taps; the -1 is fixed text, and nothing is counted down here.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '@/ui/CheckMark';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';

interface ErpFreeRowProps {
  /** Free counts that are left. */
  count: number;
  /**
   * Sets both the check mark and the state that a screen reader announces.
   */
  isSelected: boolean;
  /**
   * Runs on a tap whatever `count` is, even at 0, so whether the row is offered at all is up to
   * the caller.
   */
  onPress: () => void;
}

/** Pays with one of the free counts that come with the workbench. */
export const ErpFreeRow = ({ count, isSelected, onPress }: ErpFreeRowProps) => (
  <Touch accessibilityRole="radio" aria-checked={isSelected} style={styles.row} onPress={onPress}>
    <View style={styles.icon}>
      <Icon name="store" size={30} color="#ffffff" />
    </View>
    <View style={styles.texts}>
      <Text style={styles.title}>ERP免费次数</Text>
      <Text style={styles.note}>剩余{count}</Text>
    </View>
    <Text style={styles.used}>-1次</Text>
    <CheckMark isChecked={isSelected} />
  </Touch>
);

/**
 * `flex: 1` on the texts takes up the free width and pushes the cost and the check mark to the
 * right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: scaleSizeW(88), gap: scaleSizeW(20) },
  icon: {
    width: scaleSizeW(48),
    height: scaleSizeW(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(12),
    backgroundColor: '#FF7D41',
  },
  texts: { flex: 1 },
  title: { color: '#111A34', fontSize: scaleSizeW(28) },
  note: { color: '#858B9C', fontSize: scaleSizeW(22) },
  used: { color: '#FF4A50', fontSize: scaleSizeW(26) },
});
