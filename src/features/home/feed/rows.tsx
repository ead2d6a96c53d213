/*
 * Draws the shop, article and price rows of the home feed, and the placeholders shown while rows
 * are awaited. Tiles for two columns get their width and outer margins from `columnOf`, so a row
 * must be given its index in the list. Articles and prices call `changeTemp` and then navigate by
 * themselves, while a shop tile leaves the opening to its caller. The sizes come from one
 * stylesheet at the end, built around a shared tile width and gap.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ContentRow } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { AppConfig } from '@/core/config';
import { formatPrice } from '@/core/format/price';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { shopNameOf } from '@/features/market/shared/goods';
import type { ShopCard } from '@/features/market/types';
import type { RankRow } from '@/features/prices/api';
import { UserGradeContentNew } from '@/features/shopCard/shared/UserGradeContent';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { cardText, cardTextHeight, colors, textStyles } from '@/ui/theme';
import type { HomeFeedTab } from './useFeed';

interface RowProps<T> {
  item: T;
  index: number;
  changeTemp: () => void;
}

/** The place of a card in the two columns. */
export const columnOf = (index: number) => (index % 2 ? styles.second : styles.first);

export function ShopTile({ item, index, onPress }: Omit<RowProps<ShopCard>, 'changeTemp'> & { onPress: () => void }) {
  // `front_pic` can hold several pictures joined by commas, and the first is taken: 'a.jpg,b.jpg'
  // gives 'a.jpg'. A shop without goods, or whose first goods lack the field, shows its avatar as
  // the cover.
  const cover = item.goods?.[0]?.front_pic?.split(',')[0] ?? item.new_avatar;
  // The list recycles its cells. Keying an image by its content makes React mount a new one when
  // the cell passes to another row, so the former picture doesn't linger while the next one loads.
  return (
    <Touch style={[styles.tile, columnOf(index)]} onPress={onPress}>
      <ImagePre key={cover} url={cover} style={styles.cover} />
      <View style={styles.body}>
        <View style={styles.line}>
          <ImagePre key={item.id} url={item.new_avatar} style={styles.avatar} />
          <Text {...cardText} numberOfLines={1} style={styles.name}>
            {shopNameOf(item)}
          </Text>
        </View>
        <View style={styles.line}>
          <UserGradeContentNew num={item.goods_num ?? 0} width={128} height={32} />
          <Text {...cardText} numberOfLines={1} style={textStyles.caption}>
            在售 {item.goods_num ?? 0} 件
          </Text>
        </View>
      </View>
    </Touch>
  );
}

export function RenderIdenDictItem({ item, index, changeTemp }: RowProps<ContentRow>) {
  const open = () => {
    // Called before navigating, so the mark is already set when the home tab regains focus.
    changeTemp();
    goPage('WebView', { url: `${AppConfig.htmlUrl}/pages/content/content?id=${item.id}` });
  };
  return (
    <Touch style={[styles.tile, columnOf(index)]} onPress={open}>
      <ImagePre key={item.id} url={item.cover_img_url} resizeMode="contain" style={styles.article} />
      <View style={styles.body}>
        <Text {...cardText} numberOfLines={2} style={styles.headline}>
          {item.name}
        </Text>
      </View>
    </Touch>
  );
}

/**
 * Colours for the first three places. From index 3 on the lookup gives undefined and the badge
 * falls back to the hint colour.
 */
const medals = ['#FF9214', '#8496B5', '#CE7C45'];
const fromHomeFeed = 17;

