/*
 * Turns up to four link fields of a post into labelled cells, leaving out the fields that are not
 * set. Shop and live room cells can be tapped, while booth and room number cells only show their
 * value. The live room is looked up again on each tap, because its status decides between a toast
 * and navigation. The same cells are laid out as an even row or, on the detail page, as a
 * horizontal scroller.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { liveStatus } from '@/core/codes/live';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { getLiveDetail } from '@/features/live/api';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { CommunityPost } from '../types';
import { useViewer } from '../useViewer';

/**
 * Holds only the statuses that bar entry. Any status not listed gives undefined in openRoom and is
 * treated as open.
 */
const closedRooms = new Map<number, string>([
  [liveStatus.inReview, '该直播间还在审核中'],
  [liveStatus.ended, '该直播间已结束'],
  [liveStatus.lapsed, '该直播间已失效'],
  [liveStatus.refused, '该直播间已失效'],
]);

interface ExtraExpendProps {
  info: CommunityPost;
  isDetail?: boolean;
}

/**
 * Tests the same four fields that the entries are filtered by, so true means that at least one
 * cell will render. Keep both in step when a link is added.
 */
export const hasLinks = (post: CommunityPost) =>
  Boolean(post.shop_id || post.live_broadcast_id || post.exhibition_number || post.room_number);

/** The shop, live room, booth and room that a post of the exhibition zone points to. */
export function ExtraExpend({ info, isDetail }: ExtraExpendProps) {
  const page = usePage();
  const viewer = useViewer();
  const { shop_id, live_broadcast_id, exhibition_number, room_number } = info;

  const openShop = () =>
    OnceTap(() => openPage(page, 'ShopDetailPage', { isSelf: viewer.shopId === shop_id, shopId: shop_id }));
  // The navigation happens only after the detail reply, so OnceTap wraps just the final openPage
  // and not the request.
  const openRoom = useLockFn(async () => {
    const room = live_broadcast_id && (await dataOf(getLiveDetail({ id: live_broadcast_id })));
    // Covers both a post without a live room id and a lookup that gave no data; neither navigates.
    if (!room) return;
    const closed = closedRooms.get(room.broad_status);
    if (closed) ToastBox.show(closed);
    else OnceTap(() => openPage(page, 'LivePlayerListView', { selectedRoomID: live_broadcast_id }));
  });

  // Each tuple is the raw field for the filter, then label, icon, value and handler; a missing
  // handler disables the cell and drops the link colour. The index is counted after filtering, so
  // the first visible cell never gets a divider: with only booth and room number set, the booth
  // has index 0 and the room number index 1, which draws the line.
  const entries = (
    [
      [shop_id, '店铺', 'store', info.shop_name, openShop],
      [live_broadcast_id, '直播间', 'radio', info.live_broadcast_name, openRoom],
      [exhibition_number, '展位', 'map-pin', exhibition_number, undefined],
      [room_number, '房间', 'door-open', room_number, undefined],
    ] as const
  )
    .filter(([isSet]) => isSet)
    .map(([, label, icon, value, onPress], index) => (
      <Touch
        key={label}
        disabled={!onPress}
        style={[styles.entry, index > 0 && styles.further, !isDetail && styles.even]}
        onPress={onPress}
      >
        <View style={styles.head}>
          <Icon name={icon} size={24} color={colors.caption} />
          <Text style={textStyles.caption}>{label}</Text>
        </View>
        <Text numberOfLines={1} style={[styles.value, onPress && styles.link]}>
          {value || '-'}
        </Text>
      </Touch>
    ));

  // Equal widths through flex only work in a bounded row. Inside the horizontal scroller the cells
  // keep their natural width.
  if (!isDetail) return <View style={styles.row}>{entries}</View>;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false}>
      {entries}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  entry: { gap: scaleSizeW(12), paddingRight: scaleSizeW(20), paddingVertical: scaleSizeW(4) },
  further: { paddingLeft: scaleSizeW(20), borderLeftWidth: 1, borderLeftColor: colors.line },
  even: { flex: 1 },
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(6) },
  value: { color: colors.text, fontSize: scaleSizeW(24), fontWeight: '500' },
  link: { color: '#004BA5' },
});
