/*
 * Draws one goods record as a list row in four looks: full card, tile, low line and pledge card.
 * Each look hands its props on to `Frame`, which makes the content one touch target and gives the
 * record back through `onPress`. An undefined `isChosen` means browsing, while true or false means
 * choosing, so the check marks test for undefined and not for falsehood. Prices go through `shown`
 * before they are formatted, which keeps the masking in one place.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { goodsTypes, shelfStatus } from '@/core/codes/goods';
import { type Amount, fenToYuan, isHiddenPrice, toThousands } from '@/core/format/price';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '@/ui/form/CheckMark';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { cardText, cardTextHeight, colors, textStyles } from '@/ui/theme';
import type { ErpGoodsRecord } from '../api';
import { ErpUtil } from '../codes/ErpUtil';
import { goodsTypeArr } from '../codes/erpGoodsConstants';
import { getDegree } from '../codes/getDegree';
import { piecesOf } from '../codes/StockUtil';
import { CopyMark } from '../list/cardParts';
import { TradeMark } from '../pick/GoodsTags';

/**
 * The four looks take the same props, so a list can change from one to another without changing
 * what it passes.
 */
export interface GoodsRowProps {
  goods: ErpGoodsRecord;
  /**
   * Masks the figures but leaves their labels standing, unlike `canSeeCost`, which removes the
   * cost together with its label.
   */
  hidePrice?: boolean;
  /**
   * Read by the full card and the pledge card; the tile and the low line show no cost at all.
   */
  canSeeCost: boolean;
  /** Given while rows are being chosen. */
  isChosen?: boolean;
  /**
   * Stands below the touch area and not in it, so a tap on a button here doesn't also call
   * `onPress`.
   */
  footer?: ReactNode;
  onPress: (goods: ErpGoodsRecord) => void;
}

/**
 * Masking is decided first, so a hidden price never falls through to 0. A missing price that isn't
 * hidden counts as 0, and 12500 passes unchanged, still in fen.
 */
const shown = (fen: Amount, hidePrice?: boolean) => (hidePrice || isHiddenPrice(fen) ? '****' : (fen ?? 0));

/** A goods item with all its prices; `warning` stands beside its code. */
export function GoodsCard({ warning, ...row }: GoodsRowProps & { warning?: string }) {
  const { goods, hidePrice, canSeeCost } = row;
  // One labelled price, on half of the row. `kind` is 'main' for the retail price alone, which
  // sets it apart from the others.
  const price = (label: string, fen: Amount, kind: 'main' | 'plain' = 'plain') => (
    <Text {...cardText} numberOfLines={1} style={styles.half}>
      {label}
      <Price fen={shown(fen, hidePrice)} size={26} kind={kind} />
    </Text>
  );
  return (
    <Frame {...row} style={styles.card}>
      <CodeLine {...row} warning={warning}>
        <ShelfState goods={goods} />
      </CodeLine>
      <View style={styles.body}>
        <Photo goods={goods} style={styles.photo} />
        <View style={styles.texts}>
          <Title goods={goods} />
          <GoodsTags goods={goods} />
          <View style={styles.prices}>
            {canSeeCost && price('成本：', goods.cost_price)}
            {price('同行：', goods.peer_price)}
            {price('代理：', goods.agent_price)}
            {price('零售：', goods.retail_price, 'main')}
          </View>
        </View>
      </View>
      <View style={[styles.line, styles.last]}>
        <Text {...cardText} numberOfLines={1} style={styles.fact}>
          {goods.deleted_at
            ? `${goods.deleted_by_name ?? ''} 删除于 ${goods.deleted_at}`
            : `可售库存：${goods.available_stock_num ?? 0}`}
        </Text>
        {goods.sales_channel?.includes(1) && <TradeMark />}
      </View>
    </Frame>
  );
}

/** A goods item in a tile of half the width, with a large picture: the look to show a customer. */
export function GoodsTile(row: GoodsRowProps) {
  // The check mark lies over the picture's corner here, so the tile's layout stays the same when
  // choosing starts or ends.
  const { goods, hidePrice, isChosen } = row;
  return (
    <Frame {...row} style={styles.tile}>
      <Photo goods={goods} style={styles.square} />
      <View style={styles.tileTexts}>
        <Title goods={goods} isFixed />
        <GoodsTags goods={goods} />
        <View style={styles.line}>
          <Price {...cardText} fen={shown(goods.retail_price, hidePrice)} />
          <Text {...cardText} style={textStyles.caption}>
            可售 {goods.available_stock_num ?? 0}
          </Text>
        </View>
      </View>
      {isChosen !== undefined && (
        <View style={styles.corner}>
          <CheckMark isChecked={isChosen} />
        </View>
      )}
    </Frame>
  );
}