export function RenderRankList({ item, index, changeTemp }: RowProps<RankRow>) {
  // The change comes as a fraction and is shown in percent with two decimals: 0.01234 becomes
  // 123.4, is rounded to 123 and divided to 1.23. A missing value counts as 0. Anything that
  // rounds to 0, such as 0.00004, gets the neutral colour and no plus sign, because colour and
  // sign are chosen from the rounded number.
  const change = Math.round((item.price_float ?? 0) * 10_000) / 100;
  // A rise takes the danger colour and a fall the success colour, following the custom of Chinese
  // markets, where red means up.
  const color = change > 0 ? colors.danger : change < 0 ? colors.success : colors.body;
  const open = () => {
    changeTemp();
    goPage('CheckPriceDetail', { id: item.spu_id, cid: categoryIds.bags, url: item.goods_pic, path: fromHomeFeed });
  };
  // The dividing line belongs to the top of a row, so the first row has none. Places are padded to
  // two digits: index 0 reads 01, index 9 reads 10.
  return (
    <Touch style={[styles.rank, index > 0 && styles.ruled]} onPress={open}>
      <View>
        <ImagePre key={item.spu_id} url={item.goods_pic} resizeMode="contain" style={styles.picture} />
        <Text style={[styles.place, { backgroundColor: medals[index] ?? colors.hint }]}>
          {String(index + 1).padStart(2, '0')}
        </Text>
      </View>
      <View style={styles.facts}>
        <Text numberOfLines={2} style={textStyles.value}>
          {item.title}
        </Text>
        <View style={styles.line}>
          <Text style={textStyles.caption}>零售行情价</Text>
          <Price fen={item.this_period_price} kind="plain" format={formatPrice} size={28} style={styles.name} />
          <Text style={textStyles.caption}>
            距上月 <Text style={{ color }}>{`${change > 0 ? '+' : ''}${change}%`}</Text>
          </Text>
        </View>
      </View>
    </Touch>
  );
}

/**
 * Laid over the default blank of 342 by 520, so tabs without an entry keep that size and tab 5
 * changes only the height. The wide blanks measure 702, which is two tiles and the gap between
 * them: 342 + 18 + 342.
 */
const blanks: Partial<Record<HomeFeedTab, object>> = {
  3: { width: scaleSizeW(702), height: scaleSizeW(450) },
  4: { width: scaleSizeW(702), height: scaleSizeW(150) },
  5: { height: scaleSizeW(312) },
};

/** Pale shapes in the place of the rows to come. */
export const WaitingRows = ({ tab }: { tab: HomeFeedTab }) => (
  <View accessible accessibilityRole="progressbar" accessibilityLabel="加载中" style={styles.waiting}>
    {[0, 1, 2, 3, 4, 5].map((place) => (
      <View key={place} style={[styles.blank, blanks[tab]]} />
    ))}
  </View>
);

/**
 * In a list 750 wide each column has 375. The first tile covers 24 to 366, the second starts at
 * 375 + 9 = 384 and ends at 726. That leaves 18 between them and 24 on either side, so width, gap
 * and margins have to change together.
 */
const width = scaleSizeW(342);
const gap = scaleSizeW(18);

/**
 * A headline keeps the height of two lines, 2 × 40 = 80, even when it fills one, so neighbouring
 * articles stay equally tall. The place badge repeats the picture's corner radius of 12 to sit
 * flush in its corner.
 */
const styles = StyleSheet.create({
  first: { width, marginLeft: scaleSizeW(24), marginTop: gap },
  second: { width, marginLeft: gap / 2, marginTop: gap },
  tile: { borderRadius: scaleSizeW(20), overflow: 'hidden', backgroundColor: colors.card },
  cover: { width, height: width },
  body: { gap: scaleSizeW(12), padding: scaleSizeW(20) },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12) },
  avatar: { width: scaleSizeW(44), height: scaleSizeW(44), borderRadius: scaleSizeW(22) },
  name: { ...textStyles.value, flex: 1, fontWeight: 'bold' },
  article: { width, aspectRatio: 16 / 9 },
  headline: { ...textStyles.value, minHeight: cardTextHeight(80), lineHeight: scaleSizeW(40) },
  rank: { flexDirection: 'row', gap: scaleSizeW(20), padding: scaleSizeW(24), backgroundColor: colors.card },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  picture: { width: scaleSizeW(140), height: scaleSizeW(140), borderRadius: scaleSizeW(12) },
  place: {
    position: 'absolute',
    paddingHorizontal: scaleSizeW(10),
    borderTopLeftRadius: scaleSizeW(12),
    borderBottomRightRadius: scaleSizeW(12),
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    fontWeight: 'bold',
  },
  facts: { flex: 1, justifyContent: 'space-between' },
  waiting: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: gap,
    padding: scaleSizeW(24),
  },
  blank: { width, height: scaleSizeW(520), borderRadius: scaleSizeW(20), backgroundColor: colors.line, opacity: 0.45 },
});
