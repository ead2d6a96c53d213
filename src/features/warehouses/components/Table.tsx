/*
 * Lays out rows of any type as a table whose columns are given as tuples of header, cell function
 * and share of the width. Headers and rows run through the same `line` helper, which keeps their
 * columns aligned.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';

interface TableProps<T> {
  rows: T[];
  /** `width`: how many shares of the line it takes. */
  columns: [header: string, cell: (row: T) => ReactNode, width?: number][];
  /** Under the headers while there are no rows. */
  emptyText?: string;
}

/** A card with a line of headers, and a line for each row. */
export function Table<T>({ rows, columns, emptyText }: TableProps<T>) {
  const line = (contentOf: (column: (typeof columns)[number]) => ReactNode, isHead = false) =>
    columns.map((column) => {
      // React Native draws bare text only inside `Text`, so strings and numbers get wrapped, at
      // most two lines high. Other content is drawn as the cell function returns it.
      const content = contentOf(column);
      return (
        <View key={column[0]} style={[styles.cell, { flex: column[2] ?? 1 }]}>
          {typeof content === 'string' || typeof content === 'number' ? (
            <Text numberOfLines={2} style={[isHead ? textStyles.caption : textStyles.value, styles.text]}>
              {content}
            </Text>
          ) : (
            content
          )}
        </View>
      );
    });
  return (
    <View style={styles.table}>
      <View style={styles.line}>{line(([header]) => header, true)}</View>
      {rows.map((row, index) => (
        <View key={index} style={[styles.line, styles.ruled]}>
          {line(([, cell]) => cell(row))}
        </View>
      ))}
      {rows.length === 0 && emptyText && <Text style={styles.empty}>{emptyText}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { ...card, paddingVertical: 0, paddingHorizontal: scaleSizeW(12) },
  line: { minHeight: scaleSizeW(92), flexDirection: 'row', alignItems: 'center' },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  cell: { alignItems: 'center', gap: scaleSizeW(12), paddingVertical: scaleSizeW(16) },
  text: { textAlign: 'center' },
  empty: { ...textStyles.caption, padding: scaleSizeW(48), textAlign: 'center' },
});
