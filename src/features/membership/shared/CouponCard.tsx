/*
 * Draws a coupon as a row: the amount on a stub, name and validity in the middle, the caller's
 * content at the end. It handles both kinds of coupon, and `couponType` decides on units and on
 * the extra lines. The card reads no clock; the caller works out `validity` with `validityOf` and
 * passes it in, so a countdown moves only when the caller renders again.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { type Coupon, couponState } from '../types';
import type { validityOf } from './coupons';

interface CouponCardProps {
  coupon: Coupon;
  /**
   * Tied to the return type of `validityOf`, so that a change there shows up here at compile time.
   */
  validity: ReturnType<typeof validityOf>;
  /** Carries the badge of a coupon that ends soon. */
  isEnding?: boolean;
  /** For a card in a picker. */
  isChosen?: boolean;
  /** Of the link to the rules. */
  rulesText?: string;
  /**
   * For the card as a whole; a press on the rules link is taken by that inner text and doesn't
   * arrive here.
   */
  onPress: () => void;
  /** At its right end: a tick, a button, a stamp. */
  children?: ReactNode;
}

/** One coupon of any kind, with the way to its rules. */
export function CouponCard({ coupon, validity, isEnding, isChosen, rulesText, onPress, children }: CouponCardProps) {
  const page = usePage();
  const { name, remark, threshold_amount = 0, has_goods } = coupon;
  const isSchool = coupon.couponType === 'sxy';
  // Either false, which React Native skips in a style list, or the grey text style. It also
  // decides on the grey stub below.
  const off = coupon.state !== couponState.usable && styles.off;
  // School amounts come in fen, so 5000 shows as "50"; the others are in yuan already and stay as
  // they are. As a string its length can be measured: beyond three characters, as in "19.9", the
  // smaller font applies.
  const amount = String(isSchool ? Number(coupon.amount) / 100 : coupon.amount);
  // An empty list joins to "" and a missing one gives undefined; `||` turns both into "无", where
  // `??` would let the empty text through.
  const range = coupon.rel_type === 1 ? '全部' : has_goods?.join('/') || '无';
  // A card is announced as a checkbox as soon as `isChosen` is given, even as false; only
  // undefined leaves it an ordinary touch target.
  return (
    <Touch
      {...(isChosen !== undefined && { accessibilityRole: 'checkbox', 'aria-checked': isChosen })}
      style={styles.card}
      onPress={onPress}
    >
      <View style={[styles.stub, off && styles.greyStub]}>
        <Text style={[styles.amount, amount.length > 3 && styles.long, off]}>
          <Text style={styles.sign}>￥</Text>
          {amount}
        </Text>
        <Text style={[styles.small, off]}>{isSchool ? `满${threshold_amount / 100}可用` : '优惠券'}</Text>
      </View>
      <View style={styles.middle}>
        <View style={styles.texts}>
          <Text numberOfLines={isSchool ? 1 : 2} style={[styles.name, off]}>
            {name}
          </Text>
          <Text style={[styles.small, validity.isUrgent && styles.urgent, off]}>{validity.text}</Text>
          {isSchool && (
            <Text numberOfLines={1} style={[styles.small, off]}>
              可用范围：{range}
            </Text>
          )}
        </View>
        <Text
          accessibilityRole="link"
          style={[styles.rules, off]}
          onPress={() => skipPage(page, 'CouponRuleView', { remark })}
        >
          {rulesText ?? (isSchool ? '查看规则' : '使用规则')} ›
        </Text>
      </View>
      <View style={styles.end}>{children}</View>
      {isEnding && <Text style={styles.badge}>即将过期</Text>}
    </Touch>
  );
}

export const NoCoupons = () => <EmptyUi3 url="ticket" msg="你还没有优惠券哦" top={180} />;

/**
 * In `rules` the negative margin cancels the padding, which widens the touch area of the link
 * without moving its neighbours.
 */
const styles = StyleSheet.create({
  card: { ...card, overflow: 'hidden', flexDirection: 'row', padding: 0 },
  stub: {
    width: scaleSizeW(180),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.dangerSoft,
  },
  greyStub: { backgroundColor: '#F0F2F6' },
  amount: { color: colors.price, fontSize: scaleSizeW(52), fontWeight: 'bold' },
  long: { fontSize: scaleSizeW(38) },
  sign: { fontSize: scaleSizeW(26) },
  middle: { flex: 1, gap: scaleSizeW(8), padding: scaleSizeW(24), paddingRight: 0 },
  texts: { gap: scaleSizeW(8) },
  name: { ...textStyles.value, fontWeight: 'bold' },
  small: { color: colors.body, fontSize: scaleSizeW(22) },
  urgent: { color: colors.danger },
  off: { color: '#A9AFBD' },
  rules: { ...textStyles.caption, alignSelf: 'flex-start', margin: scaleSizeW(-16), padding: scaleSizeW(16) },
  end: { justifyContent: 'center', paddingLeft: scaleSizeW(12), paddingRight: scaleSizeW(24) },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingVertical: scaleSizeW(4),
    paddingHorizontal: scaleSizeW(16),
    borderBottomLeftRadius: scaleSizeW(16),
    backgroundColor: colors.warningSoft,
    color: colors.warning,
    fontSize: scaleSizeW(22),
  },
});
