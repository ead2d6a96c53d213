/*
 * Draws a goods item as a card in two forms: one to be ticked among several, with its stock
 * counts, and one to be chosen by a tap, with its prices. Both stack a code line, a picture with
 * texts, a hairline and a stock line, and both get their code line from CodeLine. The cards hold
 * no state: the tick, the permission to show the cost and the tap handler all come in as props.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type Amount, formatPrice, isHiddenPrice } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '@/ui/form/CheckMark';
import { ImagePre } from '@/ui/image/ImagePre';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import type { ErpGoodsRecord } from '../api';
import { ErpUtil } from '../codes/ErpUtil';
import { CopyMark } from '../list/cardParts';
import { GoodsStatusView, GoodsTypeView, TradeMark } from './GoodsTags';

interface ItemProps {
  item: ErpGoodsRecord;
}
/**
 * The tap is reported without an argument, so the list that draws the card has to bind the item in
 * its own closure.
 */
interface RowProps extends ItemProps {
  onTapCheck: () => void;
}

/** A goods item among which several can be ticked. */
export const SelectGoodsItemView = ({ item, isChecked, onTapCheck }: RowProps & { isChecked: boolean }) => (
  <Touch accessibilityRole="checkbox" aria-checked={isChecked} style={styles.card} onPress={onTapCheck}>
    <TopOrderView item={item} isChecked={isChecked} />
    <GoodsView item={item} />
    <View style={styles.divider} />
    <StockNumView item={item} />
  </Touch>
);

/** A goods item of which one is chosen, with its prices. */
export const SelectGoodsItemView2 = ({ item, is_show_cost, onTapCheck }: RowProps & { is_show_cost: boolean }) => (
  <Touch accessibilityRole="menuitem" style={styles.card} onPress={onTapCheck}>
    <TopOrderView2 item={item} />
    <GoodsView2 item={item} is_show_cost={is_show_cost} />
    <View style={styles.divider} />
    <View style={styles.line}>
      <Text style={styles.caption}>可售库存：{item.available_stock_num}</Text>
      {item.sales_channel?.includes(1) && <TradeMark />}
    </View>
  </Touch>
);

/**
 * The codes part may shrink and its text keeps to one line, so a long code is cut before it pushes
 * the children off the right end. The label and the code are two separate children of the Text,
 * and goods.test.tsx reads the second, so joining them into one string would break it. CopyMark
 * gets the code without the label.
 */
const CodeLine = ({ code, mark, children }: { code: string; mark?: ReactNode; children: ReactNode }) => (
  <View style={styles.line}>
    <View style={styles.codes}>
      {mark}
      <Text numberOfLines={1} style={styles.code}>
        编码:{code}
      </Text>
      <CopyMark accessibilityRole="imagebutton" label="复制编码" text={code} />
    </View>
    {children}
  </View>
);

/**
 * The type tag stands here because GoodsView, unlike GoodsView2, doesn't show it. CheckMark gets
 * no handler: the press and the checkbox role belong to the card around it.
 */
export const TopOrderView = ({ item, isChecked }: ItemProps & { isChecked: boolean }) => (
  <CodeLine code={item.stock_code} mark={<CheckMark isChecked={isChecked} />}>
    <GoodsTypeView goods_type={item.goods_type} />
  </CodeLine>
);

/**
 * The status can take this place because GoodsView2 shows the type under the title. Being on the
 * shelf wins: such an item reads 已上架 even when goods_status says that it is locked.
 */
export const TopOrderView2 = ({ item }: ItemProps) => (
  <CodeLine code={item.stock_code}>
    <GoodsStatusView goods_status={item.goods_status} goods_status_v2={item.goods_status_v2} />
  </CodeLine>
);

/**
 * The key ties the picture to the item: when a row is reused for another item, React mounts a new
 * ImagePre instead of keeping the state of the old one. The warehouse line joins only the parts
 * that exist, so name A with code B gives A-B, and a name alone gives A without a hyphen.
 */
export const GoodsView = ({ item }: ItemProps) => (
  <View style={styles.goods}>
    <ImagePre key={item.id} url={ErpUtil.getFontImage(item)} style={styles.picture} />
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.title}>
        {item.goods_title}
      </Text>
      <Text numberOfLines={1} style={styles.caption}>
        所属仓库：{[item.warehouse?.name, item.warehouse?.code].filter(Boolean).join('-')}
      </Text>
    </View>
  </View>
);

/**
 * The cost has no line at all unless is_show_cost is set, while the other three prices keep their
 * line and hide only the value.
 */
export const GoodsView2 = ({ item, is_show_cost }: ItemProps & { is_show_cost: boolean }) => (
  <View style={styles.goods}>
    <ImagePre key={item.id} url={ErpUtil.getFontImage(item)} style={styles.largePicture} />
    <View style={styles.texts}>
      <Text numberOfLines={2} style={styles.title}>
        {item.goods_title}
      </Text>
      <GoodsTypeView goods_type={item.goods_type} />
      <View style={styles.prices}>
        {is_show_cost && <NamedPrice label="成本：" value={item.cost_price} />}
        <NamedPrice label="同行：" value={item.peer_price} />
        <NamedPrice label="代理：" value={item.agent_price} />
        <NamedPrice label="零售：" value={item.retail_price} isMain />
      </View>
    </View>
  </View>
);

/**
 * Amounts are in fen, so 1234500 reads ￥12,345. The hidden case is tested first and gives ****; of
 * the rest, a null or undefined value counts as 0.
 */
const NamedPrice = ({ label, value, isMain = false }: { label: string; value: Amount; isMain?: boolean }) => (
  <Text numberOfLines={1} style={styles.price}>
    {label}
    <Price
      fen={isHiddenPrice(value) ? '****' : (value ?? 0)}
      size={24}
      kind={isMain ? 'main' : 'plain'}
      sign="￥"
      format={formatPrice}
    />
  </Text>
);

/**
 * Splits the stock into total, sellable and locked. The inner Text inherits the caption style and
 * changes only the colour of the number.
 */
export const StockNumView = ({ item }: ItemProps) => (
  <View style={styles.stock}>
    <Text style={styles.caption}>总库存：{item.stock_num}</Text>
    <Text style={styles.caption}>可售：{item.available_stock_num}</Text>
    <Text style={styles.caption}>
      锁定：<Text style={styles.locked}>{item.locked_stock_num}</Text>
    </Text>
  </View>
);

/**
 * card spreads the shared style first, so that the gap given here wins over one from there. The
 * divider's height isn't scaled, since hairlineWidth is already the thinnest line the screen can
 * draw.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  line: { minHeight: scaleSizeW(44), flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  codes: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  code: { flexShrink: 1, color: colors.body, fontSize: scaleSizeW(26) },
  goods: { flexDirection: 'row', gap: scaleSizeW(20) },
  picture: { width: scaleSizeW(144), height: scaleSizeW(144), borderRadius: scaleSizeW(12) },
  largePicture: { width: scaleSizeW(192), height: scaleSizeW(192), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, justifyContent: 'space-between', gap: scaleSizeW(10) },
  title: { ...textStyles.value, lineHeight: scaleSizeW(38), fontWeight: '500' },
  caption: textStyles.caption,
  prices: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(8) },
  // Two in a row, as long as they fit.
  price: { ...textStyles.caption, minWidth: '50%' },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: colors.line },
  stock: { flexDirection: 'row', justifyContent: 'flex-end', gap: scaleSizeW(24) },
  locked: { color: colors.danger },
});
