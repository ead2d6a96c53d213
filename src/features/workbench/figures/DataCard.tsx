/*
 * Shows six sales and recovery figures of a loaded record in a FigureGrid. The same draw function
 * serves the loaded data and the waiting state, so the layout doesn't change when the answer
 * arrives.
 */
import { View } from 'react-native';
import { type Amount, fenToYuan, formatPrice, isHiddenPrice } from '@/core/format/price';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import type { WorkStatistics } from '../types';
import { FigureGrid } from './FigureGrid';

/**
 * Missing and hidden amounts pass through unchanged: FigureGrid turns a missing one into '--',
 * which formatting it as a price would prevent.
 */
const yuan = (fen: Amount) => (fen == null || isHiddenPrice(fen) ? fen : formatPrice(fenToYuan(fen)));

const draw = (data: WorkStatistics) => (
  <FigureGrid
    figures={[
      ['销售额 (元)', yuan(data.orders_sale_money)],
      ['销售量 (件)', data.orders_sale_num],
      ['销售毛利 (元)', yuan(data.orders_profit)],
      ['回收额 (元)', yuan(data.goods_recovery_money)],
      ['回收量 (件)', data.goods_recovery_num],
      ['退款额 (元)', yuan(data.orders_refund_money)],
    ]}
  />
);

/** What was sold and bought in a period. */
export const DataCard = ({ record }: { record: LoadedRecord<WorkStatistics> }) => (
  <View style={[card, { marginTop: 0 }]}>
    <RecordView isSmall record={record} waiting={draw({})}>
      {draw}
    </RecordView>
  </View>
);
