import { type Ref, useImperativeHandle, useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { Reply } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import { salesReturnLogisticsApi } from '@/features/consignment/api';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getExpress } from '../api';
import type { TraceRow } from '../types';
import { ExpressTrace } from './ExpressTrace';

export interface SaleOrderExpressModalRef {
  /** Opens the trace of a sale order. */
  getExpressData: (order_no: string) => void;
  /** Opens the trace of a return of consigned goods. */
  getExpressDataById: (id: number) => void;
  /** Opens what it showed last. */
  setVisible: () => void;
}

interface SaleOrderExpressModalProps {
  ref?: Ref<SaleOrderExpressModalRef>;
  /** The tracking number of a return. */
  express_number?: string;
}

/** The sheet with a courier's trace. */
export function SaleOrderExpressModal({ ref, express_number }: SaleOrderExpressModalProps) {
  const [visible, setVisible] = useState(false);
  const [asked, setAsked] = useState<{ turn: number; ask?: () => Promise<Reply<TraceRow[]>> }>({ turn: 0 });
  const trace = useRecord({ ask: asked.ask, of: [asked.turn] });

  const open = (ask: typeof asked.ask) => {
    setAsked(({ turn }) => ({ turn: turn + 1, ask }));
    setVisible(true);
  };
  useImperativeHandle(ref, () => ({
    getExpressData: (order_no) => open(() => getExpress({ order_no })),
    getExpressDataById: (id) => open(() => salesReturnLogisticsApi({ id })),
    setVisible: () => setVisible(true),
  }));

  return (
    <CustomModal visible={visible} title="物流详情" style={styles.sheet} onRequestClose={() => setVisible(false)}>
      {express_number ? (
        <Touch style={styles.number} onPress={() => copyText(express_number, '复制成功！')}>
          <Text style={textStyles.label}>退回物流单号：{express_number}</Text>
          <Icon name="copy" size={28} color={colors.caption} />
        </Touch>
      ) : null}
      <ScrollView contentContainerStyle={styles.steps}>
        <RecordView isSmall record={trace} empty={<EmptyUi3 url="truck" msg="暂无物流信息" top={80} />}>
          {(rows) => <ExpressTrace rows={rows} />}
        </RecordView>
      </ScrollView>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sheet: { height: scaleSizeW(856) },
  number: {
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(12),
    paddingHorizontal: scaleSizeW(32),
  },
  steps: { paddingTop: scaleSizeW(24), paddingHorizontal: scaleSizeW(32), paddingBottom: scaleSizeW(100) },
});
