/*
 * Finds goods that still need a type or a source, has the user mark some, and sends one update for
 * the marked ids. The current tab decides which of the two is asked for, and its fields steer the
 * request, the card warning, the dialog and the submit button. Rows come through the pager, the
 * marks are kept on top of that pager, and the choice made in the update dialog is sent with the
 * marked ids. After a successful update the rows are asked for again and the opening screen may
 * refresh too. One state says which of the three dialogs is open, so two are never shown at once.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { usePermission } from '@/core/account/permission';
import type { ScreenProps } from '@/core/navigation/routes';
import { isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { type ErpGoodsRecord, erpGoodsList } from '@/erp/common/api';
import type { FilterDrawerResult } from '@/erp/common/filter/types';
import { BatchUpdateFilter, formatFilterData } from '@/erp/common/goodsList/filters';
import { GoodsCard } from '@/erp/common/goodsList/GoodsRows';
import { SelectionBar } from '@/erp/common/goodsList/SelectionBar';
import { TabView3 } from '@/erp/common/list/TabView';
import { ConfirmDialog } from '@/ui/dialog/ConfirmDialog';
import { FilterButton } from '@/ui/form/FilterButton';
import { Icon } from '@/ui/Icon';
import { PagedList } from '@/ui/list/PagedList';
import { useMarks } from '@/ui/list/useMarks';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { erpUpdateGoods, type GoodsUpdate } from '../api';
import { UpdateModal } from '../list/UpdateModal';

/**
 * The id goes to the server as `update_type` and marks the current tab, and `field` is the
 * property a card checks for its warning. The order must match the order of `counts`: type first,
 * then source. `as const` keeps `kind` and `field` as literal types, so that `item[tab.field]` can
 * be checked by the compiler.
 */
const tabs = [
  { id: 1, name: '待更新类型', kind: 'type', field: 'goods_type', button: '更新商品类型' } as const,
  { id: 2, name: '待更新来源', kind: 'source', field: 'source', button: '更新商品来源' } as const,
];
type Tab = (typeof tabs)[number];

/**
 * Each line is also the React key of its text in the dialog, so two lines must not be the same.
 */
const notice = [
  'ERP版本升级，新增了商品类型和商品来源，原有数据需要手动更新：',
  '1. 商品类型：区分是回收还是寄卖，若不更新则无商品类型的商品无法开单、预定、移库等',
  '2. 商品来源：区分商品的客户，是同行和散客',
];

