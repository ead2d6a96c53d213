import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { msxStr } from '@/core/format/input';
import { type Amount, getLevel } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Line } from '@/erp/common/order/OrderBlocks';
import { IdenExplainDialog } from '@/features/identify/shared/IdenExplainDialog';
import { coverOf } from '@/features/market/shared/goods';
import { Icon } from '@/ui/Icon';
import { Avatar } from '@/ui/image/Avatar';
import { ImagePre } from '@/ui/image/ImagePre';
import { copyText } from '@/ui/share/link';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { TextLink } from '@/ui/text/TextLink';
import { colors, textStyles } from '@/ui/theme';
import { addressLine } from '../rules';
import type { TradeOrderAddress, TradeOrderGoods, TradeOrderShop } from '../types';

/** What both sides are to mind about the parcel. */
export const NoteBar = ({ isSale }: { isSale: boolean }) => (
  <View style={styles.noteBar}>
    <Icon name="info" size={28} color={colors.warning} />
    <Text style={[styles.warning, styles.grows]}>
      {isSale
        ? '寄件方式默认为到付，寄件时请添加防盗扣，避免发生贸易纠纷'
        : '为避免交易纠纷，在确认商品无误前，请勿拆除防盗扣'}
    </Text>
  </View>
);

interface ShopLineProps {
  shop?: TradeOrderShop | null;
  /** In the place of opening the shop. */
  onPress?: () => void;
  /** At the end of the line. */
  children: ReactNode;
}

/** The other party; a tap opens its shop, if it has one. */
export function ShopLine({ shop, onPress, children }: ShopLineProps) {
  const page = usePage();
  const shopId = shop?.id;
  const open = onPress ?? (shopId ? () => skipPage(page, 'ShopDetailPage', { shopId }) : undefined);
  return (
    <Line>
      <Touch disabled={!open} hitSlop={scaleSizeW(16)} style={[styles.group, styles.shrinks]} onPress={open}>
        <Avatar url={shop?.avatar} size={48} />
        <Text numberOfLines={1} style={[styles.strong, styles.shrinks]}>
          {shop?.name}
        </Text>
        {open && <Icon name="chevron-right" size={28} color={colors.hint} />}
      </Touch>
      {children}
    </Line>
  );
}

export const ContactLink = (link: { text: string; onPress: () => void }) => (
  <TextLink icon="message-circle" {...link} />
);

export const CopyLink = ({ text }: { text: string }) => (
  <TextLink text="复制" onPress={() => copyText(text, '复制成功！')} />
);

interface GoodsLineProps {
  goods?: Pick<TradeOrderGoods, 'front_pic' | 'goods_title' | 'degree'> | null;
  fen?: Amount;
  count?: number;
  /** In the place of the price. */
  children?: ReactNode;
}

/** Picture, title, grade, price and count of an order's goods. */
export function GoodsLine({ goods, fen, count, children }: GoodsLineProps) {
  if (!goods) return null;
  return (
    <View style={styles.goods}>
      <ImagePre url={coverOf(goods)} style={styles.picture} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={styles.strong}>
          {goods.goods_title}
        </Text>
        <Line>
          <Tag text={getLevel(goods.degree)} tone="grey" />
          {count !== undefined && <Text style={textStyles.caption}>x{count}</Text>}
        </Line>
        {children ?? <Price fen={fen} />}
      </View>
    </View>
  );
}

interface IdentStripProps {
  label: string;
  /** Which explanation the question mark opens: 1 by photos, 2 physical. */
  openType: number;
  end: ReactNode;
}

/** The authentication that goes with the goods, and who pays it. */
export function IdentStrip({ label, openType, end }: IdentStripProps) {
  const [isExplained, setIsExplained] = useState(false);
  return (
    <>
      <Line style={styles.strip}>
        <Touch
          label={`${label}说明`}
          hitSlop={scaleSizeW(20)}
          style={styles.group}
          onPress={() => setIsExplained(true)}
        >
          <Icon name="shield-check" size={30} color={colors.warning} />
          <Text style={styles.identLabel}>{label}</Text>
          <Icon name="circle-question-mark" size={28} color={colors.caption} />
        </Touch>
        {typeof end === 'string' ? <Text style={styles.warning}>{end}</Text> : end}
      </Line>
      <IdenExplainDialog visible={isExplained} openType={openType} close={() => setIsExplained(false)} />
    </>
  );
}

interface ReceiverProps {
  address: TradeOrderAddress;
  /** A longer name is cut. */
  limit?: number;
  children?: ReactNode;
}

/** Who gets the parcel, and where; the children stand at the right. */
export const Receiver = ({ address, limit = Number.POSITIVE_INFINITY, children }: ReceiverProps) => (
  <Line>
    <Icon name="map-pin" size={36} color={colors.accent} />
    <View style={styles.texts}>
      <View style={[styles.group, styles.wraps]}>
        <Text style={[styles.strong, styles.breaks]}>{msxStr(address.receiver, limit)}</Text>
        <Text style={styles.strong}>{address.phone}</Text>
      </View>
      <Text numberOfLines={2} style={textStyles.caption}>
        {addressLine(address)}
      </Text>
    </View>
    {children}
  </Line>
);

const styles = StyleSheet.create({
  noteBar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(8),
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(20),
    backgroundColor: colors.warningSoft,
  },
  warning: { ...textStyles.caption, color: colors.warning },
  strong: { ...textStyles.value, fontWeight: '500' },
  group: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(10) },
  grows: { flex: 1 },
  shrinks: { flexShrink: 1 },
  // A long name has the line to itself.
  wraps: { flexWrap: 'wrap' },
  // In a browser a word without blanks would leave the card.
  breaks: { maxWidth: '100%' },
  goods: { flexDirection: 'row', gap: scaleSizeW(20) },
  picture: { width: scaleSizeW(176), height: scaleSizeW(176), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, justifyContent: 'space-between', gap: scaleSizeW(8) },
  strip: {
    height: scaleSizeW(72),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.warningSoft,
  },
  identLabel: { ...textStyles.caption, color: colors.text, fontWeight: '600' },
});
