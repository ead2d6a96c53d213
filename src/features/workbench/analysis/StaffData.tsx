/*
 * Shows a loaded list of staff figures as a scrolling table in a card. RecordView hands the rows
 * over, and the heading and the staff rows both go through Row, so their columns line up. Missing
 * counts and amounts become 0 before they are drawn. The amounts go to formatPrice as they arrive,
 * with no conversion from fen.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import type { StaffFigures } from '../types';

/**
 * Cells are told apart by place alone: the first two take a share of 1, later ones 1.5, so four
 * cells split the width 20, 20, 30 and 30 percent. From the second on they are right-aligned. A
 * new column must be added to the heading and to the staff rows at the same place.
 */
const Row = ({ cells, isHead }: { cells: (string | number | undefined)[]; isHead?: boolean }) => (
  <View style={styles.row}>
    {cells.map((text, place) => (
      <Text
        key={place}
        numberOfLines={1}
        style={[
          isHead ? textStyles.caption : textStyles.value,
          { flex: place < 2 ? 1 : 1.5 },
          place > 0 && styles.figure,
        ]}
      >
        {text}
      </Text>
    ))}
  </View>
);

/** What each staff member has sold, in yuan. */
export const StaffData = ({ record }: { record: LoadedRecord<StaffFigures[]> }) => (
  <RecordView record={record}>
    {(rows) => (
      <ScrollView>
        <View style={card}>
          <SectionTitle title="员工业绩" note="元" />
          <Row isHead cells={['员工名称', '开单数量', '销售额', '毛利润']} />
          {rows.map(({ staff_name, num, deal_price, profit_price }, place) => (
            <Row
              key={place}
              cells={[staff_name, num ?? 0, formatPrice(deal_price ?? 0), formatPrice(profit_price ?? 0)]}
            />
          ))}
        </View>
      </ScrollView>
    )}
  </RecordView>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scaleSizeW(97),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  figure: { textAlign: 'right' },
});
