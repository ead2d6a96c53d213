import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';

/** A small tag, for several of them in a row; nothing without a text. */
export const blockCard = (text: number | string | null | undefined, backgroundColor: string, color: string) =>
  text ? (
    <View style={[styles.tag, { backgroundColor }]}>
      <Text style={[styles.text, { color }]}>{text}</Text>
    </View>
  ) : null;

const styles = StyleSheet.create({
  tag: {
    alignSelf: 'center',
    marginRight: scaleSizeW(12),
    paddingVertical: scaleSizeW(4),
    paddingHorizontal: scaleSizeW(12),
    borderRadius: scaleSizeW(8),
  },
  text: { fontSize: scaleSizeW(24), lineHeight: scaleSizeW(32) },
});
