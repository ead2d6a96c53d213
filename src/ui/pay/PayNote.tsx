import { StyleSheet, Text, View } from 'react-native';
import { payTypes, tradeStatus, transferStatus } from '@/core/codes/trade';
import { secondToNow2 } from '@/core/format/time';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { Icon } from '../Icon';
import { card } from '../styles';
import { colors, textStyles } from '../theme';

interface PayNoteProps {
  order: {
    status: number;
    pay_type?: number;
    close_auto_time?: string;
    merchant_goods_order_transfer?: { audit_status?: number } | null;
  };
  /** As the first card of the order's page; else a small line. */
  isCard?: boolean;
  onEnd: () => unknown;
}

/** For the buyer of an unpaid order: the time that is left, or that the transfer is being looked at. */
export function PayNote({ order, isCard, onEnd }: PayNoteProps) {
  if (order.status !== tradeStatus.unpaid) return null;
  if (order.pay_type !== payTypes.transfer) return <Countdown order={order} isCard={isCard} onEnd={onEnd} />;
  const isInReview = order.merchant_goods_order_transfer?.audit_status === transferStatus.inReview;
  return isInReview && <Note isCard={isCard} text="待平台审核，请联系客服处理" />;
}

function Countdown({ order: { close_auto_time: at }, isCard, onEnd }: PayNoteProps) {
  // The text follows the clock, not the props.
  'use no memo';
  useDeadlines([{ key: 0, at }], onEnd);
  return <Note isCard={isCard} text={`请在 ${secondToNow2(at)} 内付款`} />;
}

const Note = ({ text, isCard }: { text: string; isCard?: boolean }) => (
  <View style={[styles.row, isCard && styles.card]}>
    <Icon name="clock" size={isCard ? 40 : 28} color={colors.warning} />
    <Text style={[isCard ? textStyles.title : textStyles.caption, styles.text]}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  card: { ...card, gap: scaleSizeW(16), paddingVertical: scaleSizeW(32) },
  text: { flexShrink: 1, color: colors.warning, fontVariant: ['tabular-nums'] },
});
