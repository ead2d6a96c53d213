import { eventWithUserId } from '@/core/analytics';
import { swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { useSureSend } from '@/ui/useSureSend';
import { bailLacking, getGoodsList, publishGoodsv3 } from '../api';
import { askForBail } from '../listing/guarantee';
import type { StockGoodsFields } from '../types';

interface Saving {
  /** Of the item that is edited. */
  stock_code?: string;
  onSaved: () => void;
  onBailLacking: () => void;
}

/** Sends the form once, and puts the success screen in its place. */
export function useSaving({ stock_code, onSaved, onBailLacking }: Saving) {
  const page = usePage();
  const send = useSureSend<{ stock_code?: string }>();

  return (fields: StockGoodsFields) => {
    let savedCode = stock_code;
    return send({
      call: () => {
        eventWithUserId('SAAS.PutInGoods.PutInGoodsAction');
        return publishGoodsv3({ ...fields, loading: true });
      },
      // An edit may be sent again; a new item is known by its cargo number.
      hasHappened: async () => {
        if (stock_code) return false;
        const found = await dataOf(getGoodsList({ goods_title: fields.goods_title, per_page: 100 }));
        savedCode = found?.data?.find(({ cargo_number }) => cargo_number === fields.cargo_number)?.stock_code;
        return found ? savedCode !== undefined : undefined;
      },
      onDone: (data) => {
        ToastBox.show('保存成功');
        onSaved();
        swapPage(page, 'GoodsOk', { stock_code: data?.stock_code ?? savedCode });
      },
      onRefused: (reply) => {
        if (reply?.code !== bailLacking) return false;
        onBailLacking();
        askForBail(page);
        return true;
      },
    });
  };
}
