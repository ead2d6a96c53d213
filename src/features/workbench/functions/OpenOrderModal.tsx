import { eventWithUserId } from '@/core/analytics';
import { goPage } from '@/core/navigation/navigation';
import { type CardChoice, CardChoiceSheet } from '@/ui/sheet/CardChoiceSheet';

const inStock = 1;
const entries: CardChoice[] = [
  { id: inStock, name: '在库商品开单', description: '从库存中选择商品', icon: 'package-check' },
  { id: 2, name: '不在库商品开单', description: '入库和开单一步完成', icon: 'file-plus' },
];

/** Asks whether the goods of a new sale are in stock, and opens the form for it. */
export function OpenOrderModal({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const open = ({ id }: CardChoice) => {
    onClose();
    eventWithUserId('Erp.App.order_sale_create');
    goPage(id === inStock ? 'OpenOrderPage' : 'NoWearhouseOpenOrder');
  };
  return (
    <CardChoiceSheet visible={visible} title="销售开单" entries={entries} onChoose={open} handleCancel={onClose} />
  );
}
