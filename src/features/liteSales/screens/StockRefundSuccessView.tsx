/*
 * Confirms a return and offers ways on to the order, the goods or the order list. The route's from
 * value names the screen where the return began, and the button leading there closes this page
 * instead of swapping in another copy.
 */
import { closePage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ResultPage } from '@/ui/page/ResultPage';

/** Says that a sale is taken back; the screen that did it is returned to, not opened a second time. */
export default function StockRefundSuccessView({ route }: ScreenProps<'StockRefundSuccessView'>) {
  // Missing parameters fall back to 0 and an empty string; a missing from matches neither screen,
  // so both order buttons swap pages.
  const { id = 0, stock_code = '', from } = route.params ?? {};
  const page = usePage();
  // For example, with from set to 'StockOrderListView' this swaps to the detail page, while
  // lookOrderList below just closes.
  const lookOrder = () =>
    from === 'StockOrderDetailView' ? closePage(page) : swapPage(page, 'StockOrderDetailView', { id });
  const lookOrderList = () => (from === 'StockOrderListView' ? closePage(page) : swapPage(page, 'StockOrderListView'));
  const buttons = [
    { title: '查看退货订单', onPress: lookOrder },
    { title: '查看商品', onPress: () => swapPage(page, 'StockGoodsDetailView', { stock_code }) },
    { title: '返回订单管理', onPress: lookOrderList },
  ];
  return (
    <ResultPage
      isStacked
      title="退货成功"
      outcome="success"
      line="退货成功"
      reason="退货商品已变为【待上架】状态"
      buttons={buttons}
    />
  );
}
