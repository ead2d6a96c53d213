import { useState } from 'react';
import { Text, View } from 'react-native';
import { replacePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { SearchView3 } from '@/erp/common/list/SearchView';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { BidOrderList } from '@/features/bids/shared/BidOrderList';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { launchMini, wechatReady } from '@/ui/share/wechat';
import { Touch } from '@/ui/Touch';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { Tag } from '@/ui/text/Tag';
import { textStyles } from '@/ui/theme';
import { priceEstimateListData, remindOrder } from '../api';
import { estimateStatus } from '../codes';
import { BriefResult } from '../order/cards';
import { EstimateFilter } from '../order/EstimateFilter';
import {
  hasResult,
  isUnpaid,
  isWithEstimator,
  photosOf,
  spacedGrade,
  statusText,
  supplementParams,
  wantsPhotos,
} from '../order/rules';
import type { PriceEstimateOrder } from '../types';

const kinds = [
  { id: 0, title: '竞价订单' },
  { id: 1, title: '估价订单' },
];
const tabs = [
  { id: 'all', title: '全部' },
  ...[estimateStatus.waiting, estimateStatus.inWork, estimateStatus.wantsPhotos, estimateStatus.done].map((status) => ({
    id: status,
    title: statusText(status),
  })),
];

/** The user's bid orders and price estimates. */
export default function PriceEstimateListView({ route }: ScreenProps<'PriceEstimateListView'>) {
  const [kind, setKind] = useState(route.params?.type === 'bid' ? 0 : 1);
  return (
    <PageFrame title="我的订单">
      <TopTabs tabs={kinds} initIndex={kind} tabClick={({ id }) => setKind(id)} />
      {kind === 0 ? <BidOrderList /> : <EstimateList />}
    </PageFrame>
  );
}

function EstimateList() {
  const [status, setStatus] = useState<number>();
  // Two codes want more photos, and the server looks for one only.
  const isForPhotos = status === estimateStatus.wantsPhotos;
  const { pager, search, drawer } = useSearchedList<PriceEstimateOrder>({
    end: 'named',
    failed: 'again',
    focus: 'quiet',
    keep: (order) => !isForPhotos || wantsPhotos(order.status),
    ask: (paging, { start, end, category_id, brand_id }, keyword) =>
      priceEstimateListData({
        ...paging,
        status: isForPhotos ? undefined : status,
        search: keyword,
        start_time: start ? `${start} 00:00:00` : undefined,
        end_time: end ? `${end} 23:59:59` : undefined,
        category_id: Number(category_id) || undefined,
        brand_id: Number(brand_id) || undefined,
      }),
  });
  return (
    <>
      <SearchView3 {...search} placeholder="订单号、品牌" />
      <TopTabs
        tabs={tabs}
        tabClick={({ id }) => {
          setStatus(typeof id === 'number' ? id : undefined);
          pager.reload();
        }}
      />
      <PagedList
        pager={pager}
        empty={<EmptyUi3 msg="暂无估价订单" top={160} />}
        renderItem={({ item }) => <OrderRow order={item} onUrged={() => pager.change(item.id, { is_rush: 2 })} />}
      />
      <EstimateFilter {...drawer} />
    </>
  );
}

function OrderRow({ order, onUrged }: { order: PriceEstimateOrder; onUrged: () => void }) {
  const page = usePage();
  const { id, order_number, status, valuation_merchant: item = {} } = order;
  const isDone = status === estimateStatus.done;
  const isGivenUp = status === estimateStatus.closed || status === estimateStatus.refunded;

  async function urge() {
    if (!(await succeed(remindOrder({ order_num: order_number, loading: true })))) return;
    ToastBox.show('已为您通知估价师，请耐心等候');
    onUrged();
  }
  async function openMiniProgram() {
    if (await wechatReady()) launchMini('/pages/mine/code', false);
  }
  const open = () => skipPage(page, 'PriceEstimateResultView', { orderNum: id });
  const orderAgain = () =>
    replacePage(page, 'NewPriceEstimateView', {
      orderId: id,
      brand_id: item.brand_id ?? '',
      brand_name: item.brand?.name ?? '',
      brand_logo: item.brand?.logo ?? '',
      category_id: item.category_id ?? '',
      category_name: item.category?.name ?? '',
      c_id: item.category_configure_id ?? '',
    });

  return (
    <View style={layout.card}>
      <View style={layout.spread}>
        <Text style={textStyles.caption}>{order_number}</Text>
        <Tag text={statusText(status)} tone={isDone ? 'success' : isGivenUp ? 'grey' : 'warning'} />
      </View>
      <Touch style={layout.row} onPress={open}>
        <ImagePre url={photosOf(item)[0]} style={layout.cover} />
        <View style={layout.column}>
          <Text numberOfLines={1} style={textStyles.value}>
            {item.brand?.name} {item.category?.name}
          </Text>
          <Text style={textStyles.caption}>
            {spacedGrade(item.degree)} · {order.created_at?.slice(0, 16)}
          </Text>
          {hasResult(order) && <BriefResult item={item} />}
        </View>
      </Touch>
      <View style={layout.buttons}>
        {isDone && <MainButton isSmall kind="outlined" title="微信联系" onPress={openMiniProgram} />}
        <MainButton isSmall kind="outlined" title="再次估价" onPress={orderAgain} />
        {isWithEstimator(status) && (
          <MainButton
            isSmall
            title={order.is_rush === 1 ? '催单' : '已催单'}
            disabled={order.is_rush !== 1}
            onPress={urge}
          />
        )}
        {wantsPhotos(status) && (
          <MainButton isSmall title="去补图" onPress={() => skipPage(page, 'AddPhoto', supplementParams(order))} />
        )}
        {isUnpaid(status) && <MainButton isSmall title="去付款" onPress={open} />}
      </View>
    </View>
  );
}
