import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { goodsTypes } from '@/core/codes/goods';
import { type Amount, isHiddenPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import type { ErpGoodsRecord } from '@/erp/common/api';
import { goodsTypeArr } from '@/erp/common/codes/erpGoodsConstants';
import { getDegree } from '@/erp/common/codes/getDegree';
import { piecesOf } from '@/erp/common/codes/StockUtil';
import { Photo } from '@/erp/common/goodsList/GoodsRows';
import { Caption, cardStyles, GoodsBlock, NumberLine, OpeningCard } from '@/erp/common/list/cardParts';
import { CheckMark } from '@/ui/form/CheckMark';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';

/** The type of a goods item; none while it isn't set. */
export function TypeTag({ type, hasPledge = false }: { type?: number; hasPledge?: boolean }) {
  const look = goodsTypeArr[type ?? -1];
  if (!look || (type === goodsTypes.pledged && !hasPledge)) return null;
  return (
    <Tag
      text={look.name}
      tone={type === goodsTypes.pledged ? 'danger' : { color: look.tx_color, ground: look.bg_color }}
    />
  );
}

/** A price in a line of text; `mask` stands for one that the viewer may not see. */
export const PriceText = ({
  label,
  fen,
  mask = '-',
  isMain = false,
}: {
  label: string;
  fen: Amount;
  mask?: string;
  isMain?: boolean;
}) => (
  <Text numberOfLines={1} style={styles.price}>
    {label}
    <Price fen={isHiddenPrice(fen) ? mask : (fen ?? 0)} size={26} kind={isMain ? 'main' : 'plain'} />
  </Text>
);

export const StockFigures = ({
  goods,
  total = piecesOf(goods),
  children,
}: {
  goods: ErpGoodsRecord;
  total?: number;
  children?: ReactNode;
}) => (
  <View style={[cardStyles.foot, styles.figures]}>
    <Caption>总库存：{total}</Caption>
    <Caption>可售：{goods.available_stock_num ?? 0}</Caption>
    <Caption>
      锁定：<Text style={styles.locked}>{goods.locked_stock_num ?? 0}</Text>
    </Caption>
    {children && <View style={cardStyles.end}>{children}</View>}
  </View>
);

interface StockCardProps {
  goods: ErpGoodsRecord;
  /** The toast after copying the code. */
  successToast?: string;
  /** At the end of the code's line. */
  corner?: ReactNode;
  /** Under the title. */
  lines?: ReactNode;
  /** Given while rows are being chosen. */
  isChosen?: boolean;
  onPress?: () => void;
  children?: ReactNode;
}

/** A goods item in a list of stock: code, picture and title, with whatever the list says of it. */
export function StockCard({
  goods,
  successToast = '复制成功！',
  corner,
  lines,
  isChosen,
  onPress,
  children,
}: StockCardProps) {
  const content = (
    <>
      <NumberLine label="编码：" number={goods.stock_code} successToast={successToast}>
        {corner}
      </NumberLine>
      <View style={styles.body}>
        {isChosen !== undefined && (
          <View
            accessible
            accessibilityRole="checkbox"
            aria-checked={isChosen}
            aria-label={`选择${goods.stock_code}`}
            style={styles.mark}
          >
            <CheckMark isChecked={isChosen} />
          </View>
        )}
        <Photo goods={goods} style={styles.photo} />
        <View style={styles.texts}>
          <Text numberOfLines={2} style={styles.title}>
            {goods.goods_title}
          </Text>
          {lines}
        </View>
      </View>
      {children}
    </>
  );
  return onPress ? (
    <OpeningCard onPress={onPress}>{content}</OpeningCard>
  ) : (
    <View style={cardStyles.card}>{content}</View>
  );
}

/** The card with grade, retail price and counts, as orders, transit lists and the movement records show it. */
export const RetailCard = ({ goods, children, ...props }: Omit<StockCardProps, 'lines'>) => (
  <StockCard
    {...props}
    goods={goods}
    lines={
      <>
        <View style={cardStyles.line}>
          <Tag text={getDegree(goods.degree)} tone="grey" />
        </View>
        <PriceText isMain label="零售价：" fen={goods.retail_price} />
      </>
    }
  >
    {children}
    <StockFigures goods={goods} />
  </StockCard>
);

const stockKinds: Record<number, string> = { 1: '标品', 2: '非标品' };

/** One goods item over what is done with its stock. */
export const HeaderCard = ({ goods }: { goods: ErpGoodsRecord }) => (
  <StockCard
    goods={goods}
    corner={Boolean(goods.is_to_be_updated) && <Text style={[textStyles.caption, styles.locked]}>待更新！</Text>}
    lines={
      <>
        <View style={cardStyles.line}>
          <Tag text={stockKinds[goods.in_stock_type ?? 0]} tone={{ color: colors.inverse, ground: colors.accent }} />
          <TypeTag hasPledge type={goods.goods_type} />
          <Tag text={getDegree(goods.degree)} tone="accent" />
        </View>
        <Caption>来源：{goods.source_name}</Caption>
      </>
    }
  >
    <StockFigures goods={goods} />
  </StockCard>
);

/** The goods of a lock or a return, on its detail. */
export const OrderGoodsCard = ({
  goods,
}: {
  goods?: Pick<ErpGoodsRecord, 'front_pic' | 'goods_title' | 'stock_code'> | null;
}) =>
  goods ? (
    <View style={cardStyles.card}>
      <GoodsBlock pictures={goods.front_pic} title={goods.goods_title}>
        <Caption>编码: {goods.stock_code}</Caption>
      </GoodsBlock>
    </View>
  ) : null;

const styles = StyleSheet.create({
  price: { ...textStyles.caption, minWidth: '50%' },
  figures: { gap: scaleSizeW(40) },
  locked: { color: colors.danger },
  body: { flexDirection: 'row', gap: scaleSizeW(20) },
  mark: { alignSelf: 'center' },
  photo: { width: scaleSizeW(164), height: scaleSizeW(164), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, justifyContent: 'space-between', gap: scaleSizeW(8) },
  title: { ...textStyles.value, fontWeight: '500' },
});
