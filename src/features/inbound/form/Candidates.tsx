/*
 * Offers styles as tiles and, in a second component, shows the market figures of one style in a
 * sheet. Both are driven by props alone: they load nothing, keep no state and report a tap through
 * callbacks. `Candidates` hands over the whole item, while `SummarySheet` merely says that its
 * item is to be taken, since its owner already has it. Prices are passed on in fen and formatted
 * by `Price`.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { frontOf, type PlatformItem } from '@/core/api';
import { GoodClassArray } from '@/core/constants';
import { getLevel } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import type { Page } from '@/core/request/endpoint';
import { scaleSizeW } from '@/core/screen';
import type { AiSummary, PriceDealRecord } from '@/features/prices/api';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';

/** The styles that a photo may show. */
export const Candidates = ({ items, onChoose }: { items: PlatformItem[]; onChoose: (item: PlatformItem) => void }) => (
  <View style={styles.candidates}>
    <Text style={textStyles.caption}>AI识别到以下款式，点击带入商品信息</Text>
    <View style={styles.tiles}>
      {items.map((item) => (
        <Touch key={item.id} style={styles.tile} onPress={() => onChoose(item)}>
          <ImagePre url={frontOf(item)} style={styles.tilePicture} />
          <Text numberOfLines={3} style={styles.tileTitle}>
            {item.title}
          </Text>
        </Touch>
      ))}
    </View>
  </View>
);

/**
 * `priceData` may be absent or lack its rows; the sheet treats both as no offers.
 */
export type StyleSummary = AiSummary & { priceData?: Partial<Page<PriceDealRecord>> };

interface SummarySheetProps {
  visible: boolean;
  item: PlatformItem;
  summary: StyleSummary;
  /**
   * The sheet doesn't hide itself after this call; the owner does that through `visible`.
   */
  onTake: () => void;
  onClose: () => void;
}

/** What a bag is worth, before its style fills the form. */
export function SummarySheet({ visible, item, summary, onTake, onClose }: SummarySheetProps) {
  // Goes through the grades in the order of `GoodClassArray`, not in that of the reply, and joins
  // their rows into one list. A grade without prices adds nothing: with one row each for the first
  // and third grade and none for the second, two rows remain.
  const prices = GoodClassArray.flatMap(({ id }) => summary.recycle_price_each_degree?.[id] ?? []);
  // An empty list still keeps its heading, which then carries the note that there is no data.
  const offers = summary.priceData?.data ?? [];
  // `Boolean` matters for the official price: a bare 0 would otherwise be drawn as text outside a
  // `Text`, which React Native doesn't allow. Offers are keyed by their position, as no id of
  // their own is read here, and the item's id in the key keeps rows of two styles apart. The
  // button stands outside the scroll area, so it stays in reach below a long list.
  return (
    <CustomModal visible={visible} title="款式行情" onRequestClose={onClose}>
      <ScrollView style={styles.summary}>
        <View style={styles.row}>
          <ImagePre key={item.id} url={frontOf(item)} style={styles.picture} />
          <View style={styles.texts}>
            <Text style={textStyles.value}>{item.title}</Text>
            {Boolean(item.official_price) && (
              <Text style={textStyles.caption}>
                官方售价 <Price fen={item.official_price} kind="plain" size={26} />
              </Text>
            )}
          </View>
        </View>
        <SectionTitle title="回收参考价" note={prices.length ? undefined : '暂无数据'} style={styles.title} />
        {prices.map(({ degree, min_recycle_price, max_recycle_price }) => (
          <FactRow
            key={degree}
            label={getLevel(degree)}
            value={
              <Text style={textStyles.caption}>
                <Price fen={min_recycle_price} size={28} /> - <Price fen={max_recycle_price} size={28} />
              </Text>
            }
          />
        ))}
        <SectionTitle title="共享仓报价" note={offers.length ? undefined : '暂无数据'} style={styles.title} />
        {offers.map(({ goods_pic, degree, entry_time, price }, index) => (
          <View key={`${item.id}-${index}`} style={styles.row}>
            <ImagePre url={commaList(goods_pic)[0]} style={styles.offerPicture} />
            <View style={styles.texts}>
              <Text style={textStyles.value}>{getLevel(degree)}</Text>
              <Text style={textStyles.caption}>{entry_time?.slice(0, 10)}</Text>
            </View>
            <Price fen={price} size={28} />
          </View>
        ))}
      </ScrollView>
      <MainButton title="带入商品信息" style={styles.button} onPress={onTake} />
    </CustomModal>
  );
}

const corner = scaleSizeW(12);

/**
 * The tiles stand in one row that doesn't wrap, so their width limits how many fit: four take 4 *
 * 145 + 3 * 14 = 622 units before scaling.
 */
const styles = StyleSheet.create({
  candidates: {
    gap: scaleSizeW(16),
    padding: scaleSizeW(16),
    borderRadius: corner,
    backgroundColor: colors.accentSoft,
  },
  tiles: { flexDirection: 'row', gap: scaleSizeW(14) },
  tile: { width: scaleSizeW(145), gap: scaleSizeW(8) },
  tilePicture: { width: scaleSizeW(145), height: scaleSizeW(145), borderRadius: corner },
  tileTitle: { color: colors.body, fontSize: scaleSizeW(22), lineHeight: scaleSizeW(30) },
  summary: { maxHeight: scaleSizeW(900), marginTop: scaleSizeW(16), paddingHorizontal: scaleSizeW(32) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24), paddingVertical: scaleSizeW(12) },
  picture: { width: scaleSizeW(150), height: scaleSizeW(150), borderRadius: corner },
  offerPicture: { width: scaleSizeW(96), height: scaleSizeW(96), borderRadius: corner },
  texts: { flex: 1, gap: scaleSizeW(8) },
  title: { marginTop: scaleSizeW(24), marginBottom: scaleSizeW(8) },
  button: { margin: scaleSizeW(24) },
});
