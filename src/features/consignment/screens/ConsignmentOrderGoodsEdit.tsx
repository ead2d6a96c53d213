import type { ScreenProps } from '@/core/navigation/routes';
import { editConsignmentGoods } from '../api';
import { GoodsEditForm } from '../parts/GoodsEditForm';

/** The title and the settlement price under which the chain sells an item. */
export default function ConsignmentOrderGoodsEdit({ route: { params } }: ScreenProps<'DeliveryGoodsEdit'>) {
  const send = (goods_title: string, settle_price: number) =>
    editConsignmentGoods({ id: params?.id ?? 0, goods_title, settle_price, loading: true });
  return <GoodsEditForm place="Plessa寄卖" price="whole" id={params?.id} start={params} send={send} />;
}
