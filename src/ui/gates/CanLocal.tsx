import { type Ref, useEffect, useImperativeHandle } from 'react';
import { goGoods, passTradeGate } from '@/core/gates';
import { dispatch, getState } from '@/store/store';

interface CanLocalHandle {
  /** Opens goods of the peer market. */
  goGoods: (stock_code: string) => Promise<void>;
  /** True: stop, the lock shows. */
  checkCanHandle: () => Promise<boolean>;
}

/** The trade gate as a part of a screen; draws nothing, and takes the lock away with the screen. */
export function CanLocal({ ref }: { ref?: Ref<CanLocalHandle> }) {
  useImperativeHandle(ref, () => ({ goGoods, checkCanHandle: async () => !(await passTradeGate()) }), []);
  useEffect(
    () => () => {
      if (getState().lockVisible) dispatch({ type: 'SHOW_LOCK', lockVisible: false });
    },
    [],
  );
  return null;
}
