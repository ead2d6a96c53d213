/*
 * Ties the message listener and the stay in the group to one effect, so that both begin and end
 * with `group`.
 */
import { useEffect, useRef, useState } from 'react';
import { useLatest } from '@/ui/useLatest';
import { listenToRoom, type Member, type RoomEvents, stayInGroup } from './channel';

/** Is in a room's group while `group` is given; `member` stays from the first join on. */
export function useGroup(group: string | undefined, events: RoomEvents & { onJoined?: () => void }) {
  const [state, setState] = useState<{ member?: Member; hasFailed?: boolean }>({});
  // Messages look up their handlers here, so a new `events` object doesn't restart the effect and
  // leave the group.
  const latest = useLatest(events);
  const stay = useRef<ReturnType<typeof stayInGroup>>(undefined);
  useEffect(() => {
    if (!group) return;
    const stopListening = listenToRoom(group, () => latest.current);
    const own = stayInGroup(group, (member) => {
      // A failed join brings no member; the earlier one is kept.
      setState((before) => ({ member: member ?? before.member, hasFailed: !member }));
      if (member) latest.current.onJoined?.();
    });
    stay.current = own;
    return () => {
      stopListening();
      own.leave();
    };
  }, [group, latest]);
  return { ...state, reconnectIM: () => stay.current?.join() };
}
