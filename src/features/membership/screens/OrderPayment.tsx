/*
 * Takes the package from the route, lets the user set a quantity and a way to pay, creates an
 * order on the server and passes its bill to `usePayment`, whose callbacks then choose the next
 * page. The request names the package, the quantity and the way, but no price. The sum in the bar
 * is worked out here in fen: 1990 times 3 shows 5970.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ownerOnly } from '@/core/gates/account';
import { closePage, goPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine } from '@/ui/form/FormRow';
import { Stepper } from '@/ui/form/Stepper';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { PayBar } from '@/ui/pay/PayBar';
import { PayWayRows, walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { textStyles } from '@/ui/theme';
import { createSaleIdenCardOrder } from '../api';
import { PackageFacts } from '../PackageFacts';
import { staffCantBuy } from '../shared/rules';

/** Orders and pays some of one package of cards. */
export default function OrderPayment({ route }: ScreenProps<'OrderPayment'>) {
  const item = route.params?.item;
  const page = usePage();
  const [quantity, setQuantity] = useState(1);
  const [pay_type, setPayType] = useState(1);
  const { submit, pay, isBusy, isUnsure } = usePayment(page, {
    trustsCall: true,
    onPaid: () => swapPage(page, 'OrderPayDone'),
    onUnpaid: () => ToastBox.show('支付失败'),
    showOrder() {
      // This page closes before the cards open, so that it doesn't stay beneath them.
      closePage(page);
      goPage('EvaluationCard');
    },
  });
  // Stands below the hooks, since React needs the same hooks in the same order on each render.
  if (!item) return <PageFrame title="确认订单">{EmptyUi()}</PageFrame>;

  const confirm = () =>
    submit(async () => {
      // Asked again here before anything is ordered; a refusal ends the run without an order.
      if (!(await ownerOnly(staffCantBuy))) return;
      const order = { ident_card_sale_id: item.id, quantity, pay_type, source: 1, loading: true };
      const bill = await succeed(createSaleIdenCardOrder(order));
      // Without a bill nothing is paid. The way is derived from the same `pay_type` that the order
      // was made with.
      if (bill) await pay({ order: undefined, way: walletOf(pay_type), body: bill.data?.body });
    });

  // Gifts without a name drop out: names "A", none and "B" give "A、B". No list gives undefined and
  // an empty one "", and both hide the line below.
  const gifts = item.gifts?.flatMap(({ name }) => name ?? []).join('、');
  return (
    <PageFrame title="确认订单">
      <FormBody>
        <FormCard>
          <View style={styles.goods}>
            <PackageFacts item={item} />
          </View>
          {Boolean(gifts) && (
            <FormLine label="赠品">
              <Text style={styles.gifts}>{gifts}</Text>
            </FormLine>
          )}
          <FormLine label="购买数量">
            <Stepper value={quantity} max={99} disabled={isBusy} onChange={setQuantity} />
          </FormLine>
        </FormCard>
        <FormCard>
          <PayWayRows value={pay_type} onChange={setPayType} />
        </FormCard>
      </FormBody>
      <PayBar
        label="合计"
        fen={item.price * quantity}
        title={isUnsure ? '查看鉴定卡' : '确认支付'}
        disabled={isBusy}
        onPress={confirm}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  goods: { paddingVertical: scaleSizeW(28) },
  gifts: { ...textStyles.label, maxWidth: '80%', textAlign: 'right' },
});
