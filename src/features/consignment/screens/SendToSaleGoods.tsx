/*
 * Shows the goods of one transfer and lets each side do its part: the sender adds goods and
 * chooses the price basis, the receiver checks the goods and confirms them into stock. Two sources
 * run side by side, the transfer's record and the paged goods, and each request for goods also
 * renews the record unless that is already loading. Route params fill in for the record until it
 * arrives. From the two come the flags that decide which buttons, notices and selections appear.
 * Removal works on marks, which exclude stamped lines.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { shelfStatus } from '@/core/codes/goods';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { priceObj } from '@/erp/common/codes/erpCommonConstants';
import type { SettlePriceField } from '@/erp/common/codes/types';
import { categoryTabs } from '@/erp/common/goodsList/filters';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { SearchView } from '@/erp/common/list/SearchView';
import { SortView } from '@/erp/common/list/SortView';
import { usePriceBases } from '@/erp/common/usePriceBases';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { askUser } from '@/ui/dialog/askUser';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { useMarks } from '@/ui/list/useMarks';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { useSendOrRenew } from '@/ui/useSendOrRenew';
import { addSendToSaleGoods, changeSalePrice, receiveConfirm, sendToSaleGoods, sentTosaleDetail } from '../api';
import { NoticeBand, StateTabs } from '../parts/bars';
import { ConsignedCard, PriceLine } from '../parts/cards';
import { confirmSeen } from '../parts/confirmSeen';
import { FilterSendToSale } from '../parts/filters';
import { useStateList } from '../parts/useStateList';
import { removeLines, stampOf } from '../transfer/lines';
import { type SendToSaleItem, transferStatus } from '../types';

/**
 * The category id travels in the tab's status field, the one that useStateList passes on, and ask
 * renames it back. An id of 0 becomes undefined, so that tab sends no category.
 */
const tabs = categoryTabs.map(({ id, name }) => ({ name, status: id || undefined }));

/**
 * The blank text at 0 also serves goods without a shelf status, since the tag falls back to 0.
 */
const shelfTexts: Record<number, string> = { 0: '', [shelfStatus.off]: '已下架', [shelfStatus.on]: '已上架' };

