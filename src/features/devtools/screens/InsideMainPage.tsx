/*
 * Lists shortcuts to the trading screens as named buttons. The actions are built inside the
 * component because each needs the current page for `skipPage`.
 */
import { buildSettings } from '@/core/config';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { TestFrame } from '../components/TestFrame';

/** Shortcuts into the trade's screens. */
export default function InsideMainPage() {
  const page = usePage();
  const actions = {
    // Sold and bought orders share one screen, told apart only by `type`: 0 for sold, 1 for
    // bought.
    我卖出的订单列表: () => skipPage(page, 'OrderListInsidePage', { type: 0 }),
    我购买的订单列表: () => skipPage(page, 'OrderListInsidePage', { type: 1 }),
    地址管理: () => skipPage(page, 'AddressListView'),
    创建订单: () => skipPage(page, 'OrderCreateInsidePage'),
    可购买的店铺: () => skipPage(page, 'ShopDetailPage', { shopId: buildSettings.devSamples.shopId }),
    我的保证金: () => skipPage(page, 'MyBail'),
  };
  return <TestFrame title="站内贸易页面集合" actions={actions} />;
}
