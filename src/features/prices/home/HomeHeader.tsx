/*
 * Loads and draws the top of the price home page: the search field, the category tiles, the
 * services, the followed styles and the new releases. The hook holds the three records apart from
 * the drawing, so its caller can pass them in as `header` and also reload them or look at their
 * state. `HomeHeader` asks for nothing itself: it draws the values it is given and sends taps on
 * to other pages. The search field and its turning hints share one ref, which tells the search
 * what hint was on show.
 */
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { frontOf } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { toThousands } from '@/core/format/price';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { RouteParams } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { isIntercept2 } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { IconTile, tileGrid } from '@/ui/IconTile';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { useRecord } from '@/ui/page/useRecord';
import { card, disabledLook, row } from '@/ui/styles';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { Strip } from '@/ui/tabs/Strip';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { cardTextHeight, colors, textStyles } from '@/ui/theme';
import { getCareItem, getCategoryNum, getPublicList } from '../api';
import { Amount, Change } from '../cards/Amount';
import { NoticeRow } from '../cards/NoticeRow';
import { square } from '../cards/styles';
import { entries, openStyle } from '../rules';

/**
 * The order counts: the swiper reports an index, and `goSearch` looks the search word up here by
 * it.
 */
const hints = ['链条包', '潜水腕表', '托特包', '项链', '乐福鞋'];

/**
 * A disabled entry still answers a tap, with a toast in place of a page. The six entries fill one
 * row at the width in `sixth`, so a seventh would wrap.
 */
const categoryList = [
  { id: categoryIds.bags, name: '箱包', icon: 'shopping-bag' },
  { id: categoryIds.watches, name: '腕表', icon: 'watch' },
  { id: categoryIds.jewellery, name: '首饰', icon: 'gem' },
  { id: categoryIds.shoes, name: '鞋靴', icon: 'footprints' },
  { id: categoryIds.clothes, name: '服装', icon: 'shirt', disabled: true },
  { id: categoryIds.accessories, name: '配饰', icon: 'glasses', disabled: true },
];

/** What the header shows; it can do without any of it. */
export function useHomeHeader() {
  // Shared by the three records, so that they load under the same terms.
  const how = { focus: true, isQuiet: true };
  const follows = useRecord({ ...how, ask: () => getCareItem({ page: 1, per_page: 10 }) });
  const notices = useRecord({ ...how, ask: () => getPublicList({ page: 1, per_page: 10, release_status: 1 }) });
  const counts = useRecord({
    ...how,
    // The ids go out as one string joined by commas. They are the four categories that are not
    // disabled in `categoryList`, so enabling another one means adding it here too.
    ask: () =>
      getCategoryNum({ ids: [categoryIds.bags, categoryIds.watches, categoryIds.jewellery, categoryIds.shoes].join() }),
  });
  // Lists fall back to empty and counts to 0, so the drawing needs no check for absent data.
  // `isCounted` tells a real 0 from a count that has not come. Without an answer `String` gives
  // "undefined", `parseInt` gives NaN and `|| 0` makes it 0; a text such as "12045" becomes the
  // number 12045.
  return {
    collectList: follows.data?.data ?? [],
    publicList: notices.data?.data ?? [],
    isCounted: counts.hasLoaded,
    totalNum: counts.data?.result ?? 0,
    priceDataCount: Number.parseInt(String(counts.data?.price_data_count), 10) || 0,
    parts: [follows, notices, counts],
    // Starts the three together and resolves when the last is done; a rejection by one would
    // reject the whole.
    reload: () => Promise.all([follows.reload(), notices.reload(), counts.reload()]),
  };
}

