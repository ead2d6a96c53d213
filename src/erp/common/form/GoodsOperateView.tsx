/*
 * Draws the row of buttons with which a form asks for goods: a scan beside a manual choice, or a
 * single button to add goods. Both rows are built from one local button and only pass presses on
 * to the callbacks, so the screen that uses them does the scanning and choosing.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

interface GoodsOperateViewProps {
  onTapScan: () => void;
  onTapSelect: () => void;
}

/** The two ways to add goods to a form. */
export const GoodsOperateView = ({ onTapScan, onTapSelect }: GoodsOperateViewProps) => (
  <View style={styles.row}>
    <Button title="扫码添加" isOutlined onPress={onTapScan} />
    <Button title="手动选择" onPress={onTapSelect} />
  </View>
);

/** The one button of forms whose goods aren't scanned. */
export const GoodsOperateView2 = ({ onTapSelect, hide }: { onTapSelect: () => void; hide?: boolean }) =>
  hide ? null : (
    <View style={styles.row}>
      <Button title="添加商品" onPress={onTapSelect} />
    </View>
  );

/**
 * The outlined look comes later in each style array and replaces only the ground and the text
 * colour, so the blue border stays. Buttons share the row by `flex: 1`: two of them get (646 - 24)
 * / 2 = 311 design units each, a single one all 646.
 */
const Button = ({ title, isOutlined, onPress }: { title: string; isOutlined?: boolean; onPress: () => void }) => (
  <Touch hitSlop={scaleSizeW(8)} style={[styles.button, isOutlined && styles.outlined]} onPress={onPress}>
    <Text style={[styles.text, isOutlined && styles.blue]}>{title}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  row: { width: scaleSizeW(646), flexDirection: 'row', alignSelf: 'center', gap: scaleSizeW(24) },
  button: {
    flex: 1,
    height: scaleSizeW(64),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#2F86F6',
    borderRadius: scaleSizeW(12),
    backgroundColor: '#2F86F6',
  },
  outlined: { backgroundColor: colors.card },
  text: { color: colors.inverse, fontSize: scaleSizeW(28) },
  blue: { color: '#2F86F6' },
});
