import type { CatalogueEntry } from '@/core/api';
import { type CardChoice, CardChoiceSheet } from '@/ui/sheet/CardChoiceSheet';
import { standardStock, uniqueStock } from './rules';

const choices: CardChoice[] = [
  {
    ...uniqueStock,
    description: '每个商品都不一样，有差异化，如成色、价格、配件等，非标品库存只能为1，主要适用于二奢',
    icon: 'gem',
  },
  {
    ...standardStock,
    description: '基本商品无差异化，库存可多个，适用于如手机、物料等可以标准化的商品，标品不支持寄卖',
    icon: 'boxes',
  },
];

interface InStockTypeModalProps {
  visible: boolean;
  value?: number;
  handleConfirm: (stockType: CatalogueEntry) => void;
  handleCancel: () => void;
}

/** Asks whether a goods item is a single piece or one of many alike. */
export const InStockTypeModal = ({ handleConfirm, ...sheet }: InStockTypeModalProps) => (
  <CardChoiceSheet
    {...sheet}
    title="请选择入库类型"
    entries={choices}
    onChoose={({ id, name }) => handleConfirm({ id, name })}
  />
);
