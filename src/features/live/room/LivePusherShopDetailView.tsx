/*
 * Shows the shop behind a room in a panel, with ways to visit, follow and report it. Name and
 * picture are drawn at once from the room's record and replaced by those of useFreshShop when it
 * has them. The follow state isn't kept here: RoomLayer hands the same `following` to this card
 * and to the overlay.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { LiveRoom } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ReportDialog } from '@/features/chat/shared/ReportDialog';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { RoomPanel } from './RoomPanel';
import { type Following, useFreshShop } from './useFollow';

/** The card of the room's shop: enter it, follow it, report it. */
export function LivePusherShopDetailView({
  room,
  following,
  onClose,
}: {
  room: LiveRoom;
  following: Following;
  onClose: () => void;
}) {
  const page = usePage();
  // May be undefined, hence the fallbacks to the room's own fields below.
  const shop = useFreshShop(room, following);
  // The dialog is a child of the panel, so closing the panel takes an open report with it.
  const [isReporting, setIsReporting] = useState(false);
  // The avatar falls back to null, not undefined, because RoomPanel leaves out the whole ring for
  // undefined. On the host side the follow button is missing and the remaining one fills the row
  // through `flex: 1`. The report button sits 92 from the right because RoomPanel's close button
  // takes up 12 + 80 there.
  return (
    <RoomPanel height={440} avatar={shop?.avatar ?? room.avatar ?? null} onClose={onClose}>
      <Text numberOfLines={1} style={personCard.name}>
        {shop?.name ?? room.shop_name}
      </Text>
      <Text style={personCard.line}>快关注我吧，下次直播马上就能见面</Text>
      <View style={personCard.buttons}>
        <MainButton
          kind="outlined"
          title="进入店铺"
          style={personCard.button}
          onPress={() => skipPage(page, 'ShopDetailPage', { shopId: room.shop_id })}
        />
        {!following.isOwn && (
          <MainButton
            kind={following.isFollowing ? 'white' : 'blue'}
            title={following.isFollowing ? '取消关注' : '关注店铺'}
            style={personCard.button}
            onPress={following.toggle}
          />
        )}
      </View>
      <Touch label="举报" style={personCard.report} onPress={() => setIsReporting(true)}>
        <Icon name="triangle-exclamation-point" size={36} color={colors.caption} />
      </Touch>
      <ReportDialog visible={isReporting} onClose={() => setIsReporting(false)} />
    </RoomPanel>
  );
}

/** A panel about one shop or user. */
export const personCard = StyleSheet.create({
  name: { ...textStyles.title, marginTop: scaleSizeW(20), marginHorizontal: scaleSizeW(48), textAlign: 'center' },
  line: {
    ...textStyles.caption,
    flex: 1,
    marginTop: scaleSizeW(16),
    marginHorizontal: scaleSizeW(48),
    fontSize: scaleSizeW(26),
    textAlign: 'center',
  },
  buttons: { flexDirection: 'row', gap: scaleSizeW(24), padding: scaleSizeW(40) },
  button: { flex: 1 },
  report: { position: 'absolute', top: scaleSizeW(12), right: scaleSizeW(92), padding: scaleSizeW(22) },
});
