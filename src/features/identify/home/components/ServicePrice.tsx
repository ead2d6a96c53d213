import { StyleSheet, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';

export interface PriceProps {
  /** In yuan. */
  price: number;
  /** Left out: everybody pays the same. */
  member?: number;
  /** Pays the member price. */
  isMember?: boolean;
}

/** What the user pays, and beside it what members or others pay. */
export const ServicePrice = ({ price, member = price, isMember = false }: PriceProps) => (
  <View style={styles.prices}>
    {member < price &&
      (isMember ? (
        <Price yuan={price} size={22} kind="struck" format={formatPrice} />
      ) : (
        <Tag tone="member" text={`会员¥${formatPrice(member)}`} />
      ))}
    <Price yuan={isMember ? member : price} size={36} format={formatPrice} />
  </View>
);

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(10) },
});
