/*
 * Shows an amount in yuan and, where members pay less, the other amount beside it. At 100 with a
 * member price of 80, a member sees 100 struck through and then 80; others see a tag with 80 and
 * then 100.
 */
import { StyleSheet, Text, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { colors } from '@/ui/theme';

/**
 * Without `member` the two prices are equal and nothing stands beside the amount. A member price
 * above `price` isn't shown to others, yet a member is still charged it in the display.
 */
export interface PriceProps {
  /** In yuan. */
  price: number;
  /** Left out: everybody pays the same. */
  member?: number;
  /** Pays the member price. */
  isMember?: boolean;
}

/** What the user pays, and beside it what members or others pay. */
export const Price = ({ price, member = price, isMember = false }: PriceProps) => (
  <View style={styles.prices}>
    {member < price && (
      <Text style={isMember ? styles.full : styles.member}>
        {isMember ? `¥${formatPrice(price)}` : `会员¥${formatPrice(member)}`}
      </Text>
    )}
    <Text style={styles.price}>
      <Text style={styles.sign}>¥</Text>
      {formatPrice(isMember ? member : price)}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(10) },
  price: { color: colors.price, fontSize: scaleSizeW(36), fontWeight: 'bold' },
  sign: { fontSize: scaleSizeW(24) },
  full: { color: colors.caption, fontSize: scaleSizeW(22), textDecorationLine: 'line-through' },
  member: {
    overflow: 'hidden',
    paddingVertical: scaleSizeW(3),
    paddingHorizontal: scaleSizeW(10),
    borderRadius: scaleSizeW(6),
    color: '#682200',
    fontSize: scaleSizeW(20),
    backgroundColor: '#FFEBB2',
  },
});