/** The goods of one transfer: the sender fills and prices it, the receiver checks it and books it in. */
export default function SendToSaleGoods({ route: { params } }: ScreenProps<'SendToSaleGoods'>) {
  const { transfer_id = 0, transfer_type } = params ?? {};
  const isReceiver = transfer_type === 1;
  const page = usePage();
  const { bases, shows } = usePriceBases();
  const [isSelecting, setIsSelecting] = useState(false);
  // Holds a basis only while the request to change it is running; otherwise it is undefined and
  // the record's value counts.
  const [chosenBasis, setChosenBasis] = useState<SettlePriceField>();
  const [showsBases, setShowsBases] = useState(false);

  const record = useRecord({ ask: () => sentTosaleDetail({ id: transfer_id }), of: [transfer_id], focus: true });
  const transfer = record.data;
  const { pager, tabBar, search, drawer, refresh } = useStateList<SendToSaleItem>({
    tabs,
    perPage: 100,
    takesTyped: true,
    focus: 'quiet',
    // Besides fetching goods, this closes the list of price bases and renews the record, so that
    // status and basis do not lag behind the goods. The check on loading spares a second request
    // when the record is already on its way.
    ask: ({ status: category_id, ...query }) => {
      setShowsBases(false);
      if (!record.loading) record.reload();
      return sendToSaleGoods({ ...query, category_id, transfer_id });
    },
  });
  const renew = () => {
    record.reload();
    refresh();
  };
  const edit = useSendOrRenew(renew, transfer_id);
  const send = useSendOrRenew(renew);
  // The first known value wins: the choice being saved, then the loaded record, then the route,
  // then peer_price. On opening, the route's basis is therefore shown until the record brings its
  // own.
  const basis = chosenBasis ?? transfer?.settle_price_field ?? params?.settle_price_field ?? 'peer_price';
  const status = transfer?.status ?? params?.transfer_status;
  // send_is_del exists on the loaded record alone, so confirming is impossible before that
  // arrives, even if the route already says takenUp. A transfer that the sender has deleted cannot
  // be confirmed either.
  const canConfirm = isReceiver && status === transferStatus.takenUp && transfer?.send_is_del === 0;
  const canFill = !isReceiver && status !== transferStatus.confirmed;
  // A stamped line can be neither marked nor opened. The marks below work on these rows instead of
  // the pager's full set, so a selection cannot reach a stamped line.
  const selectable = pager.rows.filter((line) => !stampOf(line, isReceiver));
  const selection = useMarks({ ...pager, rows: selectable });

  // Marks are cleared on entering as well as on leaving the mode, so none survive from an earlier
  // selection.
  const setSelecting = (isOn: boolean) => {
    setIsSelecting(isOn);
    selection.clearSet();
  };

  const add = () =>
    skipPage(page, 'SendToSaleSelectGoods', {
      // The selecting page returns ids, which are sent as one string: 4 and 9 become "4,9".
      onSelect: (ids) =>
        edit({
          call: () => addSendToSaleGoods({ transfer_id, goods_ids: ids.join(), loading: true }),
          isHarmless: true,
          successToast: '添加成功',
          onDone: () => pager.reload(),
        }),
    });

  const remove = () =>
    askUser({
      title: '删除',
      content: '确认删除选中商品？',
      handleConfirm: () =>
        edit({
          call: () => removeLines(isReceiver, transfer_id, [...selection]),
          isHarmless: true,
          successToast: '删除成功',
          onDone() {
            // The receiver's lines vanish at once, without waiting for the reload. This needs the
            // marks, so it stands before setSelecting, which clears them.
            if (isReceiver) pager.setRows((rows) => rows.filter(({ id }) => !selection.has(id)));
            setSelecting(false);
            pager.reload();
          },
        }),
    });

  // Changes the basis for the whole transfer. The new name shows while the request runs and is
  // withdrawn if it fails.
  const onChangePrice = (settle_price_field: SettlePriceField) => {
    setShowsBases(false);
    edit({
      call() {
        setChosenBasis(settle_price_field);
        // finally runs after success and failure alike: a failed change falls back to the record's
        // basis, and a successful one is written into the record by onDone.
        return changeSalePrice({ transfer_id, settle_price_field, loading: true }).finally(() =>
          setChosenBasis(undefined),
        );
      },
      lookIn: '寄卖传送商品列表',
      isEdit: true,
      form: settle_price_field,
      successToast: '修改成功',
      // The record is patched on the spot, so the label need not wait for a request; the goods are
      // reloaded because their settlement prices hang on the basis.
      onDone() {
        record.change({ settle_price_field });
        pager.reload();
      },
    });
  };

  const checkInbound = () =>
    askUser({
      title: '确认入库',
      content: '是否确认入库该寄卖传送商品？',
      handleConfirm: () =>
        send({
          // confirmSeen receives the transfer as the user has it on screen, a way to read it
          // afresh and the booking itself, so that it can tell whether the transfer has changed
          // since it was checked.
          call: () =>
            confirmSeen({
              seen: transfer,
              ask: () => sentTosaleDetail({ id: transfer_id }),
              confirm: () => receiveConfirm({ transfer_id, loading: true }),
            }),
          isHarmless: true,
          // The confirmation counts as done when a fresh read shows the status confirmed,
          // whichever request brought it about.
          find: async () => (await dataOf(sentTosaleDetail({ id: transfer_id })))?.status === transferStatus.confirmed,
          successToast: '确认入库成功',
          onDone: () => {
            // Patching the status makes canConfirm false immediately, so the button and the notice
            // disappear before the reload answers.
            record.change({ status: transferStatus.confirmed });
            pager.reload();
          },
        }),
    });

  // In selection mode a tap toggles the mark. Otherwise it opens the line with the status and
  // basis in force here, which may be newer than the route params of this page.
  const press = ({ id, transfer_detail_id }: SendToSaleItem) => {
    if (isSelecting) return selection.toggleItem(id);
    // Handed to the detail page, which calls it after removing the line: the row goes at once, and
    // the refresh then brings the list in line.
    const delGoods = () => {
      pager.drop(id);
      refresh();
    };
    skipPage(page, 'SendToSaleGoodsDetail', {
      transfer_detail_id,
      transfer_type,
      transfer_status: status,
      transfer_id,
      settle_price_field: basis,
      delGoods,
    });
  };

  // The receiver can remove lines until the transfer is confirmed, the sender at any status; both
  // need at least one line without a stamp.
  const canRemove = selectable.length > 0 && (!isReceiver || status !== transferStatus.confirmed);
  // While selecting, the header action cancels and the selection bar replaces the buttons below.
  // The search bar offers its filter once the transfer is confirmed and hides it before.
  return (
    <PageFrame
      title={params?.page_title ?? '寄卖传送商品列表'}
      rightTitle={isSelecting ? '取消' : canRemove ? '删除商品' : undefined}
      rightStyle={!isSelecting && styles.red}
      rightAction={() => setSelecting(!isSelecting)}
    >
      <SearchView {...search} hideFilter={status !== transferStatus.confirmed} placeholder="请输入商品名" />
      <StateTabs {...tabBar} />
      {canConfirm && (
        <NoticeBand text="请核对传送的商品和结算价是否准确无误，确认后会自动将商品同步至仓库并保持下架状态" />
      )}
      {canFill && (
        <Touch style={styles.basis} onPress={() => setShowsBases(!showsBases)}>
          <Text style={textStyles.label}>结算价默认为</Text>
          <Text style={styles.blue}>{priceObj[basis]?.name}</Text>
          <Icon name={showsBases ? 'chevron-up' : 'chevron-down'} size={28} color={colors.accent} />
        </Touch>
      )}
      <View style={styles.list}>
        <PagedList
          recycles
          pager={pager}
          renderItem={({ item }) => {
            // The stamp settles how the card behaves: with one, it has no mark and no press
            // action. The price turns into a dash when the sender's user may not see the basis in
            // force.
            const stamp = stampOf(item, isReceiver);
            return (
              <ConsignedCard
                label={isReceiver ? undefined : '编码：'}
                code={item.stock_code}
                successToast="复制成功！"
                end={
                  <Tag
                    text={shelfTexts[item.goods_status_v2 ?? 0]}
                    tone={item.goods_status_v2 === shelfStatus.on ? 'accent' : 'grey'}
                  />
                }
                goods={item}
                stamp={stamp}
                isChosen={isSelecting && !stamp ? selection.has(item.id) : undefined}
                onPress={stamp ? undefined : () => press(item)}
              >
                <PriceLine
                  isPlain
                  label="结算价:"
                  sign="￥"
                  fen={isReceiver || shows(basis) ? item.settle_price : '-'}
                  note={`数量 ${item.transfer_stock_num ?? 0}`}
                />
              </ConsignedCard>
            );
          }}
        />
        <SortView
          visible={showsBases}
          listData={bases.map(({ name }) => name)}
          sortSel={priceObj[basis]?.name ?? ''}
          onTapSe={(_, index) => onChangePrice(bases[index]?.id ?? basis)}
          onTapHide={() => setShowsBases(false)}
        />
      </View>
      {isSelecting ? (
        <SelectionBar rows={selectable} selection={selection} title="确认" unit="件" onSubmit={remove} />
      ) : (
        <ButtonBar
          buttons={[
            !transfer && Boolean(record.failure) && { title: '重新加载', kind: 'outlined', onPress: record.reload },
            // The user's own change is no news that the confirmation would warn of.
            canConfirm && { title: '核对无误，确认入库', disabled: record.loading, onPress: checkInbound },
            canFill && { title: '添加商品', onPress: add },
          ]}
        />
      )}
      <FilterSendToSale {...drawer} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  red: { color: colors.danger },
  blue: { ...textStyles.value, color: colors.accent },
  basis: {
    height: scaleSizeW(80),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.card,
  },
  list: { flex: 1 },
});
