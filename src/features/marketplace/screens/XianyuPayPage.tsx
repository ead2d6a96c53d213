import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ownerOnly } from '@/core/gates/account';
import { closePage, goPage, openPage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import type { Reply } from '@/core/request/endpoint';
import { isHollow } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { isIOS, scaleSizeW } from '@/core/screen';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { useDeadlines } from '@/core/useDeadlines';
import {
  createVipOrderV2,
  getVipPriceList,
  memberOrderStatus,
  myCouponList,
  payMemberOrder,
} from '@/features/membership/api';
import { annualId, NAME_ENUM, shortest } from '@/features/membership/shared/rules';
import type { Coupon, MemberSku } from '@/features/membership/types';
import { askUser } from '@/ui/dialog/askUser';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine } from '@/ui/form/FormRow';
import { RadioRow } from '@/ui/form/RadioRow';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { PayBar } from '@/ui/pay/PayBar';
import { PayWayRows, walletOf } from '@/ui/pay/PayWayRows';
import { usePayment } from '@/ui/pay/usePayment';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { requestXianYuCouponStatus, requestXianYuCreateOrder, requestXianYuGetAppid } from '../api';
import { ShopName } from '../shops/ShopCard';
import { bestCoupon, staffCantRenew } from '../shops/useService';

const feeRules = [
  '收费规则说明',
  '1. 一个Velquor账号支持绑定多个闲鱼账号, 每个闲鱼账号单独收费, 续期时仅对选择的闲鱼店铺生效',
  '2. 闲鱼同步服务按闲鱼账号收费, 续期后不可更换闲鱼账号',
  '3. 闲鱼同步服务由第三方平台收费, 开通后无法退款',
];

function offered(all: MemberSku[], hasGift: boolean) {
  if (isIOS()) return all;
  const month = all.some(({ id }) => id === 1) ? 1 : 2;
  return all.filter(({ id }) => id === annualId || (hasGift && id === month));
}

/** The `use_type` of the coupons that count for the renewal, or for a membership; of those only the year takes one. */
const couponKindOf = (option?: MemberSku) => (!option ? 2 : option.id === annualId && !isIOS() ? 1 : undefined);

