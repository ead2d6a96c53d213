import { dataOf } from '@/core/request/outcome';
import { type ErpGoodsRecord, erpGoodsList } from '@/erp/common/api';
import { useSureSend } from '@/ui/useSureSend';
import { erpAddGoods } from '../api';
import type { BookedGoods, InboundRequest, Offer } from '../types';

const newestFirst = { page: 1, per_page: 20, sort_type: 4, sort_rule: 2 };

/** The newest goods with the title and the main picture of a request; nothing when the list can't be read. */
async function goodsLike({ goods_title, front_pic }: InboundRequest) {
  const found = await dataOf(erpGoodsList({ ...newestFirst, keyword: goods_title, loading: true }));
  return found?.data?.filter((goods) => goods.front_pic === front_pic);
}

/** Books a goods item in once, also when the answer is lost: it is then known as one that wasn't there before. */
export function useBooking() {
  const send = useSureSend<BookedGoods>();

  return (request: InboundRequest & Offer, onBooked: (booked: Partial<BookedGoods>) => void) => {
    // A copy looks just like the goods item that it was made from.
    let before: ErpGoodsRecord[] | undefined;
    let booked: ErpGoodsRecord | undefined;
    return send({
      call: async () => {
        before = await goodsLike(request);
        return erpAddGoods({ ...request, loading: true });
      },
      hasHappened: async () => {
        const now = await goodsLike(request);
        if (!now || (!before && now.length > 0)) return undefined;
        booked = now.find(({ id }) => !before?.some((known) => known.id === id));
        return booked !== undefined;
      },
      onDone: (data) => {
        const { id, stock_code, goods_code, category_id, brand_id } = booked ?? {};
        onBooked(data ?? { id, stock_code, goods_code, category_id, brand_id });
      },
    });
  };
}
