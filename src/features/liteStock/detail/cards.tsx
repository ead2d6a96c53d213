/*
 * Draws the sections of a goods detail page from one goods item: its attributes, its
 * authentication and estimate orders, and its description with pictures. The sections share the
 * Card frame and otherwise work independently. Only the description keeps state, for the measured
 * picture sizes and the picture being previewed.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { picturesOf } from '@/features/market/shared/goods';
import type { TradeGoodsItem } from '@/features/market/types';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { type SizedPicture, sizePictures } from '@/ui/image/sizePictures';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';

/**
 * The title row is left out when there is no title, as with the order cards below.
 */
export const Card = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.card}>
    {title && <SectionTitle title={title} />}
    {children}
  </View>
);

export function Attributes({ goods }: { goods: TradeGoodsItem }) {
  // The fallback decides whether a row appears when its value is missing. Brand, cargo number and
  // series fall back to '-' and stay visible; the others stay empty and are dropped when drawn. An
  // item without brand and size thus shows '-' for the brand and no size row. The source row also
  // needs a shop id, so a name alone doesn't show it.
  const rows = [
    ['货源', goods.shop?.id ? goods.shop.name : ''],
    ['品牌', goods.brand_name || '-'],
    ['货号', goods.cargo_number || '-'],
    ['系列', goods.p_series_name || '-'],
    ['款式', goods.series_name],
    ['大小', goods.size_classification_name],
    ['材质', goods.material_classification_name],
    ['颜色', goods.color_classification_name],
  ] as const;
  return (
    <Card title="商品详情">
      {rows.map(([label, value]) => (value ? <FactRow key={label} label={label} value={value} /> : null))}
    </Card>
  );
}

/** The item's authentications and price estimates; only the owner may open them. */
export function ServiceOrders({ goods, isBoss }: { goods: TradeGoodsItem; isBoss?: boolean }) {
  const page = usePage();
  // Returns undefined for anyone but the owner, so the number is still shown but has no press
  // handler.
  const link = (route: RouteName, params: object) => (isBoss ? () => skipPage(page, route, params) : undefined);
  // Brings two differently shaped lists into one row shape, so that a single card layout draws
  // both. They are opened by different keys: the first by its order number, the second by its id,
  // although the number shown is order_no. Missing lists count as empty.
  const authentications = [
    ...(goods.order_jd ?? []).map(({ order_num, updated_at }) => ({
      typename: '图片鉴定',
      orderno: order_num,
      datetime: updated_at,
      open: link('IdentificationResultView', { order_num }),
    })),
    ...(goods.zj_authentication_order ?? []).map(({ id, type, order_no, result_time }) => ({
      typename: type === 1 ? '中检鉴定' : '实物鉴定',
      orderno: order_no,
      datetime: result_time,
      open: link('RealIdentificationDetailView', { order_id: id }),
    })),
  ];
  return (
    <>
      {authentications.map(({ typename, orderno, datetime, open }) => (
        <Card key={orderno}>
          <FactRow label="鉴定类型" value={typename} />
          <FactRow label="鉴定订单号" value={orderno} onPress={open} />
          <FactRow label="鉴定日期" value={datetime} />
        </Card>
      ))}
      {goods.order_gj?.map(({ id, order_number, updated_at }) => (
        <Card key={id}>
          <FactRow
            label="估价订单号"
            value={order_number}
            onPress={link('PriceEstimateResultView', { orderNum: id })}
          />
          <FactRow label="估价日期" value={updated_at} />
        </Card>
      ))}
    </>
  );
}

/** The seller's words, then every picture at full width. */
export function Description({ goods }: { goods: TradeGoodsItem }) {
  const pictures = picturesOf(goods);
  // The effect below depends on this string and not on the array: strings compare by content, so a
  // new array with the same addresses doesn't measure the pictures again.
  const joined = pictures.join();
  // Runs parallel to pictures by index. An entry can be missing while a size is unknown; width and
  // height then both count as 1 and the picture is drawn square. A picture of 800 by 600 gets a
  // ratio of about 1.33.
  const [sizes, setSizes] = useState<(SizedPicture | undefined)[]>([]);
  const [shown, setShown] = useState<number>();
  // The empty case needs its own branch because splitting an empty string gives an array with one
  // empty address. What sizePictures returns is handed to React as the effect's cleanup.
  useEffect(() => sizePictures(joined ? joined.split(',') : [], 'preview-img', setSizes), [joined]);
  return (
    <Card title="商品描述">
      {goods.word_description ? <Text style={styles.words}>{goods.word_description}</Text> : null}
      {pictures.map((url, index) => (
        <Touch key={url} label={`查看图片${index + 1}`} onPress={() => setShown(index)}>
          <ImagePre2
            url={url}
            style={[styles.picture, { aspectRatio: (sizes[index]?.width || 1) / (sizes[index]?.height || 1) }]}
          />
        </Touch>
      ))}
      <PreviewImg
        visible={shown !== undefined}
        previewImgs={pictures.map((url) => ({ url }))}
        showIndex={shown ?? 0}
        handleClose={() => setShown(undefined)}
      />
    </Card>
  );
}

/**
 * The picture has a width but no height; the height follows from the aspect ratio set where it is
 * drawn.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(12) },
  words: { ...textStyles.label, lineHeight: scaleSizeW(44) },
  picture: { width: '100%', borderRadius: scaleSizeW(12) },
});
