/*
 * Shows one sold line as a card with picture, title and peer price, and decides what a tap does.
 * With `action` the card runs the caller's handler and shows its title; without one it shows a
 * chevron and opens the goods page by `stock_code`. Without a line it renders nothing.
 */
import { Text } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ToastBox } from '@/core/toast';
import { GoodsSummary } from '@/features/liteStock/shared/GoodsSummary';
import { coverOf } from '@/features/market/shared/goods';
import { Icon } from '@/ui/Icon';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import type { SoldLine } from '../types';

/** The goods of a sale; a tap opens them, unless the screen gives another `action`. */
export function SoldGoods({ line, action }: { line?: SoldLine; action?: { title: string; onPress: () => void } }) {
  // Called before the early return, since hooks must run in the same order when `line` arrives on
  // a later render.
  const page = usePage();
  if (!line) return null;
  // Goods with a `deleted_at` have no page to open, so the tap answers with a toast.
  const goodsDetailAction = () =>
    line.goods?.deleted_at
      ? ToastBox.show('该商品已被删除')
      : skipPage(page, 'StockGoodsDetailView', { stock_code: line.stock_code });
  return (
    <Touch style={[card, { marginBottom: card.marginTop }]} onPress={action?.onPress ?? goodsDetailAction}>
      <GoodsSummary picture={coverOf(line)} title={line.goods_title}>
        <Text style={textStyles.caption}>
          同行价 <Price fen={line.peer_price} />
        </Text>
        {action ? (
          <Text style={[textStyles.caption, { color: colors.accent }]}>{action.title}</Text>
        ) : (
          <Icon name="chevron-right" size={32} color={colors.hint} />
        )}
      </GoodsSummary>
    </Touch>
  );
}
