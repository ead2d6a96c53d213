import { type ReactNode, useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import type { useSelectionSet } from '@/core/useSelectionSet';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

interface SelectionBarProps {
  rows: { id: number }[];
  selection: ReturnType<typeof useSelectionSet<number>>;
  /** The text of the button. */
  title: string;
  /** Behind the number of chosen goods. */
  unit?: string;
  /** Said when nothing is chosen. */
  emptyText?: string;
  onSubmit: () => unknown;
  /** Shown in the place of the number of chosen rows. */
  count?: number;
  /** Further actions, before the button. */
  children?: ReactNode;
}

/** Below a list whose rows are being chosen: chooses all that are loaded, counts them, and goes on with them. */
export function SelectionBar(props: SelectionBarProps) {
  const { rows, selection, title, unit, emptyText = '请选择商品', onSubmit, count = selection.size, children } = props;
  const isAll = selection.size > 0 && rows.every(({ id }) => selection.has(id));
  // Taps are measured here, not by the clock of the app: that would hold back the screen that the button opens next.
  const lastTap = useRef(0);
  const selectAll = () => {
    const now = Date.now();
    if (Math.abs(now - lastTap.current) < 300) return;
    lastTap.current = now;
    selection.setValue(isAll ? [] : rows.map(({ id }) => id));
  };
  return (
    <BottomBar style={styles.bar}>
      <Touch accessibilityRole="checkbox" aria-checked={isAll} style={layout.row} onPress={selectAll}>
        <CheckMark isChecked={isAll} />
        <Text style={textStyles.value}>全选</Text>
        <View style={styles.divider} />
        <Text style={textStyles.value}>
          已选 <Text style={styles.count}>{count}</Text>
          {unit && ` ${unit}`}
        </Text>
      </Touch>
      {children}
      <MainButton
        title={title}
        style={!children && styles.button}
        onPress={() => (selection.size > 0 ? onSubmit() : ToastBox.show(emptyText))}
      />
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between' },
  divider: { width: 1, height: scaleSizeW(28), backgroundColor: colors.line },
  count: { color: colors.accent, fontWeight: 'bold' },
  button: { minWidth: scaleSizeW(260) },
});
