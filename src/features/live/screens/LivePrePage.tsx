/*
 * Asks for one session and chooses the view by its `broad_status`: the preview while it is
 * announced, the viewer's room while it is on air, the end view for any other status. Every new
 * answer goes through the same choice, so a session that starts or ends changes the view without
 * navigation.
 */
import { liveStatus } from '@/core/codes/live';
import type { ScreenProps } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { useAwake } from '@/ui/useAwake';
import { getLiveDetail } from '../api';
import { LiveEndView } from '../audience/LiveEndView';
import { LivePreView } from '../audience/LivePreView';
import { useInvitation } from '../audience/useInvitation';
import { ViewerRoom } from '../audience/ViewerRoom';
import { RoomWait } from '../room/RoomWait';
import { useConnection } from '../room/useConnection';

/** A session that a link announces. */
export default function LivePrePage({ route }: ScreenProps<'LivePrePage'>) {
  const { id, invite_code } = route.params ?? {};
  // With no id there is nothing to ask for, and `ask` is left undefined.
  const record = useRecord({ ask: id ? () => getLiveDetail({ id }) : undefined, of: [id] });
  useInvitation(invite_code);
  useAwake();
  // Meanwhile the session may have begun.
  useComeBack(record.reload);
  useConnection(record.reload);
  const room = record.data;
  // The condition holds just for an announced session; before the first answer it is false as
  // well.
  useWatch(record, room?.broad_status === liveStatus.announced);
  if (!room) return <RoomWait record={record} />;
  if (room.broad_status === liveStatus.onAir) return <ViewerRoom id={room.id} />;
  return room.broad_status === liveStatus.announced ? (
    <LivePreView room={room} reload={record.reload} />
  ) : (
    <LiveEndView room={room} />
  );
}
