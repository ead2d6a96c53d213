/*
 * Loads a sale by its id, lets SaleForm change it and saves the result. The cost text lives here
 * rather than in the form: it is filled from the loaded record, edited through the form and turned
 * back into fen on submit. Fields that the form doesn't own, such as the refund time and the stock
 * code, are copied from the loaded record into the request.
 */
import { useState } from 'react';
import { fenToSend, startYuan } from '@/core/format/price';
import type { ScreenProps } from '@/core/navigation/routes';
import { useRoles } from '@/features/liteStock/shared/access';
import { useSave } from '@/ui/form/useSave';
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
  const roles = useRoles('canSell');
  const [cost, setCost] = useState('');
  const sale = useRecord({
    ask: () => recordGoodsDetail({ id }),
    // A plain overwrite, unlike the new sale screen: the form is drawn from the loaded record, and
    // the stored cost is the starting point of the edit.
    onLoaded: ({ cost_price }) => setCost(startYuan(cost_price)),
  });

  const save = useSave({ lookIn: '订单详情', id });
  const submit = (record: SaasSaleRecord, fields: SaleFields, amounts: SaleAmounts) => {
    // The deal price is not taken from the amounts, so an edit never sends it.
    const { refund_price, refund_reason } = amounts;
    const cost_price = fenToSend(cost, record.cost_price);
    // A missing refund time goes out as null. The refund reason is added only for a returned sale;
    // otherwise the spread of false adds no key at all. Only the first detail line supplies the
    // stock code, with an empty string when there is none.
    return save(editKDRecordAction, {
      ...fields,
      id,
      refund_time: record.refund_time ?? null,
      ...(isReturned(record) && { refund_reason }),
      goods_data: [{ stock_code: record.detail?.[0]?.stock_code ?? '', refund_price, cost_price }],
      loading: true,
    });
  };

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
              onSubmit={(fields, amounts) => submit(record, fields, amounts)}
            >
              <SoldGoods line={record.detail?.[0]} />
            </SaleForm>
          )
        }
      </RecordView>
    </PageFrame>
  );
}
