/*
 * Puts a notice into a pill of fixed height, at rest or moving depending on its length alone.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Carousel } from '@/ui/tabs/Carousel';
import { darkText } from './dark';

/** The room's notice; one of more than `limit` characters runs. */
export function NoticePill({ text, limit }: { text?: string; limit: number }) {
  // Covers undefined and the empty string, so callers can pass a missing notice straight on.
  if (!text) return null;
  // With a limit of 20, a text of 20 stands still and one of 21 runs; `length` counts UTF-16
  // units, so an emoji may count twice.
  return (
    <View style={[styles.notice, text.length <= limit && styles.still]}>
      {text.length > limit ? (
        <Carousel textList={[{ label: '1', value: text }]} textStyle={styles.small} />
      ) : (
        <Text style={styles.small}>{text}</Text>
      )}
    </View>
  );
}

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

const styles = StyleSheet.create({
  small: { ...darkText.value, fontSize: scaleSizeW(24) },
  notice: {
    ...centred,
    alignSelf: 'center',
    maxWidth: scaleSizeW(680),
    height: scaleSizeW(40),
    overflow: 'hidden',
    borderRadius: scaleSizeW(20),
    backgroundColor: 'rgba(214,106,0,0.8)',
  },
  still: { paddingHorizontal: scaleSizeW(20) },
});
