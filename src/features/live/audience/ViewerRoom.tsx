import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LiveRoom } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { closePage } from '@/core/navigation/navigation';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import { isANDROID } from '@/core/screen';
import { renewRights } from '@/features/workbench/shared/renewRights';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { dark } from '../room/dark';
import { RoomLayer } from '../room/RoomLayer';
import { RoomWait } from '../room/RoomWait';
import { useConnection } from '../room/useConnection';
import { useRoom } from '../room/useRoom';
import { type LivePlayerHandle, LivePlayerView } from '../shared/LivePlayerView';
import { useIsHosting } from '../shared/useIsHosting';
import { roomAdmin } from '../types';
import { blocked, enterRoom } from './entry';
import { LiveEndView } from './LiveEndView';
import { LivePreView } from './LivePreView';

interface ViewerRoomProps {
  id: number;
  /** Offered where there is nothing to watch. */
  goToNextLiveRoom?: () => void;
}

/** One room as a viewer meets it: announced, on air, closed to them, or over. */
export function ViewerRoom({ id, goToNextLiveRoom }: ViewerRoomProps) {
  const entry = useRecord({ ask: () => enterRoom(id), of: [id] });
  const { room, refused } = entry.data ?? {};
  // Meanwhile the viewer may have become a member or been blocked, and the session may have begun or ended.
  useComeBack(entry.reload);
  useConnection(entry.reload);
  useWatch(entry, room?.broad_status === liveStatus.announced);
  if (!room) return <RoomWait record={entry} />;
  if (room.broad_status === liveStatus.announced) return <LivePreView room={room} reload={entry.reload} />;
  if (refused || room.broad_status !== liveStatus.onAir)
    return <LiveEndView room={room} refused={refused} onVerified={entry.reload} goToNextLiveRoom={goToNextLiveRoom} />;
  return (
    <Watching
      room={room}
      onVerified={entry.reload}
      onBlocked={() => entry.change({ refused: blocked })}
      onEnded={() => entry.change({ room: { ...room, broad_status: liveStatus.ended } })}
    />
  );
}

interface WatchingProps {
  room: LiveRoom;
  onVerified: () => void;
  onBlocked: () => void;
  onEnded: () => void;
}

function Watching({ room, onBlocked, onEnded, ...layer }: WatchingProps) {
  const page = usePage();
  const isInFront = useIsFocused();
  const isHosting = useIsHosting(room.id);
  const player = useRef<LivePlayerHandle>(null);
  const [firstAddress] = useState(room.pull_address);
  // Each entry may name another address, for which Android's player would break off.
  const url = (isANDROID() && firstAddress) || room.pull_address;
  const live = useRoom({
    room,
    isPusher: false,
    isInside: true,
    events: {
      onHostConnect: () => player.current?.reconnect(),
      onDismissed: onEnded,
      onBeenForbiddened: onBlocked,
    },
  });
  const isAdmin = room.role === roomAdmin;
  // A helper is often given the right just before the session, and comes in without a look at the workbench.
  useEffect(() => {
    if (isAdmin) renewRights();
  }, [isAdmin]);
  return (
    <View style={styles.page}>
      {url && !isHosting ? (
        <LivePlayerView
          ref={player}
          isCurrent
          url={url}
          focus={live.focus}
          isPlaying={isInFront && Boolean(live.member)}
        />
      ) : null}
      <RoomLayer {...layer} live={live} onTapPicture={() => player.current?.retry()} onClose={() => closePage(page)} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden', backgroundColor: dark.ground } });
