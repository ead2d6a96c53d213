/*
 * Asks for the shop's type when the sheet is to open, and then either shows three entries or turns
 * the user away with a toast. The answer is kept in `shop`, so later openings decide without a
 * request.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { goPage, isInFront } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { getShopType } from '@/erp/common/api';
import { type CardChoice, CardChoiceSheet } from '@/ui/sheet/CardChoiceSheet';

const entries: CardChoice[] = [
  { id: 1, name: '寄卖商品', description: '查看所有送至平台寄卖商品的数据及明细', icon: 'shopping-bag' },
  { id: 2, name: '商品寄出', description: '寄卖商品寄出记录以及新建批次寄出', icon: 'truck' },
  { id: 3, name: '商品退回', description: '平台退回寄卖商品记录及明细', icon: 'undo-2' },
];
/**
 * In the order of `entries`, as a card's `id` less one is the index here: id 2 opens
 * 'GoodsDeliveryList'.
 */
const lists: RouteName[] = ['ConsignmentGoodsList', 'GoodsDeliveryList', 'ConsignmentRefundList'];

export const consignmentShop = 3;

/** The door to the chain's consignment, which stays shut for a shop that takes consignments itself. */
export function ConsignmentTypeModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const page = usePage();
  const [shop, setShop] = useState<{ shop_type: number }>();

  const decide = useEffectEvent(async () => {
    const known = shop ?? (await dataOf(getShopType({ loading: true })));
    // Without an answer, or with the user on another page by now, nothing is stored, and the next
    // opening asks again.
    if (!known || !isInFront(page)) return onClose();
    setShop(known);
    if (known.shop_type !== consignmentShop) return;
    ToastBox.show('您当前的店铺类型为寄卖店铺，无法使用Plessa寄卖功能');
    onClose();
  });
  useEffect(() => {
    if (visible) decide();
  }, [visible]);

  // Nothing is drawn until the type is known, so the cards don't flash up before a refusal.
  if (!shop || shop.shop_type === consignmentShop) return null;
  const open = ({ id }: CardChoice) => {
    onClose();
    const list = lists[id - 1];
    if (list) setTimeout(() => goPage(list), 200);
  };
  return (
    <CardChoiceSheet visible={visible} title="Plessa寄卖" entries={entries} onChoose={open} handleCancel={onClose} />
  );
}
