/*
 * Lets the user pick a kind of card, a number and a pay way, and shows the price of one times the
 * number. `confirm` then goes through fixed steps: account check, pay way, order, bill, wallet. An
 * order whose payment was cancelled is kept in `unpaid` and paid on the next try, as long as kind
 * and number are still the same.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ownerOnly } from '@/core/gates/account';
import { closePage, goPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { askUser } from '@/ui/dialog/askUser';
import { CheckMark } from '@/ui/form/CheckMark';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine } from '@/ui/form/FormRow';
import { Stepper } from '@/ui/form/Stepper';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { PayBar } from '@/ui/pay/PayBar';
import { PayWayRows, walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';
import { cardPriceQuery, createAddCardNumOrder, payForAddCard } from '../api';
import { shortest, staffCantBuy } from '../shared/rules';

/**
 * `type` is the number used by the route and the radio buttons, `cards_type` the one for prices
 * and orders. They don't match: `type` 1 is `cards_type` 3.
 */
const kinds = [
  { type: 0, name: '图片鉴定卡', cards_type: 1 },
  { type: 2, name: '实物鉴定卡', cards_type: 2 },
  { type: 1, name: '中检挂牌卡', cards_type: 3 },
];
/**
 * Used when the route brings a `type` that is not in `kinds`; no radio button is checked then.
 */
const unknownKind = { name: '实物鉴定卡', cards_type: 0 };

/** Buys any number of authentication cards of one kind. */
export default function AddCardView({ route }: ScreenProps<'AddCardView'>) {
  const page = usePage();
  // The param only sets the first choice. 0 is a real kind, so the default must come from `??`;
  // `||` would turn it into 1.
  const [type, setType] = useState(route.params?.type ?? 1);
  const [cards_num, setCount] = useState(1);
  // -1 means that no pay way is chosen yet, and `confirm` goes no further with it.
  const [pay_type, setPayType] = useState(-1);
  const [isChoosing, setChoosing] = useState(false);
  // One request brings the prices of all kinds, so switching the kind needs no new one.
  const prices = useRecord({ ask: () => cardPriceQuery({ cards_id: 0 }), blank: [] });
  /** The order that isn't paid yet, and what it is for. */
  const unpaid = useRef<{ wish: string; order_num: string }>(undefined);

  const { name, cards_type } = kinds.find((kind) => kind.type === type) ?? unknownKind;
  // This price is for display only: the order carries kind and number, not an amount. It is 0
  // until the prices are in, or where the kind has none.
  const price = prices.data?.find((entry) => entry.type === cards_type)?.price ?? 0;

  function showCards() {
    closePage(page);
    goPage('EvaluationCard');
  }
  const { submit, pay, isBusy, isUnsure } = usePayment(page, {
    // The order is forgotten before the dialog opens. The user may go on to buy the same again,
    // and a kept number would send them to an order that is already paid.
    onPaid() {
      unpaid.current = undefined;
      askUser({
        title: '充值成功',
        content: '鉴定卡已放入您的账户',
        cancelText: '继续购买',
        confirmText: '查看鉴定卡',
        handleConfirm: showCards,
      });
    },
    // `unpaid` stays as it is, so the next confirm pays the same order.
    onUnpaid: () => ToastBox.show('用户取消支付'),
    showOrder: showCards,
  });

  // Gives the number of the order to pay, reusing the open one where it fits. Two cards of
  // `cards_type` 3 make the wish "3 2"; one more makes it "3 3", which no longer matches and leads
  // to a new order.
  async function orderNumber() {
    const wish = `${cards_type} ${cards_num}`;
    if (unpaid.current?.wish === wish) return unpaid.current.order_num;
    const order = (await succeed(createAddCardNumOrder({ service_id: 6, cards_type, cards_num, loading: true })))?.data;
    // Without an order number the old order is dropped too, and `confirm` stops before the bill.
    unpaid.current = order?.order_num ? { wish, order_num: order.order_num } : undefined;
    return order?.order_num;
  }

  // Runs inside `submit`, which ties it to `isBusy`. Both checks come before `orderNumber`, so a
  // refused or incomplete purchase leaves no order behind.
  const confirm = () =>
    submit(async () => {
      if (!(await ownerOnly(staffCantBuy))) return;
      if (pay_type === -1) return ToastBox.show('请选择支付方式');
      const order_num = await orderNumber();
      // If no bill comes, the order is still in `unpaid` and the next confirm asks for a bill for
      // it again.
      const bill = order_num && (await succeed(payForAddCard({ order_num, pay_type, loading: true })));
      if (bill) await pay({ order: undefined, way: walletOf(pay_type), body: bill.data?.body });
    });

  function choose(chosen: number) {
    setType(chosen);
    setChoosing(false);
  }

  // The stepper is locked while busy, so the number can't drift from the order being paid. When
  // the outcome of a payment is unsure, the button offers a look at the cards instead of a second
  // payment.
  return (
    <PageFrame title="鉴定卡充值">
      <RecordView record={prices}>
        <FormBody>
          <FormCard>
            <FormLine label="鉴定卡类型" onPress={() => setChoosing(true)}>
              <Text style={textStyles.value}>{name}</Text>
            </FormLine>
            <FormLine label="单价">
              <Price fen={price} kind="plain" format={shortest} />
            </FormLine>
            <FormLine label="购买数量">
              <Stepper value={cards_num} disabled={isBusy} onChange={setCount} />
            </FormLine>
          </FormCard>
          <FormCard title="支付方式">
            <PayWayRows value={pay_type} onChange={setPayType} />
          </FormCard>
        </FormBody>
        <PayBar
          label="合计"
          fen={price * cards_num}
          title={isUnsure ? '查看鉴定卡' : '确认支付'}
          disabled={isBusy}
          onPress={confirm}
        />
      </RecordView>
      <CustomModal visible={isChoosing} title="选择鉴定卡类型" onRequestClose={() => setChoosing(false)}>
        <View accessibilityRole="radiogroup" style={styles.kinds}>
          {kinds.map((kind) => (
            <Touch
              key={kind.type}
              accessibilityRole="radio"
              aria-checked={kind.type === type}
              onPress={() => choose(kind.type)}
            >
              <FormLine label={kind.name}>
                <CheckMark isChecked={kind.type === type} />
              </FormLine>
            </Touch>
          ))}
        </View>
      </CustomModal>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ kinds: { padding: scaleSizeW(32) } });
