import { type Ref, useImperativeHandle, useState } from 'react';
import type { Reply } from '@/core/request/endpoint';
import { ExpressTrace } from '@/erp/common/order/ExpressTrace';
import { NoTrace, TraceSheet } from '@/erp/common/order/TraceSheet';
import type { TraceRow } from '@/erp/common/order/types';
import { salesReturnLogisticsApi } from '@/features/consignment/api';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { getExpress } from '../api';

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
    <TraceSheet visible={visible} label="退回物流单号" number={express_number} onClose={() => setVisible(false)}>
      <RecordView isSmall record={trace} empty={<NoTrace />}>
        {(rows) => <ExpressTrace rows={rows} />}
      </RecordView>
    </TraceSheet>
  );
}
