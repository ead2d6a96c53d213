import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '../bottom/BottomBar';
import { MainButton } from '../MainButton';
import { Price } from '../text/Price';
import { textStyles } from '../theme';

interface PayBarProps {
  label: string;
  /** Left out while nobody knows it. */
  fen?: number;
  /** Under the amount. */
  note?: ReactNode;
  title: string;
  disabled?: boolean;
  onPress: () => unknown;
}

/** The bar of a checkout: what is due, and the button that goes on. */
export const PayBar = ({ label, fen, note, ...button }: PayBarProps) => (
  <BottomBar style={styles.bar}>
    <View style={styles.texts}>
      <Text style={textStyles.value}>
        {label}
        <Price fen={fen} sign="￥" size={40} format={formatPrice} />
      </Text>
      {note ? <Text style={textStyles.caption}>{note}</Text> : null}
    </View>
    <MainButton {...button} style={styles.button} />
  </BottomBar>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  button: { width: scaleSizeW(260) },
});
