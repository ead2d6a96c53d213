/*
 * Chooses between watching and hosting a room. With an id and `is_pusher` false it shows the
 * viewer's room at once; otherwise it loads the room's detail, and the status decides between the
 * end view and the host's room.
 */
import { StyleSheet, View } from 'react-native';
import { getLiveRoomDetailApi } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import type { ScreenProps } from '@/core/navigation/routes';
import { useRecord } from '@/ui/page/useRecord';
import { LiveEndView } from '../audience/LiveEndView';
import { ViewerRoom } from '../audience/ViewerRoom';
import { dark } from '../room/dark';
import { HostRoom } from '../room/HostRoom';
import { RoomWait } from '../room/RoomWait';

/** The host starts a broadcast here, or takes a running one over. */
export default function LivePusherPageView({ route }: ScreenProps<'LivePusherPageView'>) {
  const { roomID: id, is_pusher = true, continuePlay = false, callback } = route.params ?? {};
  const record = useRecord({ ask: id && is_pusher ? () => getLiveRoomDetailApi({ id }) : undefined, of: [id] });
  const room = record.data;
  // This has to come before the wait: for a viewer `ask` is undefined, so the page would wait for
  // a record that nobody requests.
  if (id && !is_pusher) return <ViewerRoom id={id} />;
  if (!room) return <RoomWait record={record} />;
  // Statuses are compared by size, so a new code must be placed on the right side of `inReview`.
  if (room.broad_status < liveStatus.inReview) return <LiveEndView room={room} />;
  return (
    <View style={styles.page}>
      <HostRoom room={room} continuePlay={continuePlay} callback={callback} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: dark.ground } });
