import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import type { Amount } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { layout } from '@/ui/page/layout';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { ErpUtil } from '../codes/ErpUtil';
import { CopyMark, cardStyles, OpeningCard, GoodsBlock as PictureBlock } from '../list/cardParts';
import type { ReceiverAddress, SoldGoods } from './types';

/** The white card that the blocks below stand in; with `onPress` all of it but its buttons is one target. */
export const OrderCard = ({ onPress, children }: { onPress?: () => void; children: ReactNode }) =>
  onPress ? <OpeningCard onPress={onPress}>{children}</OpeningCard> : <View style={cardStyles.card}>{children}</View>;

/** Its first part at the left, its last at the right. */
export const Line = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.line, style]}>{children}</View>
);

export const Divider = () => <View style={styles.divider} />;

/** A small grey text that gives way when the line is full. */
export const Note = ({ text, color = colors.caption }: { text?: string | false; color?: string }) => (
  <Text numberOfLines={1} style={[styles.note, { color }]}>
    {text}
  </Text>
);

interface NumberLineProps {
  label?: string;
  number: string;
  /** In the place of `number`. */
  copied?: string;
  state: string;
}

/** The number of an order with its copy button, and the order's state. */
export const NumberLine = ({ label = '订单号:', number, copied = number, state }: NumberLineProps) => (
  <Line>
    <View style={[styles.group, styles.shrinks]}>
      <Note color={colors.body} text={`${label} ${number}`} />
      <CopyMark text={copied} label="复制单号" />
    </View>
    <Text style={styles.state}>{state}</Text>
  </Line>
);

export const WarehouseNote = ({ text }: { text?: string }) => (
  <View style={[styles.group, styles.shrinks]}>
    {Boolean(text) && <Icon name="warehouse" size={26} color={colors.caption} />}
    <Note text={text} />
  </View>
);

interface GoodsBlockProps {
  goods?: SoldGoods | null;
  count?: number;
  /** Over the top of the picture. */
  banner?: string;
  /** At the right of the code, or below a long one. */
  aside?: ReactNode;
  /** Further lines under the code. */
  children?: ReactNode;
}

/** Picture, title, count and code of the goods; nothing without them. */
export function GoodsBlock({ goods, count, banner, aside, children }: GoodsBlockProps) {
  if (!goods) return null;
  return (
    <PictureBlock
      pictures={goods.front_pic}
      title={goods.goods_title}
      num={count}
      side={168}
      badge={Boolean(banner) && <Text style={styles.banner}>{banner}</Text>}
    >
      <Line style={styles.wraps}>
        <Text style={styles.code}>编码: {goods.goods_stock_code}</Text>
        {aside}
      </Line>
      {children}
    </PictureBlock>
  );
}

/** Words that lead up to an amount in fen. */
export const AmountText = ({ words, fen }: { words: string; fen?: Amount }) => (
  <View style={styles.amount}>
    <Text style={styles.words}>{words}</Text>
    <Price fen={fen} />
  </View>
);

/** Who gets the goods, and where; `action` stands at the right of the name. */
export function ReceiverBlock({ receiver, action }: { receiver: Partial<ReceiverAddress>; action?: ReactNode }) {
  const { express_name, express_phone } = receiver;
  return (
    <View style={layout.row}>
      <View style={styles.pin}>
        <Icon name="map-pin" size={30} color={colors.accent} />
      </View>
      <View style={styles.texts}>
        <Line>
          <View style={[styles.group, styles.shrinks]}>
            <Text numberOfLines={1} style={styles.name}>
              {express_name || express_phone ? express_name : '联系方式暂无'}
            </Text>
            <Text style={textStyles.label}>{express_phone}</Text>
          </View>
          {action}
        </Line>
        <Text numberOfLines={2} style={textStyles.caption}>
          {ErpUtil.getAddress(receiver) || '收货地址暂无'}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: scaleSizeW(16) },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
  group: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  shrinks: { flexShrink: 1 },
  note: { ...textStyles.caption, flexShrink: 1 },
  wraps: { flexWrap: 'wrap' },
  code: { ...textStyles.caption, flexShrink: 1 },
  state: { color: colors.warning, fontSize: scaleSizeW(26), fontWeight: '600' },
  banner: {
    position: 'absolute',
    width: '100%',
    backgroundColor: 'rgba(17, 26, 52, 0.6)',
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(36),
    textAlign: 'center',
  },
  texts: { flex: 1, justifyContent: 'space-between', gap: scaleSizeW(8) },
  amount: { flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(6) },
  words: { ...textStyles.caption, color: colors.text },
  pin: { padding: scaleSizeW(12), borderRadius: scaleSizeW(28), backgroundColor: colors.accentSoft },
  name: { ...textStyles.value, flexShrink: 1, fontWeight: '500' },
});