/** Gives goods from before there were types and sources the one or the other, many at a time. */
export default function BatchUpdate({ route }: ScreenProps<'BatchUpdate'>) {
  const [canSeeCost] = usePermission('is_show_cost');
  // Without the cast the state would take the type of the first entry alone, and `setTab` would
  // refuse the second.
  const [tab, setTab] = useState(tabs[0] as Tab);
  const [filter, setFilter] = useState<FilterDrawerResult>({});
  // Texts in the order of `tabs`. They change only with a successful reply, so a failed request
  // leaves the last figures standing.
  const [counts, setCounts] = useState(['0', '0']);
  // Starting at 'notice' shows the explanation each time the screen is mounted.
  const [open, setOpen] = useState<'notice' | 'filter' | 'update' | undefined>('notice');
  // Makes a close handler that works only while its own dialog is the open one. If
  // `close('filter')` fires after 'update' has opened, `current` is 'update' and stays as it is.
  const close = (own: typeof open) => () => setOpen((current) => (current === own ? undefined : current));

  const pager = usePager<ErpGoodsRecord>({
    perPage: 1000,
    end: 'once',
    ask: async (paging) => {
      // The filter is spread last, so a key in it wins over one of the same name before it. Both
      // `tab.id` and `filter` are read from the render this function was made in.
      const reply = await erpGoodsList({ ...paging, is_to_be_updated: 1, update_type: tab.id, ...filter });
      if (isOk(reply)) {
        // A count that the reply lacks becomes '0'; a reply with 12 and no source count gives
        // ['12', '0'].
        setCounts([reply.data?.pending_goods_type_count ?? 0, reply.data?.pending_source_count ?? 0].map(String));
      }
      // The pager gets the reply whether it succeeded or not, since the counts are only a side use
      // of it.
      return reply;
    },
  });
  const selection = useMarks(pager);

  const onTabPress = (next: Tab) => {
    // A tap on the current tab must not empty the rows and load them again.
    if (next === tab) return;
    setTab(next);
    // Goods of the other tab must not be given this one's update.
    pager.setRows([]);
    pager.reload();
  };
  const onFilter = (result: FilterDrawerResult) => {
    // What is stored is the formatted result, so the request and the filter button both work with
    // that form and not with the drawer's raw one.
    setFilter(formatFilterData(result));
    setOpen(undefined);
    pager.reload();
  };
  const send = useSendOnce(tab.kind);
  // The dialog closes before the request starts. The ids go as one text joined by commas: marks 3
  // and 8 give "3,8". `loading` is added for the call alone and is not part of `form`.
  const update = (choice: GoodsUpdate) => {
    setOpen(undefined);
    const form = { ...choice, ids: [...selection].join() };
    send({
      call: () => erpUpdateGoods({ ...form, loading: true }),
      lookIn: '商品详情',
      isEdit: true,
      form,
      successToast: '更新成功',
      // Updated goods should no longer stand in this list, so it is loaded again. `onRefresh` is
      // optional; the warehouse list passes its own reload here.
      onDone() {
        pager.reload();
        route.params?.onRefresh?.();
      },
    });
  };

  // A card warns only when the tab's field is exactly -1: on the first tab a `goods_type` of -1
  // shows '待更新类型！', and other values show nothing. Tapping a card toggles its mark by id.
  return (
    <PageFrame title="批量更新" rightView={<FilterButton filter={filter} onPress={() => setOpen('filter')} />}>
      <TabView3 tabs={tabs} tabIndex={tab.id} tabNum={counts} onTap={onTabPress} />
      <View style={styles.strip}>
        <Icon name="circle-exclamation-point" size={28} color={colors.warning} />
        <Text style={styles.stripText}>因旧数据缺失商品类型和来源，更新类型和来源体验更佳</Text>
      </View>
      <PagedList
        recycles
        pager={pager}
        renderItem={({ item }) => (
          <GoodsCard
            goods={item}
            canSeeCost={canSeeCost}
            isChosen={selection.has(item.id)}
            warning={item[tab.field] === -1 ? `${tab.name}！` : undefined}
            onPress={({ id }) => selection.toggleItem(id)}
          />
        )}
      />
      <SelectionBar
        rows={pager.rows}
        selection={selection}
        unit="件"
        title={tab.button}
        emptyText="请选择需要更新的商品"
        onSubmit={() => setOpen('update')}
      />
      <UpdateModal
        visible={open === 'update'}
        type={tab.kind}
        num={selection.size}
        handleCancel={close('update')}
        handleConfirm={update}
      />
      <BatchUpdateFilter visible={open === 'filter'} handleCancel={close('filter')} handleConfirm={onFilter} />
      <ConfirmDialog
        visible={open === 'notice'}
        title="温馨提示"
        contentView={notice.map((line) => (
          <Text key={line} style={styles.line}>
            {line}
          </Text>
        ))}
        notShowCancel
        confirmText="我已知晓"
        handleClose={close('notice')}
        handleConfirm={close('notice')}
      />
    </PageFrame>
  );
}

/**
 * `flex: 1` gives the strip's text the width that the icon leaves, so a long text wraps inside the
 * strip.
 */
const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(10),
    paddingVertical: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    backgroundColor: colors.warningSoft,
  },
  stripText: { flex: 1, color: colors.warning, fontSize: scaleSizeW(24) },
  line: { ...textStyles.label, alignSelf: 'stretch', marginBottom: scaleSizeW(12), lineHeight: scaleSizeW(42) },
});
