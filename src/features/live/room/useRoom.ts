import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { getLiveRoomDetailApi, type LiveCurrentGoods, type LiveRoom } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { useComeBack } from '@/core/navigation/useComeBack';
import { dataOf } from '@/core/request/outcome';
import { useSetState } from '@/core/useSetState';
import { roomAdmin } from '../types';
import { type RoomEvents, sendToRoom } from './channel';
import { createChatLog } from './chatLog';
import { useConnection } from './useConnection';
import { useGroup } from './useGroup';

/** Milliseconds in which a newly opened page ignores messages about explained goods; then it asks the server. */
const goodsPause = 3000;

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
  const { id, broad_group_id: group, role = 0 } = room;
  const [chat] = useState(() => {
    const log = createChatLog();
    if (room.broad_wel_lang) log.add({ type: -1, message: room.broad_wel_lang });
    log.stop();
    return log;
  });
  const [state, merge] = useSetState({
    currentGoods: room.explain_goods?.stock_code ? room.explain_goods : undefined,
    viewers: room.watch_people_num ?? 0,
    /** The banners of purchases that are still to be shown, and the last one that came. */
    purchases: [] as string[],
    lastPurchase: '',
    isMuted: false,
    /** Goes up whenever the goods panel should load again. */
    goodsVersion: 0,
  });
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Counts the changes of the explained goods and the end of the page, after which a slow answer does nothing. */
  const changes = useRef(0);

  function setCurrentGoods(currentGoods?: LiveCurrentGoods) {
    changes.current += 1;
    merge({ currentGoods });
  }
  const refreshGoods = () => merge(({ goodsVersion }) => ({ goodsVersion: goodsVersion + 1 }));

  async function askRoom() {
    const before = changes.current;
    const fresh = await dataOf(getLiveRoomDetailApi({ id }));
    if (!fresh || before !== changes.current) return;
    if (fresh.broad_status < liveStatus.inReview) events.onDismissed?.();
    else merge({ currentGoods: fresh.explain_goods?.stock_code ? fresh.explain_goods : undefined });
  }

  function pauseGoodsUpdates() {
    clearTimeout(pause.current);
    pause.current = setTimeout(() => {
      pause.current = undefined;
      askRoom();
    }, goodsPause);
  }

  function updateCurrentGoods(goods?: LiveCurrentGoods) {
    if (pause.current) return;
    setCurrentGoods(goods);
    refreshGoods();
  }

  function dropGoods(stock_code: string) {
    changes.current += 1;
    merge(({ currentGoods }) => (currentGoods?.stock_code === stock_code ? { currentGoods: undefined } : null));
  }

  const start = useEffectEvent(pauseGoodsUpdates);
  useEffect(() => {
    start();
    return () => {
      clearTimeout(pause.current);
      changes.current += 1;
      chat.stop();
    };
  }, [chat]);

  const self = useRef<string>(undefined);
  const presence = useGroup(isInside ? group : undefined, {
    ...events,
    onEntry: chat.add,
    onExplain: updateCurrentGoods,
    onGoodsChanged(goods) {
      if (goods.stock_code === state.currentGoods?.stock_code) updateCurrentGoods(goods);
    },
    onGoodsDown(stock_code) {
      dropGoods(stock_code);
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
    setCurrentGoods,
    dropGoods,
    refreshGoods,
    askRoom,
    pauseGoodsUpdates,
  };
}

export type RoomState = ReturnType<typeof useRoom>;
