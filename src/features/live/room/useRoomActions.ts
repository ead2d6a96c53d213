/*
 * Joins what viewers and the shop's side can do with what both share: opening the goods, sharing
 * the room and going to a goods page. Both hooks get the same `run`, so an action of one also
 * holds back those of the other. In the returned object the host's entries come after the viewer's
 * and would win under an equal name.
 */
import { useState } from 'react';
import { noPermissionToast, usePermission } from '@/core/account/permission';
import { eventWithUserId } from '@/core/analytics';
import { getLiveRoomDetailApi, type LiveRoom } from '@/core/api';
import { useBusy } from '@/core/lock';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import type { SpokenEntry } from './messages';
import { useHostActions } from './useHostActions';
import type { RoomState } from './useRoom';
import { useViewerActions } from './useViewerActions';

/** The panels of a room; one is up at a time. */
export type Panel = 'goods' | 'more' | 'beauty' | 'measures' | 'blocked' | 'muted' | 'shop' | SpokenEntry;

export interface RoomControls {
  /** Does one action at a time, from the tap until its screen has opened. */
  run: ReturnType<typeof useBusy>[1];
  closePanel: () => void;
}

/** What everybody in a room can do, beside what only viewers and only its shop can. */
export function useRoomActions(live: RoomState, setPanel: (panel?: Panel) => void, onVerified?: () => void) {
  const { id } = live.room;
  const page = usePage();
  const [permissions] = usePermission(['other_share']);
  const [isBusy, run] = useBusy();
  const [shared, setShared] = useState<LiveRoom>();
  const controls = { run, closePanel: () => setPanel() };
  const viewer = useViewerActions(live, controls, onVerified);
  const host = useHostActions(live, controls);

  const readRoom = () => dataOf(getLiveRoomDetailApi({ id }));
  const count = (name: string) => eventWithUserId(name, { params: JSON.stringify({ id }) });

  const openGoods = () =>
    run(async () => {
      // Viewers wait for a fresh read, because bargaining may have been switched off meanwhile;
      // without an answer no panel opens. A missing `is_bargain` counts as 1 and leaves bargaining
      // on, 0 turns it off.
      if (!live.isPusher) {
        count('Live.Bags');
        const fresh = await readRoom();
        if (!fresh) return;
        viewer.setBargain(Number(fresh.is_bargain ?? 1) !== 0);
      }
      setPanel('goods');
    });

  const share = () =>
    run(async () => {
      if (!permissions.other_share) return noPermissionToast();
      count('Live.Share');
      setShared(await readRoom());
    });

  function goDetail(stock_code: string) {
    // Comes before the page opens: messages about explained goods are ignored for the next 3000
    // ms, then the room is asked again.
    live.pauseGoodsUpdates();
    skipPage(page, 'MyGoodsDetailView', { stock_code, live_broadcast_id: id });
  }

  return { ...viewer, ...host, isBusy, openGoods, goDetail, share, shared, endSharing: () => setShared(undefined) };
}

export type RoomActions = ReturnType<typeof useRoomActions>;
