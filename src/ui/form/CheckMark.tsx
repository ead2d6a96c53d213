/*
 * Draws a ring that is filled and gets a tick once `isChecked` is true; it takes no taps itself.
 */
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { colors } from '../theme';

/** The round mark of a row that can be chosen; the row is the button. */
export function CheckMark({ isChecked, size = 40 }: { isChecked: boolean; size?: number }) {
  // Half of `side` as radius makes the square a circle. The tick is reckoned from the unscaled
  // `size`: 26 for the default 40.
  const side = scaleSizeW(size);
  return (
    <View style={[styles.mark, { width: side, height: side, borderRadius: side / 2 }, isChecked && styles.checked]}>
      {isChecked && <Icon name="check" size={size * 0.65} color={colors.inverse} strokeWidth={3.5} />}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { alignItems: 'center', justifyContent: 'center', borderWidth: scaleSizeW(2), borderColor: colors.hint },
  checked: { borderColor: colors.accent, backgroundColor: colors.accent },
});
