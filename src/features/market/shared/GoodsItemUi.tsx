/*
 * Draws one goods item as a card and decides whether a tap on it may go through. The display is
 * worked out from the props at each render, with the caller's shop name, avatar and city going
 * before those in `shop`. A tap first settles whether the goods need the trade gate, asks the gate
 * if so, and then calls `onTapItem`; the card itself opens nothing.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { listingStatus } from '@/core/codes/goods';
import { getLevel } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { scaleSizeW } from '@/core/screen';
import { CheckMark } from '@/ui/form/CheckMark';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { Tag } from '@/ui/text/Tag';
import { cardText, cardTextHeight, colors, textStyles } from '@/ui/theme';
import type { TradeGoodsItem } from '../types';
import { isOwnShop, mayOpenGoods } from './access';
import { coverOf, goneText, shopNameOf } from './goods';

/**
 * Extends the goods row, so a list can spread a row into the card and add the tap handler.
 */
export interface GoodsItemUiProps extends TradeGoodsItem {
  onTapItem: () => unknown;
  style?: StyleProp<ViewStyle>;
  /** For whose goods a tap passes the trade gate first; a picker, which opens nothing, needs none. */
  gate?: 'all' | 'others' | 'none';
  /** Given, the card has a selection mark. */
  isChecked?: boolean;
  /** In the place of what `shop` says. */
  shop_name?: string;
  /**
   * Goes before the avatar in `shop`. An empty string counts as given, because `??` falls back
   * just on null and undefined.
   */
  shop_avatar?: string;
  city?: string;
}

/**
 * The first match wins, so the order is the ranking: goods with both `is_physical` and
 * `ident_type` set show "已验货". With none of the three set the text is empty.
 */
const serviceOf = ({ is_physical, ident_type_detection, ident_type }: TradeGoodsItem) =>
  is_physical ? '已验货' : ident_type_detection ? '送实物鉴定' : ident_type ? '送图片鉴定' : '';

/** The card of a goods item in the market's lists of two columns; all cards are equally high. */
export function GoodsItemUi(props: GoodsItemUiProps) {
  // Goods that come without a status count as on sale, and so get no "gone" label.
  const { shop, gate = 'all', isChecked, status = listingStatus.onSale } = props;
  // Locked because the checks are awaited, and a second tap can come while the first is still
  // waiting.
  const tap = useLockFn(async () => {
    // The shop is looked up just for "others". `isOwnShop` is false without a shop id, so goods of
    // an unknown shop still go through the gate. `mayOpenGoods` turns a failed check into false,
    // and then the tap does nothing here.
    const isFree = gate === 'none' || (gate === 'others' && (await isOwnShop(shop?.id)));
    if (isFree || (await mayOpenGoods())) props.onTapItem();
  });
  // The first picture of the comma list, or "" without one. It is also the image's key, so a card
  // that is given other goods mounts a new image instead of carrying over the state of the old
  // one.
  const cover = coverOf(props);
  // The image's key depends on whether there is an avatar, not on which: it is mounted anew when
  // one appears or goes, and kept when one URL replaces another.
  const avatar = props.shop_avatar ?? shop?.new_avatar;
  return (
    <Touch testID="goods" style={[styles.card, props.style]} onPress={tap}>
      <ImagePre key={cover} url={cover} style={styles.cover} />
      {status !== listingStatus.onSale && (
        <Text {...cardText} style={styles.gone}>
          {goneText(props)}
        </Text>
      )}
      {status === listingStatus.onSale && props.merchant_goods_active_config && (
        <Text {...cardText} style={styles.sale}>
          限时特卖
        </Text>
      )}
      {isChecked !== undefined && (
        <View style={styles.mark}>
          <CheckMark isChecked={isChecked} />
        </View>
      )}
      <View style={styles.body}>
        <Text {...cardText} numberOfLines={2} style={styles.title}>
          {props.goods_title}
        </Text>
        <View style={styles.row}>
          <Tag {...cardText} tone="grey" text={getLevel(props.degree)} />
          <Tag {...cardText} tone="warning" text={serviceOf(props)} style={styles.service} />
        </View>
        <Price {...cardText} fen={props.peer_price} size={34} style={styles.price} />
        <View style={styles.row}>
          <ImagePre key={avatar ? 'avatar' : 'none'} url={avatar} style={styles.avatar} />
          <Text {...cardText} numberOfLines={1} style={styles.shop}>
            {props.shop_name ?? shopNameOf(shop)}
          </Text>
          <Text {...cardText} numberOfLines={1} style={styles.city}>
            {props.city ?? shop?.city}
          </Text>
        </View>
      </View>
    </Touch>
  );
}

const width = scaleSizeW(346);
/**
 * Shared by the sale and the "gone" labels. They can take the same corner because one needs the
 * status to be on sale and the other needs it not to be.
 */
const label = {
  position: 'absolute',
  top: 0,
  left: 0,
  paddingVertical: scaleSizeW(6),
  paddingHorizontal: scaleSizeW(14),
  borderBottomRightRadius: scaleSizeW(16),
  color: colors.inverse,
  fontSize: scaleSizeW(22),
} as const;

/**
 * Equal heights rest on the square cover and the minimum heights below it. The title reserves 76,
 * two lines of 38, so a title of one line takes as much room as one of two.
 */
const styles = StyleSheet.create({
  card: { width, borderRadius: scaleSizeW(20), overflow: 'hidden', backgroundColor: colors.card },
  cover: { width, height: width },
  sale: { ...label, backgroundColor: colors.price },
  gone: { ...label, backgroundColor: colors.body },
  mark: {
    position: 'absolute',
    top: scaleSizeW(16),
    right: scaleSizeW(16),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  body: { gap: scaleSizeW(8), padding: scaleSizeW(16) },
  title: { ...textStyles.value, minHeight: cardTextHeight(76), fontSize: scaleSizeW(26), lineHeight: scaleSizeW(38) },
  row: { minHeight: cardTextHeight(38), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  service: { flexShrink: 1 },
  price: { lineHeight: scaleSizeW(46) },
  avatar: { width: scaleSizeW(32), height: scaleSizeW(32), borderRadius: scaleSizeW(16) },
  shop: { ...textStyles.caption, flex: 1, fontSize: scaleSizeW(22) },
  city: { ...textStyles.caption, maxWidth: scaleSizeW(120), fontSize: scaleSizeW(22) },
});
