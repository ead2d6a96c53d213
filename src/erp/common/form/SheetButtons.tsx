/*
 * Lays out an outlined cancel button and a confirm button of equal width, and hands each press
 * straight to the caller's callback.
 */
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';

interface SheetButtonsProps {
  confirmText: string;
  onCancel: () => void;
  /**
   * May return anything, a promise included; the function is passed to the button as it is.
   */
  onConfirm: () => unknown;
}

/** The two answers at the end of a sheet. */
export const SheetButtons = ({ confirmText, onCancel, onConfirm }: SheetButtonsProps) => (
  <View style={styles.bar}>
    <MainButton kind="outlined" title="取消" style={styles.button} onPress={onCancel} />
    <MainButton title={confirmText} style={styles.button} onPress={onConfirm} />
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: scaleSizeW(24), padding: scaleSizeW(24) },
  button: { flex: 1 },
});