/** A goods item on a low line, so that many fit on the screen. */
export function GoodsLine(row: GoodsRowProps) {
  // The check mark takes room in the row here, so the texts get narrower while rows are being
  // chosen.
  const { goods, hidePrice, isChosen } = row;
  return (
    <Frame {...row} style={styles.low}>
      <View style={[styles.body, styles.centred]}>
        {isChosen !== undefined && <CheckMark isChecked={isChosen} />}
        <Photo goods={goods} style={styles.thumb} />
        <View style={styles.texts}>
          <Text {...cardText} numberOfLines={1} style={styles.title}>
            {goods.goods_title}
          </Text>
          <Text {...cardText} numberOfLines={1} style={textStyles.caption}>
            {goods.stock_code} · 可售 {goods.available_stock_num ?? 0}
          </Text>
          <View style={styles.line}>
            <Price {...cardText} fen={shown(goods.retail_price, hidePrice)} size={28} />
            <Text {...cardText} style={textStyles.caption}>
              同行：
              <Price fen={shown(goods.peer_price, hidePrice)} size={26} kind="plain" />
            </Text>
          </View>
        </View>
      </View>
    </Frame>
  );
}

/**
 * Shows a pledged item, whose `cost_price` is the sum lent on it and so stays behind `canSeeCost`.
 * The sum is formatted here and not by `Price`, so `fenToYuan` and `toThousands` are also given
 * the '****' of a hidden price. The stock comes from `piecesOf`, not from the available number the
 * other looks show.
 */
export function PledgeCard(row: GoodsRowProps) {
  const { goods, hidePrice, canSeeCost } = row;
  return (
    <Frame {...row} style={styles.card}>
      <CodeLine {...row} warning={goods.is_to_be_updated ? '待更新！' : undefined}>
        <Tag {...cardText} text="质押" tone="danger" />
      </CodeLine>
      <View style={styles.body}>
        <Photo goods={goods} style={styles.photo} />
        <View style={styles.texts}>
          <Title goods={goods} />
          {canSeeCost && (
            <Text {...cardText} style={textStyles.caption}>
              质押价：
              <Text style={styles.pledged}>
                <Text style={styles.sign}>￥</Text>
                {toThousands(fenToYuan(shown(goods.cost_price, hidePrice)))}
              </Text>
            </Text>
          )}
          <Text {...cardText} style={textStyles.caption}>
            库存：{piecesOf(goods)}
          </Text>
        </View>
      </View>
    </Frame>
  );
}

type FrameProps = GoodsRowProps & { style: StyleProp<ViewStyle>; children: ReactNode };

/**
 * Sets the role by whether `isChosen` is given: undefined makes a menu item without a checked
 * state, false an unchecked checkbox. Testing for truth instead would turn unchosen rows into menu
 * items.
 */
const Frame = ({ goods, isChosen, footer, onPress, style, children }: FrameProps) => (
  <View testID="row" style={style}>
    <Touch
      accessibilityRole={isChosen === undefined ? 'menuitem' : 'checkbox'}
      aria-checked={isChosen}
      style={styles.content}
      onPress={() => onPress(goods)}
    >
      {children}
    </Touch>
    {footer}
  </View>
);

/**
 * Asks no more of the goods than a `stock_code`, so records of other kinds can use the line too.
 */
type CodeLineProps = { goods: { stock_code: string }; isChosen?: boolean; warning?: string; children?: ReactNode };

/** The system code of a goods item, to be copied; the children stand at the end of the line, or below a long code. */
export const CodeLine = ({ goods: { stock_code }, isChosen, warning, children }: CodeLineProps) => (
  <View style={styles.codes}>
    {isChosen !== undefined && <CheckMark isChecked={isChosen} />}
    <Text {...cardText} numberOfLines={1} style={styles.code}>
      编码：{stock_code}
    </Text>
    <CopyMark accessibilityRole="imagebutton" label="复制编码" text={stock_code} successToast="复制成功！" />
    {warning && (
      <Text {...cardText} style={styles.warning}>
        {warning}
      </Text>
    )}
    <View style={styles.end}>{children}</View>
  </View>
);

type OfGoods = Pick<GoodsRowProps, 'goods'>;

/**
 * Deletion wins over the shelf status: an item with `deleted_at` set reads as deleted, in the
 * muted colour, even if its status is still `on`. A status that is neither on nor off yields
 * false, and nothing is drawn.
 */
export function ShelfState({ goods: { goods_status_v2, deleted_at } }: OfGoods) {
  const isOn = !deleted_at && goods_status_v2 === shelfStatus.on;
  const text = deleted_at ? '已删除' : isOn ? '已上架' : goods_status_v2 === shelfStatus.off && '未上架';
  return (
    text && (
      <Text {...cardText} style={isOn ? styles.on : styles.off}>
        {text}
      </Text>
    )
  );
}

