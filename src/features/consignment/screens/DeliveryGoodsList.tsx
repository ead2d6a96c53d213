import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { noPermissionToast } from '@/core/account/permission';
import { fenToSend, isHiddenPrice, startYuan } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSelectionSet } from '@/core/useSelectionSet';
import type { SettlePriceField } from '@/erp/common/codes/types';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { cardStyles } from '@/erp/common/list/cardParts';
import { SearchView } from '@/erp/common/list/SearchView';
import { usePriceBases } from '@/erp/common/usePriceBases';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { PagedList } from '@/ui/list/PagedList';
import { useSoonSettled } from '@/ui/page/Below';
import { PageFrame } from '@/ui/page/PageFrame';
import { HeaderSkeleton } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { PopoverMenu } from '@/ui/picker/PopoverMenu';
import { colors } from '@/ui/theme';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import {
  addConsignmentGoods,
  batchDeleteConsignmentGoods,
  batchEditConsignmentGoodsPrice,
  getConsignmentDetail,
  getConsignmentGoodsList,
  getConsignmentGoodsListCount,
} from '../api';
import { BasisChips, StateTabs } from '../parts/bars';
import { useTrace } from '../parts/ConsignmentExpressModal';
import { ConsignedCard, goodsStatusIcon, PriceField, PriceLine } from '../parts/cards';
import { DeliveryGoodsFilter } from '../parts/filters';
import { asPage, useStateList } from '../parts/useStateList';
import { VoucherModal } from '../parts/vouchers';
import { orderGoodsTabs, wholeYuan } from '../rules';
import { areAllPriced, canChangeGoods, openShipping, pricesToSend, type TypedPrices } from '../send/orders';
import { type ConsignmentOrderGoods, type GoodsCounts, orderStatus } from '../types';

