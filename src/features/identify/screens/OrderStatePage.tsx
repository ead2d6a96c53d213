import { StyleSheet, Text, View } from 'react-native';
import { openPage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { type RecordSource, useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { colors } from '@/ui/theme';
import { priceEstimateDetailData } from '../order/api';
import { estimateStates } from '../order/states';
import type { IdentificationConfirmParams } from '../order/types';

interface Params {
  orderNum?: number;
}

interface Shown {
  number: string;
  state?: string;
  time: string;
  /** Set while the order waits to be paid. */
  payment?: IdentificationConfirmParams;
}

type Answer<E extends { types?: { data: unknown } }> = NonNullable<E['types']>['data'];

function estimate(order: Answer<typeof priceEstimateDetailData>, { orderNum = 0 }: Params): Shown {
  const { order_number, status } = order;
  return {
    number: order_number,
    state: estimateStates[status],
    time: order.created_at,
    payment: [0, 5].includes(status) ? { type: 4, orderNo: order_number, orderId: orderNum } : undefined,
  };
}

type OrderRoute = { name: string; params?: Params };

/** One order of any kind: its number and its state, and the way to pay it. */
export default function OrderStatePage({ route: { params = {} } }: { route: OrderRoute }) {
  const { orderNum } = params;
  const ask = orderNum ? () => priceEstimateDetailData({ order_id: orderNum }) : undefined;
  return <OrderState title="估价详情" ask={ask} of={[orderNum]} read={(order) => estimate(order, params)} />;
}

function OrderState<R>({ title, ...source }: { title: string } & RecordSource<R, Shown>) {
  const page = usePage();
  const order = useRecord({ ...source, focus: true });
  useOthersPaid(order.reload);

  return (
    <PageFrame title={title}>
      <RecordView record={order}>
        {({ number, state, time, payment }) => (
          <>
            <View style={styles.card}>
              <Text style={styles.state}>{state}</Text>
              <Text style={styles.text}>订单编号：{number}</Text>
              <Text style={styles.text}>下单时间：{time}</Text>
            </View>
            {payment && (
              <MainButton
                title="去付款"
                style={styles.button}
                onPress={() => (payment.type === 4 ? swapPage : openPage)(page, 'IdentificationConfirmView', payment)}
              />
            )}
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  card: {
    margin: scaleSizeW(24),
    padding: scaleSizeW(32),
    gap: scaleSizeW(16),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  state: { color: colors.text, fontSize: scaleSizeW(36), fontWeight: 'bold' },
  text: { color: colors.caption, fontSize: scaleSizeW(26) },
  button: { marginHorizontal: scaleSizeW(24) },
});
