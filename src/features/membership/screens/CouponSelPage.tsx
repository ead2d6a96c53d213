/*
 * Lets the user tick one coupon, or none, and hands the result to the page that opened the picker.
 * The tick is stored as an id, and the coupon itself is looked up on each render in the list after
 * expiry has been applied, so a coupon that lapses loses its tick without extra code. Nothing
 * reaches the opener until the confirm button is pressed.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { myCouponList } from '../api';
import { CouponCard, NoCoupons } from '../shared/CouponCard';
import { couponOf, secondsUntil, validityOf } from '../shared/coupons';
import { couponState } from '../types';

/** Picks one of the usable coupons for a checkout, or none. */
export default function CouponSelPage({ route }: ScreenProps<'CouponSelPage'>) {
  const { coupon: given, use_type, callback } = route.params ?? {};
  const page = usePage();
  // Route params are loosely filled, so anything but a function is replaced by undefined before it
  // gets to the hook.
  const handBack = useHandBack(typeof callback === 'function' ? callback : undefined);
  const [tickedId, tick] = useState(given?.id);
  const record = useRecord({
    // A use_type that is missing or 0 is sent as 1.
    ask: () => myCouponList({ type: 1, use_type: use_type || 1 }),
    // The reply may be a bare array or an object with the rows under data. Mapping makes a new
    // array, so the sort leaves the reply itself untouched. The largest reduction comes first:
    // points 500 and 2000 are listed as 2000, 500.
    read: (rows) =>
      (Array.isArray(rows) ? rows : rows.data).map(couponOf).sort((one, other) => other.point - one.point),
    focus: true,
  });
  // Resets the tick to the coupon the page was opened with, which drops a choice that was never
  // confirmed.
  useComeBack(() => tick(given?.id));

  const now = useDeadlines([]);
  // A coupon with 1 second or less to go is shown in state 4 through a copy, so the loaded record
  // keeps the server's state. With 30 seconds left it passes through unchanged.
  const coupons = (record.data ?? []).map((one) =>
    secondsUntil(one.expiredate, now) > 1 ? one : { ...one, state: 4 },
  );
  const usable = coupons.filter(({ state }) => state === couponState.usable);
  // The search covers usable coupons, so pressing another one stores its id but ticks nothing. The
  // result is the same object as in the list above, which is why the cards can compare by
  // identity.
  const ticked = usable.find(({ id }) => id === tickedId);

  return (
    <PageFrame title="我的优惠券">
      <ScrollView contentContainerStyle={styles.content}>
        <RecordView record={record} empty={<NoCoupons />}>
          {() => (
            <>
              <Text style={styles.count}>可用优惠券({usable.length})</Text>
              {coupons.map((coupon) => (
                <CouponCard
                  key={coupon.id}
                  coupon={coupon}
                  validity={validityOf(coupon, now, (time) => `${time}到期`)}
                  isChosen={coupon === ticked}
                  onPress={() => tick(coupon === ticked ? undefined : coupon.id)}
                >
                  <CheckMark isChecked={coupon === ticked} />
                </CouponCard>
              ))}
              <Touch style={styles.all} onPress={() => skipPage(page, 'CouponListView')}>
                <Text style={textStyles.caption}>{'查看我的完整卡券>>'}</Text>
              </Touch>
            </>
          )}
        </RecordView>
      </ScrollView>
      <BottomBar style={styles.bar}>
        <Text style={styles.sum}>
          优惠券可减:<Text style={styles.amount}>￥{ticked?.amount ?? 0}</Text>
        </Text>
        <MainButton
          title="确认"
          disabled={!record.data && (record.loading || Boolean(record.failure))}
          style={styles.confirm}
          onPress={() => handBack(ticked)}
        />
      </BottomBar>
    </PageFrame>
  );
}

/**
 * The content grows to the height of the scroll view, which gives the empty state room when there
 * are no coupons.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  count: { ...textStyles.label, marginTop: scaleSizeW(24), marginHorizontal: scaleSizeW(28) },
  all: { alignSelf: 'center', padding: scaleSizeW(32) },
  bar: { flexDirection: 'row', alignItems: 'center' },
  sum: { ...textStyles.value, flex: 1 },
  amount: { ...textStyles.title, color: colors.price },
  confirm: { width: scaleSizeW(280) },
});
