import { useState } from 'react';
import { useLockFn } from '@/core/lock';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ExpressTrace } from '@/erp/common/order/ExpressTrace';
import { NoTrace, TraceSheet } from '@/erp/common/order/TraceSheet';
import { consignmentExpressInquiry, consignmentReturnExpressInquiry } from '../api';
import type { LogisticsTraceEntry } from '../types';

interface Trace {
  visible: boolean;
  express_number?: string;
  listData: LogisticsTraceEntry[];
}

/** The courier's trace of an order or a return. */
const ConsignmentExpressModal = ({ visible, express_number, listData, onClose }: Trace & { onClose: () => void }) => (
  <TraceSheet visible={visible} label="寄出物流单号" number={express_number} onClose={onClose}>
    {listData.length > 0 ? <ExpressTrace rows={listData} /> : <NoTrace />}
  </TraceSheet>
);

/** Asks for a trace and then shows it. Draw `overlay` on the screen. */
export function useTrace(of: 'order' | 'return') {
  const page = usePage();
  const [trace, setTrace] = useState<Trace>({ visible: false, listData: [] });
  const showTrace = useLockFn(async ({ id, tracking_number }: { id: number; tracking_number?: string }) => {
    const asked = { id, loading: true };
    const reply = await (of === 'order'
      ? succeed(consignmentExpressInquiry(asked), page)
      : succeed(consignmentReturnExpressInquiry(asked), page));
    if (!reply) return;
    const steps = Array.isArray(reply.data) ? reply.data : reply.data?.data;
    setTrace({ visible: true, express_number: tracking_number, listData: steps ?? [] });
  });
  const hide = () => setTrace((shown) => ({ ...shown, visible: false }));
  return { showTrace, overlay: <ConsignmentExpressModal {...trace} onClose={hide} /> };
}
