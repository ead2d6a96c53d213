import { noPermissionToast, usePermission } from '@/core/account/permission';
import { goPage, replacePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { ResultPage } from '@/ui/page/ResultPage';

/** The orders are written: on to another sale, to the orders, or back to the workbench. */
export default function SaleOrderStatusPage() {
  const page = usePage();
  const [canSeeOrders] = usePermission('order_sale');
  return (
    <ResultPage
      isStacked
      title="销售开单"
      outcome="success"
      line="开单成功"
      buttons={[
        { title: '继续开单', onPress: () => replacePage(page, 'OpenOrderPage') },
        {
          title: '订单管理',
          onPress: () => (canSeeOrders ? replacePage(page, 'SaleOrderListPage') : noPermissionToast()),
        },
        { title: '回到工作台', onPress: () => goPage('ErpTab', { screen: '工作台' }) },
      ]}
    />
  );
}
