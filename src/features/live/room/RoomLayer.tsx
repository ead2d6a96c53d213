/*
 * Decides what is drawn over the picture and keeps at most one panel open. The overlay,
 * useRoomActions and some of the panels share the setter of `panel`, whose value picks the view.
 * Price and share dialogs depend on fields of `actions` instead, so they don't replace an open
 * panel. Until the user is a member of the group, just the top bar is drawn, with a retry after a
 * failure.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { type EntryType, entryTypes } from '../codes';
import { GoodsPriceDialog } from '../goods/GoodsPriceDialog';
import { BargainDialog } from '../shared/BargainDialog';
import { darkText } from './dark';
import { MessagePriorityEnum } from './groupService';
import { LivePusherBeautyView, LivePusherMoreView } from './hostTools';
import { LivePusherGoodsManageView } from './LivePusherGoodsManageView';
import { LivePusherOverlayView } from './LivePusherOverlayView';
import { LivePusherShopDetailView } from './LivePusherShopDetailView';
import { constructConcernCustomMsg, constructShareCustomMsg } from './messages';
import { LivePusherBlackForbidListView, LivePusherForbiddenView, LivePusherSingleAdminView } from './moderation';
import { RoomHold } from './RoomPanel';
import { ShareBottomDialog } from './ShareBottomDialog';
import { TopBar } from './TopBar';
import type { Camera } from './useCameraPreset';
import { useFollow } from './useFollow';
import type { RoomState } from './useRoom';
import { type Panel, useRoomActions } from './useRoomActions';

interface RoomLayerProps {
  live: RoomState;
  /** The pushing host's camera. */
  camera?: Camera;
  onVerified?: () => void;
  /** The layer lies over the picture, which hears of no tap itself. */
  onTapPicture?: () => void;
  onClose: () => void;
}

/** Everything above the picture of a running room: the overlay, its panels and its dialogs. */
export function RoomLayer({ live, camera, onVerified, onTapPicture, onClose }: RoomLayerProps) {
  const { room, member } = live;
  // Undefined means no panel, a string names one, and an object is the chat entry whose sender is
  // to be moderated.
  const [panel, setPanel] = useState<Panel>();
  // This hook and useFollow must stay above the early return for a missing member, since hooks
  // have to run in the same order at each drawing.
  const actions = useRoomActions(live, setPanel, onVerified);

  // The group gets the body, while the own chat log gets its entry directly, without waiting for
  // the outcome of the sending.
  function announce(type: EntryType<'follow' | 'share'>, body: string, priority?: number) {
    live.send(body, priority);
    live.chat.add({ type, user: member?.nickname, userID: member?.userid ?? '' });
  }
  const following = useFollow(room, {
    isOwn: live.isHostSide,
    onFollowed: () => announce(entryTypes.follow, constructConcernCustomMsg()),
  });

  // Covers both a join under way and a failed one; `hasFailed` tells them apart. TopBar gets no
  // `onFollow` here, so it shows no follow button yet.
  if (!member) {
    return (
      <View style={StyleSheet.absoluteFill}>
        <TopBar room={room} onClose={onClose} />
        {live.hasFailed && (
          <View style={styles.failure}>
            <Text style={darkText.value}>进入直播间失败</Text>
            <MainButton isSmall title="重新连接" onPress={live.reconnectIM} />
          </View>
        )}
      </View>
    );
  }

  // Spread into the moderation views, which take both values. This `onClose` only clears the
  // panel; the one from the props closes the room.
  const closing = { liveRoomID: room.id, onClose: () => setPanel(undefined) };
  // List type 1 stands for blocked and 2 for muted, and the number is translated in both
  // directions: `onList` makes a panel of it, the list view gets it back. The 'beauty' panel stays
  // away without a camera. The share dialog is mounted only while open, so each opening starts
  // with fresh state. While an action is busy, RoomHold keeps the pager from moving to another
  // room.
  return (
    <>
      <LivePusherOverlayView {...{ live, actions, following, setPanel, onTapPicture, onClose }} />
      {panel === 'goods' && <LivePusherGoodsManageView live={live} actions={actions} onClose={closing.onClose} />}
      {panel === 'shop' && <LivePusherShopDetailView room={room} following={following} onClose={closing.onClose} />}
      {panel === 'more' && <LivePusherMoreView room={room} camera={camera} setPanel={setPanel} />}
      {panel === 'beauty' && camera && <LivePusherBeautyView camera={camera} onClose={closing.onClose} />}
      {panel === 'measures' && (
        <LivePusherForbiddenView {...closing} onList={(type) => setPanel(type === 1 ? 'blocked' : 'muted')} />
      )}
      {(panel === 'blocked' || panel === 'muted') && (
        <LivePusherBlackForbidListView {...closing} type={panel === 'blocked' ? 1 : 2} />
      )}
      {typeof panel === 'object' && <LivePusherSingleAdminView {...closing} entry={panel} />}
      <BargainDialog goods={actions.bidOn} handleCancel={actions.cancelBargain} handleConfirm={actions.sendBargain} />
      {actions.priced && (
        <GoodsPriceDialog goods={actions.priced} onTapRight={actions.savePrice} onClose={actions.cancelPrice} />
      )}
      {actions.shared && (
        <ShareBottomDialog
          room={actions.shared}
          onClose={actions.endSharing}
          onShareComplete={() =>
            announce(entryTypes.share, constructShareCustomMsg(), MessagePriorityEnum.V2TIM_PRIORITY_NORMAL)
          }
        />
      )}
      {actions.isBusy && (
        <>
          <Load />
          <RoomHold />
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(24) },
});
