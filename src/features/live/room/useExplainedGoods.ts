import { useEffect, useEffectEvent, useRef } from 'react';
import { getLiveRoomDetailApi, type LiveCurrentGoods, type LiveRoom } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import { dataOf } from '@/core/request/outcome';
import { useSetState } from '@/core/useSetState';

/** Milliseconds in which a newly opened page ignores messages about explained goods; then it asks the server. */
const goodsPause = 3000;

const explainedIn = ({ explain_goods: goods }: LiveRoom) => (goods?.stock_code ? goods : undefined);

/** The goods that a room explains, as its messages and the server tell; `onDismissed` hears that the session is over. */
export function useExplainedGoods(room: LiveRoom, onDismissed?: () => void) {
  const [state, merge] = useSetState({
    currentGoods: explainedIn(room),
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
    const fresh = await dataOf(getLiveRoomDetailApi({ id: room.id }));
    if (!fresh || before !== changes.current) return;
    if (fresh.broad_status < liveStatus.inReview) onDismissed?.();
    else merge({ currentGoods: explainedIn(fresh) });
  }

  function pauseGoodsUpdates() {
    clearTimeout(pause.current);
    pause.current = setTimeout(() => {
      pause.current = undefined;
      askRoom();
    }, goodsPause);
  }

  const start = useEffectEvent(pauseGoodsUpdates);
  useEffect(() => {
    start();
    return () => {
      clearTimeout(pause.current);
      changes.current += 1;
    };
  }, []);

  return {
    ...state,
    setCurrentGoods,
    refreshGoods,
    askRoom,
    pauseGoodsUpdates,
    updateCurrentGoods(goods?: LiveCurrentGoods) {
      if (pause.current) return;
      setCurrentGoods(goods);
      refreshGoods();
    },
    dropGoods(stock_code: string) {
      changes.current += 1;
      merge(({ currentGoods }) => (currentGoods?.stock_code === stock_code ? { currentGoods: undefined } : null));
    },
  };
}
