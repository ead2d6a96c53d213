/*
 * Takes the payment for one membership length, with an optional coupon and a choice of wallet. The
 * sku comes from the route or, failing that, from the price list. The total, the coupon line and
 * the order all derive from that sku and from the coupon in state, which the coupon picker
 * replaces through a callback. Confirming runs the owner gate, the order, the bill and the payment
 * in that sequence, and a step that yields nothing ends the run.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ownerOnly } from '@/core/gates/account';
import { closePage, goPage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { getIsOppo, scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { askUser } from '@/ui/dialog/askUser';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine } from '@/ui/form/FormRow';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { PayBar } from '@/ui/pay/PayBar';
import { PayWayRows, walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { createVipOrderV2, getVipPriceList, memberOrderStatus, myCouponCount, payMemberOrder } from '../api';
import { GoldIcon } from '../shared/gold';
import { annualId, NAME_ENUM, shortest, staffCantJoin } from '../shared/rules';

/** Pays one length of membership; the year may be paid with a coupon. */
export default function CouponPayPage({ route }: ScreenProps<'CouponPayPage'>) {
  const { information, from, callBack, coupon: given } = route.params ?? {};
  const page = usePage();
  const [chosen, setCoupon] = useState(given);
  const [pay_type, setPayType] = useState(1);
  // With a sku handed over there is nothing to ask, and the same sku serves as the blank. Without
  // one, the first goods entry is searched for the annual sku, so a page opened without a choice
  // sells the year.
  const option = useRecord({
    ask: information ? undefined : () => getVipPriceList(),
    read: ([goods]) => goods?.goods_sku?.find(({ id }) => id === annualId),
    blank: information,
  });
  // The counts feed the coupon line alone. Confirming doesn't read them, so a payment needn't wait
  // for this request.
  const counts = useRecord({ ask: () => myCouponCount(), focus: true, isQuiet: true });

  // The page may stay open over night.
  useDeadlines(chosen ? [{ key: chosen.id, at: chosen.expiredate }] : [], () => {
    // Clearing the coupon puts the total back to the full price on the next render. The reload
    // then corrects the number of coupons on offer.
    setCoupon(undefined);
    return counts.reload();
  });

  const sku = option.data;
  const takesCoupon = sku?.id === annualId;
  // State may still hold a coupon when the sku isn't the annual one. Price, display and order must
  // read this value rather than the raw state, or a coupon would be applied to a length that takes
  // none.
  const coupon = takesCoupon ? chosen : undefined;
  const usable = takesCoupon ? (counts.data?.member_coupon?.not_use ?? 0) : 0;
  // Price and point are subtracted directly, so both must be in fen. The floor keeps a large
  // coupon from giving a negative total: 19900 less 20000 gives 0, not -100. A missing sku gives 0
  // as well, but the pay button is disabled then.
  const total = Math.max(0, (sku?.price ?? 0) - (coupon?.point ?? 0));

  const showResult = () => swapPage(page, 'VipResult', { result: true, callBack });
  const { submit, charge, pay, isBusy, isUnsure } = usePayment(page, {
    onPaid: () => (from === 'conservation' ? closePage(page, { count: 2 }) : showResult()),
    onUnpaid: () =>
      askUser({ title: '支付失败', content: '支付未成功，请重试', hideCancel: true, handleConfirm: () => undefined }),
    // This page is closed before the membership page opens, so going back doesn't lead to the
    // finished checkout.
    showOrder() {
      closePage(page);
      goPage('OpenVip', { from });
    },
  });

  const confirm = () =>
    submit(async () => {
      // The gate is awaited before the order is built, so a refused account leaves no order
      // behind.
      if (!sku || !(await ownerOnly(staffCantJoin))) return;
      const ordering = createVipOrderV2({ member_goods_sku_id: sku.id, coupon_id: coupon?.id, loading: true });
      // An order that costs nothing takes the coupon at once.
      const order = (await (total === 0 ? charge(undefined, () => ordering) : succeed(ordering)))?.data;
      // An order that comes back paid has nothing left to bill, so the wallet is skipped and the
      // result is shown directly.
      if (order?.status === memberOrderStatus.paid) return showResult();
      // The bill is requested by order number. A failed or empty reply has none and ends here.
      if (!order?.order_num) return;
      const bill = await succeed(payMemberOrder({ order_num: order.order_num, pay_type, loading: true }));
      // The wallet is derived from the same pay_type that the bill was requested with, so the body
      // and the wallet that opens it belong together.
      if (bill) await pay({ order: undefined, way: walletOf(pay_type), body: bill.data?.body });
    });

  const name = NAME_ENUM[sku?.id ?? 0];
  // The picker starts with the current coupon ticked and calls setCoupon with the new one, or with
  // undefined when the user wants none.
  const chooseCoupon = () => skipPage(page, 'CouponSelPage', { coupon, callback: setCoupon });
  // While the counts are unknown the line stays blank, so it doesn't claim that no coupon is
  // available. A length that takes no coupon says so at once.
  const none = takesCoupon && !counts.data ? '' : '暂无可用';
  const offer = usable > 0 ? `${usable}张可用优惠券` : none;

  return (
    <PageFrame
      title="确认支付"
      rightTitle="联系客服"
      rightAction={() => skipPage(page, 'ServicePage', { type: 'isvip' })}
    >
      <RecordView record={option}>
        <FormBody>
          <FormCard>
            <View style={styles.goods}>
              <GoldIcon name="crown" size={136} />
              <Text numberOfLines={3} style={styles.name}>
                {name}
              </Text>
            </View>
          </FormCard>
          <FormCard>
            <FormLine label="服务内容">
              <Text style={textStyles.label}>{name}</Text>
            </FormLine>
            <FormLine label="优惠券" onPress={takesCoupon ? chooseCoupon : undefined}>
              <Text style={coupon || usable > 0 ? styles.gain : styles.grey}>
                {coupon ? `-${coupon.amount}` : offer}
              </Text>
            </FormLine>
            <FormLine label="支付金额">
              <Price fen={sku?.price} kind="plain" sign="￥" format={shortest} />
            </FormLine>
          </FormCard>
          <FormCard>
            <PayWayRows value={pay_type} onChange={setPayType} />
          </FormCard>
          {getIsOppo() && (
            <FormCard>
              <FormLine label="会员服务协议" onPress={() => skipPage(page, 'UserServiceRulePage')}>
                <Text style={styles.grey}>请阅读</Text>
              </FormLine>
            </FormCard>
          )}
        </FormBody>
        <PayBar
          label="合计"
          fen={total}
          title={isUnsure ? '查看会员' : '确认支付'}
          disabled={isBusy || !sku}
          onPress={confirm}
        />
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  goods: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24), paddingVertical: scaleSizeW(28) },
  name: { ...textStyles.title, flex: 1 },
  gain: { ...textStyles.value, color: colors.price },
  grey: { ...textStyles.value, color: colors.caption },
});
