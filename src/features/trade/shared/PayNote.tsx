import { StyleSheet, Text } from 'react-native';
import { secondToNow2 } from '@/core/format/time';
import { useDeadlines } from '@/core/useDeadlines';
import { colors, textStyles } from '@/ui/theme';
import type { TradeOrder } from '../types';

/** For the buyer of an unpaid order: the time that is left, or that the transfer is being looked at. */
export function PayNote({ order, onEnd }: { order: TradeOrder; onEnd: () => unknown }) {
  if (order.status !== 0) return null;
  if (order.pay_type !== 4) return <Countdown at={order.close_auto_time} onEnd={onEnd} />;
  const isInReview = order.merchant_goods_order_transfer?.audit_status === 0;
  return isInReview && <Text style={styles.warning}>待平台审核，请联系客服处理</Text>;
}

function Countdown({ at, onEnd }: { at?: string; onEnd: () => unknown }) {
  // The text follows the clock, not the props.
  'use no memo';
  useDeadlines([{ key: 0, at }], onEnd);
  return <Text style={styles.warning}>请在 {secondToNow2(at)} 内付款</Text>;
}

const styles = StyleSheet.create({ warning: { ...textStyles.caption, color: colors.warning } });
