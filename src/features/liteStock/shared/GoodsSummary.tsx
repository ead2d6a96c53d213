import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { textStyles } from '@/ui/theme';

interface GoodsSummaryProps {
  picture?: string;
  title?: string;
  note?: string;
  /** The lowest line: a price, with what stands beside it. */
  children?: ReactNode;
}

/** A goods item of the simple books on a card. */
export const GoodsSummary = ({ picture, title, note, children }: GoodsSummaryProps) => (
  <View style={styles.row}>
    <ImagePre key={picture} url={picture} style={styles.picture} />
    <View style={styles.texts}>
      <Text numberOfLines={3} style={styles.title}>
        {title}
      </Text>
      {note ? <Text style={textStyles.caption}>{note}</Text> : null}
      <View style={styles.foot}>{children}</View>
    </View>
  </View>
);

/** The small buttons at the foot of a card. */
export const CardButtons = ({ children }: { children: ReactNode }) => <View style={styles.buttons}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scaleSizeW(20) },
  picture: { width: scaleSizeW(176), height: scaleSizeW(176), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, gap: scaleSizeW(8) },
  title: { ...textStyles.value, lineHeight: scaleSizeW(40), fontWeight: '600' },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginTop: 'auto' },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: scaleSizeW(16) },
});
