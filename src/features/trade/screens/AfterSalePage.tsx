import { ScrollView, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { dataOf } from '@/core/request/outcome';
import { OrderCard } from '@/erp/common/order/OrderBlocks';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { orderDetailInside, specialPageRead } from '../api';
import { GoodsLine } from '../order/blocks';
import { rowOf } from '../rules';

/** The refunds that were made on a trade order. */
export default function AfterSalePage({ route }: ScreenProps<'AfterSalePage'>) {
  const { order_no, orderDetail } = route.params ?? {};
  const record = useRecord({
    ask: order_no ? () => orderDetailInside({ order_no }) : undefined,
    blank: orderDetail,
    onLoaded: (order) => dataOf(specialPageRead({ order_num: order.order_no, special_message_type: 5 })),
  });

  return (
    <PageFrame title="售后详情">
      <RecordView record={record}>
        {(order) => (
          <ScrollView>
            <OrderCard>
              <GoodsLine goods={rowOf(order)?.merchant_goods_stock} fen={rowOf(order)?.peer_price} />
            </OrderCard>
            {order.merchant_goods_order_refund?.map((refund, index) => (
              <OrderCard key={index}>
                <View>
                  <FactRow label="退款金额" value={<Price fen={refund.refund_price} />} />
                  <FactRow label="退款时间" value={refund.refund_success_time} />
                  <FactRow label="退款原因" value={refund.refund_reason} />
                </View>
              </OrderCard>
            ))}
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}