/** The type and the grade of a goods item. */
export function GoodsTags({ goods: { goods_type, degree } }: OfGoods) {
  // The type's number is the index into the table, so a number without an entry gives no type tag,
  // while the grade tag is drawn regardless. This is the full table; the one in
  // `goodsDetail/tables.ts` is cut off before the pledge.
  const type = goodsTypeArr[goods_type];
  return (
    <View style={styles.tags}>
      {type && (
        <Tag
          {...cardText}
          text={type.name}
          tone={goods_type === goodsTypes.pledged ? 'danger' : { color: type.tx_color, ground: type.bg_color }}
        />
      )}
      <Tag {...cardText} text={getDegree(degree)} tone="grey" />
    </View>
  );
}

/**
 * `isFixed` reserves two lines even for a short title, so tiles side by side keep their tags and
 * prices level. The reserved 76 is twice the title's line height of 38.
 */
const Title = ({ goods, isFixed = false }: OfGoods & { isFixed?: boolean }) => (
  <Text {...cardText} numberOfLines={2} style={[styles.title, isFixed && styles.twoLines]}>
    {goods.goods_title}
  </Text>
);

/**
 * The lock covers the picture only when nothing is available and something is locked: 0 available
 * with 2 locked is covered, 1 available with 2 locked isn't. `Boolean` matters, as a bare 0 would
 * be rendered as a child outside a `Text`.
 */
export function Photo({ goods, style }: OfGoods & { style: ViewStyle }) {
  // The key below depends only on whether there is an address. React therefore mounts a fresh
  // `ImagePre` when a picture appears or goes, but keeps it when one address replaces another.
  const url = ErpUtil.getFontImage(goods);
  return (
    <View>
      <ImagePre key={url ? 'picture' : 'none'} url={url} style={style} />
      {!goods.available_stock_num && Boolean(goods.locked_stock_num) && (
        <View style={[styles.locked, { borderRadius: style.borderRadius }]}>
          <Icon name="lock-keyhole" size={36} color={colors.inverse} />
          <Text {...cardText} style={styles.lockedText}>
            已锁定
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * `prices` sets only a `rowGap`: a column gap would push two halves of 50% past the full width,
 * leaving one price per row. The tile's zero padding lets the picture reach the edges, and
 * `overflow` clips it to the tile's shape. The `locked` cover is square like the pictures and
 * takes its corner radius from the picture's style in `Photo`.
 */
const styles = StyleSheet.create({
  card,
  low: { ...card, marginTop: scaleSizeW(16), padding: scaleSizeW(16) },
  tile: { ...card, overflow: 'hidden', marginTop: scaleSizeW(20), marginHorizontal: scaleSizeW(10), padding: 0 },
  content: { gap: scaleSizeW(16) },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: scaleSizeW(12) },
  last: {
    minHeight: scaleSizeW(56),
    paddingTop: scaleSizeW(16),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  codes: {
    minHeight: scaleSizeW(44),
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: scaleSizeW(12),
  },
  end: { marginLeft: 'auto' },
  code: { flexShrink: 1, color: colors.body, fontSize: scaleSizeW(26) },
  warning: { color: '#FF686D', fontSize: scaleSizeW(24) },
  on: { color: colors.warning, fontSize: scaleSizeW(26) },
  off: { color: colors.caption, fontSize: scaleSizeW(26) },
  body: { flexDirection: 'row', gap: scaleSizeW(20) },
  centred: { alignItems: 'center' },
  photo: { width: scaleSizeW(192), height: scaleSizeW(192), borderRadius: scaleSizeW(12) },
  thumb: { width: scaleSizeW(128), height: scaleSizeW(128), borderRadius: scaleSizeW(12) },
  square: { width: '100%', aspectRatio: 1 },
  locked: {
    position: 'absolute',
    top: 0,
    width: '100%',
    maxHeight: '100%',
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(6),
    backgroundColor: 'rgba(17,26,52,0.45)',
  },
  lockedText: { color: colors.inverse, fontSize: scaleSizeW(22) },
  texts: { flex: 1, justifyContent: 'space-between', gap: scaleSizeW(8) },
  tileTexts: { gap: scaleSizeW(10), paddingHorizontal: scaleSizeW(16), paddingBottom: scaleSizeW(16) },
  title: { ...textStyles.value, lineHeight: scaleSizeW(38), fontWeight: '500' },
  twoLines: { minHeight: cardTextHeight(76) },
  tags: { flexDirection: 'row', gap: scaleSizeW(10) },
  prices: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(4) },
  // Two in a row, as long as they fit.
  half: { ...textStyles.caption, minWidth: '50%' },
  fact: { ...textStyles.caption, flex: 1 },
  pledged: { color: colors.price, fontSize: scaleSizeW(32), fontWeight: 'bold' },
  sign: { fontSize: scaleSizeW(22) },
  corner: {
    position: 'absolute',
    top: scaleSizeW(16),
    right: scaleSizeW(16),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
});
