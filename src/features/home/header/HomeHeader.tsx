/*
 * Lays out what stands above the feed: banners, entry tiles, the shop's month, the services and
 * the feed's tabs. The contents arrive in `data`, and most taps go back to the parent, while
 * entries and care are opened through `./rules`. The banners are drawn together with the entries,
 * and a blank of about their joint height holds the place until the entries are there. The one
 * piece of state kept here is whether a long set of entries is unfolded.
 */
import { useState } from 'react';
import { PixelRatio, StyleSheet, Text, View } from 'react-native';
import type { HomeEntryLink } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { IconTile, type TileTone, tileGrid, tileHeight } from '@/ui/IconTile';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { RecordView } from '@/ui/page/RecordView';
import { isSettled } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { feedTabs, type HomeFeedTab } from '../feed/useFeed';
import type { BannerItem } from '../types';
import { MonthCard } from './MonthCard';
import { openCare, openEntry } from './rules';
import type { HeaderData } from './useHeader';

interface HomeHeaderProps {
  data: HeaderData;
  current_tab: HomeFeedTab;
  onTabChange: (tab: HomeFeedTab) => void;
  changeTemp: () => void;
  onTapBanner: (banner: BannerItem) => void;
  onTapValution: () => void;
  onTapExample: () => void;
}

/** All that stands above the feed, down to its tabs. */
export function HomeHeader({ data, current_tab, onTabChange, changeTemp, ...taps }: HomeHeaderProps) {
  // `as const` keeps the icon names as literals; widened to `string`, they would no longer fit a
  // prop that takes a fixed set of names.
  const services = [
    { title: '专家估价', line: '拍照知价值', icon: 'calculator', color: colors.warning, press: taps.onTapValution },
    {
      title: '奢品养护',
      line: '清洁与翻新',
      icon: 'sparkles',
      color: colors.success,
      // Care is opened from here, so it is handed `changeTemp` itself; the other two services call
      // what the parent passed in.
      press: () => openCare(changeTemp),
    },
    { title: '鉴定字典', line: '真假看细节', icon: 'book-open', color: colors.accent, press: taps.onTapExample },
  ] as const;

  // The month card is chosen with a ternary and not with `&&`, which would hand a falsy id such as
  // 0 on to be rendered, and React Native doesn't allow bare text or numbers inside a `View`.
  return (
    <View>
      <View style={styles.top}>
        <RecordView isSmall record={data.entries} waiting={<View style={styles.waiting} />}>
          {(entries) => (
            <>
              <HomeAdView banners={data.banners.data} isWaiting={!isSettled(data.banners)} onPress={taps.onTapBanner} />
              <Entries entries={entries} />
            </>
          )}
        </RecordView>
      </View>
      {data.shop_id ? <MonthCard data={data} /> : null}
      <View style={styles.services}>
        {services.map(({ title, line, icon, color, press }) => (
          <Touch key={title} style={styles.service} onPress={press}>
            <View>
              <Text style={styles.title}>{title}</Text>
              <Text style={styles.line}>{line}</Text>
            </View>
            <Icon name={icon} size={44} color={color} />
          </Touch>
        ))}
      </View>
      <TopTabs
        shouldBind
        tabs={feedTabs}
        tabId={current_tab}
        fontSize={30}
        backgroundColor={colors.page}
        mainStyle={styles.tabs}
        tabClick={({ id }) => onTabChange(id)}
      />
    </View>
  );
}

interface HomeAdViewProps {
  banners?: BannerItem[];
  isWaiting: boolean;
  onPress: (banner: BannerItem) => void;
}

