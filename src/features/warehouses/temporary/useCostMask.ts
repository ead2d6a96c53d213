import { useEffect, useState } from 'react';
import { LogUtil, StorageUtil } from '@/core/storage';

const switchKey = 'erpTemporaryShowSettlePrice';

/** The switch "仅显示结算价", and what turns it. */
export function useCostMask() {
  // Masked until the switch is known: the phone may already be in a customer's hands.
  const [isCostMasked, setIsCostMasked] = useState(true);
  useEffect(() => {
    StorageUtil.get<boolean>(switchKey).then((stored) => setIsCostMasked(Boolean(stored)));
  }, []);
  const toggleCost = () => {
    setIsCostMasked(!isCostMasked);
    StorageUtil.save(switchKey, !isCostMasked).catch(LogUtil.e);
  };
  return [isCostMasked, toggleCost] as const;
}
