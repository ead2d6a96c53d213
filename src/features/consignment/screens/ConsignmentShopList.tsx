import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { getConsignmentCount, getConsignorList } from '../api';
import { ShopListRow } from '../consignor/rows';
import { consignorTabs, ownPhone, TabList } from '../consignor/TabList';
import { useStateList } from '../parts/useStateList';
import type { ConsignorGoods } from '../types';

const tabs = consignorTabs('在架');

/** The user's consigned goods with what each brings; up to date whenever it comes to the front. */
export default function ConsignmentShopList() {
  const page = usePage();
  const counts = useRecord({ ask: async () => getConsignmentCount({ phone: await ownPhone() }), isQuiet: true });
  const list = useStateList<ConsignorGoods>({
    tabs,
    takesTyped: true,
    clearsQuietly: true,
    focus: 'spinner',
    ask: async ({ keyword, ...query }) => getConsignorList({ ...query, goods_title: keyword, phone: await ownPhone() }),
  });
  return (
    <PageFrame revenueStatistics title="寄卖中" goList={() => skipPage(page, 'RevenueStatistics')}>
      <TabList list={list} counts={counts.data} Row={ShopListRow} />
    </PageFrame>
  );
}
