import { useState } from 'react';
import { fenToSend, startYuan } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { useRoles } from '@/features/liteStock/shared/access';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { editKDRecordAction, recordGoodsDetail } from '../api';
import { isReturned } from '../book/rules';
import { type SaleAmounts, SaleForm } from '../book/SaleForm';
import { SoldGoods } from '../book/SoldGoods';
import type { SaasSaleRecord, SaleFields } from '../types';

/** Changes a sale of the simple book, all but its goods and its deal price. */
export default function ModifyStockOrderView({ route }: ScreenProps<'ModifyStockOrderView'>) {
  const id = route.params?.id;
  const page = usePage();
  const roles = useRoles('canSell');
  const [cost, setCost] = useState('');
  const sale = useRecord({
    ask: () => recordGoodsDetail({ id }),
    onLoaded: ({ cost_price }) => setCost(startYuan(cost_price)),
  });

  const save = useLockFn(async (record: SaasSaleRecord, fields: SaleFields, amounts: SaleAmounts) => {
    const { refund_price, refund_reason } = amounts;
    const cost_price = fenToSend(cost, record.cost_price);
    const call = editKDRecordAction({
      ...fields,
      id,
      refund_time: record.refund_time ?? null,
      ...(isReturned(record) && { refund_reason }),
      goods_data: [{ stock_code: record.detail?.[0]?.stock_code ?? '', refund_price, cost_price }],
      loading: true,
    });
    if (await succeed(call)) closePage(page);
  });

  return (
    <PageFrame isForm title="编辑订单">
      <RecordView record={sale}>
        {(record) =>
          roles && (
            <SaleForm
              record={record}
              cost={cost}
              onCostChange={setCost}
              showCostPrice={roles.showCostPrice}
              onSubmit={(fields, amounts) => save(record, fields, amounts)}
            >
              <SoldGoods line={record.detail?.[0]} />
            </SaleForm>
          )
        }
      </RecordView>
    </PageFrame>
  );
}
