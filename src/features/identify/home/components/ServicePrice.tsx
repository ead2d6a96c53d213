import { StyleSheet, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';

export interface PriceProps {
  /** In yuan; left out where only the members' price is known. */
  price?: number;
  member: number;
  /** The user pays the members' price. */
  isMember?: boolean;
}

/** What the user pays, and beside it what members or others pay. */
export const ServicePrice = ({ price, member, isMember = false }: PriceProps) => (
  <View style={styles.prices}>
    {price === undefined && <Tag tone="member" text="会员价" />}
    {price !== undefined &&
      member < price &&
      (isMember ? (
        <Price yuan={price} size={22} kind="struck" format={formatPrice} />
      ) : (
        <Tag tone="member" text={`会员¥${formatPrice(member)}`} />
      ))}
    <Price yuan={isMember ? member : (price ?? member)} size={36} format={formatPrice} />
  </View>
);

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(10) },
});
