/*
 * Shows what a test costs for the chosen brand and category, lets the user pick a way to pay, then
 * creates the order and starts its payment. The price terms are loaded first, and both the
 * displayed amounts and the submitted ones go through dueOf, so they agree. The id of the created
 * order is kept in a ref that the payment callbacks read when they decide where to go next.
 * Depending on the outcome, the screen is swapped for the success screen or for the list of
 * testing orders.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { isDebug } from '@/core/config';
import { twoPlaces } from '@/core/format/price';
import { skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { ServiceDialog } from '@/features/chat/shared/ServiceDialog';
import { OrderItem, orderLayout } from '@/features/identifyOrders/shared/OrderParts';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Agreement } from '@/ui/form/Agreement';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { usePayment } from '@/ui/pay/usePayment';
import { launchMini, wechatReady } from '@/ui/share/wechat';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import { createOrderDetection, getDetectionOrderConfirm } from '../api';
import { byCards, DetectionPayWays, firstPayway, payDetection } from '../order/DetectionPayWays';
import { testingList } from '../order/states';
import type { DetectionPayType, DetectionTerms } from '../types';

/** What members and others owe, in fen. */
const dueOf = ({ member_grade, category, payment_paid }: DetectionTerms) =>
  member_grade ? (category?.membership_fee ?? payment_paid) : payment_paid;

/**
 * The mini program is launched only after wechatReady has answered with a truthy value; otherwise
 * nothing happens here.
 */
async function goWechat() {
  if (await wechatReady()) launchMini('/pages/mine/code', isDebug);
}

/** Orders a test of an item of one brand, and pays for it. */
export default function QOIdentificationConfirmView({ route }: ScreenProps<'QOIdentificationConfirmView'>) {
  const { brand, category_id: c_id = 0, category_name } = route.params ?? {};
  // Zero stands for no brand: it keeps the terms from being requested at all.
  const b_id = brand?.id ?? 0;
  const page = usePage();
  const [chosenWay, setPayway] = useState<DetectionPayType>();
  const [agreeProtocol, setAgreeProtocol] = useState(false);
  const [showService, setShowService] = useState(false);
  const record = useRecord({ ask: b_id ? () => getDetectionOrderConfirm({ c_id, b_id }) : undefined });
  // Derived on each render instead of being copied into state, so the default follows the terms
  // once they arrive and gives way as soon as the user picks something. Before that, firstPayway
  // is called with undefined.
  const payway = chosenWay ?? firstPayway(record.data);
  // A ref, because submitAction needs the new id at once in the same run, and the callbacks below
  // must see it without waiting for a render.
  const orderId = useRef<number>(undefined);

  const showOrder = () => swapPage(page, 'QoCombineListView', testingList);
  const paySuccess = () => swapPage(page, 'QOIdentificationPayDoneView', { order_id: orderId.current ?? 0 });
  // An unpaid outcome leads to the order list, not back to this form, because the order exists by
  // then and can be paid from there.
  const payment = usePayment(page, { onlyFocused: true, onPaid: paySuccess, onUnpaid: showOrder, showOrder });

  // Runs inside payment.submit. Both checks come before the order is created, so a missing choice
  // or agreement leaves nothing behind on the server.
  const submitAction = (terms: DetectionTerms) =>
    payment.submit(async () => {
      if (!payway) return ToastBox.show('请选择支付方式');
      if (!agreeProtocol) return ToastBox.show('请先阅读并同意鉴定服务协议');
      // The fallback in dueOf uses ??, so a member whose fee is 0 really owes 0; the general price
      // is taken only when the category or its fee is missing.
      const payment_paid = dueOf(terms);
      // A further press after an order was made skips this block and pays the same order, so no
      // second one is created.
      if (!orderId.current) {
        // Paying by cards sends no amounts. Otherwise both go along: with a general price of 9900
        // and a membership fee of 4900, a member's order carries appraisal_fee 9900 and
        // payment_paid 4900, while for others the two are equal.
        const amounts = payway === byCards ? {} : { appraisal_fee: terms.payment_paid, payment_paid };
        orderId.current = (await succeed(createOrderDetection({ c_id, b_id, pay_type: payway, ...amounts })))?.data?.id;
      }
      // When creation yields no id there is nothing to pay, and the user stays on the form and can
      // press again.
      if (!orderId.current) return;
      const outcome = await payDetection(payment, { id: orderId.current, pay_type: payway, payment_paid });
      // Payment by cards is completed right here. The outcomes 'paid' and 'open' cause no move on
      // this line; anything else, an undefined outcome included, shows the order list.
      if (outcome === 'byCards') paySuccess();
      else if (outcome !== 'paid' && outcome !== 'open') showOrder();
    });

  // The discount row appears only when less than the appraisal fee is due, and its amount is
  // negative: 9900 due on a fee of 12900 gives -3000 fen. People who aren't members see the
  // membership fee as a separate row instead. With cards chosen, the total is a bare 0 formatted
  // by String, not a price with two decimals.
  return (
    <PageFrame title="确认订单" rightTitle="客服" rightAction={() => setShowService(true)}>
      <RecordView record={record}>
        {(terms) => (
          <>
            <ScrollView contentContainerStyle={orderLayout.content}>
              <View style={card}>
                <OrderItem image={brand?.logo} brand={brand?.name} category={category_name} note="实物鉴定服务" />
              </View>
              <View style={card}>
                <FactRow
                  label="鉴定费"
                  value={<Price fen={terms.appraisal} kind="plain" size={28} format={twoPlaces} />}
                />
                {dueOf(terms) < terms.appraisal && (
                  <FactRow
                    label={terms.member_grade ? '会员优惠' : '优惠'}
                    value={<Price fen={dueOf(terms) - terms.appraisal} size={28} format={twoPlaces} />}
                  />
                )}
                {!terms.member_grade && terms.category && (
                  <FactRow
                    label="会员价"
                    value={<Price fen={terms.category.membership_fee} kind="plain" size={28} format={twoPlaces} />}
                  />
                )}
                <FactRow label="专属顾问" value="微信咨询" onPress={goWechat} />
              </View>
              <View style={card}>
                <SectionTitle title="支付方式" style={{ marginBottom: scaleSizeW(12) }} />
                <DetectionPayWays terms={terms} value={payway} onChange={setPayway} />
              </View>
            </ScrollView>
            <BottomBar>
              <Agreement
                isAgreed={agreeProtocol}
                onToggled={() => setAgreeProtocol(!agreeProtocol)}
                terms={[{ name: '《鉴定服务协议》', open: () => skipPage(page, 'IdentificationProtocolView') }]}
              />
              <View style={orderLayout.buttons}>
                <Text style={textStyles.label}>应付</Text>
                <Price
                  fen={payway === byCards ? 0 : dueOf(terms)}
                  size={44}
                  format={payway === byCards ? String : twoPlaces}
                  style={orderLayout.wide}
                />
                <MainButton
                  title={payment.isUnsure ? '查看订单' : '去支付'}
                  disabled={payment.isBusy}
                  style={styles.submit}
                  onPress={() => submitAction(terms)}
                />
              </View>
            </BottomBar>
          </>
        )}
      </RecordView>
      <ServiceDialog visible={showService} onClose={() => setShowService(false)} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({ submit: { width: scaleSizeW(300) } });
