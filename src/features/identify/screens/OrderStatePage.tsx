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
import { getAuthenOrderDetail, getRealOrderDetail, priceEstimateDetailData } from '../order/api';
import { authenStates, estimateStates, realStates } from '../order/states';
import type { AuthenOrder, IdentificationConfirmParams } from '../order/types';

interface Params {
  order_num?: string;
  order_id?: number;
  orderNum?: number;
}

interface Shown {
  number: string;
  state?: string;
  time: string;
  /** Set while the order waits to be paid. */
  payment?: IdentificationConfirmParams;
  /** An expert waits for more photos. */
  isAsked?: boolean;
}

type Answer<E extends { types?: { data: unknown } }> = NonNullable<E['types']>['data'];

function imageOrder(order: AuthenOrder, { order_num = '' }: Params): Shown {
  const { category, appraisal_classify_online } = order.ident_photo;
  const { name, image_url, brand } = appraisal_classify_online;
  const payment = {
    type: 0,
    data: { order_jd: { order_num }, appraisal_classify_online: { image_url } },
    from: 'identificationresult',
    sname: name,
    category_name: category.name,
    brand,
    is_insured: order.is_insured,
    insured_amount: order.insured_amount,
    insurance_pay_type: order.insurance_pay_type,
  } as const;
  const isUnpaid = order.status === 0;
  return {
    number: order_num,
    state: authenStates[order.status],
    time: order.created_at,
    payment: isUnpaid ? payment : undefined,
    isAsked: order.status === 5,
  };
}

function realOrder(order: Answer<typeof getRealOrderDetail>, { order_id = 0 }: Params): Shown {
  const { order_no, status, brand, category, category_id, zj_c_id } = order;
  const payment = {
    type: zj_c_id ? 1 : 2,
    brand,
    category_name: category,
    category_id,
    orderNo: order_no,
    orderId: order_id,
  } as const;
  return {
    number: order_no,
    state: realStates[status],
    time: order.created_at,
    payment: status === 30 ? payment : undefined,
  };
}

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
export default function OrderStatePage({ route: { name, params = {} } }: { route: OrderRoute }) {
  const { order_num, order_id, orderNum } = params;
  if (name === 'IdentificationResultView') {
    const ask = order_num ? () => getAuthenOrderDetail({ order_num }) : undefined;
    return <OrderState title="鉴定详情" ask={ask} of={[order_num]} read={(order) => imageOrder(order, params)} />;
  }
  if (name === 'PriceEstimateResultView') {
    const ask = orderNum ? () => priceEstimateDetailData({ order_id: orderNum }) : undefined;
    return <OrderState title="估价详情" ask={ask} of={[orderNum]} read={(order) => estimate(order, params)} />;
  }
  const title = name === 'SendCommercialView' ? '去发货' : '订单详情';
  const ask = order_id ? () => getRealOrderDetail({ id: order_id }) : undefined;
  return <OrderState title={title} ask={ask} of={[order_id]} read={(order) => realOrder(order, params)} />;
}

function OrderState<R>({ title, ...source }: { title: string } & RecordSource<R, Shown>) {
  const page = usePage();
  const order = useRecord({ ...source, focus: true });
  useOthersPaid(order.reload);

  return (
    <PageFrame title={title}>
      <RecordView record={order}>
        {({ number, state, time, payment, isAsked }) => (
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
            {isAsked && (
              <MainButton
                title="去补图"
                style={styles.button}
                onPress={() => openPage(page, 'IdentificationAddPhotoView', { order_num: number })}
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
