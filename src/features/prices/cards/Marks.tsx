/*
 * Draws a style's tags, or an empty row for a missing style. The numeric flags pass through
 * Boolean because React Native would try to render a bare 0 as text outside a Text.
 */
import { StyleSheet, View } from 'react-native';
import type { PlatformItem } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { row } from '@/ui/styles';
import { Tag } from '@/ui/text/Tag';

/** Lie on the upper left corner of a style's picture. */
export const Marks = ({ of }: { of?: (Partial<PlatformItem> & { isSame?: boolean }) | null }) => (
  <View style={styles.marks}>
    {of?.isSame && <Tag text="相似款" />}
    {Boolean(of?.tag_hot) && <Tag text="热门" tone="danger" />}
    {Boolean(of?.tag_new) && <Tag text="新品" tone="success" />}
  </View>
);

const styles = StyleSheet.create({
  marks: { ...row, position: 'absolute', top: scaleSizeW(8), left: scaleSizeW(8), gap: scaleSizeW(6) },
});
