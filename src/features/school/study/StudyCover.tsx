/*
 * Lays a dark band over the foot of a cover and fills it from the left by the studied percent. The
 * remaining props go on to `Cover` as its size.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { colors } from '@/ui/theme';
import { Cover } from '../components/Cover';
import type { StudyRecord } from '../types';

interface StudyCoverProps {
  record: StudyRecord;
  width: number;
  height: number;
  /**
   * Takes the place of the percent label. Only undefined or null falls back to it, so an empty
   * string leaves the band without words.
   */
  text?: string;
}

/** The cover of a content, with a bar for the share that has been studied. */
export const StudyCover = ({ record: { goods, degree }, text, ...size }: StudyCoverProps) => (
  <Cover url={goods?.cover_img_url} {...size}>
    <View style={styles.band}>
      <View style={[styles.bar, { width: `${Math.min(degree ?? 0, 100)}%` }]} />
      <Text style={styles.text}>{text ?? `已学${degree ?? 0}%`}</Text>
    </View>
  </Cover>
);

/**
 * The bar is out of the layout, so the text's line height alone gives the band its height.
 */
const styles = StyleSheet.create({
  band: { position: 'absolute', right: 0, bottom: 0, left: 0, backgroundColor: 'rgba(0,0,0,0.5)' },
  bar: { position: 'absolute', height: '100%', backgroundColor: colors.accent },
  text: { marginLeft: scaleSizeW(12), color: colors.inverse, fontSize: scaleSizeW(22), lineHeight: scaleSizeW(38) },
});
