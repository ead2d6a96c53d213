/*
 * Draws a tinted square with the first character of a brand name. The name is trimmed and then
 * spread by code points, so a character made of a surrogate pair isn't cut in half; an empty name
 * leaves the square blank.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors } from '@/ui/theme';

/** Stands for the logo that a shop's own brand doesn't have. */
export const OwnBrandMark = ({ name = '' }: { name?: string }) => (
  <View style={styles.mark}>
    <Text style={styles.text}>{[...name.trim()][0]}</Text>
  </View>
);

const styles = StyleSheet.create({
  mark: {
    width: scaleSizeW(52),
    height: scaleSizeW(52),
    margin: scaleSizeW(6),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(8),
    backgroundColor: 'rgba(2, 139, 254, .2)',
  },
  text: { color: colors.accent, fontSize: scaleSizeW(28) },
});
