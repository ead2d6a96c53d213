import { goodsTypes } from '@/core/codes/goods';
import { type CardChoice, CardChoiceSheet } from '@/ui/sheet/CardChoiceSheet';

const typeChoices: CardChoice[] = [
  { id: goodsTypes.boughtIn, name: '回收', description: '各渠道回收类货品', icon: 'recycle' },
  { id: goodsTypes.consigned, name: '寄卖', description: '客户寄卖类货品（售出后支持结款）', icon: 'handshake' },
  { id: goodsTypes.pledged, name: '质押', description: '质押类商品，支持赎回', icon: 'lock-keyhole' },
  { id: goodsTypes.other, name: '其他', description: '其他类型货品', icon: 'package' },
];

interface InBoundTypeModalProps {
  visible: boolean;
  /** The owner hides the sheet and, 200 ms later, opens `Inbound` with this `goods_type` and `type` "in". */
  handleConfirm?: (id: number, entry: CardChoice) => void;
  /** Called when the sheet has closed, also after a choice. */
  handleCancel?: () => void;
}

/** Asks how a goods item has come to the shop, before it is booked in. */
export const InBoundTypeModal = ({ handleConfirm, ...sheet }: InBoundTypeModalProps) => (
  <CardChoiceSheet
    {...sheet}
    title="选择入库商品类型"
    entries={typeChoices}
    onChoose={(entry) => handleConfirm?.(entry.id, entry)}
  />
);
