import { useState } from 'react';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { RouteParams, ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { replyCodes } from '@/core/request/codes';
import { ToastBox } from '@/core/toast';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView3 } from '@/erp/common/list/TabView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { ShopOnly } from '@/erp/common/ShopOnly';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import {
  blingGoods,
  type ListingQuery,
  tradeBatchDelete,
  tradeBatchSync,
  tradeGoodsList,
  tradeGoodsListCount,
  tradeUpdateService,
} from '../api';
import { BatchOperateModal } from '../components/BatchOperateModal';
import { GoodsPriceDialog } from '../components/GoodsPriceDialog';
import { TradeGoodsItemView } from '../components/TradeGoodsItemView';
import { GoodsFilter4, listingFields } from '../filters';
import type { GivenService, TradeListingItem } from '../types';

const tabs = [
  { id: 0, name: '全部' },
  { id: 2, name: '已上架' },
  { id: 1, name: '未上架' },
];

const confirm = (content: string, handleConfirm: () => unknown) =>
  askUser({ content, confirmColor: colors.accent, handleConfirm });

const tell = (title: string, ...lines: string[]) =>
  askUser({
    title,
    content: lines.join('\n'),
    hideCancel: true,
    confirmText: '我知道了',
    confirmColor: colors.accent,
    handleConfirm: () => undefined,
  });

const title = 'Quor贸易';

/** The shop's goods on the market: to bump, to give an authentication with, to take off, and to add to. */
export default function QuorGoodsListPage({ route }: ScreenProps<'QuorGoodsListPage'>) {
  return (
    <ShopOnly title={title}>
      <Listings {...route.params} />
    </ShopOnly>
  );
}

function Listings({ source, selectData }: NonNullable<RouteParams<'QuorGoodsListPage'>>) {
  const page = usePage();
  const [tab, setTab] = useState(0);
  const [isBatching, setIsBatching] = useState(false);
  const [serviced, setServiced] = useState<TradeListingItem>();
  /** What the list was last asked with, for the counts of its tabs. */
  const [asked, setAsked] = useState<ListingQuery>();

  const counts = useRecord({ ask: asked && (() => tradeGoodsListCount(asked)), isQuiet: true });
  const { pager, search, drawer } = useSearchedList<TradeListingItem>({
    ask(paging, filter, keyword) {
      const query = { get_source: 'trade' as const, ...listingFields(filter), keyword };
      if (paging.page === 1) {
        setAsked(query);
        counts.reload();
      }
      return tradeGoodsList({ ...query, ...paging, goods_status_v2: tab || undefined });
    },
  });

  /** `only`: this one; otherwise all that the shop has synced. */
  const sendDelete = useSendOnce();
  function deleteGoods(only: TradeListingItem | 'all') {
    if (only !== 'all' && !only.goods_warehouse_stock_id) return;
    return sendDelete({
      call: () =>
        only === 'all'
          ? tradeBatchDelete({ is_all: 1, loading: true })
          : tradeBatchDelete({ is_all: 0, goods_warehouse_stock_ids: [only.goods_warehouse_stock_id], loading: true }),
      isHarmless: true,
      successToast: '删除成功！',
      onDone() {
        if (only === 'all') pager.reload();
        else pager.drop(only.id);
        counts.reload();
      },
    });
  }

  const sendSync = useSendOnce<{ success_count?: number }>();
  const syncAllGoods = () =>
    sendSync({
      call: () => tradeBatchSync({ is_all: 1, loading: true }),
      isHarmless: true,
      successToast: '同步成功！',
      onDone(synced) {
        pager.reload();
        openPage(page, 'SyncStatusPage', { num: synced?.success_count, sync_type: 'batchSync', source });
      },
    });

  const send = useSendOnce<{ use: number; total: number }>();
  const bump = ({ trade_stock_code: stock_code }: TradeListingItem) =>
    send({
      call: () => blingGoods({ stock_code, loading: true }),
      lookIn: `市场（商品 ${stock_code}）`,
      onDone: (turns) =>
        tell(
          '擦亮成功',
          '您的商品提高了曝光量被更多同行看见啦！',
          `今日擦亮次数（${turns?.use ?? 0}/${turns?.total ?? 0}）`,
        ),
      onRefused(reply) {
        const isUsedUp = reply?.code === replyCodes.bumpsUsedUp;
        if (isUsedUp) tell('擦亮失败', '您今日的 5 次擦亮次数已用完QAQ', '关注Velquor，后续放送更多获取擦亮途径哦~');
        return isUsedUp;
      },
    });

  const sendService = useSendOnce(serviced?.goods_warehouse_stock_id);
  function giveService(goods: TradeListingItem, give_ident_appraisal: GivenService, appraisal: number) {
    const { id, goods_warehouse_stock_id } = goods;
    const form = { goods_warehouse_stock_id, give_ident_appraisal, appraisal };
    return sendService({
      call: () => tradeUpdateService({ ...form, loading: true }),
      lookIn: 'Quor贸易列表',
      isEdit: true,
      form,
      onDone() {
        pager.change(id, { give_ident_appraisal });
        setServiced(undefined);
      },
    });
  }

  const batchList = [
    {
      name: '全部同步（一次最多1000条，可分多次）',
      question: '确认将所有可同步的商品一键全部同步至贸易？',
      run: syncAllGoods,
    },
    { name: '全部删除', question: '确认将已同步的商品全部删除？', run: () => deleteGoods('all') },
  ];

  return (
    <PageFrame title={title} rightTitle="批量操作" rightAction={() => setIsBatching(true)}>
      <SearchView {...search} placeholder="编码、名称" />
      <TabView3
        tabs={tabs}
        tabIndex={tab}
        tabNum={[counts.data?.all, counts.data?.up, counts.data?.down]}
        onTap={({ id }) => {
          setTab(id);
          pager.reload();
        }}
      />
      <PagedList
        pager={pager}
        renderItem={({ item }) => (
          <TradeGoodsItemView
            item={item}
            onTapLight={() => bump(item)}
            onTapIdentify={() => setServiced(item)}
            onTapDelete={() => confirm('确定删除该商品吗？', () => deleteGoods(item))}
          />
        )}
      />
      <BottomBar>
        <MainButton
          title="商品同步"
          onPress={() => skipPage(page, 'SyncGoodsListPage', { source, callback: () => pager.reload() })}
        />
      </BottomBar>
      <GoodsFilter4 {...drawer} selectData={selectData} />
      <BatchOperateModal
        visible={isBatching}
        listData={batchList}
        handleClose={() => setIsBatching(false)}
        handleConfirm={(option) => {
          if (!option) return ToastBox.show('请选择！');
          setIsBatching(false);
          confirm(option.question, option.run);
        }}
      />
      {serviced && (
        <GoodsPriceDialog
          goods={serviced}
          onClose={() => setServiced(undefined)}
          onConfirm={(service, fee) => giveService(serviced, service, fee)}
        />
      )}
    </PageFrame>
  );
}
