import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { hasPermisson } from '@/core/account/permission';
import { SessionStore } from '@/core/account/session';
import { useLockFn } from '@/core/lock';
import { goBack } from '@/core/navigation/navigation';
import type { Reply } from '@/core/request/endpoint';
import { dataOf, isOk } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSignal } from '@/core/useSignal';
import { getShopType } from '@/erp/common/api';
import { consignmentSales } from '@/erp/common/codes/erpCommonConstants';
import { getFinanceRecycleCount } from '@/features/finance/api';
import { refundOrderCount, salesOrderCount } from '@/features/sales/api';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Icon } from '@/ui/Icon';
import { tileGrid, tileHeight } from '@/ui/IconTile';
import { glide, useMotion } from '@/ui/motion';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { DraggableGrid, GridScroll } from '@/ui/picker/DraggableGrid';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { countText } from '@/ui/tabs/countText';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { allPermissionFun, commonFun, setCommonFun } from '../api';
import { consignmentShop } from '../functions/ConsignmentTypeModal';
import { FunctionTile } from '../functions/FunctionTile';
import { useFunctions } from '../functions/useFunctions';
import type { FunctionEntry } from '../types';

const mostCommon = 12;

const shareGoods = {
  id: 'sale_goods_share',
  permission_name: '分享商品',
  description: '批量分享在售商品',
  front_end_tag: 'sale_goods_share',
};

/** A lost count doesn't hold up the others. */
const soon = <T,>(ask: () => Promise<Reply<T>>) => dataOf(withTimeout(ask, 5000));

/** What waits in the lists behind the tiles. The workbench's to-dos won't do: those of staff are only their own. */
async function loadBadges() {
  const may = await hasPermisson(['order_sale_delivery', 'order_sale_return', 'finance_recover_payment']);
  const [orders, afterSales, payments] = await Promise.all([
    may.order_sale_delivery ? soon(() => salesOrderCount()) : undefined,
    may.order_sale_return ? soon(() => refundOrderCount()) : undefined,
    may.finance_recover_payment ? soon(() => getFinanceRecycleCount({})) : undefined,
  ]);
  const data = {
    // An after-sale holds some orders up; they wait in a tab of their own.
    order_sale_delivery: (orders?.send ?? 0) - (orders?.refunding ?? 0),
    order_sale_return: (afterSales?.return_goods ?? 0) + (afterSales?.refund ?? 0),
    finance_recover_payment: payments?.status_0,
  };
  return { code: 0, data };
}

/** The server's groups, with those that the app adds. */
async function loadGroups() {
  const [functions, shop] = await Promise.all([allPermissionFun(), getShopType()]);
  if (!isOk(functions)) return functions;
  if (shop?.code !== 0) return shop && { ...shop, data: [] };
  const canShare = await hasPermisson('goods');
  const groups = (Array.isArray(functions.data) ? functions.data : [])
    .filter(({ children }) => children?.length)
    .map((group) =>
      canShare && group.front_end_tag === 'main_share'
        ? { ...group, children: [...(group.children ?? []), shareGoods] }
        : group,
    );
  const hasDesk = shop.data?.shop_type === consignmentShop && (await SessionStore.isBossAdmin());
  const data: FunctionEntry[] = hasDesk ? [consignmentSales, ...groups] : groups;
  return { ...functions, data };
}

