import { useEffect, useRef, useState } from 'react';
import type { LiveRoom } from '@/core/api';
import { useComeBack } from '@/core/navigation/useComeBack';
import { useSetState } from '@/core/useSetState';
import { entryTypes } from '../codes';
import { roomAdmin } from '../types';
import { type RoomEvents, sendToRoom } from './channel';
import { createChatLog } from './chatLog';
import { useConnection } from './useConnection';
import { useExplainedGoods } from './useExplainedGoods';
import { useGroup } from './useGroup';

interface RoomOptions {
  room: LiveRoom;
  isPusher: boolean;
  /** False once the user is out of the room, while its page still shows. */
  isInside: boolean;
  events: Pick<RoomEvents, 'onHostConnect' | 'onDismissed'> & {
    onJoined?: () => void;
    onBeenForbiddened?: () => void;
    /** The network or the app is back. */
    onBack?: () => void;
  };
}

/** What goes on in a room, for host and viewer alike: the group, its chat, the viewers and the goods being explained. */
export function useRoom({ room, isPusher, isInside, events }: RoomOptions) {
  const { broad_group_id: group, role = 0 } = room;
  const [chat] = useState(() => {
    const log = createChatLog();
    if (room.broad_wel_lang) log.add({ type: entryTypes.welcome, message: room.broad_wel_lang });
    log.stop();
    return log;
  });
  const [state, merge] = useSetState({
    viewers: room.watch_people_num ?? 0,
    /** The banners of purchases that are still to be shown, and the last one that came. */
    purchases: [] as string[],
    lastPurchase: '',
    isMuted: false,
  });
  const { updateCurrentGoods, ...goods } = useExplainedGoods(room, events.onDismissed);
  const { refreshGoods, askRoom } = goods;
  useEffect(() => chat.stop, [chat]);

  const self = useRef<string>(undefined);
  const presence = useGroup(isInside ? group : undefined, {
    ...events,
    onEntry: chat.add,
    onExplain: updateCurrentGoods,
    onGoodsChanged(changed) {
      if (changed.stock_code === goods.currentGoods?.stock_code) updateCurrentGoods(changed);
    },
    onGoodsDown(stock_code) {
      goods.dropGoods(stock_code);
      refreshGoods();
    },
    onGoodsUp: refreshGoods,
    onGoodsReset() {
      refreshGoods();
      askRoom();
    },
    onViewers: (viewers) => merge({ viewers }),
    onPurchase(purchase) {
      merge(({ purchases, lastPurchase }) =>
        purchase === lastPurchase ? null : { purchases: [...purchases, purchase], lastPurchase: purchase },
      );
      refreshGoods();
    },
    onBlocked: (userID) => userID === self.current && events.onBeenForbiddened?.(),
    onMuted: (userID, isMuted) => userID === self.current && merge({ isMuted }),
  });
  useEffect(() => {
    self.current = presence.member?.userid;
  });

  /** What the group tells while the phone is away is lost. Whether a mute still holds shows when the user speaks. */
  function catchUp() {
    if (presence.hasFailed) presence.reconnectIM();
    merge({ isMuted: false });
    refreshGoods();
    askRoom();
  }
  useComeBack(catchUp);
  const connection = useConnection(() => {
    catchUp();
    events.onBack?.();
  });

  return {
    ...state,
    ...goods,
    ...presence,
    ...connection,
    room,
    role,
    chat,
    isPusher,
    /** Has the shop's controls, and may not buy. */
    isHostSide: isPusher || role === roomAdmin,
    send: (body: string, priority?: number) => sendToRoom(group, body, priority),
    nextPurchase: () => merge(({ purchases }) => ({ purchases: purchases.slice(1) })),
  };
}

export type RoomState = ReturnType<typeof useRoom>;
