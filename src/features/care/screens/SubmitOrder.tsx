import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { closePage, goPage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { cardStyles } from '@/erp/common/list/cardParts';
import { getMerchantDetail } from '@/features/membership/api';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { PayBar } from '@/ui/pay/PayBar';
import { tellNewAmount } from '@/ui/pay/tellNewAmount';
import { useOthersPaid, usePayment } from '@/ui/pay/usePayment';
import { useSeenTerms } from '@/ui/pay/useSeenTerms';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { createNurseOrderPay, getMyBalance, getNurseOrderDetail } from '../api';
import { carePayTypes, careStatus, paidOrder } from '../codes';
import { previewOf } from '../create/rules';
import { useCreateOnce } from '../create/useCreateOnce';
import { useTappedWay } from '../create/useTappedWay';
import { VipCard } from '../home/VipCard';
import { CarePayWays, careWalletOf } from '../orders/CarePayWays';
import { OrderItem } from '../orders/OrderItem';

/** The user checks the chosen projects, and orders and pays them in one go. */
export default function SubmitOrder({ route }: ScreenProps<'SubmitOrder'>) {
  const page = usePage();
  const member = useRecord({ ask: () => getMerchantDetail(), focus: true, blank: { is_member: 0 } });
  const account = useRecord({ ask: () => getMyBalance(), focus: true });
  useOthersPaid(() => Promise.all([account.reload(), member.reload()]));
  const balance = account.data?.balance ?? 0;
  const [deleted, setDeleted] = useState<number[]>([]);
  const details = (route.params?.details ?? []).filter(({ id }) => !deleted.includes(id));
  const preview = previewOf(details, Boolean(member.data?.is_member));
  const { before_pay_amount: due, discount_amount: discount } = preview;

  const amounts = account.data && `${due} ${balance}`;
  const isReading = account.loading || member.loading;
  const [tapped, tapWay] = useTappedWay(amounts, isReading);
  const usual = balance >= due ? carePayTypes.balance : carePayTypes.wechat;
  const payType = tapped ?? (account.answered ? usual : undefined);
  useSeenTerms(!tapped && member.hasLoaded && payType);
  const handleDelete = (id: number) => {
    setDeleted([...deleted, id]);
    tapWay();
    route.params?.delGoods?.(id);
  };

  const { orderFor, lastId } = useCreateOnce();
  const showResult = (type: 'success' | 'error', pop = 3) =>
    swapPage(page, 'PayResult', { type, pop, from: 'submitOrder' });
  const showOrder = () => {
    // The goods are ordered, so the way back must not offer them again.
    closePage(page, { also: ['ConservationCreateOrder'] });
    goPage('ConservationOrderDetail', { id: lastId() });
  };
  const { submit, charge, pay, isBusy, isUnsure } = usePayment(page, {
    onlyFocused: true,
    onPaid: () => showResult('success'),
    onUnpaid: () => showResult('error'),
    showOrder,
  });

  const confirm = (): Promise<void> =>
    submit(async () => {
      if (details.length === 0) return ToastBox.show('请至少保留一个养护项目');
      // Told at the bottom, as a toast in the middle would take the tap on a way to pay.
      if (!payType || (isReading && !tapped && balance < due))
        return ToastBox.showBottom('正在获取余额，请稍候或点选支付方式');
      // A late balance marks no other way while this one is paying.
      tapWay(payType);
      const id = await orderFor(preview, confirm);
      if (!id) return;
      // The server prices the order, and the pay call names no amount.
      const made = await succeed(getNurseOrderDetail({ id }));
      if (!made) return;
      if (made.data?.before_pay_amount !== due) {
        tellNewAmount();
        return showOrder();
      }
      const order = paidOrder({ id, status: careStatus.unpaid });
      let call: ReturnType<typeof createNurseOrderPay> | undefined;
      const ask = () => {
        call = createNurseOrderPay({ id, pay_type: payType });
        return call;
      };
      const reply = await (payType === carePayTypes.balance ? charge(order, ask) : succeed(ask()));
      if (!reply) {
        // After a rejection the reason has been told, and another way may still pay this order.
        if (!(await call?.catch(() => undefined))) return;
        ToastBox.show('支付失败');
        return showResult('error');
      }
      if (payType === carePayTypes.balance) {
        ToastBox.show('支付成功');
        return showResult('success', 2);
      }
      if ((await pay({ order, way: careWalletOf(payType), body: reply.data?.body })) === 'noApp')
        showResult('error', 2);
    });

  return (
    <PageFrame title="提交订单">
      <RecordView record={member}>
        <ScrollView contentContainerStyle={cardStyles.page}>
          {details.length > 0 && <OrderItem isCreate item={preview} handleDelete={handleDelete} />}
          <VipCard memberDetail={member.data} />
          <View style={card}>
            <SectionTitle title="支付方式" />
            <CarePayWays
              balance={balance}
              value={payType}
              onChange={tapWay}
              onRecharge={() => skipPage(page, 'ConservationRecharge')}
            />
          </View>
        </ScrollView>
        <PayBar
          label="需付款："
          fen={due}
          note={discount > 0 && `（已优惠¥${formatPrice(discount / 100)}）`}
          title={isUnsure ? '查看订单' : '确认支付'}
          disabled={isBusy}
          onPress={confirm}
        />
      </RecordView>
      {isBusy && <Load />}
    </PageFrame>
  );
}
