/*
 * Provides the headings, the tip line and the two tables from which the testing report is put
 * together. The pieces keep no state and draw just what they are given. Both tables are rows of
 * flex cells with shared styles, and the small gaps between the cells act as grid lines.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { colors, textStyles } from '@/ui/theme';
import type { DetectionReport } from '../types';

/**
 * Stands above a card, while CardTitle heads a part within one. The header role tells screen
 * readers that this text is a heading.
 */
export const Title = ({ title }: { title: string }) => (
  <View style={styles.title}>
    <View style={styles.rule} />
    <Text accessibilityRole="header" style={textStyles.title}>
      {title}
    </Text>
    <View style={styles.rule} />
  </View>
);

export const CardTitle = ({ title }: { title: string }) => (
  <View style={styles.cardTitle}>
    <Text style={styles.bold}>{title}</Text>
    <Icon name="sparkles" size={26} color={colors.accent} />
  </View>
);

/**
 * Adds the prefix itself, so callers pass the bare tip.
 */
export const TipText = ({ text }: { text: string }) => <Text style={styles.tip}>温馨提示：{text}</Text>;

interface TableEntry {
  label: string;
  /**
   * Text or an element. React Native needs strings inside a Text, so plain values are wrapped,
   * while an element such as a row of pictures goes into the cell as it is. An empty string and 0
   * count as no value.
   */
  value?: ReactNode;
}

/** Labels and their values; "-" where there is none. */
export const Table = ({ column, labelWidth = 179 }: { column: TableEntry[]; labelWidth?: number }) => (
  <View style={styles.table}>
    {column.map(({ label, value }, at) => (
      <View key={at} style={styles.row}>
        <View style={[styles.cell, styles.head, { width: scaleSizeW(labelWidth) }]}>
          <Text style={styles.text}>{label}</Text>
        </View>
        <View style={[styles.cell, styles.wide, at % 2 === 0 && styles.darker]}>
          {value && typeof value === 'object' ? value : <Text style={styles.text}>{value || '-'}</Text>}
        </View>
      </View>
    ))}
  </View>
);

/**
 * The column names are put in front of the data as row 0, which is how that row gets the head
 * style. A share of 75 reads "75%" and 0 reads "0%"; a missing one leaves "-%", since just the
 * number is replaced. An empty list would still draw the column names, so callers check the length
 * first.
 */
export const MetalContent = ({ data }: { data: NonNullable<DetectionReport['metal_content']> }) => (
  <View style={styles.table}>
    {[
      ['元素名称', '元素符号', '元素占比'],
      ...data.map(({ name, symbol, concentration }) => [name, symbol, `${concentration ?? '-'}%`]),
    ].map((cells, at) => (
      <View key={at} style={styles.row}>
        {cells.map((text, place) => (
          <View key={place} style={[styles.cell, styles.wide, at === 0 ? styles.head : styles.darker]}>
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
      </View>
    ))}
  </View>
);

/**
 * Cells combine several of these styles and the later one wins: head and darker replace the
 * background of cell, and wide replaces its padding at the sides.
 */
const styles = StyleSheet.create({
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(20),
    marginTop: scaleSizeW(44),
  },
  rule: { width: scaleSizeW(56), height: scaleSizeW(4), borderRadius: scaleSizeW(2), backgroundColor: colors.accent },
  cardTitle: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  bold: { ...textStyles.value, fontWeight: 'bold' },
  tip: { ...textStyles.caption, marginTop: scaleSizeW(14) },
  table: { gap: scaleSizeW(2), overflow: 'hidden', borderRadius: scaleSizeW(12) },
  row: { flexDirection: 'row', gap: scaleSizeW(2) },
  cell: { justifyContent: 'center', minHeight: scaleSizeW(72), padding: scaleSizeW(14), backgroundColor: '#FBFCFD' },
  head: { backgroundColor: colors.accentSoft },
  wide: { flex: 1, paddingHorizontal: scaleSizeW(24) },
  darker: { backgroundColor: colors.field },
  text: { color: colors.text, fontSize: scaleSizeW(24) },
});
