import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useSetState } from '@/core/useSetState';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { makeFilter } from '@/erp/common/filter/makeFilter';
import { goodsSections } from '@/erp/common/goodsList/filters';
import { Caption, cardStyles, GoodsBlock, NumberLine, OpeningCard, Sum } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { TabView3 } from '@/erp/common/list/TabView';
import { useCounts } from '@/erp/common/list/useCounts';
import { useSearchedList } from '@/erp/common/list/useSearchedList';
import { Thumbnails } from '@/features/sales/shared/Thumbnails';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { PagedList } from '@/ui/list/PagedList';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { FactRow } from '@/ui/text/FactRow';
import { Tag } from '@/ui/text/Tag';
import { costOfReturn, refundOf, vouchersOf } from '../amounts';
import { getInOutCount, getInOutList } from '../api';
import { type InboundReturnOrder, sellerReturnStatus } from '../types';
import { useReturnActions } from '../useReturnActions';

const tabs = ['待退款', '已完成', '已取消'];

const { type, source, category, brand, degree } = goodsSections;
const OrderFilter3 = makeFilter([
  type,
  { ...source, key: 'goods_source' },
  category,
  brand,
  degree,
  { title: '退货人员', key: 'staff_id', type: 'staff' },
  { title: '退货仓库', key: 'w_id', type: 'warehouse' },
]);

/** The returns to sellers by state; those that await a refund are settled or cancelled here. */
export default function InQuitGoodsListPage({ route }: ScreenProps<'InQuitGoodsListPage'>) {
  const staffInfo = route.params?.staffInfo;
  const page = usePage();
  const [canSeeCost] = usePermission('is_show_cost');
  const [tab, setTab] = useState(0);
  const [vouchers, setVouchers] = useSetState({ visible: false, order: undefined as InboundReturnOrder | undefined });
  const [counts, recount] = useCounts<{ wait_refund_count: number }>();
  const { pager, search, drawer } = useSearchedList<InboundReturnOrder>({
    failed: 'again',
    focus: 'quiet',
    start: { staff_id: staffInfo && [staffInfo] },
    ask: (paging, filter, keyword) => {
      if (paging.page === 1) recount(getInOutCount({}));
      return getInOutList({ ...paging, ...filter, status: tab + 1, keyword });
    },
  });
  const reload = () => void pager.reload();
  const { askToCancel, openRefund, overlay } = useReturnActions(reload);

  const changeTab = (index: number) => {
    setTab(index);
    reload();
  };

  const drawOrder = (order: InboundReturnOrder) => (
    <OpeningCard onPress={() => skipPage(page, 'InQuitDetailPage', { order_id: order.id })}>
      <NumberLine label="退货单号 :" number={order.return_no}>
        <Tag
          text={ErpUtil.getInOutStatus(order.status)}
          tone={order.status === sellerReturnStatus.awaitsRefund ? 'warning' : 'grey'}
        />
      </NumberLine>
      <GoodsBlock pictures={order.goods?.front_pic} title={order.goods?.goods_title} side={176}>
        <View style={cardStyles.line}>
          <Tag text={ErpUtil.getGoodsType(order.goods?.goods_type)} tone="accent" />
          <Caption>编码: {order.goods?.stock_code}</Caption>
        </View>
        <Caption>{`退货人：${order.staff?.staff_name ?? ''}  ${ErpUtil.getDayFromTime(order.created_at)}`}</Caption>
        <View style={cardStyles.line}>
          <Caption>退货仓库：{order.warehouse?.name}</Caption>
          <View style={cardStyles.end}>
            <Caption>退货数量：{order.return_num}</Caption>
          </View>
        </View>
      </GoodsBlock>
      <View style={cardStyles.end}>
        {canSeeCost && (
          <Caption>
            成本:
            <Sum fen={costOfReturn(order)} size={28} kind="plain" />
          </Caption>
        )}
        <Caption>
          {order.is_refunded === 1 ? '已退款:' : '待退款:'}
          <Sum fen={refundOf(order)} size={28} />
        </Caption>
      </View>
      {(order.status === sellerReturnStatus.awaitsRefund || order.status === sellerReturnStatus.completed) && (
        <View style={cardStyles.foot}>
          <View style={cardStyles.end}>
            {order.status === sellerReturnStatus.awaitsRefund ? (
              <>
                <MainButton
                  isSmall
                  kind="outlined"
                  title="取消退货"
                  onPress={() => askToCancel(order, '确定取消退货吗')}
                />
                <MainButton isSmall title="确认已退款" onPress={() => openRefund(order)} />
              </>
            ) : (
              <MainButton
                isSmall
                kind="outlined"
                title="退款凭证"
                onPress={() => setVouchers({ visible: true, order })}
              />
            )}
          </View>
        </View>
      )}
    </OpeningCard>
  );

  return (
    <PageFrame title="入库退货">
      <SearchView {...search} placeholder="单号、编码、商品名" />
      <TabView3 tabs={tabs} tabIndex={tab} tabNum={[counts?.wait_refund_count]} onTap={changeTab} />
      <PagedList pager={pager} renderItem={({ item }) => drawOrder(item)} />
      <ButtonBar
        buttons={[{ title: '入库退货', onPress: () => skipPage(page, 'BuildInQuitePage', { callback: reload }) }]}
      />
      {overlay}
      <CustomModal visible={vouchers.visible} title="退款凭证" onRequestClose={() => setVouchers({ visible: false })}>
        <View style={styles.vouchers}>
          <FactRow label="退款金额" value={<Sum fen={vouchers.order?.refund_amount} sign="¥" />} />
          <Thumbnails label="退款凭证" urls={vouchersOf(vouchers.order)} />
        </View>
      </CustomModal>
      <OrderFilter3 {...drawer} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({ vouchers: { minHeight: scaleSizeW(400), padding: scaleSizeW(32) } });
