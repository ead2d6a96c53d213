/*
 * Draws the two price figures that the cards share: a market price and its monthly change. Amounts
 * come in fen and are turned into yuan just before they are formatted.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { colors } from '@/ui/theme';
import { changeText } from '../rules';
import { smallText } from './styles';

/** A monthly change: a rise is red, a fall green. */
export function Change({ of, still = ' ', style }: { of: unknown; still?: string; style?: StyleProp<TextStyle> }) {
  // Null, undefined and text that is no number fail both comparisons and get the neutral colour.
  const color = Number(of) > 0 ? colors.danger : Number(of) < 0 ? colors.success : colors.caption;
  return <Text style={[smallText, style, { color }]}>{changeText(of) || still}</Text>;
}

/**
 * Zero, null and a missing `fen` all count as no price. At size 30 the currency sign is drawn at
 * 21, as 30 × 0.7.
 */
interface AmountProps {
  fen?: number | null;
  format?: typeof formatPrice;
  size?: number;
  isPlain?: boolean;
}

/** A market price, or "--" for a style that has none. */
export const Amount = ({ fen, format = formatPrice, size = 30, isPlain = false }: AmountProps) => (
  <Text numberOfLines={1} style={[styles.amount, { fontSize: scaleSizeW(size) }, (isPlain || !fen) && styles.plain]}>
    {fen ? <Text style={{ fontSize: scaleSizeW(size * 0.7) }}>¥ </Text> : null}
    {fen ? format(fenToYuan(fen)) : '--'}
  </Text>
);

const styles = StyleSheet.create({
  amount: { flexShrink: 0, color: colors.price, fontWeight: 'bold' },
  plain: { color: colors.text },
});
