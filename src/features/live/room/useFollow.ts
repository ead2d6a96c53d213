import { useState } from 'react';
import type { LiveRoom } from '@/core/api';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { cancelFollowShop, followShop } from '../api';
import { roomAdmin } from '../types';

/** Whether the user follows the room's shop; `onFollowed` runs once the server has agreed. */
export function useFollow(room: LiveRoom, onFollowed?: () => void) {
  const [changed, setChanged] = useState<boolean>();
  const isFollowing = changed ?? Boolean(room.is_follow);
  const toggle = useLockFn(async () => {
    if (!(await succeed((isFollowing ? cancelFollowShop : followShop)({ shop_id: room.shop_id ?? 0 })))) return;
    setChanged(!isFollowing);
    if (!isFollowing) onFollowed?.();
  });
  const isOwn = room.role === roomAdmin;
  return { isFollowing, isOwn, toggle, follow: isFollowing || isOwn ? undefined : toggle };
}

export type Following = ReturnType<typeof useFollow>;
