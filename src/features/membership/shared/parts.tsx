import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon, type IconName } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { Price } from '@/ui/text/Price';
import { textStyles } from '@/ui/theme';

/** The colours of the membership. */
export const gold = { dark: '#2B2622', deep: '#682200', main: '#E9BE7C', light: '#FFEBB2', pale: '#FFF8EA' } as const;

export const shortest = (yuan: number) => String(yuan);

/** An icon on a golden ground, `size` design units wide. */
export function GoldIcon({ name, size }: { name: IconName; size: number }) {
  const side = scaleSizeW(size);
  return (
    <View style={[styles.icon, { width: side, height: side, borderRadius: side / 4 }]}>
      <Icon name={name} size={size / 2} color={gold.deep} strokeWidth={1.6} />
    </View>
  );
}

interface PayBarProps {
  fen: number;
  /** What `usePayment` says. */
  isUnsure: boolean;
  disabled: boolean;
  /** Where the user looks after a payment whose outcome is open. */
  unsureTitle: string;
  onPress: () => unknown;
}

/** The sum and the button that pays it. */
export const PayBar = ({ fen, isUnsure, unsureTitle, disabled, onPress }: PayBarProps) => (
  <BottomBar style={styles.bar}>
    <Text style={styles.sum}>
      合计
      <Price fen={fen} size={44} sign="￥" format={shortest} />
    </Text>
    <MainButton title={isUnsure ? unsureTitle : '确认支付'} disabled={disabled} style={styles.pay} onPress={onPress} />
  </BottomBar>
);

const styles = StyleSheet.create({
  icon: { alignItems: 'center', justifyContent: 'center', backgroundColor: gold.light },
  bar: { flexDirection: 'row', alignItems: 'center' },
  sum: { ...textStyles.value, flex: 1 },
  pay: { width: scaleSizeW(280) },
});
