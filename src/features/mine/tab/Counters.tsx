/*
 * Draws the account's figures in one row, each a Counter that turns a value into text and a tap
 * into a screen. Money arrives in fen and is formatted as yuan. A figure that isn't known yet
 * stays undefined on its way down and appears as "--", so it can't be mistaken for a real zero.
 */
import { sum } from 'es-toolkit/math/sum';
import { StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { fenToYuan } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getFontSize } from './rules';
import type { MineState } from './useMine';

/** What the account holds; each figure opens its own screen. */
export function Counters({ mine: { info, summary, userBalance, staffInfo } }: { mine: MineState }) {
  const page = usePage();
  // Unknown bonds are dropped before adding, so one known bond counts by itself. With neither
  // known the list is empty, and the length check below passes undefined on instead of a sum of 0.
  const bonds = [summary.shop_bond, summary.user_bond].filter((fen) => fen !== undefined);
  // Decimals appear only when there are odd fen: 12300 leaves no remainder and gets none, 12350
  // leaves 50 and gets two.
  const yuan = (fen?: number) => (fen == null ? undefined : fenToYuan(fen).toFixed(fen % 100 ? 2 : 0));
  const openBalance = () => {
    eventWithUserId('PersonalCenter.Balance');
    skipPage(page, 'MyBalance');
  };
  // staffInfo is null for an owner and undefined until known, so both open the screen; only a
  // known member of staff gets the toast.
  const openBail = () => (staffInfo ? ToastBox.show('仅主账号可缴纳保证金！') : skipPage(page, 'MyBail'));
  // Returns the handler instead of navigating, because openCards() and openCards(2) are called
  // during render. The first leaves tabIndex undefined.
  const openCards = (tabIndex?: number) => () => skipPage(page, 'EvaluationCard', { tabIndex });
  return (
    <View style={styles.card}>
      <Counter label="余额" value={yuan(userBalance)} onPress={openBalance} />
      <Counter label="保证金" value={yuan(bonds.length > 0 ? sum(bonds) : undefined)} onPress={openBail} />
      <Counter
        label="积分"
        value={info && (info.point?.avail_point ?? 0)}
        onPress={() => skipPage(page, 'MineScoreView')}
      />
      <Counter label="鉴定卡" value={info && (info.coupon_ident ?? 0)} unit="张" onPress={openCards()} />
      <Counter label="估价卡" value={info && (info.valuation_card_num ?? 0)} unit="张" onPress={openCards(2)} />
      <Counter
        label="卡券"
        value={summary.coupon_count}
        unit="张"
        hasTicket={Boolean(summary.coupon_count)}
        onPress={() => skipPage(page, 'CouponListView')}
      />
    </View>
  );
}

interface CounterProps {
  label: string;
  value?: number | string;
  /**
   * Set in small type after the value and left out of the length that picks the font size.
   */
  unit?: string;
  hasTicket?: boolean;
  onPress: () => void;
}

function Counter({ label, value, unit, hasTicket, onPress }: CounterProps) {
  // `??` keeps a 0 as "0" and replaces only null or undefined. The length of this text sets the
  // size: "--" gets 40, "123.50" has six characters and gets 24.
  const text = String(value ?? '--');
  return (
    <Touch style={styles.counter} onPress={onPress}>
      <Text numberOfLines={1} style={[styles.value, { fontSize: scaleSizeW(getFontSize(text)) }]}>
        {text}
        {unit && <Text style={styles.unit}> {unit}</Text>}
      </Text>
      <View style={styles.label}>
        {hasTicket && <Icon name="ticket" size={28} color={colors.price} />}
        <Text style={textStyles.caption}>{label}</Text>
      </View>
    </Touch>
  );
}

/**
 * The value's height and line height are fixed, so figures set at sizes from 20 to 40 leave the
 * labels below them at one level.
 */
const styles = StyleSheet.create({
  card: { ...card, flexDirection: 'row', paddingHorizontal: scaleSizeW(4) },
  // A long figure takes its room from the short ones.
  counter: { flexGrow: 1, flexShrink: 1, alignItems: 'center' },
  value: { ...textStyles.title, height: scaleSizeW(60), lineHeight: scaleSizeW(56) },
  unit: { fontSize: scaleSizeW(22), fontWeight: 'normal' },
  label: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(4) },
});
