import { useEffect, useState } from 'react';
import { LogUtil, StorageUtil } from '@/core/storage';

const key = 'erpGoodsListHidePrice';

const getErpGoodsListHidePrice = () => StorageUtil.get<boolean>(key);
const saveErpGoodsListHidePrice = (flag: boolean) => StorageUtil.save(key, flag);

/** Whether goods lists hide their prices, as when a customer looks on: one stored choice for all of them. */
export function useHidePrice() {
  const [hidePrice, setHidePrice] = useState(false);
  useEffect(() => {
    getErpGoodsListHidePrice().then((stored) => setHidePrice(Boolean(stored)));
  }, []);
  const toggle = () => {
    saveErpGoodsListHidePrice(!hidePrice).catch(LogUtil.e);
    setHidePrice(!hidePrice);
  };
  return [hidePrice, toggle] as const;
}
