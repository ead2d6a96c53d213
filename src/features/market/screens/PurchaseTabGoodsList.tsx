/*
 * Builds the header of the market's tab from two independent requests, one for banners and entries
 * and one for live rooms, and sets it above the shared market list. The header waits for the
 * rooms, while banners and entries may come later into a space kept for them. Trade access is
 * refreshed on each focus and passed on when an entry is tapped. The add button leads to booking
 * goods in, after checks of permission and workbench.
 */
import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { setUsersIdentity } from '@/core/account/identity';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { lacksWorkbench, refreshTradeAccess } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { useFocus } from '@/core/navigation/useFocus';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { openInbound } from '@/erp/common/openInbound';
import { liveList } from '@/features/live/api';
import { LiveItem2 } from '@/features/live/shared/LiveItem2';
import type { TradeInfo } from '@/store/reducer';
import { ImagePre, ImagePre2 } from '@/ui/image/ImagePre';
import { HeaderSkeleton } from '@/ui/page/Skeleton';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { getTradeHome, type MarketLink } from '../api';
import { openBanner, openEntry } from '../browse/links';
import { MarketBody } from '../browse/MarketBody';

/** The market's tab: peers' goods and shops under banners, entries and live rooms. */
export default function PurchaseTabGoodsList() {
  const page = usePage();
  const home = useRecord({ ask: () => getTradeHome(), isQuiet: true });
  const rooms = useRecord({
    // The whole header waits for this request, so it is given up after 3000 ms; a slow answer then
    // costs the rooms and not the header.
    ask: () => withTimeout(() => liveList({ page: 1, per_page: 10 }), 3000),
    isQuiet: true,
    focus: true,
  });
  const [tradeInfo, setTradeInfo] = useState<TradeInfo>();
  const banners = home.data?.banners ?? [];
  const entries = home.data?.entries ?? [];

  // `void` makes the effect return undefined, as React would take a returned value for a cleanup.
  useEffect(() => void setUsersIdentity(), []);
  useFocus(() => {
    // An empty answer keeps the last known access instead of clearing it.
    refreshTradeAccess().then((info) => info && setTradeInfo(info));
  });

  const tapBanner = useLockFn((banner: MarketLink) => OnceTap(() => openBanner(page, banner)));
  // `tradeInfo` is undefined until the first refresh has answered, so `openEntry` has to cope with
  // that.
  const tapEntry = useLockFn((entry: MarketLink) => OnceTap(() => openEntry(page, entry, tradeInfo)));
  // The steps go from cheap to final: without the permission a toast ends it, and a failed
  // workbench request, which gives no reply, ends it without opening anything. A true `data` means
  // that the shop lacks a workbench and leads to the guide; otherwise booking in starts.
  const bookIn = useLockFn(async () => {
    if (!(await hasPermisson('goods_in'))) return noPermissionToast('暂无入库权限，请联系ERP店铺管理员开通');
    const reply = await succeed(lacksWorkbench());
    if (reply?.data) openPage(page, 'HomeGuidePage', { fromPage: 'trade' });
    else if (reply) await openInbound(page, { type: 'trade' });
  });

  // Settled is not the same as loaded: rooms that failed or timed out leave no array, and the
  // strip is then left out while the rest is shown.
  const header = isSettled(rooms) ? (
    <View style={styles.head}>
      {!isSettled(home) && <View style={styles.awaited} />}
      {banners.length > 0 && (
        <View style={styles.banners}>
          <SwiperView
            loop
            autoplay
            autoplayTimeout={5}
            dotColor="rgba(255,255,255,0.4)"
            activeDotColor={colors.inverse}
            paginationStyle={styles.dots}
            {...bannerSize}
          >
            {banners.map((banner) => (
              <Touch key={banner.id} label={banner.title} onPress={() => tapBanner(banner)}>
                <ImagePre2 url={banner.image} resizeMode="cover" style={bannerSize} />
              </Touch>
            ))}
          </SwiperView>
        </View>
      )}
      {entries.length > 0 && (
        <View style={styles.entries}>
          {entries.map((entry) => (
            <Touch key={entry.id} style={styles.entry} onPress={() => tapEntry(entry)}>
              <ImagePre url={entry.image} style={styles.entryPicture} />
              <Text numberOfLines={1} style={styles.entryTitle}>
                {entry.title}
              </Text>
            </Touch>
          ))}
        </View>
      )}
      {Array.isArray(rooms.data) && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.rooms}>
          {rooms.data.map((room) => (
            <LiveItem2
              key={room.id}
              type={1}
              item={room}
              onTapItem={() => skipPage(page, 'LivePlayerListView', { selectedRoomID: room.id })}
            />
          ))}
        </ScrollView>
      )}
    </View>
  ) : (
    <HeaderSkeleton />
  );

  return (
    <MarketBody
      hasBack={false}
      adding={{ title: '入库', onPress: bookIn }}
      header={header}
      onRefresh={() => {
        // Both requests are repeated, since each fills its own part of the header.
        home.reload();
        rooms.reload();
      }}
    />
  );
}

/**
 * Shared by the swiper, its pictures and the frame around them, so that they can't differ in size.
 * It has to stand above `styles`, which spreads it while the module loads; the component reads it
 * later, on render.
 */
const bannerSize = { width: Math.round(scaleSizeW(710)), height: scaleSizeW(240) };

const styles = StyleSheet.create({
  head: { gap: scaleSizeW(24), paddingTop: scaleSizeW(8), paddingBottom: scaleSizeW(20), backgroundColor: colors.card },
  // As high as the usual banners and entries, so that the list doesn't jump when they come.
  awaited: { height: scaleSizeW(396) },
  banners: { ...bannerSize, alignSelf: 'center', borderRadius: scaleSizeW(20), overflow: 'hidden' },
  dots: { bottom: scaleSizeW(8) },
  entries: { flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(20) },
  entry: { width: '20%', flexGrow: 1, alignItems: 'center', gap: scaleSizeW(8) },
  entryPicture: { width: scaleSizeW(92), height: scaleSizeW(92), borderRadius: scaleSizeW(28) },
  entryTitle: { color: colors.text, fontSize: scaleSizeW(24), lineHeight: scaleSizeW(32) },
  rooms: { gap: scaleSizeW(18), paddingHorizontal: scaleSizeW(20) },
});