/** The ways to a style that lie above the boards; `cid` is the category of the board. */
export function HomeHeader({ header, cid }: { header: ReturnType<typeof useHomeHeader>; cid: number }) {
  const { collectList, publicList, isCounted, totalNum, priceDataCount } = header;
  const page = usePage();
  // A ref and not a state, because the turning hints need no new drawing of the header; the value
  // is read at the tap. It starts at 0, the place of the first hint.
  const hint = useRef(0);

  // `params` is spread last and may replace the hint. At index 1 a tap on the field searches with
  // '潜水腕表', while the link of the goods section passes an empty `key` and so starts without a
  // word.
  function goSearch(params: RouteParams<'CheckPriceSearch'>) {
    eventWithUserId('CheckPrice.PriceSearch');
    skipPage(page, 'CheckPriceSearch', { key: hints[hint.current], ...params });
  }
  function goValuation() {
    eventWithUserId('HomeEntry.PriceEstimate');
    skipPage(page, 'ValuationSelectBrand');
  }
  // The page opens before the user id is read, so that read does not delay it. The intercept comes
  // first, so a stopped tap neither opens the page nor sends an event. Without a user id the event
  // carries 0.
  async function goAi() {
    if (isIntercept2()) return;
    openPage(page, 'LiveIdentPage');
    const userId = (await SessionStore.getUserID()) || 0;
    eventWithUserId('HomeEntry.AIPriceQuery', { params: JSON.stringify({ userId, vqoFromPage: 'check_price' }) });
  }

  // The search button lies beside the field's touch area and not inside it, so each has its own
  // parameters. The follows card stays when nothing is followed and shows a line on how to begin,
  // while the notices card is left out when there are none. A followed style may lack a price
  // record; its change is then not drawn.
  return (
    <View style={styles.header}>
      <View style={styles.search}>
        <Touch label="搜索款式" style={styles.field} onPress={() => goSearch({ isFirst: true })}>
          <Icon name="search" size={34} color={colors.caption} />
          <SwiperFuc
            onTurn={(index) => {
              hint.current = index;
            }}
          />
        </Touch>
        <MainButton isSmall title="搜索" style={styles.go} onPress={() => goSearch({ isSearch: true })} />
      </View>

      <View style={card}>
        <SectionTitle
          title="商品库"
          note={isCounted ? `${toThousands(totalNum)}款 · ${toThousands(priceDataCount)}条行情` : undefined}
          more="按条件找"
          onMore={() => goSearch({ key: '', isCategory: true })}
        />
        <View style={tileGrid}>
          {categoryList.map(({ id, name, icon, disabled }) => (
            <IconTile
              key={id}
              title={name}
              icon={icon}
              style={[styles.sixth, disabled && disabledLook]}
              onPress={() =>
                disabled
                  ? ToastBox.show('敬请期待')
                  : skipPage(page, 'GoodsStockPage', { categoryId: id, categoryName: name })
              }
            />
          ))}
        </View>
        <View style={styles.services}>
          {(
            [
              ['AI查价', 'scan-search', goAi],
              ['专家估价', 'hand-coins', goValuation],
              ['开通会员', 'crown', () => skipPage(page, 'OpenVip')],
            ] as const
          ).map(([title, icon, onPress]) => (
            <Touch key={title} style={styles.service} onPress={onPress}>
              <Icon name={icon} size={34} color={colors.accent} />
              <Text style={textStyles.value}>{title}</Text>
            </Touch>
          ))}
        </View>
      </View>

      <View style={[card, styles.follows]}>
        <SectionTitle title="我的关注" style={styles.inset} onMore={() => skipPage(page, 'CheckPriceCollect')} />
        {collectList.length === 0 && (
          <Text style={[textStyles.caption, styles.inset]}>在款式详情点「关注」，行情涨跌一眼可见</Text>
        )}
        <Strip>
          {collectList.map(({ id, platform_item: style }) => (
            <Touch
              key={id}
              label={style?.title}
              style={styles.follow}
              onPress={() => openStyle(page, style, entries.follows, cid)}
            >
              <ImagePre key={id} url={frontOf(style)} style={square(96)} />
              <View>
                <Amount isPlain size={28} fen={style?.average_market_price?.average_market_price} />
                {style?.average_market_price && <Change of={style.average_market_price.price_float_month} still="0%" />}
              </View>
            </Touch>
          ))}
        </Strip>
      </View>

      {publicList.length > 0 && (
        <View style={[card, styles.notices]}>
          <SectionTitle title="新品发布" onMore={() => skipPage(page, 'CheckPricePublicList')} />
          <SwiperView {...upwards} autoplayTimeout={5} width={scaleSizeW(654)} height={cardTextHeight(146)}>
            {publicList.map((notice) => (
              <NoticeRow key={notice.id} notice={notice} />
            ))}
          </SwiperView>
        </View>
      )}
    </View>
  );
}

/**
 * Used by both swipers, which add their own pace and size. It stands below `HomeHeader` but is
 * read at drawing, when the module has already run through.
 */
const upwards = { loop: true, autoplay: true, horizontal: false, showsPagination: false };

/**
 * The hints take no touches, because `hints` in the styles sets `pointerEvents` to none, so a tap
 * on them reaches the search field around them. Each slide is as high as the swiper, 84 scaled
 * units; changing one height means changing the other.
 */
const SwiperFuc = ({ onTurn }: { onTurn: (index: number) => void }) => (
  <View style={styles.hints}>
    <SwiperView
      {...upwards}
      autoplayTimeout={3}
      width={scaleSizeW(420)}
      height={scaleSizeW(84)}
      onIndexChanged={onTurn}
    >
      {hints.map((text) => (
        <View key={text} style={styles.hint}>
          <Text numberOfLines={1} style={styles.hintText}>
            {text}
          </Text>
        </View>
      ))}
    </SwiperView>
  </View>
);

/**
 * Where `card` or `row` is spread, the entries after it override it, so the spread must stay
 * first. In `search` that clears the card's padding and then gives the right side its own. Six
 * tiles at 16.66% make 99.96% and stay in one row.
 */
const styles = StyleSheet.create({
  header: { paddingBottom: scaleSizeW(24) },
  search: {
    ...card,
    ...row,
    padding: 0,
    paddingRight: scaleSizeW(12),
    borderRadius: scaleSizeW(44),
    borderWidth: 1,
    borderColor: colors.accent,
  },
  field: { ...row, flex: 1, gap: scaleSizeW(16), paddingLeft: scaleSizeW(28) },
  go: { borderRadius: scaleSizeW(32) },
  hints: { pointerEvents: 'none' },
  hint: { height: scaleSizeW(84), justifyContent: 'center' },
  hintText: { ...textStyles.value, color: colors.caption },
  sixth: { width: '16.66%' },
  services: { ...row, gap: scaleSizeW(16), marginTop: scaleSizeW(12) },
  service: {
    ...row,
    flex: 1,
    justifyContent: 'center',
    gap: scaleSizeW(10),
    height: scaleSizeW(80),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  follows: { gap: scaleSizeW(16), padding: 0, paddingVertical: scaleSizeW(24) },
  inset: { marginHorizontal: scaleSizeW(24) },
  follow: {
    ...row,
    gap: scaleSizeW(16),
    padding: scaleSizeW(10),
    paddingRight: scaleSizeW(20),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
  notices: { gap: scaleSizeW(16) },
});
