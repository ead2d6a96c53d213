/*
 * Lays out the body of the goods detail: pictures, sale strip or price, title, grade,
 * authentication, tools, seller and attributes. Most of it is derived from the goods on each
 * render, above all from goneText, which decides between several variants. What the user can do to
 * the goods comes in as actions, and scrolling is left to the parent through scrollTo. The only
 * state held here is whether the contact window is open, besides a ref with the position of the
 * photo authentication section.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getLevel } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ImageIdentSteps } from '@/features/identify/shared/IdenExplainDialog';
import { Icon } from '@/ui/Icon';
import { Gallery } from '@/ui/image/Gallery';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { useInsets } from '@/ui/page/useInsets';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { goneText, picturesOf, placeText, shopNameOf } from '../shared/goods';
import type { TradeGoodsItem } from '../types';
import { ActivityView } from './ActivityView';
import { ContactModal } from './ContactModal';
import { GoodsIdentView, IdentSupportView } from './GoodsIdentView';
import { StyleFeedback } from './StyleFeedback';
import type { GoodsActions } from './useGoodsActions';

interface GoodsContentProps {
  goods: TradeGoodsItem;
  actions: GoodsActions;
  /**
   * Handed on to ActivityView, which calls it when the phase of the sale changes.
   */
  onTimeEnd: () => void;
  /**
   * Takes an offset in the list that has this content as its header.
   */
  scrollTo: (offset: number) => void;
}

/**
 * Label and field of each fact, in the order of the rows on screen. The keys must be fields of
 * TradeGoodsItem, and as const keeps them as literal types so that the lookup by key type-checks.
 * A row whose value is empty is left out, so fields for watches and jewelry can stand side by side
 * here.
 */
const attributes = [
  ['品牌', 'brand_name'],
  ['类目', 'category_name'],
  ['系列', 'p_series_name'],
  ['款式', 'series_name'],
  ['尺寸', 'size_classification_name'],
  ['材质', 'material_classification_name'],
  ['颜色', 'color_classification_name'],
  ['机芯', 'watch_movement'],
  ['表盘形状', 'watch_dial_shape'],
  ['表径', 'watch_dial_diameter'],
  ['表盘颜色', 'watch_dial_color'],
  ['表壳材质', 'watch_shell_material'],
  ['表带材质', 'watch_belt_material'],
  ['首饰材质', 'jewelry_material'],
  ['商品编号', 'stock_code'],
] as const;