/** Every function that the user may use; here the common ones are chosen and put in order. */
export function AllFeatures() {
  const groups = useRecord({ ask: loadGroups, focus: true });
  const saved = useRecord({ ask: () => commonFun(), blank: [], focus: true });
  const badges = useRecord<Record<string, number | undefined>>({
    ask: loadBadges,
    blank: {},
    focus: true,
    isQuiet: true,
  });
  /** Only while the common functions are edited. */
  const [edited, setEdited] = useState<FunctionEntry[]>();
  const { open, overlay } = useFunctions();
  const shake = useMotion(0);
  useSignal('rightsChange', () => {
    groups.reload();
    badges.reload();
  });
  const isChanged = edited !== undefined && edited !== saved.data;
  const leave = useLeaveQuestion(isChanged, () => goBack(Number.POSITIVE_INFINITY));

  const isChosen = (entry: FunctionEntry) => Boolean(edited?.some(({ id }) => id === entry.id));

  function refuse(text: string) {
    ToastBox.show(text);
    Animated.sequence([glide(shake, 15, 100), glide(shake, -15, 200), glide(shake, 0, 100)]).start();
  }

  function toggle(entry: FunctionEntry) {
    if (!edited) return;
    if (isChosen(entry)) setEdited(edited.filter(({ id }) => id !== entry.id));
    else if (edited.length >= mostCommon) refuse('常用应用最多添加12个');
    else setEdited([...edited, entry]);
  }

  const save = useLockFn(async (entries: FunctionEntry[]) => {
    if (entries.length === 0) return refuse('常用功能至少添加一个');
    if (!(await succeed(setCommonFun({ permission_id: entries.map(({ id }) => id), loading: true })))) return;
    saved.change(() => entries);
    setEdited(undefined);
  });

  const control = () =>
    saved.hasLoaded && (
      <Touch hitSlop={scaleSizeW(24)} onPress={() => (edited ? save(edited) : setEdited(saved.data))}>
        <Text style={[textStyles.value, edited && styles.confirm]}>{edited ? '确定' : '常用功能'}</Text>
      </Touch>
    );

  function markOf(entry: FunctionEntry) {
    if (edited) {
      const [name, fill] = isChosen(entry)
        ? (['circle-check', colors.hint] as const)
        : (['circle-plus', colors.accent] as const);
      return <Icon name={name} size={38} color={colors.inverse} fill={fill} />;
    }
    const count = countText(badges.data?.[entry.front_end_tag], 'plain', 99);
    return count ? <Text style={styles.badge}>{count}</Text> : null;
  }

  const drawCommon = (entries: FunctionEntry[]) =>
    edited ? (
      <DraggableGrid
        numColumns={4}
        itemHeight={tileHeight}
        data={edited.map((entry) => ({ ...entry, key: String(entry.id) }))}
        renderItem={(entry) => (
          <View>
            <FunctionTile entry={entry} style={styles.cell} />
            <RemoveMark label={`移除${entry.permission_name}`} style={styles.remove} onPress={() => toggle(entry)} />
          </View>
        )}
        onDragRelease={setEdited}
      />
    ) : (
      <View style={tileGrid}>
        {entries.map((entry) => (
          <FunctionTile key={entry.id} entry={entry} onPress={() => open(entry.front_end_tag)} />
        ))}
      </View>
    );

  return (
    <PageFrame title="全部功能" goBack={leave} renderRight={control}>
      <RecordView record={groups} also={[saved]}>
        {(list) => (
          <GridScroll contentContainerStyle={styles.page}>
            <Animated.View testID="common" style={[styles.group, { transform: [{ translateX: shake }] }]}>
              <SectionTitle title="我的常用" note={edited && `长按拖动排序 ${edited.length}/${mostCommon}`} />
              <RecordView isSmall record={saved}>
                {drawCommon}
              </RecordView>
            </Animated.View>
            {list.map(({ id, permission_name, children }) => {
              const entries = children?.filter(({ is_sales }) => !(edited && is_sales));
              if (!entries?.length) return null;
              return (
                <View key={id} testID={permission_name} style={styles.group}>
                  <SectionTitle title={permission_name} />
                  <View style={tileGrid}>
                    {entries.map((entry) => (
                      <FunctionTile
                        key={entry.id}
                        entry={entry}
                        mark={markOf(entry)}
                        onPress={() => (edited ? toggle(entry) : open(entry.front_end_tag))}
                      />
                    ))}
                  </View>
                </View>
              );
            })}
          </GridScroll>
        )}
      </RecordView>
      {overlay}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: scaleSizeW(48) },
  group: { ...card, gap: scaleSizeW(8), paddingBottom: scaleSizeW(8) },
  confirm: { color: colors.accent, fontWeight: 'bold' },
  cell: { width: '100%' },
  remove: { top: scaleSizeW(6), right: scaleSizeW(22) },
  badge: {
    minWidth: scaleSizeW(32),
    paddingHorizontal: scaleSizeW(8),
    borderRadius: scaleSizeW(16),
    overflow: 'hidden',
    backgroundColor: colors.danger,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(32),
    textAlign: 'center',
  },
});
