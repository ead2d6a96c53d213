/*
 * Confirms and pays the order for one course. The detail record gives the goods, `usePrice` the
 * coupon, cuts and total, and `useCheckout` the pay way and the placing of the order. An address
 * is asked for only when the course comes with goods to send. The agreement, both reading and
 * ticking it, lies behind a real-name check, and `onTapPay` requires the tick before it places the
 * order. The new order number then leads on to the result page.
 */
import { sumBy } from 'es-toolkit/math/sumBy';
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { fenToYuan } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useAddresses } from '@/features/address/shared/useAddresses';
import { getIdentifyBasicUser } from '@/features/verification/api';
import { askUser } from '@/ui/dialog/askUser';
import { CheckMark } from '@/ui/form/CheckMark';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, FormLine } from '@/ui/form/FormRow';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { PayWayRows } from '@/ui/pay/PayWayRows';
import { WheelSheet } from '@/ui/picker/WheelSheet';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { createCourseOrder, getCourseAdviserList, goodsDetail } from '../api';
import { CouponDrawer } from '../buy/CouponDrawer';
import { AddressCard, CheckoutBar, GoodsCard } from '../buy/checkoutParts';
import { deliveryOf } from '../buy/rules';
import { useCheckout } from '../buy/useCheckout';
import { usePrice } from '../buy/usePrice';
import type { CourseAdviser } from '../types';

