/*
 * Lists pledged goods under three tabs and doubles as a picker when opened with `page_type`
 * 'select'. The tab is kept as the number the server filters by, and goes into each request as a
 * fixed condition next to the goods type. As a picker the screen asks for no counts, shows no
 * figures, and lets taps choose rows for the bar at the bottom.
 */
import { useState } from 'react';
import { usePermission } from '@/core/account/permission';
import { goodsTypes } from '@/core/codes/goods';
import { toThousands, wanText } from '@/core/format/price';
import type { ScreenProps } from '@/core/navigation/routes';
import { CountStrip } from '@/erp/common/goodsList/CountStrip';
import { PledgeGoodsFilter } from '@/erp/common/goodsList/filters';
import { PledgeCard } from '@/erp/common/goodsList/GoodsRows';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView2 } from '@/erp/common/list/TabView';
import { PageFrame } from '@/ui/page/PageFrame';
import { requestPledgeGoodsCount, requestPledgeGoodsList } from '../api';
import { PickerBar } from '../list/PickerBar';
import { GoodsListView } from '../shared/GoodsListView';
import { useGoodsList } from '../shared/useGoodsList';

/**
 * The position carries meaning: index plus one is the `pledge_filter`, so 0, 1 and 2 are sent as
 * 1, 2 and 3. Changing the order changes what each tab asks for.
 */
const tabs = ['未到期', '已到期', '已赎回'];

/** The goods that the shop holds as security, by whether they have fallen due or were redeemed. */
export default function PledgeGoodsList({ route: { params } }: ScreenProps<'PledgeGoodsList'>) {
  const isPicker = params?.page_type === 'select';
  const [canSeeCost] = usePermission('is_show_cost');
  const [pledge_filter, setPledgeFilter] = useState(1);

  const list = useGoodsList({
    kind: 'pledge',
    perPage: 100,
    mayRepeat: true,
    filterData: params?.filterData,
    selectData: params?.selectData,
    fixed: { goods_type: goodsTypes.pledged, pledge_filter },
    // Paging is spread last, so that no condition can replace the page asked for.
    ask: (paging, conditions) => requestPledgeGoodsList({ ...conditions, ...paging }),
    count: isPicker ? undefined : requestPledgeGoodsCount,
    // Tells the list whether a goods item still fits the current tab. With tab 1 current, goods
    // whose `pledge_filter` has become 3 give false.
    belongs: (goods) => goods.pledge_filter === pledge_filter,
  });
  // Undefined for a picker, which has no count request, and until the figures arrive; hence the
  // optional access in the cells.
  const { counts } = list;

  // Turns the tapped index into the filter number, the reverse of `pledge_filter - 1` below.
  const onTabPress = (index: number) => {
    setPledgeFilter(index + 1);
    list.restart();
  };

  // Without the cost permission the last cell is `false` instead of a pair, so the total is not
  // handed to the strip.
  return (
    <PageFrame title="质押商品">
      {!isPicker && (
        <CountStrip
          counts={counts}
          cells={[
            ['今日上传', toThousands(counts?.today_upload)],
            ['今日到期', toThousands(counts?.today_expire)],
            ['库存总数', toThousands(counts?.available_stock_num), '件'],
            canSeeCost && ['质押总价', wanText(counts?.cost_price)],
          ]}
        />
      )}
      <SearchView {...list.search} placeholder="编码、商品名、客户名、内码" />
      <TabView2 tabs={tabs} tabIndex={pledge_filter - 1} onTap={onTabPress} />
      <GoodsListView list={list} isSelecting={isPicker} Row={PledgeCard} />
      {isPicker && <PickerBar list={list} params={params} />}
      <PledgeGoodsFilter {...list.drawer} />
    </PageFrame>
  );
}
