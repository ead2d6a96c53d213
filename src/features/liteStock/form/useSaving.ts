import { currentShopId } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { replyCodes } from '@/core/request/codes';
import { useSendOnce } from '@/ui/useSendOnce';
import { publishGoodsv3 } from '../api';
import { askForBail } from '../listing/guarantee';
import type { StockGoodsFields } from '../types';

interface Saving {
  /** Of the item that is edited. */
  stock_code?: string;
  /** Hears of this save, and of those that follow from the success screen. */
  callBack?: () => void;
  onBailLacking: () => void;
}

/** Sends the form once, and puts the success screen in its place. */
export function useSaving({ stock_code, callBack, onBailLacking }: Saving) {
  const page = usePage();
  const send = useSendOnce<{ stock_code?: string }>(stock_code);

  return (fields: StockGoodsFields) =>
    send({
      call: () => {
        eventWithUserId('SAAS.PutInGoods.PutInGoodsAction');
        return publishGoodsv3({ ...fields, loading: true });
      },
      lookIn: stock_code ? '商品详情' : '库存列表',
      isEdit: Boolean(stock_code),
      form: fields,
      successToast: '保存成功',
      onDone: (data) => {
        // The first goods have brought a shop, which this phone takes note of.
        currentShopId();
        callBack?.();
        swapPage(page, 'GoodsOk', { stock_code: data?.stock_code ?? stock_code, callBack });
      },
      onRefused: (reply) => {
        if (reply?.code !== replyCodes.bailLacking) return false;
        onBailLacking();
        askForBail(page);
        return true;
      },
    });
}
