import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Line } from '@/erp/common/order/OrderBlocks';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { copyText } from '@/ui/share/link';
import { card, rowsCard } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { CountBadge } from '@/ui/text/CountBadge';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { VerdictStamp } from './Verdict';

/** Amounts of these orders are written without fixed decimals. */
export const Yuan = ({ fen, sign = '￥', isMain = false }: { fen?: number; sign?: '¥' | '￥'; isMain?: boolean }) => (
  <Price fen={fen} sign={sign} format={String} size={isMain ? 32 : 28} kind={isMain ? 'main' : 'plain'} />
);

export const PaidText = ({ words, fen, sign }: { words: string; fen?: number; sign?: '¥' | '￥' }) => (
  <View style={styles.paid}>
    <Text style={textStyles.caption}>{words}</Text>
    <Yuan isMain fen={fen} sign={sign} />
  </View>
);

const copyOrderNumber = (number: string) => copyText(number, '订单号已复制');

export const NumberRow = ({ number }: { number: string }) => (
  <FactRow label="订单编号" value={number} icon="copy" onPress={() => copyOrderNumber(number)} />
);

interface OrderHeadProps {
  number: string;
  state?: string;
  /** The user has something to do. */
  isUrgent?: boolean;
  /** With a wide colon and an icon, as the testing service writes it. */
  hasIcon?: boolean;
}

/** The first line of a card in a list. */
export const OrderHead = ({ number, state, isUrgent, hasIcon }: OrderHeadProps) => (
  <Line>
    <Touch hitSlop={scaleSizeW(20)} style={styles.number} onPress={() => copyOrderNumber(number)}>
      <Text numberOfLines={1} style={styles.digits}>
        {hasIcon ? '订单编号：' : '订单编号: '}
        {number}
      </Text>
      {hasIcon ? <Icon name="copy" size={26} color={colors.caption} /> : <Text style={styles.copy}>|复制</Text>}
    </Touch>
    <Text style={[styles.state, isUrgent && { color: colors.warning }]}>{state}</Text>
  </Line>
);

interface OrderItemProps {
  image?: string;
  brand?: string;
  category?: string;
  /** Behind the category: the service or the series. */
  note?: string;
  /** The verdict to stamp on it. */
  stamp?: number;
  /** At the end of the second line. */
  children?: ReactNode;
}

/** The item that an order is about. */
export const OrderItem = ({ image, brand, category, note, stamp, children }: OrderItemProps) => (
  <View style={styles.item}>
    <ImagePre key={image} url={image} resizeMode="contain" style={styles.picture} />
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.brand}>
        {brand}
      </Text>
      <View style={styles.row}>
        <Tag text={category} />
        <Text numberOfLines={1} style={styles.note}>
          {note}
        </Text>
        {children}
      </View>
    </View>
    {stamp !== undefined && <VerdictStamp result={stamp} size={96} />}
  </View>
);

/** The last line of a card: a text at the left, buttons at the right. */
export const OrderFoot = ({ warning, children }: { warning?: string; children?: ReactNode }) => (
  <View style={styles.row}>
    {Boolean(warning) && <Icon name="clock" size={28} color={colors.warning} />}
    <Text style={[styles.note, { color: colors.warning }]}>{warning}</Text>
    {children}
  </View>
);

interface StatusTabsProps {
  tabs: { name: string; status: number }[];
  current: number;
  onChange: (status: number) => void;
  /** The count on the tab of one state. */
  badge: { status: number; count?: number };
}

/** The states over a list of orders; they scroll sideways where they don't fit. */
export const StatusTabs = ({ tabs, current, onChange, badge: { status: marked, count = 0 } }: StatusTabsProps) => (
  <View style={styles.strip}>
    <ScrollView
      horizontal
      accessibilityRole="tablist"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.tabs}
    >
      {tabs.map(({ name, status }) => (
        <Touch
          key={status}
          label={name}
          accessibilityRole="tab"
          aria-selected={status === current}
          style={styles.tab}
          onPress={() => onChange(status)}
        >
          <View>
            <Text style={status === current ? styles.chosen : styles.other}>{name}</Text>
            {status === marked && count > 0 && (
              <CountBadge text={count > 99 ? `${count}+` : `${count}`} style={styles.badge} />
            )}
          </View>
          <View style={[styles.underline, status === current && { backgroundColor: colors.accent }]} />
        </Touch>
      ))}
    </ScrollView>
  </View>
);

/** How the lists of orders page: they know no last page. */
export const orderPaging = { end: 'empty', failed: 'again', distance: 0.3, focus: 'quiet' } as const;

export const orderLayout = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(32) },
  card: { ...card, gap: scaleSizeW(16) },
  /** A card of lines of a form. */
  lines: rowsCard,
  buttons: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  wide: { flex: 1 },
});

const styles = StyleSheet.create({
  paid: { flexDirection: 'row', alignItems: 'baseline', gap: scaleSizeW(6), marginLeft: 'auto' },
  number: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: scaleSizeW(8) },
  digits: { ...textStyles.caption, flexShrink: 1 },
  copy: { ...textStyles.caption, flexShrink: 0, color: colors.accent },
  state: { ...textStyles.value, flexShrink: 0, fontSize: scaleSizeW(26), fontWeight: 'bold' },
  item: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  picture: {
    width: scaleSizeW(154),
    height: scaleSizeW(154),
    borderRadius: scaleSizeW(12),
    overflow: 'hidden',
    backgroundColor: colors.field,
  },
  texts: { flex: 1, gap: scaleSizeW(16) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  brand: { ...textStyles.title, fontSize: scaleSizeW(30) },
  note: { ...textStyles.caption, flex: 1 },
  strip: { backgroundColor: colors.card },
  tabs: { flexGrow: 1 },
  tab: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: scaleSizeW(12),
    height: scaleSizeW(88),
    paddingHorizontal: scaleSizeW(22),
  },
  chosen: { ...textStyles.value, fontWeight: 'bold' },
  other: { ...textStyles.value, color: colors.caption },
  badge: { position: 'absolute', top: scaleSizeW(-18), left: '88%' },
  underline: { width: scaleSizeW(32), height: scaleSizeW(6), marginBottom: scaleSizeW(4), borderRadius: scaleSizeW(3) },
});
