/*
 * Shows the muted stream of one room in a corner window and watches over whether the broadcast
 * still runs. News comes in two ways: the room's group reports events while connected, and after a
 * return of the connection the room is asked for again. Both can lead to `onEnded`, while taps go
 * straight to `onTap` and `onClose`.
 */
import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getLiveRoomDetailApi, type LiveRoom } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { dark, darkText } from '../room/dark';
import { useConnection } from '../room/useConnection';
import { useGroup } from '../room/useGroup';
import { type LivePlayerHandle, LivePlayerView } from './LivePlayerView';

/** The stream of a room in a small window over its goods; it closes when the broadcast ends. */
export function FloatingRoom({
  room,
  onTap,
  onClose,
  onEnded,
}: {
  room: LiveRoom;
  onTap: () => void;
  onClose: () => void;
  /**
   * Nothing here remembers that it was called, so it has to bear a second call, for instance from
   * the room's status and then from the group.
   */
  onEnded: () => void;
}) {
  const { top } = useInsets();
  // Another page on top takes the focus away, which stops the stream without unmounting the
  // window.
  const isInFront = useIsFocused();
  const player = useRef<LivePlayerHandle>(null);
  // What the group tells while the phone is away is lost.
  const { focus } = useConnection(async () => {
    const fresh = await dataOf(getLiveRoomDetailApi({ id: room.id }));
    // A request that yields no room proves nothing about the broadcast, so the window stays.
    if (fresh && fresh.broad_status !== liveStatus.onAir) onEnded();
  });
  const { member } = useGroup(room.broad_group_id, {
    // The host's stream has started anew, so the player reconnects even if it has noticed no
    // error.
    onHostConnect: () => player.current?.reconnect(),
    onDismissed: onEnded,
    // The group reports blocks of other members too; the window closes only when the blocked one
    // is this user.
    onBlocked: (userID): void => void (userID === member?.userid && onEnded()),
  });
  return (
    <View style={[styles.window, { top: top + scaleSizeW(200) }]}>
      <LivePlayerView
        ref={player}
        isCurrent
        isMuted
        url={room.pull_address ?? ''}
        focus={focus}
        isPlaying={isInFront}
      />
      <Touch style={styles.open} onPress={onTap}>
        <Text style={styles.text}>直播中</Text>
      </Touch>
      <RemoveMark label="关闭直播小窗" style={styles.close} onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  window: {
    position: 'absolute',
    right: scaleSizeW(20),
    width: scaleSizeW(170),
    height: scaleSizeW(280),
    overflow: 'hidden',
    borderRadius: scaleSizeW(16),
    borderWidth: 1,
    borderColor: colors.card,
  },
  open: { flex: 1, justifyContent: 'flex-end' },
  text: {
    ...darkText.value,
    paddingVertical: scaleSizeW(6),
    fontSize: scaleSizeW(22),
    textAlign: 'center',
    backgroundColor: dark.pill,
  },
  close: { top: scaleSizeW(8), right: scaleSizeW(8) },
});
