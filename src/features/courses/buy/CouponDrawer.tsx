import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { fenToYuan } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { CouponCard } from '@/features/membership/shared/CouponCard';
import { validityOf } from '@/features/membership/shared/coupons';
import { type Coupon, couponState } from '@/features/membership/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { MainButton } from '@/ui/MainButton';
import { SmallWait } from '@/ui/page/Skeleton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { CourseCoupon } from '../types';
import type { useCoupons } from './useCoupons';

function couponOf(coupon: CourseCoupon): Coupon {
  const isReduction = coupon.discount_type === 2;
  return {
    ...coupon,
    amount: isReduction ? coupon.discount_amount : fenToYuan(coupon.threshold_amount),
    point: coupon.discount_amount,
    remark: coupon.remark ?? '',
    has_goods: coupon.use_goods,
    expiredate: coupon.use_time_end,
    state: coupon.use_status,
    couponType: isReduction ? 'sxy' : undefined,
  };
}

/** The buyer's course coupons, those that don't count here with their reasons. */
export function CouponDrawer({ coupons }: { coupons: ReturnType<typeof useCoupons> }) {
  const page = usePage();
  const { usable, unusable, chosen, now } = coupons;

  const draw = (one: CourseCoupon, isUsable: boolean) => {
    const coupon = couponOf(one);
    return (
      <View key={one.id}>
        <CouponCard
          coupon={{ ...coupon, state: isUsable ? couponState.usable : couponState.void }}
          validity={validityOf(coupon, now, (time) => `${time}到期`)}
          rulesText={coupon.couponType && '规则'}
          isChosen={one === chosen}
          onPress={() => isUsable && coupons.choose(one)}
        >
          {isUsable && (
            <View style={styles.mark}>
              {one.is_choose === 1 && <Tag text="推荐" tone="danger" />}
              <CheckMark isChecked={one === chosen} />
            </View>
          )}
        </CouponCard>
        {!isUsable && (
          <Text numberOfLines={1} style={styles.reason}>
            不可用原因：{one.can_not_use_reason}
          </Text>
        )}
      </View>
    );
  };

  return (
    <CustomModal visible={coupons.isOpen} title="我的优惠券" style={styles.sheet} onRequestClose={coupons.close}>
      {coupons.isKnown ? (
        <ScrollView style={styles.list}>
          <Text style={styles.heading}>可用优惠券（{usable.length}）</Text>
          {usable.map((one) => draw(one, true))}
          {usable.length === 0 && (
            <Text style={styles.none}>{coupons.hasFailed ? '加载失败，请重新打开' : '暂无可用优惠券～'}</Text>
          )}
          <Text style={styles.heading}>不可用优惠券（{unusable.length}）</Text>
          {unusable.map((one) => draw(one, false))}
          {unusable.length === 0 && <Text style={styles.none}>暂无不可用优惠券～</Text>}
          <Touch onPress={() => skipPage(page, 'CouponListView')}>
            <Text style={styles.none}>{'查看我的完整卡券 >'}</Text>
          </Touch>
        </ScrollView>
      ) : (
        <View style={styles.list}>
          <SmallWait />
        </View>
      )}
      <BottomBar style={styles.bar}>
        <Text style={styles.sum}>
          已选{chosen ? 1 : 0}张 优惠券可减：
          <Price fen={chosen?.discount_amount ?? 0} />
        </Text>
        <MainButton title="确认" style={styles.confirm} onPress={coupons.confirm} />
      </BottomBar>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sheet: { height: '82%', paddingBottom: 0 },
  list: { flex: 1, backgroundColor: colors.page },
  heading: { ...textStyles.label, marginTop: scaleSizeW(28), marginHorizontal: scaleSizeW(28) },
  none: { ...textStyles.caption, padding: scaleSizeW(40), textAlign: 'center' },
  mark: { alignItems: 'center', gap: scaleSizeW(12) },
  reason: { ...textStyles.caption, marginTop: scaleSizeW(8), marginHorizontal: scaleSizeW(40), color: colors.warning },
  bar: { flexDirection: 'row', alignItems: 'center' },
  sum: { ...textStyles.value, flex: 1 },
  confirm: { width: scaleSizeW(220) },
});
