import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { NumberLine } from '@/erp/common/list/cardParts';
import { ExpressTrace } from '@/features/sales/shared/ExpressTrace';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { consignmentExpressInquiry, consignmentReturnExpressInquiry } from '../api';
import type { LogisticsTraceEntry } from '../types';

interface Trace {
  visible: boolean;
  express_number?: string;
  listData: LogisticsTraceEntry[];
}

/** The courier's trace of an order or a return. */
const ConsignmentExpressModal = ({ visible, express_number, listData, onClose }: Trace & { onClose: () => void }) => (
  <CustomModal visible={visible} title="物流详情" onRequestClose={onClose}>
    <View style={styles.number}>
      <NumberLine label="寄出物流单号：" number={express_number} told="复制成功！" />
    </View>
    <ScrollView style={styles.list} contentContainerStyle={styles.steps}>
      {listData.length > 0 ? <ExpressTrace rows={listData} /> : <EmptyUi3 url="truck" msg="暂无物流信息" top={80} />}
    </ScrollView>
  </CustomModal>
);

/** Asks for a trace and then shows it. Draw `traceSheet` on the screen. */
export function useTrace(of: 'order' | 'return') {
  const [trace, setTrace] = useState<Trace>({ visible: false, listData: [] });
  const showTrace = useLockFn(async ({ id, tracking_number }: { id: number; tracking_number?: string }) => {
    const asked = { id, loading: true };
    const reply = await (of === 'order'
      ? succeed(consignmentExpressInquiry(asked))
      : succeed(consignmentReturnExpressInquiry(asked)));
    if (!reply) return;
    const steps = Array.isArray(reply.data) ? reply.data : reply.data?.data;
    setTrace({ visible: true, express_number: tracking_number, listData: steps ?? [] });
  });
  const hide = () => setTrace((shown) => ({ ...shown, visible: false }));
  return { showTrace, traceSheet: <ConsignmentExpressModal {...trace} onClose={hide} /> };
}

const styles = StyleSheet.create({
  number: { paddingHorizontal: scaleSizeW(32), paddingVertical: scaleSizeW(16) },
  list: { minHeight: scaleSizeW(600), maxHeight: scaleSizeW(956) },
  steps: { paddingHorizontal: scaleSizeW(32), paddingBottom: scaleSizeW(100) },
});
