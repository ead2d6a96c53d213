/*
 * Takes the chosen variants from the route, shows them with their total and pays for them in one
 * order. A tap commits the order first and then starts the payment with the body of the reply; a
 * total of 0 takes a way of its own and can end without any payment. `usePayment` holds the busy
 * and unsure states around this, and its callbacks swap the page for the result or the order list.
 */
import { sumBy } from 'es-toolkit/math/sumBy';
import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { Caption, cardStyles, GoodsBlock } from '@/erp/common/list/cardParts';
import { PageFrame } from '@/ui/page/PageFrame';
import { tellRefused, tellUnpaid } from '@/ui/pay/orderQuestions';
import { PayBar } from '@/ui/pay/PayBar';
import { PayWayRows, walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { card } from '@/ui/styles';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';
import { meetingOrderCommit } from '../api';
import { placedOrder } from '../orders/paidOrder';

/** Pays several variants of one shop in one step, without attendees. */
export default function PayPage({ route }: ScreenProps<'PayPage'>) {
  const meetingInfo = route.params;
  // Missing params or a `skus` that is no array become an empty list, so the page still renders
  // and the tap below refuses.
  const skus = Array.isArray(meetingInfo?.skus) ? meetingInfo.skus : [];
  // In fen, with a missing count taken as 0: 2 at 1500 and 1 at 800 make 3800. An empty list makes
  // 0 as well, the same as a free order.
  const totalMoney = sumBy(skus, ({ price, selectedcount = 0 }) => price * selectedcount);
  const page = usePage();
  const [pay_type, setPayType] = useState(1);

  const showOrder = () => swapPage(page, 'OrderListPage');
  const onPaid = () => swapPage(page, 'PayStatusPage', { status: 0 });
  const { submit, charge, pay, isBusy, isUnsure } = usePayment(page, {
    onPaid,
    onUnpaid: () => tellUnpaid(showOrder),
    showOrder,
  });

  // Turns a refusal that `tellRefused` handles into an undefined reply, which ends the submission
  // quietly. Other failures are thrown on, so they still reach `submit`.
  function askAbout(failure: { code?: number } | undefined) {
    if (!tellRefused(failure?.code, showOrder)) throw failure;
    return undefined;
  }

  const onTapPay = () =>
    submit(async () => {
      // Has to come before the total is looked at, or an empty list would pass as a free order.
      if (skus.length === 0) return ToastBox.show('商品信息为空！');
      const sku_id = skus.map(({ id, selectedcount = 0 }) => ({ id, count: selectedcount }));
      // The order carries one shop id, taken from the first variant, so the variants must belong
      // to the same shop.
      const call = meetingOrderCommit({ shop_id: skus[0]?.goods_shop_id, pay_type, sku_id }).catch(askAbout);
      // The request is already under way here; the total decides just how its answer is awaited.
      const reply = await (totalMoney === 0 ? charge(undefined, () => call) : succeed(call));
      if (!reply) return;
      const body = reply.data?.body;
      // A free order without a body is done. If a body does come back, it goes through `pay` like
      // an order that costs something.
      if (totalMoney === 0 && !body) return onPaid();
      // The order is looked up after the commit, because it doesn't exist before.
      await pay({ order: await placedOrder(), way: walletOf(pay_type), body });
    });

  return (
    <PageFrame title="确认支付">
      <ScrollView contentContainerStyle={cardStyles.page}>
        {meetingInfo && (
          <View style={cardStyles.card}>
            <GoodsBlock pictures={meetingInfo.image} title={meetingInfo.title}>
              <Caption>{meetingInfo.desc}</Caption>
            </GoodsBlock>
            {skus.map(({ id, spec_name, spec_value, price, selectedcount }) => (
              <View key={id} style={cardStyles.foot}>
                <Text style={textStyles.label}>
                  {spec_name}:{spec_value}
                </Text>
                <View style={cardStyles.end}>
                  <Price fen={price} kind="plain" size={28} format={formatPrice} />
                  <Caption>x{selectedcount}</Caption>
                </View>
              </View>
            ))}
          </View>
        )}
        <View style={card}>
          <PayWayRows value={pay_type} onChange={setPayType} />
        </View>
      </ScrollView>
      <PayBar
        label="合计"
        fen={totalMoney}
        title={isUnsure ? '查看订单' : '确认支付'}
        disabled={isBusy}
        onPress={onTapPay}
      />
    </PageFrame>
  );
}