/** Pays the renewal of one bound shop, or first a membership that brings a coupon for it. */
export default function XianyuPayPage({ route: { params } }: ScreenProps<'XianyuPayPage'>) {
  const page = usePage();
  const [pay_type, setPayType] = useState(1);
  // The membership that is bought; without one, the renewal is.
  const [option, setOption] = useState<MemberSku>();
  // The user's own choice, which may be no coupon; until then the best one counts.
  const [picked, setPicked] = useState<{ coupon?: Coupon } | undefined>(params?.coupon && { coupon: params.coupon });

  useAsyncEffect(async () => {
    if (!(await ownerOnly(staffCantRenew))) closePage(page);
  }, []);
  const price = useRecord({
    ask: params?.member_price ? undefined : () => requestXianYuGetAppid(),
    read: ({ member_price }) => member_price,
    blank: params?.member_price || undefined,
  });
  const gift = useRecord({ ask: () => requestXianYuCouponStatus(), focus: true, isQuiet: true });
  const hasGift = gift.data?.is_get_xy_coupon === 0;
  const options = useRecord({
    ask: () => getVipPriceList(isIOS() ? { isIos: 1 } : {}),
    read: ([goods]) => goods?.goods_sku,
    focus: true,
    isQuiet: true,
  });
  const use_type = couponKindOf(option);
  const best = useRecord({
    ask: use_type && !picked ? () => myCouponList({ type: 1, use_type }) : undefined,
    of: [option?.id],
    read: bestCoupon,
    // A membership's gift may arrive while its result is shown.
    focus: true,
  });

  const coupon = picked ? picked.coupon : best.data;
  // The page may stay open over night.
  useDeadlines(coupon ? [{ key: coupon.id, at: coupon.expiredate }] : [], () => {
    setPicked(undefined);
    return best.reload();
  });
  const total = Math.max(0, ((option ? option.price : price.data) ?? 0) - (coupon?.point ?? 0));
  const choose = (next?: MemberSku) => {
    if (next?.id === option?.id) return;
    setOption(next);
    setPicked(undefined);
  };

  const onPaid = () => {
    if (!option) return swapPage(page, 'XianyuPayResult', { result: true });
    // The renewal is chosen again before the result opens: the user may come back from there by any way.
    choose(undefined);
    // It came with the first membership. A row goes with it, which would move the ways to pay once the user is back.
    gift.change({ is_get_xy_coupon: 1 });
    openPage(page, 'VipResult', { result: true, submitText: '继续' });
  };
  const { submit, charge, pay, isBusy, isUnsure } = usePayment(page, {
    onPaid,
    onUnpaid: () => askUser({ title: '支付未成功，请重试', handleConfirm: () => undefined }),
    showOrder() {
      closePage(page);
      if (option) goPage('OpenVip');
    },
  });
  // An order that costs nothing takes the coupon at once.
  const place = <T,>(call: Promise<Reply<T>>) => (total === 0 ? charge(undefined, () => call) : succeed(call));
  const order = { coupon_id: coupon?.id, loading: true };

  async function renew() {
    const reply = await place(requestXianYuCreateOrder({ ...order, authorize_id: params?.authorize_id, pay_type }));
    if (!reply) return;
    const payment = reply.data?.payment;
    if (isHollow(payment) || (total === 0 && !payment?.body)) return onPaid();
    await pay({ order: undefined, way: walletOf(pay_type), body: payment?.body });
  }
  async function join({ id }: MemberSku) {
    const placed = (await place(createVipOrderV2({ ...order, member_goods_sku_id: id })))?.data;
    if (placed?.status === memberOrderStatus.paid) return onPaid();
    if (!placed?.order_num) return;
    const bill = await succeed(payMemberOrder({ order_num: placed.order_num, pay_type, loading: true }));
    if (bill) await pay({ order: undefined, way: walletOf(pay_type), body: bill.data?.body });
  }

  const isFixed = isBusy || isUnsure;
  const chooseCoupon = () =>
    skipPage(page, 'CouponSelPage', { coupon, use_type, callback: (next) => setPicked({ coupon: next }) });
  const item = (name: string | undefined, fen: number | undefined, sku?: MemberSku) => (
    <RadioRow
      key={sku?.id}
      title={name}
      isChosen={sku?.id === option?.id}
      disabled={isFixed}
      onPress={() => choose(sku)}
    >
      <Price fen={fen} sign="￥" format={shortest} />
    </RadioRow>
  );
  const informationList = offered(options.data ?? [], hasGift);

  const unsureTitle = option ? '查看会员' : '查看店铺';

  return (
    <PageFrame title="确认支付">
      <RecordView record={price} also={[gift, options]}>
        <FormBody>
          <FormCard>
            {params?.shopDetail && (
              <View style={styles.row}>
                <ShopName shop={params.shopDetail} />
              </View>
            )}
            {item('闲鱼同步服务续期', price.data)}
          </FormCard>
          {informationList.length > 0 && (
            <FormCard title="开通会员" note={hasGift ? '首次开通赠闲鱼同步优惠券' : undefined}>
              {informationList.map((sku) => item(NAME_ENUM[sku.id], sku.price, sku))}
            </FormCard>
          )}
          <FormCard>
            <FormLine label="优惠券" onPress={coupon && !isFixed ? chooseCoupon : undefined}>
              <Text style={coupon ? styles.gain : styles.grey}>
                {coupon ? `-${coupon.amount}` : !best.loading && '暂无可用'}
              </Text>
            </FormLine>
          </FormCard>
          <FormCard>
            <PayWayRows value={pay_type} onChange={setPayType} />
          </FormCard>
          <View style={styles.rules}>
            {feeRules.map((rule) => (
              <Text key={rule} style={styles.rule}>
                {rule}
              </Text>
            ))}
          </View>
        </FormBody>
        <PayBar
          label="合计"
          fen={total}
          title={isUnsure ? unsureTitle : '确认支付'}
          disabled={isBusy || best.loading || price.data === undefined}
          onPress={() => submit(() => (option ? join(option) : renew()))}
        />
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), paddingVertical: scaleSizeW(24) },
  gain: { ...textStyles.value, color: colors.price },
  grey: { ...textStyles.value, color: colors.caption },
  rules: { gap: scaleSizeW(8), paddingHorizontal: scaleSizeW(48), paddingBottom: scaleSizeW(32) },
  rule: { ...textStyles.caption, color: colors.danger },
});
