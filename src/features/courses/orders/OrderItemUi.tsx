import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { secondsUntil } from '@/features/membership/shared/coupons';
import { getContentType } from '@/features/school/shared/content';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { copyText } from '@/ui/share/link';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { CourseGoods, Presents } from '../CourseGoods';
import { type CourseOrder, courseOrderStates } from '../types';
import { minutesLeft, statusUi } from './rules';

interface OrderItemProps {
  item: CourseOrder;
  onTapCancel: () => void;
  onTapPay: () => void;
  onTapExpress: () => unknown;
}

function OrderDown({ endTime }: { endTime: string }) {
  const now = useDeadlines([]);
  const left = secondsUntil(endTime, now);
  return (
    <Text style={textStyles.caption}>
      <Text style={styles.time}>{minutesLeft(Number.isFinite(left) ? left : 0)}</Text> 后订单自动关闭
    </Text>
  );
}

/** One order of a course or an offline class, with what can be done in its state. */
export function OrderItemUi({ item, onTapCancel, onTapPay, onTapExpress }: OrderItemProps) {
  const state = item.order_state;
  return (
    <View style={styles.card}>
      {state === courseOrderStates.unpaid && item.pre_closure_at ? <OrderDown endTime={item.pre_closure_at} /> : null}
      <View style={layout.row}>
        <Text numberOfLines={1} style={styles.number}>
          {item.order_num}
        </Text>
        <Touch hitSlop={scaleSizeW(24)} onPress={() => copyText(item.order_num, '复制成功！')}>
          <Text style={styles.copy}>复制</Text>
        </Touch>
        <Text style={[styles.status, { color: state < courseOrderStates.toShip ? colors.warning : colors.success }]}>
          {statusUi(item)}
        </Text>
      </View>
      <CourseGoods
        image={item.goods_image}
        kind={getContentType(item.goods_type)}
        name={item.goods_name}
        text={item.goods_desc}
        price={item.original_price ?? 0}
      />
      <Presents presents={item.vqo_order_presentation} />
      {state >= courseOrderStates.paid && state <= courseOrderStates.completed && (
        <View style={styles.paid}>
          <Text style={styles.small}>付款时间：{item.pay_state_time}</Text>
          {state !== courseOrderStates.shipped && (
            <Text style={styles.small}>
              实付金额：
              <Price fen={item.actual_fee ?? 0} size={28} />
            </Text>
          )}
        </View>
      )}
      {state === courseOrderStates.refunded && (
        <View>
          <Text style={styles.small}>付款时间：{item.payment_at}</Text>
          <Text style={styles.small}>退款时间：{item.refund_at}</Text>
        </View>
      )}
      {state === courseOrderStates.unpaid && (
        <View style={styles.buttons}>
          <MainButton isSmall kind="outlined" title="取消订单" onPress={onTapCancel} />
          <MainButton isSmall title="去支付" onPress={onTapPay} />
        </View>
      )}
      {state === courseOrderStates.shipped && (
        <View style={styles.buttons}>
          <MainButton isSmall title="查看物流" onPress={onTapExpress} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  time: { color: colors.warning, fontWeight: 'bold' },
  number: { ...textStyles.caption, flexShrink: 1, color: colors.body },
  copy: {
    ...textStyles.caption,
    paddingLeft: scaleSizeW(16),
    borderLeftWidth: 1,
    borderLeftColor: colors.line,
    color: colors.accent,
  },
  status: { flexGrow: 1, fontSize: scaleSizeW(26), textAlign: 'right' },
  paid: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', justifyContent: 'space-between' },
  small: { ...textStyles.caption, fontSize: scaleSizeW(22) },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: scaleSizeW(16) },
});
