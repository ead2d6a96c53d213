import dayjs from 'dayjs';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { getConsignmentReturnList, getConsignmentReturnListCount } from '../api';
import { StateTabs } from '../parts/bars';
import { useTrace } from '../parts/ConsignmentExpressModal';
import { OrderCard, ReturnTag } from '../parts/cards';
import { useStateList } from '../parts/useStateList';
import { groupedYuan, returnTabs } from '../rules';
import { useConfirmReturn } from '../send/orders';
import { type ConsignmentReturnOrder, type Counts, returnStatus } from '../types';

const tabs = [{ name: '全部', count: 'all' }, ...returnTabs];

/** The returns that the chain has written for the shop. */
export default function ConsignmentRefundList() {
  const page = usePage();
  const { showTrace, overlay } = useTrace('return');
  const { pager, counts, tabBar } = useStateList<ConsignmentReturnOrder, Counts>({
    tabs,
    focus: 'quiet',
    ask: getConsignmentReturnList,
    count: () => getConsignmentReturnListCount(),
    countsEachPage: true,
  });
  const confirm = useConfirmReturn(() => pager.reload());

  return (
    <PageFrame title="商品退回">
      <StateTabs {...tabBar} counts={counts} />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <OrderCard
            title={item.created_at && dayjs(item.created_at).format('YYYY年MM月DD日 HH:mm')}
            state={<ReturnTag status={item.status} />}
            figures={[
              ['退回数量', item.goods_num],
              ['合计金额', `¥${groupedYuan(item.total_price)}`],
            ]}
            note={item.status !== returnStatus.toShip ? (item.tracking_number ?? '') : undefined}
            onPress={() => skipPage(page, 'ConsignmentRefundGoodsList', { id: item.id })}
          >
            {item.status === returnStatus.toConfirm && (
              <MainButton isSmall title="确认无误" onPress={() => confirm(item)} />
            )}
            {item.status === returnStatus.shipped && (
              <MainButton isSmall kind="outlined" title="查看物流" onPress={() => showTrace(item)} />
            )}
          </OrderCard>
        )}
      />
      {overlay}
    </PageFrame>
  );
}
