import type { ScreenProps } from '@/core/navigation/routes';
import { editSendGoods } from '../api';
import { GoodsEditForm } from '../parts/GoodsEditForm';

/** The title and the settlement price that an item has in a transfer. */
export default function SendToSaleEditGoods({ route: { params } }: ScreenProps<'SendToSaleEditGoods'>) {
  const { transfer_id = 0, goods_id = 0 } = params ?? {};
  const send = (goods_title: string, fen: number) =>
    editSendGoods({ transfer_id, goods_id, goods_title, settle_price: fen.toFixed(2), loading: true });
  return <GoodsEditForm place="寄卖传送" price="cents" id={goods_id} start={params} send={send} />;
}
