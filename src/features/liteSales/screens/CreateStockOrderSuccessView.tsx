/*
 * Logs one analytics event when it appears and renders a result page with three ways on. Two of
 * them swap this page for the next one, and the third goes back.
 */
import { useEffect } from 'react';
import { eventWithUserId } from '@/core/analytics';
import { goBack, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ResultPage } from '@/ui/page/ResultPage';

/** Says that a sale is recorded, and leads on to it or to the next one. */
export default function CreateStockOrderSuccessView({ route }: ScreenProps<'CreateStockOrderSuccessView'>) {
  const page = usePage();
  // The empty dependency list ties the event to mounting, so further renders don't count the same
  // sale again.
  useEffect(() => {
    eventWithUserId('SAAS.RecordSales.RecordSuccess');
  }, []);
  // `swapPage` puts the next page in place of this one, so going back from there doesn't return to
  // the success message.
  const buttons = [
    { title: '再开一单', onPress: () => swapPage(page, 'MyStockGoodsListView', { forchoose: true }) },
    { title: '查看订单', onPress: () => swapPage(page, 'StockOrderDetailView', { id: route.params?.id }) },
    { title: '返回首页', onPress: () => goBack(999) },
  ];
  return <ResultPage isStacked title="开单成功" outcome="success" line="开单成功" buttons={buttons} />;
}