function HomeAdView({ banners, isWaiting, onPress }: HomeAdViewProps) {
  // While the banners are awaited an empty frame of the same size stands in, so the entries below
  // don't jump. Once the record is settled without banners nothing is drawn and the entries move
  // up. Banners already at hand are shown even during a new load, as the length is tested first.
  if (!banners?.length) return isWaiting && <View style={styles.banners} />;
  return (
    <View style={styles.banners}>
      <SwiperView
        loop
        autoplay
        autoplayTimeout={4}
        {...bannerSize}
        paginationStyle={styles.dots}
        dotColor="rgba(255,255,255,0.4)"
        activeDotColor={colors.inverse}
      >
        {banners.map((banner, place) => (
          <Touch key={banner.id} label={`活动${place + 1}`} onPress={() => onPress(banner)}>
            <ImagePre2 url={banner.image} resizeMode="cover" style={bannerSize} />
          </Touch>
        ))}
      </SwiperView>
    </View>
  );
}

/**
 * The tones repeat after six entries: place 6 is blue again.
 */
const tones: TileTone[] = ['blue', 'red', 'gold', 'green', 'violet', 'orange'];
/**
 * The most tiles shown while folded, counting the one that unfolds the rest.
 */
const twoRows = 10;
/** A name of five characters is wider than a fifth of the row once the phone's text is larger. */
const inRow = PixelRatio.getFontScale() > 1.1 ? 4 : 5;

function Entries({ entries }: { entries: HomeEntryLink[] }) {
  const [showsAll, setShowsAll] = useState(false);
  const isLong = entries.length > twoRows;
  // Up to ten entries are all shown, with no extra tile. With twelve, the first nine and the
  // 'more' tile make ten; unfolded, all twelve are followed by the tile that folds them again. An
  // undefined end makes `slice` take everything.
  return (
    <View style={[tileGrid, styles.entries]}>
      {entries.slice(0, isLong && !showsAll ? twoRows - 1 : undefined).map((entry, place) => (
        <IconTile
          key={place}
          title={entry.title}
          icon={entry.icon}
          tone={tones[place % tones.length]}
          style={styles.entry}
          onPress={() => openEntry(entry)}
        />
      ))}
      {isLong && (
        <IconTile
          title={showsAll ? '收起' : '更多'}
          icon={showsAll ? 'chevron-up' : 'layout-grid'}
          style={styles.entry}
          onPress={() => setShowsAll(!showsAll)}
        />
      )}
    </View>
  );
}

// Whole points: with a fraction, an edge of the next banner shows.
const bannerSize = { width: Math.round(scaleSizeW(702)), height: scaleSizeW(280) };

/**
 * `waiting` adds up the banner, the rows of tiles and the 12 of padding above and below them. Ten
 * tiles make two rows at five in a row, and 10 / 4 rounds up to three rows with larger text.
 * `entry` follows the same number, at 20% or 25% of the width. The styles are built as the module
 * loads, so `bannerSize` and `inRow` have to be declared above them.
 */
const styles = StyleSheet.create({
  top: {
    borderBottomLeftRadius: scaleSizeW(28),
    borderBottomRightRadius: scaleSizeW(28),
    backgroundColor: colors.card,
  },
  waiting: { height: bannerSize.height + Math.ceil(twoRows / inRow) * tileHeight + scaleSizeW(24) },
  banners: {
    ...bannerSize,
    alignSelf: 'center',
    borderRadius: scaleSizeW(20),
    overflow: 'hidden',
    backgroundColor: colors.field,
  },
  dots: { bottom: scaleSizeW(10) },
  entries: { padding: scaleSizeW(12) },
  entry: { width: `${100 / inRow}%` },
  services: { flexDirection: 'row', gap: scaleSizeW(16), marginHorizontal: scaleSizeW(24) },
  service: {
    ...card,
    flex: 1,
    flexDirection: 'row',
    // The icon moves above a larger text.
    flexWrap: 'wrap-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scaleSizeW(8),
    marginHorizontal: 0,
    padding: scaleSizeW(20),
  },
  title: { ...textStyles.value, fontWeight: 'bold' },
  line: { color: colors.caption, fontSize: scaleSizeW(22) },
  tabs: { marginTop: scaleSizeW(12), marginHorizontal: scaleSizeW(8) },
});
