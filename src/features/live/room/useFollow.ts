import { useRef, useState } from 'react';
import type { LiveRoom } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { useComeBack } from '@/core/navigation/useComeBack';
import { dataOf, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { getShopDetail } from '@/features/market/api';
import { useRecord } from '@/ui/page/useRecord';
import { cancelFollowShop, followShop } from '../api';
import { roomAdmin } from '../types';

interface FollowOptions {
  /** The room belongs to the user's shop. */
  isOwn?: boolean;
  /** Runs once the server has agreed. */
  onFollowed?: () => void;
}

/** Whether the user follows the room's shop. */
export function useFollow(room: LiveRoom, { isOwn = room.role === roomAdmin, onFollowed }: FollowOptions = {}) {
  const [known, setKnown] = useState<boolean>();
  const isFollowing = known ?? Boolean(room.is_follow);
  /** Counts the user's changes, so that a slow answer doesn't undo one. */
  const changes = useRef(0);
  const toggle = useLockFn(async () => {
    if (!(await succeed((isFollowing ? cancelFollowShop : followShop)({ shop_id: room.shop_id ?? 0 })))) return;
    changes.current += 1;
    setKnown(!isFollowing);
    if (!isFollowing) onFollowed?.();
  });
  async function askShop() {
    const before = changes.current;
    const reply = await getShopDetail({ shop_id: room.shop_id ?? 0 });
    if (isOk(reply) && reply.data && before === changes.current) setKnown(Boolean(reply.data.is_follow));
    return reply;
  }
  // The shop can be followed on its own page, too.
  useComeBack(() => {
    if (room.shop_id && !isOwn) dataOf(askShop());
  });
  return { isFollowing, isOwn, toggle, follow: isFollowing || isOwn ? undefined : toggle, askShop };
}

export type Following = ReturnType<typeof useFollow>;

/** The room's shop as it is when the caller opens; the follow state is brought up to date with it. */
export const useFreshShop = (room: LiveRoom, { askShop }: Following) =>
  useRecord({ ask: room.shop_id ? askShop : undefined, of: [room.shop_id], isQuiet: true }).data;
