import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import type { Offer } from '../rules';

/** The steps that take an order forward; they are blue and stand last. */
export const mainOffers: Offer[] = [
  '去发货',
  '查看支付失败原因',
  '修改支付凭证',
  '去付款',
  '确认收货',
  '发货鉴定',
  '继续购买',
  '确认平台发货',
];

interface OrderButtonsProps {
  buttons: { title: string; onPress: () => unknown }[];
  /** They share the width of a bottom bar, at full height. */
  isLarge?: boolean;
}

/** The buttons of an order, from the right. */
export const OrderButtons = ({ buttons, isLarge = false }: OrderButtonsProps) => (
  <View style={styles.row}>
    {buttons.map((button) => (
      <MainButton
        key={button.title}
        {...button}
        isSmall={!isLarge}
        style={isLarge ? styles.wide : buttons.length > 3 && styles.narrow}
        kind={mainOffers.includes(button.title as Offer) ? 'blue' : 'outlined'}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end', gap: scaleSizeW(16) },
  wide: { flex: 1 },
  narrow: { flexGrow: 1, minWidth: 0, paddingHorizontal: 0 },
});