/** All that the detail says of a goods item, from its pictures to its seller. */
export function GoodsContent({ goods, actions, onTimeEnd, scrollTo }: GoodsContentProps) {
  // The default of 0 covers a stock number that is undefined, so the caption then says 0 pieces.
  const { shop, erp_goods_id, available_stock_num: pieces = 0 } = goods;
  const page = usePage();
  const { top } = useInsets();
  // A ref and not state, since the position is needed only when the row is tapped and a new layout
  // should not cause a render.
  const identOffset = useRef(0);
  const [showContactModal, setShowContactModal] = useState(false);
  // Text saying why the goods can't be had any more, and falsy while they can. It hides the stock
  // caption and the order button, and serves as the text of the tag beside the price.
  const gone = goneText(goods);
  // Exactly one of the two prices shows: the strip's while there is a sale config and the goods
  // are still to be had, otherwise the plain row's with its tag. Goods that are gone lose the
  // strip even if their config remains.
  const hasSale = Boolean(goods.merchant_goods_active_config) && !gone;
  // Attributes may sit on the goods or in extAttrib. The goods are spread last, so their own value
  // wins: a brand_name in both places shows the one of the goods. Swapping the two would let
  // extAttrib override it. A missing extAttrib spreads to nothing.
  const known: TradeGoodsItem = { ...goods.extAttrib, ...goods };

  return (
    <View>
      <Gallery pictures={picturesOf(goods)} />
      {hasSale && <ActivityView data={goods} onTimeEnd={onTimeEnd} />}
      <View style={styles.card}>
        {!hasSale && (
          <View style={styles.row}>
            <Text style={styles.price}>
              同行价 <Price fen={goods.peer_price} size={48} />
            </Text>
            <Tag tone="warning" text={gone} />
          </View>
        )}
        <Text selectable style={styles.title}>
          {goods.goods_title}
        </Text>
        <View style={styles.row}>
          <Touch
            hitSlop={scaleSizeW(20)}
            style={styles.grade}
            onPress={() => skipPage(page, 'DegreeListView', { notselect: true })}
          >
            <Text style={styles.gradeText}>{getLevel(goods.degree)}</Text>
            <Icon name="chevron-right" size={26} color={colors.accent} />
          </Touch>
          {!gone && <Text style={textStyles.caption}>库存 {pieces} 件</Text>}
        </View>
        <GoodsIdentView goods={goods} />
        {goods.ident_type === 1 && (
          <FactRow
            label="卖家赠送图片鉴定"
            value="鉴定流程"
            onPress={() => scrollTo(identOffset.current - top - scaleSizeW(112))}
          />
        )}
        <View style={styles.tools}>
          <IdentSupportView goods={goods} isOwn={actions.isOwn} />
          <MainButton isSmall kind="outlined" title="下载转发" onPress={actions.forward} />
          {erp_goods_id ? (
            <MainButton
              isSmall
              kind="outlined"
              title="库存详情"
              onPress={() => skipPage(page, 'ErpGoodsDetail', { id: erp_goods_id })}
            />
          ) : (
            actions.hasShop &&
            !actions.isOwn &&
            !gone && <MainButton isSmall kind="outlined" title="销售开单" onPress={actions.sell} />
          )}
        </View>
      </View>

      {shop && (
        <View style={[styles.card, styles.row]}>
          <Touch style={styles.shop} onPress={actions.openShop}>
            <ImagePre url={shop.new_avatar} style={styles.avatar} />
            <View style={styles.shopTexts}>
              <Text numberOfLines={1} style={textStyles.title}>
                {shopNameOf(shop)}
              </Text>
              <Text numberOfLines={1} style={textStyles.caption}>
                {placeText(shop.province, shop.city, shop.area)}
              </Text>
            </View>
          </Touch>
          <MainButton isSmall kind="outlined" title="联系方式" onPress={() => setShowContactModal(true)} />
          <ContactModal visible={showContactModal} shopInfo={shop} onClose={() => setShowContactModal(false)} />
        </View>
      )}

      <View style={styles.card}>
        <SectionTitle title="商品信息">
          {goods.platform_item && <StyleFeedback spu_id={goods.platform_item.id} />}
        </SectionTitle>
        {Boolean(goods.word_description) && (
          <Text selectable style={styles.description}>
            {goods.word_description}
          </Text>
        )}
        <View>
          {attributes.map(([label, key]) =>
            known[key] ? <FactRow key={key} label={label} value={known[key]} /> : null,
          )}
        </View>
      </View>

      {goods.ident_type === 1 && (
        <View
          style={styles.card}
          onLayout={({ nativeEvent }) => {
            // The y is relative to the outer View, so this section must stay its direct child for
            // the jump to land. The row that jumps here shows under the same ident_type condition,
            // and it subtracts the top inset and the header's height: with y at 2,000, an inset of
            // 44 and a scaled 112 of 56, the list scrolls to 1,900, which leaves the section just
            // below the header.
            identOffset.current = nativeEvent.layout.y;
          }}
        >
          <SectionTitle title="图片鉴定" note="由卖家赠送" />
          <ImageIdentSteps />
        </View>
      )}
    </View>
  );
}

/**
 * The texts in the shop row take the free width, so a long name is cut to one line instead of
 * pushing the contact button out.
 */
const styles = StyleSheet.create({
  card: { ...card, marginHorizontal: scaleSizeW(20), marginTop: scaleSizeW(20), gap: scaleSizeW(16) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  price: { ...textStyles.caption, flex: 1 },
  title: { ...textStyles.title, lineHeight: scaleSizeW(46) },
  grade: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: scaleSizeW(4),
    paddingLeft: scaleSizeW(12),
    paddingRight: scaleSizeW(4),
    borderRadius: scaleSizeW(8),
    backgroundColor: colors.accentSoft,
  },
  gradeText: { color: colors.accent, fontSize: scaleSizeW(24) },
  tools: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), marginTop: scaleSizeW(4) },
  shop: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  avatar: { width: scaleSizeW(88), height: scaleSizeW(88), borderRadius: scaleSizeW(16) },
  shopTexts: { flex: 1, gap: scaleSizeW(4) },
  description: { ...textStyles.label, lineHeight: scaleSizeW(44) },
});
