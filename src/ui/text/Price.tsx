import { type StyleProp, StyleSheet, Text, type TextProps, type TextStyle } from 'react-native';
import { type Amount, fenToYuan, isHiddenPrice, priceText } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { colors } from '../theme';

interface PriceProps extends Pick<TextProps, 'maxFontSizeMultiplier'> {
  /** As the server sends most amounts. */
  fen?: Amount;
  /** In the place of `fen`. */
  yuan?: Amount;
  /** The size of the digits, in design units. */
  size?: number;
  /** `plain` is for an amount that isn't the one to pay, `struck` for a former price. */
  kind?: keyof typeof kinds;
  /** Writes the yuan another way than "12,800" and "19.90": `formatPriceNew`, `twoPlaces`. */
  format?: (yuan: number) => string;
  /** Before the "¥": the "+" or "-" of a movement. */
  prefix?: string;
  /** The wide one is for screens whose texts have it. */
  sign?: '¥' | '￥';
  style?: StyleProp<TextStyle>;
}

/** An amount of money; one that the viewer may not see stays as it came, an unknown one is "--". */
export function Price({
  fen,
  yuan,
  size = 32,
  kind = 'main',
  format = priceText,
  prefix,
  sign = '¥',
  style,
  maxFontSizeMultiplier,
}: PriceProps) {
  const given = fen ?? yuan;
  const look = { style: [kinds[kind], { fontSize: scaleSizeW(size) }, style], maxFontSizeMultiplier };
  if (isHiddenPrice(given)) return <Text {...look}>{given}</Text>;
  if (given == null || String(given) === '' || !Number.isFinite(Number(given))) return <Text {...look}>--</Text>;
  const amount = fen == null ? Number(yuan) : fenToYuan(Number(fen));
  return (
    <Text numberOfLines={1} {...look}>
      {amount < 0 ? '-' : prefix}
      <Text style={kind !== 'struck' && { fontSize: scaleSizeW(Math.max(20, size * 0.7)) }}>{sign}</Text>
      {format(Math.abs(amount))}
    </Text>
  );
}

// Beside a long text an amount stays whole. A browser would cut both, a phone doesn't.
const whole = { flexShrink: 0 };

const kinds = StyleSheet.create({
  main: { ...whole, color: colors.price, fontWeight: 'bold' },
  plain: { ...whole, color: colors.text },
  struck: { ...whole, color: colors.caption, textDecorationLine: 'line-through' },
});
