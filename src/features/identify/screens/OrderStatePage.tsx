import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openPage, swapPage } from '@/core/navigation/navigation';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { colors } from '@/ui/theme';
import { getAuthenOrderDetail, getRealOrderDetail, priceEstimateDetailData } from '../order/api';
import { authenStates, estimateStates, realStates } from '../order/states';
import type { IdentificationConfirmParams } from '../order/types';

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

async function imageOrder({ order_num = '' }: Params): Promise<Shown | undefined> {
  const order = (await succeed(getAuthenOrderDetail({ order_num })))?.data;
  if (!order) return undefined;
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

async function realOrder({ order_id = 0 }: Params): Promise<Shown | undefined> {
  const order = (await succeed(getRealOrderDetail({ id: order_id })))?.data;
  if (!order) return undefined;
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

async function estimate({ orderNum = 0 }: Params): Promise<Shown | undefined> {
  const order = (await succeed(priceEstimateDetailData({ order_id: orderNum })))?.data;
  if (!order) return undefined;
  const { order_number, status } = order;
  return {
    number: order_number,
    state: estimateStates[status],
    time: order.created_at,
    payment: [0, 5].includes(status) ? { type: 4, orderNo: order_number, orderId: orderNum } : undefined,
  };
}

const pages: Record<string, { title: string; ask: (params: Params) => Promise<Shown | undefined> }> = {
  IdentificationResultView: { title: '鉴定详情', ask: imageOrder },
  RealIdentificationDetailView: { title: '订单详情', ask: realOrder },
  SendCommercialView: { title: '去发货', ask: realOrder },
  PriceEstimateResultView: { title: '估价详情', ask: estimate },
};

/** One order of any kind: its number and its state, and the way to pay it. */
export default function OrderStatePage({ route }: { route: { name: string; params?: Params } }) {
  const page = usePage();
  const [order, setOrder] = useState<Shown>();
  const { title = '', ask } = pages[route.name] ?? {};

  const load = async () => {
    if (route.params) setOrder(await ask?.(route.params));
  };
  useFocus(() => {
    load();
  });
  useOthersPaid(load);

  const { number = '', state, time, payment, isAsked } = order ?? {};
  return (
    <PageFrame title={title}>
      {order && (
        <View style={styles.card}>
          <Text style={styles.state}>{state}</Text>
          <Text style={styles.text}>订单编号：{number}</Text>
          <Text style={styles.text}>下单时间：{time}</Text>
        </View>
      )}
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
