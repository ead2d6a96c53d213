/*
 * Loads a ranking through useFigures and draws it as a table inside a card, with a medal for the
 * leading places. The caller chooses the request and the columns; the period and filter go into
 * the query together with the perspective from the store, so a change of these loads the list
 * again. Rows keep the order of the answer, and the rank is simply a row's place in it.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { yuanText } from '@/core/format/price';
import { rowsIn } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { RecordView } from '@/ui/page/RecordView';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import type { statisticsSaleList } from '../api';
import type { Period, RankingRow, StatisticsFilter } from '../types';
import { useFigures } from './useFigures';

export interface RankingColumn {
  /**
   * The field read from a row. It is also the React key of the column, so a field can appear once
   * per table.
   */
  key: keyof RankingRow;
  title: string;
  /**
   * Formats the cell with yuanText and gives the column more width; other cells show the field as
   * it is.
   */
  isMoney?: boolean;
}

interface RankingCardProps {
  title: string;
  /**
   * Any request built by the ranking helper in api.ts fits this type.
   */
  request: typeof statisticsSaleList;
  range: Period;
  filterData: StatisticsFilter;
  /** So many rows show before the rest is offered. */
  moreNumber: number;
  column: RankingColumn[];
}

/**
 * Gradient colours for the first three rows, looked up by the rank counted from 0, so their order
 * matters. `as const` keeps them pairs instead of lists of any length.
 */
const medals = [
  ['#FFC94D', '#FF9214'],
  ['#B9C6DC', '#8496B5'],
  ['#F0B58C', '#CE7C45'],
] as const;

/** Who or what has brought in most, as a table. */
export function RankingCard({ title, request, range, filterData, moreNumber, column }: RankingCardProps) {
  const ranking = useFigures(request, [], range, filterData);
  // Stays as it is when the period or filter changes: a list once opened remains open for the next
  // answer.
  const [showsAll, setShowsAll] = useState(false);
  // The first column is the name even if it is marked as money. Heading and rows both take their
  // widths from here, which keeps them aligned.
  const place = ({ isMoney }: RankingColumn, index: number) =>
    index === 0 ? styles.name : isMoney ? styles.money : styles.count;

  // Called by RecordView with the loaded rows. With moreNumber 5 and 12 rows, five show at first
  // and all twelve after a tap, since slice(0, undefined) cuts nothing off. With exactly five rows
  // there is no button.
  const draw = (answer: RankingRow[]) => {
    const rows = rowsIn(answer);
    // Without rows from rowsIn the note replaces the whole table, heading included.
    if (!rows) return <Text style={styles.note}>这段时间暂无数据</Text>;
    return (
      <>
        <View style={styles.row}>
          <Text style={[textStyles.caption, styles.rank]}>排名</Text>
          {column.map((one, index) => (
            <Text key={one.key} style={[textStyles.caption, place(one, index)]}>
              {one.title}
            </Text>
          ))}
        </View>
        {rows.slice(0, showsAll ? undefined : moreNumber).map((row, rank) => (
          <View key={rank} style={styles.row}>
            <View style={styles.rank}>
              <Place rank={rank} />
            </View>
            {column.map((one, index) => (
              <Text key={one.key} numberOfLines={1} style={[styles.value, place(one, index)]}>
                {one.isMoney ? yuanText(row[one.key]) : row[one.key]}
              </Text>
            ))}
          </View>
        ))}
        {rows.length > moreNumber && (
          <Touch onPress={() => setShowsAll(!showsAll)}>
            <Text style={[styles.note, styles.more]}>{showsAll ? '收起' : '查看更多'}</Text>
          </Touch>
        )}
      </>
    );
  };

  return (
    <View testID={title} style={card}>
      <SectionTitle title={title} />
      <RecordView isSmall record={ranking}>
        {draw}
      </RecordView>
    </View>
  );
}

function Place({ rank }: { rank: number }) {
  // There is no entry from rank 3 on, so the fourth row gets a plain 4.
  const medal = medals[rank];
  if (!medal) return <Text style={styles.place}>{rank + 1}</Text>;
  return (
    <LinearGradient colors={medal} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.medal}>
      <Text style={[styles.place, styles.onMedal]}>{rank + 1}</Text>
    </LinearGradient>
  );
}

/**
 * Width and line height of the number alike, so it sits in the middle of a square and the medal
 * needs no height of its own.
 */
const side = scaleSizeW(38);

/**
 * `more` is used after `note` and overrides its colour and line height, so the order in that style
 * list matters.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8), height: scaleSizeW(72) },
  rank: { width: scaleSizeW(72) },
  name: { flex: 1 },
  count: { flex: 0.7, textAlign: 'right' },
  money: { flex: 1.3, textAlign: 'right' },
  value: { ...textStyles.value, fontSize: scaleSizeW(26) },
  medal: { width: side, borderRadius: scaleSizeW(10) },
  place: { ...textStyles.caption, width: side, lineHeight: side, textAlign: 'center' },
  onMedal: { color: colors.inverse, fontWeight: 'bold' },
  note: { ...textStyles.caption, lineHeight: scaleSizeW(120), textAlign: 'center' },
  more: { color: colors.accent, lineHeight: scaleSizeW(80) },
});
