import { StyleSheet, Text, View } from 'react-native';
import { secondToNow2 } from '@/core/format/time';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { Icon } from '../Icon';
import { card } from '../styles';
import { colors, textStyles } from '../theme';

interface PayNoteProps {
  /** Without it nothing is drawn. */
  awaited?: 'payment' | 'review';
  /** The time by which to pay. */
  deadline?: string;
  /** As the first card of a page; else a small line. */
  isCard?: boolean;
  onEnd: () => unknown;
}

/** What the buyer of an unpaid order reads: the time left to pay, or that the transfer is being checked. */
export function PayNote({ awaited, ...props }: PayNoteProps) {
  if (awaited === 'payment') return <Countdown {...props} />;
  return awaited === 'review' && <Note isCard={props.isCard} text="待平台审核，请联系客服处理" />;
}

function Countdown({ deadline, isCard, onEnd }: PayNoteProps) {
  // Without this the compiler would keep the text, which changes with the clock and not with the props.
  'use no memo';
  useDeadlines([{ key: 0, at: deadline }], onEnd);
  return <Note isCard={isCard} text={`请在 ${secondToNow2(deadline)} 内付款`} />;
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
