/*
 * Shows a searchable, paged list of locks in force under two strips of totals. A change of filter
 * or keyword reaches `ask`, which builds one set of conditions and uses it for both the rows and
 * the totals, so the strips describe the same selection as the list. Cards get their actions from
 * `useLockActions`, and a finished action comes back through `onEnded` to `dropLock`, which takes
 * the row out and refreshes the pager. The order number identifies a row throughout: in the pager,
 * as the list key and when a row is dropped.
 */
import { View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { lockStatus } from '@/core/codes/sales';
import { fenToYuan, toThousands, yuanText } from '@/core/format/price';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { makeFilter } from '@/erp/common/filter/makeFilter';
import { CountStrip } from '@/erp/common/goodsList/CountStrip';
import { goodsSections } from '@/erp/common/goodsList/filters';
import { Caption, cardStyles, GoodsBlock, NumberLine, OpeningCard } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { PriceText } from '@/features/warehouses/shared/cards';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Tag } from '@/ui/text/Tag';
import { lockGoodsCount, preGoodsList } from '../api';
import { formatDeadline, overdue } from '../deadline';
import type { GoodsLockCounts, GoodsLockRow } from '../types';
import { useLockActions } from '../useLockActions';

const { type, source, category, brand, degree, period } = goodsSections;
/**
 * The keys are the field names under which the chosen values are sent. `reserve_staff_id` and
 * `is_timeout` match the names in `start` below, and the two keys of the period are the ones that
 * `ask` completes with a time of day.
 */
const FilterMask = makeFilter([
  type,
  { ...source, key: 'goods_source' },
  category,
  brand,
  degree,
  {
    title: '锁单超时',
    key: 'is_timeout',
    options: [
      { id: 1, name: '已超时' },
      { id: 2, name: '未超时' },
    ],
  },
  { title: '锁单人员', key: 'reserve_staff_id', type: 'staff', staffTitle: '选择锁单人员' },
  { title: '锁单仓库', key: 'w_id', type: 'warehouse' },
  { ...period('锁单时间', 'create'), key: ['create_start_time', 'create_end_time'] },
]);

/**
 * Keeps the first ten characters of the day and puts the given time after them: '2024-05-03
 * 08:30:00' with '23:59:59' becomes '2024-05-03 23:59:59'. An empty or absent day gives undefined,
 * so that end of the period stays open.
 */
const at = (day: unknown, time: string) => (day ? `${String(day).slice(0, 10)} ${time}` : undefined);

/** The locks that are in force, with their totals; each can be released or turned into a sale. */
export default function PreGoodsList({ route }: ScreenProps<'PreGoodsList'>) {
  // The screen can be opened without params; it then starts with neither a staff member nor a
  // timeout condition.
  const { staffInfo, is_timeout } = route.params ?? {};
  const page = usePage();
  const [canSeeCost] = usePermission('is_show_cost');
  const [counts, recount] = useCounts<GoodsLockCounts>();
  const { pager, search, drawer } = useSearchedList<GoodsLockRow>({
    focus: 'quiet',
    idOf: ({ order_no }) => order_no,
    start: { reserve_staff_id: staffInfo && [staffInfo], is_timeout },
    // The fixed status stands after the spread filter, so no filter value can replace it. The two
    // times are overwritten in the same way: a period that starts and ends on one day runs from
    // 00:00:00 to 23:59:59 and takes in the whole day.
    ask: (paging, filter, keyword) => {
      const conditions = {
        ...filter,
        order_status: lockStatus.inForce,
        keyword,
        create_start_time: at(filter.create_start_time, '00:00:00'),
        create_end_time: at(filter.create_end_time, '23:59:59'),
      };
      // The totals depend on the conditions and not on the page, so they are asked for with the
      // first page and not again while further pages load.
      if (paging.page === 1) recount(lockGoodsCount(conditions));
      return preGoodsList({ ...conditions, ...paging });
    },
  });

  // The row disappears at once, before the refresh has an answer, so an ended lock can't be tapped
  // again in the meantime. Filtering by order number does no harm if the row is already gone.
  const dropLock = (ended: string) => {
    pager.setRows((rows) => rows.filter(({ order_no }) => order_no !== ended));
    pager.refresh();
  };

  // Until the counts arrive, the stock and the second strip fall back to 0. The cost is masked
  // without the right to see it, while the other totals are shown to everyone who opens the list.
  return (
    <PageFrame title="锁单商品">
      <CountStrip
        counts={counts}
        cells={[
          ['锁单库存', toThousands(counts?.lock_goods_stock_count ?? 0)],
          ['定金总额', yuanText(counts?.lock_goods_deposit_amount)],
          ['总成本', canSeeCost ? yuanText(counts?.total_cost) : '*****'],
        ]}
      />
      <CountStrip
        counts={counts}
        cells={[
          ['预计成交', toThousands(fenToYuan(counts?.total_retail ?? 0))],
          ['尾款待付', toThousands(fenToYuan(counts?.reality_after_money ?? 0))],
        ]}
      />
      <SearchView {...search} placeholder="单号、编码、商品名、客户" />
      <PagedList
        pager={pager}
        keyExtractor={({ order_no }) => order_no}
        renderItem={({ item }) => <LockCard lock={item} onEnded={() => dropLock(item.order_no)} />}
      />
      <ButtonBar
        buttons={[{ title: '锁单', onPress: () => skipPage(page, 'PreGoodsPage', { callback: () => pager.reload() }) }]}
      />
      <FilterMask {...drawer} />
    </PageFrame>
  );
}

/**
 * Passes the same `onEnded` to the detail screen and to the two buttons, so the row leaves the
 * list whichever way the lock ends. `goods` can be null, hence the optional reads.
 */
function LockCard({ lock, onEnded }: { lock: GoodsLockRow; onEnded: () => void }) {
  const { order_no, goods } = lock;
  const page = usePage();
  const { askToRelease, sell } = useLockActions(order_no, onEnded);
  // The text also decides the colour of the tag: it is compared with the `overdue` constant, so
  // the formatter has to return that very constant for a lock past its time.
  const deadline = formatDeadline(lock.expire_time);
  return (
    <OpeningCard onPress={() => skipPage(page, 'PreDetailPage', { order_no, callback: onEnded })}>
      <NumberLine label="商品编码：" number={goods?.goods_stock_code} successToast="复制成功！">
        <Tag text={deadline} tone={deadline === overdue ? 'danger' : 'accent'} />
      </NumberLine>
      <GoodsBlock pictures={goods?.front_pic} title={goods?.goods_title}>
        <Caption>数量：{lock.goods_num}</Caption>
        <Caption>
          锁单人：{lock.reserveUser?.staff_name}｜{lock.created_at}
        </Caption>
      </GoodsBlock>
      <View style={cardStyles.line}>
        <PriceText label="定金已付：" fen={lock.before_money} />
        <View style={cardStyles.end}>
          <PriceText isMain label="尾款待付：" fen={lock.after_money} />
        </View>
      </View>
      <View style={cardStyles.foot}>
        <View style={cardStyles.end}>
          <MainButton isSmall kind="outlined" title="解锁" onPress={() => askToRelease('确认')} />
          <MainButton isSmall title="去开单" onPress={() => sell('list')} />
        </View>
      </View>
    </OpeningCard>
  );
}
