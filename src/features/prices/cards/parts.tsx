import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import type { PlatformItem } from '@/core/api';
import { fenToYuan, formatPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { changeText } from '../rules';

export const row = { flexDirection: 'row', alignItems: 'center' } as const;
export const spread = { ...row, justifyContent: 'space-between' } as const;
export const buttonRow = { ...row, gap: scaleSizeW(16) };
export const square = (side: number, corner = 12) => ({
  width: scaleSizeW(side),
  height: scaleSizeW(side),
  borderRadius: scaleSizeW(corner),
});
export const smallText = { ...textStyles.caption, fontSize: scaleSizeW(22) };

/** A monthly change: a rise is red, a fall green. */
export function Change({ of, still = ' ', style }: { of: unknown; still?: string; style?: StyleProp<TextStyle> }) {
  const color = Number(of) > 0 ? colors.danger : Number(of) < 0 ? colors.success : colors.caption;
  return <Text style={[smallText, style, { color }]}>{changeText(of) || still}</Text>;
}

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

/** Lie on the upper left corner of a style's picture. */
export const Marks = ({ of }: { of?: (Partial<PlatformItem> & { isSame?: boolean }) | null }) => (
  <View style={styles.marks}>
    {of?.isSame && <Tag text="相似款" />}
    {Boolean(of?.tag_hot) && <Tag text="热门" tone="danger" />}
    {Boolean(of?.tag_new) && <Tag text="新品" tone="success" />}
  </View>
);

const styles = StyleSheet.create({
  amount: { color: colors.price, fontWeight: 'bold' },
  plain: { color: colors.text },
  marks: { ...row, position: 'absolute', top: scaleSizeW(8), left: scaleSizeW(8), gap: scaleSizeW(6) },
});