/** Buys one course: address, coupon, adviser, the agreement and the way to pay. */
export default function ExpoOrderConfirm({ route }: ScreenProps<'XetOrderConfirmPage'>) {
  const goods_id = route.params?.id;
  const page = usePage();
  const [adviser, setAdviser] = useState<CourseAdviser>();
  const [isPicking, setPicking] = useState(false);
  const [studyCheck, setStudyCheck] = useState(false);
  // Remembers a positive real-name answer while the page is mounted. It is a ref because nothing
  // on screen depends on it.
  const isRealPerson = useRef(false);

  const record = useRecord({ ask: goods_id ? () => goodsDetail({ id: goods_id, is_not_visit: 1 }) : undefined });
  const { book, chosen, usual, choose } = useAddresses<'sender'>();
  // The adviser is optional, so the order can be placed even if this list fails or is empty.
  const offered = useRecord({ ask: () => getCourseAdviserList(), isQuiet: true });

  const goods = record.data;
  const price = usePrice(goods_id, goods?.sell_price);
  const { promotion, coupon } = price;
  // Rows without `staff` are dropped before the wheel is built. The wheel's names and `setAdviser`
  // both use this filtered list, so an index means the same person in both.
  const advisers = offered.data?.filter(({ staff }) => staff) ?? [];
  // Gifts that come with the course have to be delivered; no list or an empty one means no
  // address.
  const needsAddress = Boolean(goods?.presentation_goods?.length);
  // An address picked on this page wins over the first of the usual ones. With neither, `address`
  // is undefined and `onTapPay` stops.
  const address = chosen.sender ?? usual[0];

  // The callback gets the number of the order and replaces this page with the result page. The
  // flags go along from the loaded detail.
  const checkout = useCheckout(3, (order_num) =>
    swapPage(page, 'PayResultPage', {
      status: 0,
      order_num,
      is_can_share: goods?.is_can_share,
      is_offline_class: goods?.is_offline_class,
      course_type: goods?.offline_course_type,
    }),
  );

  // A staff account gets a toast instead of the identity page, since the check has to be done with
  // the main account.
  async function verify() {
    if (await SessionStore.getStaffInfo()) ToastBox.show('当前用户为员工账号，无法认证身份信息，请使用主账号操作');
    else openPage(page, 'NameIdentifyPage', { fromPage: 'XetOrderConfirmPage' });
  }

  // Runs `goOn` only for a person known to be verified, or at once for a course with
  // `is_tour_class` 1. A failed request ends silently here as far as `goOn` is concerned. An
  // unverified student gets the dialog and has to tap again after the verification, because `goOn`
  // isn't kept for later.
  const withRealName = useLockFn(async (goOn: () => void) => {
    if (!isRealPerson.current && goods?.is_tour_class !== 1) {
      const reply = await succeed(getIdentifyBasicUser({ loading: true }), page);
      if (!reply) return;
      if (!reply.data?.is_real_people) {
        return askUser({
          title: '实名认证',
          content: '签署课程协议前，请先完成实名认证',
          confirmText: '去认证',
          confirmColor: colors.accent,
          handleConfirm: verify,
        });
      }
      // Only the positive answer is stored. A student who comes back from the identity page is
      // asked about again and isn't held to the old "no".
      isRealPerson.current = true;
    }
    goOn();
  });

  // The agreement states the price in yuan while `final_price` is in fen: 198000 becomes 1980.
  // Without the price data there is nothing to fill in, so the page isn't opened.
  function openAgreement() {
    if (!price.goods) return price.tellMissing();
    skipPage(page, 'XetAgreementPage', {
      class_name: price.goods.name,
      is_tour_class: goods?.is_tour_class,
      price: price.goods.final_price / 100,
    });
  }

  // The checks run in the order address, agreement, price, and the first that fails ends the tap.
  // A missing address has two meanings: if the address book has loaded, the student must enter
  // one; if not, the book is loaded again.
  function onTapPay() {
    if (needsAddress && !address) return book.hasLoaded ? ToastBox.show('请填写收货信息') : book.reload();
    if (!studyCheck) return ToastBox.show('请阅读并同意课程协议');
    // Compared with undefined, as a total of 0 is a valid price for which an order can be placed.
    if (price.total === undefined) return price.tellMissing();
    price.coupons.keep();
    // The pay way is handed in by `checkout`. Where no address is needed, the spread gets `false`
    // and adds no delivery fields; an adviser who wasn't chosen leaves `adviser_id` undefined.
    return checkout.place((pay_type) =>
      createCourseOrder({
        goods_id,
        pay_type,
        user_coupon_id: price.user_coupon_id,
        adviser_id: adviser?.id,
        ...(needsAddress && address && deliveryOf(address)),
        loading: true,
      }),
    );
  }

  // An empty list may also come from a failed quiet request, so the tap asks again and the next
  // one can succeed.
  function pickAdviser() {
    if (advisers.length > 0) return setPicking(true);
    ToastBox.show('暂无可选的课程顾问');
    offered.reload();
  }

  // Amounts are in fen. The last row adds up the cuts: 2000 and 500 give 2500, which is 25 yuan,
  // and no cuts give 0.
  const details = (
    <>
      <FactRow label="商品金额" value={<Price fen={goods?.sell_price ?? 0} kind="plain" size={28} />} />
      {price.cuts.map(({ name, fen }, index) => (
        <FactRow key={index} label={name} value={<Price fen={fen} prefix="-" size={28} />} />
      ))}
      <FactRow label="共优惠" value={<Price fen={sumBy(price.cuts, ({ fen }) => fen)} size={28} />} />
    </>
  );

  // The address book is tied to the page's loading only if an address is needed. In the coupon
  // line a promotion text takes precedence: it hides the coupon, and a tap then doesn't open the
  // drawer.
  return (
    <PageFrame title="确认订单">
      <RecordView record={record} also={needsAddress ? [book] : []}>
        {(detail) => (
          <>
            <FormBody>
              {needsAddress && <AddressCard address={address} book={book} onPress={() => choose('sender')} />}
              <GoodsCard goods={detail} />
              <FormCard>
                <FormLine label="优惠券" onPress={() => promotion.text || price.coupons.open()}>
                  {promotion.text && <Text style={styles.gain}>{promotion.text}</Text>}
                  {coupon && !promotion.text && (
                    <View style={styles.row}>
                      <Tag
                        tone="danger"
                        text={`满${fenToYuan(coupon.threshold_amount)}减${fenToYuan(coupon.discount_amount)}`}
                      />
                      <Text style={styles.gain}>-¥{fenToYuan(coupon.discount_amount)}</Text>
                    </View>
                  )}
                </FormLine>
                {detail.is_offline_class !== 0 && (
                  <ChoiceRow
                    label="课程顾问"
                    value={adviser?.staff?.realname ?? ''}
                    placeholder="请选择课程顾问"
                    onPress={pickAdviser}
                  />
                )}
              </FormCard>
              <FormCard>
                <PayWayRows value={checkout.payType} onChange={checkout.setPayType} />
              </FormCard>
            </FormBody>
            <CheckoutBar
              total={price.total}
              checkout={checkout}
              disabled={needsAddress && !address && book.loading}
              details={details}
              onPay={onTapPay}
            >
              <View style={styles.agreement}>
                <Touch
                  accessibilityRole="checkbox"
                  aria-checked={studyCheck}
                  hitSlop={scaleSizeW(16)}
                  style={styles.row}
                  onPress={() => withRealName(() => setStudyCheck(!studyCheck))}
                >
                  <CheckMark isChecked={studyCheck} />
                  <Text style={textStyles.caption}>我已阅读并同意</Text>
                </Touch>
                <Touch hitSlop={scaleSizeW(16)} onPress={() => withRealName(openAgreement)}>
                  <Text style={styles.link}>《课程服务协议》</Text>
                </Touch>
              </View>
            </CheckoutBar>
          </>
        )}
      </RecordView>
      <CouponDrawer coupons={price.coupons} />
      <WheelSheet
        visible={isPicking}
        title="课程顾问"
        columns={[advisers.map(({ staff }) => staff?.realname ?? '')]}
        onConfirm={([index = 0]) => {
          // The index falls back to 0 if the wheel reports none, which picks the first adviser.
          setAdviser(advisers[index]);
          setPicking(false);
        }}
        onCancel={() => setPicking(false)}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  gain: { ...textStyles.value, color: colors.price },
  agreement: { flexDirection: 'row', alignItems: 'center', paddingVertical: scaleSizeW(8) },
  link: { ...textStyles.caption, color: colors.accent },
});
