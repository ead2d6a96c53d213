/*
 * Records a sale of one stock item, starting from the stock code in the route. The outer component
 * waits for both the role and the shop check, and only then mounts NewSale, which loads the goods
 * and holds the cost text. SaleForm collects the remaining fields and hands them to submit, which
 * joins them with the stock code and cost and ends on the success screen. Choosing another item
 * changes the stock code, on which the loaded goods depend.
 */
import { useState } from 'react';
import { eventWithUserId } from '@/core/analytics';
import { fenToSend, startYuan } from '@/core/format/price';
import { skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { useRoles, useShopKind } from '@/features/liteStock/shared/access';
import { nonePSAGoodsDetail } from '@/features/market/api';
import { cleanTitle } from '@/features/market/shared/goods';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useSendOnce } from '@/ui/useSendOnce';
import { recordGoodsSale } from '../api';
import { type SaleAmounts, SaleForm } from '../book/SaleForm';
import { SoldGoods } from '../book/SoldGoods';
import type { SaleFields } from '../types';

/** Records the sale of one goods item of the simple stock book. */
export default function CreateStockOrderView({ route }: ScreenProps<'CreateStockOrderView'>) {
  const roles = useRoles('canSell');
  const shop = useShopKind('不可开单');
  return (
    <PageFrame isForm title="销售开单">
      <RecordView record={shop}>
        {({ barredAs }) =>
          roles && !barredAs && <NewSale first={route.params?.stock_code} showCostPrice={roles.showCostPrice} />
        }
      </RecordView>
    </PageFrame>
  );
}

function NewSale({ first, showCostPrice }: { first: string; showCostPrice: boolean }) {
  const page = usePage();
  // The route's code is only the starting value; after a swap this state decides which goods are
  // loaded and sold.
  const [stock_code, setStockCode] = useState(first);
  const [cost, setCost] = useState('');
  const goods = useRecord({
    ask: () => nonePSAGoodsDetail({ stock_code }),
    of: [stock_code],
    // Fills in the loaded cost only while the field is empty, so a cost typed before the goods
    // arrive isn't overwritten.
    onLoaded: ({ cost_price }) => setCost((typed) => typed || startYuan(cost_price)),
  });
  const send = useSendOnce<{ id: number }>(stock_code);

  const submit = (fields: SaleFields, { deal_price }: SaleAmounts) =>
    send({
      // The analytics event and the price conversion sit inside the call, so they happen when the
      // sale is actually sent, not on each press of the button.
      call: () => {
        eventWithUserId('SAAS.RecordSales.DoRecord');
        const cost_price = fenToSend(cost, goods.data?.cost_price);
        return recordGoodsSale({ ...fields, goods_data: [{ stock_code, deal_price, cost_price }], loading: true });
      },
      lookIn: '订单管理',
      onDone: (data) => swapPage(page, 'CreateStockOrderSuccessView', { id: data?.id ?? 0 }),
    });
  const chooseAItem = () =>
    skipPage(page, 'MyStockGoodsListView', {
      forchoose: true,
      feedBack(chosen) {
        // Choosing the same item again changes nothing, so a cost already typed for it stays.
        if (chosen.stock_code === stock_code) return;
        setStockCode(chosen.stock_code);
        // Must be emptied together with the code change: onLoaded keeps any non-empty text, so the
        // former item's cost would otherwise be sent for the new one.
        setCost('');
      },
    });

  return (
    <SaleForm cost={cost} onCostChange={setCost} showCostPrice={showCostPrice} disabled={!goods.data} onSubmit={submit}>
      <RecordView isSmall record={goods}>
        {(data) => (
          <SoldGoods
            line={{ ...data, goods_title: cleanTitle(data.goods_title) }}
            action={{ title: '更换商品', onPress: chooseAItem }}
          />
        )}
      </RecordView>
    </SaleForm>
  );
}
