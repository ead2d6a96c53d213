import { ExpressTrace } from '@/erp/common/order/ExpressTrace';
import { NoTrace, TraceSheet } from '@/erp/common/order/TraceSheet';
import type { LogisticTrace } from '../types';

interface Trace {
  /** The newest step first. */
  data?: LogisticTrace[] | null;
  /** The waybill's number. */
  nu?: string;
}

export interface ExpressObj {
  visible: boolean;
  /** The trace, or the server's whole answer with the trace as its `data`. */
  expressData?: Trace | { data?: Trace | null; nu?: undefined } | null;
  vqo_ship_inf?: { company?: string } | null;
}

/** The sheet with a parcel's way so far; closing hands the record back, hidden. */
export function ExpressDialog({ obj, update }: { obj: ExpressObj; update: (obj: ExpressObj) => void }) {
  const given = obj.expressData?.data;
  const { data, nu } = Array.isArray(given) || !given ? { data: given, nu: obj.expressData?.nu } : given;
  const rows = (data ?? []).map(({ context, time, ftime }) => ({ context, time: time || ftime || '' }));
  return (
    <TraceSheet
      visible={obj.visible}
      label={obj.vqo_ship_inf?.company || '快递单号'}
      number={nu}
      onClose={() => obj.visible && update({ ...obj, visible: false })}
    >
      {rows.length > 0 ? <ExpressTrace rows={rows} /> : <NoTrace />}
    </TraceSheet>
  );
}