/** The goods of one send-out order: add, remove and reprice them, and follow them once they are stored. */
export default function DeliveryGoodsList({ route: { params } }: ScreenProps<'DeliveryGoodsList'>) {
  const consignment_id = params?.id ?? 0;
  const page = usePage();
  const { shows } = usePriceBases();
  const selection = useSelectionSet();
  const { showTrace, overlay } = useTrace('order');
  const [chosenMode, setMode] = useState<'delete' | 'edit_price'>();
  const [typed, setTyped] = useState<TypedPrices>({});
  const [basis, setBasis] = useState<SettlePriceField>();
  const [showsVouchers, setShowsVouchers] = useState(false);

  const record = useRecord({
    ask: () => getConsignmentDetail({ id: consignment_id }),
    of: [consignment_id],
    focus: true,
  });
  const isKnown = useSoonSettled(record);
  const order = record.data;
  const mode = canChangeGoods(order?.status) ? chosenMode : undefined;
  const goBack = useLeaveQuestion(mode !== undefined && Object.keys(typed).length > 0);
  const { pager, counts, tabBar, search, drawer } = useStateList<ConsignmentOrderGoods, GoodsCounts>({
    tabs: orderGoodsTabs,
    takesTyped: true,
    end: 'once',
    focus: 'quiet',
    ask: ({ page: _, per_page, ...query }) => asPage(getConsignmentGoodsList({ ...query, consignment_id })),
    count: (conditions) => getConsignmentGoodsListCount({ ...conditions, consignment_id }),
  });

  const leaveMode = () => {
    setMode(undefined);
    selection.clearSet();
    setTyped({});
    setBasis(undefined);
  };
  const changed = () => {
    leaveMode();
    pager.reload();
    record.reload();
  };
  const send = useSendOrRenew(async () => {
    pager.refresh();
    record.reload();
    // What the desk or a colleague has taken out meanwhile would be refused again, also where a search hides it.
    const held = (await dataOf(asPage(getConsignmentGoodsList({ consignment_id }))))?.data.map(({ id }) => id);
    if (!held) return;
    for (const id of selection) if (!held.includes(id)) selection.removeItem(id);
    setTyped((prices) => Object.fromEntries(Object.entries(prices).filter(([id]) => held.includes(Number(id)))));
  }, consignment_id);

  const add = () =>
    skipPage(page, 'ConsignmentSelectGoods', {
      onSelect: (_, picked) => {
        const goods = picked.map(({ id, peer_price }) => ({
          goods_id: id,
          settle_price: fenToSend(wholeYuan(peer_price), peer_price),
        }));
        if (!areAllPriced(goods)) return noPermissionToast();
        send({
          call: () => addConsignmentGoods({ consignment_id, goods, loading: true }),
          isHarmless: true,
          successToast: '添加成功',
          onDone: changed,
        });
      },
    });

  const remove = () =>
    askUser({
      title: '删除寄出商品',
      content: '确定要删除该寄出商品吗？',
      handleConfirm: () =>
        send({
          call: () => batchDeleteConsignmentGoods({ consignment_id, ids: [...selection], loading: true }),
          isHarmless: true,
          successToast: '删除成功',
          onDone: changed,
        }),
    });

  const fill = (field: SettlePriceField) => {
    const filled = pager.rows.flatMap(({ id, stock_code, [field]: price }) =>
      isHiddenPrice(price) ? [] : [[id, { stock_code, yuan: startYuan(price) }] as const],
    );
    setBasis(field);
    setTyped({ ...typed, ...Object.fromEntries(filled) });
  };

  const savePrices = () => {
    const prices = pricesToSend(typed, pager.rows);
    if (prices.length === 0) return ToastBox.show('请先修改商品价格');
    const wrong = prices.find(({ fen }) => fen === null);
    if (wrong) return ToastBox.show(`编码${wrong.stock_code}价格错误`);
    const goods = prices.map(({ id, fen }) => ({ id, settle_price: Number(fen) }));
    return send({
      call: () => batchEditConsignmentGoodsPrice({ consignment_id, goods, loading: true }),
      lookIn: '寄出单',
      isEdit: true,
      form: goods,
      successToast: '修改成功',
      onDone: changed,
    });
  };

  const press = (id: number) => {
    Keyboard.dismiss();
    if (mode === 'delete') selection.toggleItem(id);
    // The list and the order load again when they come back to the front.
    else skipPage(page, 'DeliveryGoodsDetail', { consignment_id, id });
  };

  const menu = !mode && canChangeGoods(order?.status) && (
    <PopoverMenu
      title="操作"
      entries={[
        // Goods are added at their peer price, so only those who see it can add any.
        ...(shows('peer_price') ? [{ title: '添加商品', onPress: add }] : []),
        { title: '删除商品', onPress: () => setMode('delete') },
        { title: '修改价格', onPress: () => setMode('edit_price') },
      ]}
    />
  );

  return (
    <PageFrame
      isForm
      title={params?.title ?? order?.name}
      goBack={goBack}
      rightTitle={mode && '取消'}
      rightAction={leaveMode}
      rightView={menu || undefined}
    >
      <SearchView {...search} placeholder="搜索编码、商品名称" />
      {order?.status === orderStatus.stored && <StateTabs {...tabBar} counts={counts.status_count} />}
      {mode === 'edit_price' && (
        <View style={styles.bases}>
          <BasisChips value={basis} onChoose={fill} />
        </View>
      )}
      <PagedList
        pager={pager}
        footer={null}
        contentContainerStyle={cardStyles.page}
        // The tabs of a stored order stand above the rows.
        ListHeaderComponent={isKnown ? null : <HeaderSkeleton />}
        onRefresh={() => {
          pager.pull();
          record.reload();
        }}
        renderItem={({ item }) => (
          <ConsignedCard
            label="编码："
            code={item.stock_code}
            successToast="复制成功！"
            goods={item}
            stamp={goodsStatusIcon[item.status]}
            isChosen={mode === 'delete' ? selection.has(item.id) : undefined}
            onPress={mode === 'edit_price' ? undefined : () => press(item.id)}
          >
            {mode === 'edit_price' ? (
              <PriceField
                keyboardType="decimal-pad"
                value={typed[item.id]?.yuan ?? startYuan(item.settle_price)}
                onChangeText={(yuan) => setTyped({ ...typed, [item.id]: { stock_code: item.stock_code, yuan } })}
              />
            ) : (
              <PriceLine isPlain fen={item.plessa_cost_price} note={`数量: ${item.transfer_stock_num || 1}`} />
            )}
          </ConsignedCard>
        )}
      />
      {mode === 'delete' && (
        <SelectionBar
          rows={pager.rows}
          selection={selection}
          title="确认删除"
          unit="件"
          emptyText="请先选择商品"
          onSubmit={remove}
        />
      )}
      {mode === 'edit_price' && <ButtonBar buttons={[{ title: '确认修改', onPress: savePrices }]} />}
      {!mode && !order && record.failure && pager.rows.length > 0 && (
        <ButtonBar buttons={[{ title: '重新加载', kind: 'outlined', onPress: record.reload }]} />
      )}
      {!mode && order && (
        <ButtonBar
          buttons={[
            order.status === orderStatus.toSend && { title: '寄出发货', onPress: () => openShipping(page, order) },
            order.status > orderStatus.toSend && {
              title: '寄出物流',
              kind: 'outlined',
              onPress: () => showTrace(order),
            },
            order.status > orderStatus.toSign && { title: '签收凭证', onPress: () => setShowsVouchers(true) },
          ]}
        />
      )}
      <DeliveryGoodsFilter {...drawer} />
      <VoucherModal
        title="签收凭证"
        visible={showsVouchers}
        images={commaList(order?.sign_voucher)}
        onClose={() => setShowsVouchers(false)}
      />
      {overlay}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  bases: { paddingHorizontal: scaleSizeW(24), paddingBottom: scaleSizeW(16), backgroundColor: colors.card },
});
