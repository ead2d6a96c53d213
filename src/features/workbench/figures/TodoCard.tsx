/*
 * Shows the counts of waiting work in titled columns and opens the matching list when one is
 * tapped. The table `columns` drives everything: a cell names its count, the permission it needs,
 * the screen and a function that builds the screen's parameters. On a tap, open checks the
 * permission, works out whether the list must be narrowed to the user, and then navigates. Drawing
 * needs just the counts, so the same function also fills the waiting state.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast, type Right } from '@/core/account/permission';
import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import { goodsTypes, recoverStatus } from '@/core/codes/goods';
import { frontPage, openPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { RecordView } from '@/ui/page/RecordView';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import type { TodoKey, WorkTodoCounts } from '../types';

/**
 * null means that the list isn't narrowed to one person.
 */
type StaffFilter = { id: number; name: string } | null;

interface Cell {
  label: string;
  key: TodoKey;
  /**
   * Checked before the list opens, and also part of the name of the event that is reported.
   */
  right: Right;
  screen: RouteName;
  /**
   * A function, because the staff member is known only after the tap.
   */
  params: (staffInfo: StaffFilter) => object;
  /**
   * Shows the count in the danger colour, whatever its value, 0 included.
   */
  isLate?: boolean;
}

/**
 * The preset choice for the overdue filters, as an id with the name to show.
 */
const late = { id: 1, name: '已超时' };
/**
 * Builds the params function of a cell. own({ defaultTabIndex: 1 }) called with null gives {
 * staffInfo: null, defaultTabIndex: 1 }.
 */
const own =
  (more?: object) =>
  (staffInfo: StaffFilter): object => ({ staffInfo, ...more });
/**
 * This screen takes its filter twice: filterData holds bare ids, selectData the same choices with
 * their names. Both must be changed together, or the choices shown no longer match the filter.
 * Without a staff member staff_id is undefined in the first and null in the second.
 */
const unpaid = (staff: StaffFilter) => ({
  filterData: { recover_status: recoverStatus.unpaid, goods_type: goodsTypes.boughtIn, staff_id: staff?.id },
  selectData: {
    recover_status: { id: recoverStatus.unpaid, name: '未打款' },
    goods_type: { id: goodsTypes.boughtIn, name: '回收' },
    staff_id: staff && [staff],
  },
});
/**
 * `as const` keeps the literal texts, so that after spreading they still fit Right and RouteName.
 */
const locks = { right: 'goods_reserve', screen: 'PreGoodsList' } as const;
const orders = { right: 'order_sale', screen: 'SaleOrderListPage' } as const;
const afterSales = { right: 'order_sale_return', screen: 'AfterSalesOrderListPage' } as const;

/**
 * The keys are the column titles, and the columns are drawn in the order written here. Within a
 * column the keys of the cells must differ, as they identify the cells for React.
 */
const columns: Record<string, Cell[]> = {
  回收: [
    {
      label: '回收未打款',
      key: 'recovery_count',
      right: 'warehouse_goods_list',
      screen: 'WarehouseGoodsList',
      params: unpaid,
    },
    {
      label: '退回待退款',
      key: 'refund_not_pay_count',
      right: 'goods_in_return',
      screen: 'InQuitGoodsListPage',
      params: own(),
    },
  ],
  锁单: [
    { ...locks, label: '锁单中', key: 'reserve_count', params: own() },
    { ...locks, label: '锁单超时', key: 'reserve_timeout', params: own({ is_timeout: late }), isLate: true },
  ],
  订单: [
    { ...orders, label: '订单待发货', key: 'orders_count', params: own({ defaultTabIndex: 1 }) },
    {
      ...orders,
      label: '发货超时',
      key: 'orders_timeout',
      params: own({ defaultTabIndex: 1, is_send_timeout: late }),
      isLate: true,
    },
  ],
  售后: [
    { ...afterSales, label: '售后待退货', key: 'refund_gooods_count', params: own({ defaultTabIndex: 1 }) },
    { ...afterSales, label: '售后待退款', key: 'refund_pay_count', params: own({ defaultTabIndex: 2 }) },
  ],
};

/** Staff who are no administrators find the list narrowed to themselves. */
async function open({ right, screen, params }: Cell) {
  // Taken before the first await: by the time the permission and the staff member are known,
  // another page may be in front, and openPage should get the one that was tapped.
  const page = frontPage();
  // Without the permission a toast is all that happens: no event is reported and no page opens.
  if (!(await hasPermisson(right))) return noPermissionToast();
  const staff = await SessionStore.getStaffInfo();
  eventWithUserId('Erp.App.work_todo');
  eventWithUserId(`Erp.App.${right}`);
  // An administrator, or a session without staff info, gets null and so the list of everybody.
  openPage(page, screen, params(staff && !staff.is_admin ? { id: staff.id, name: staff.staff_name } : null));
}

/**
 * Called with {} while waiting: the counts stay blank, but labels and taps already work.
 */
const draw = (counts: WorkTodoCounts) => (
  <View style={styles.columns}>
    {Object.entries(columns).map(([title, cells]) => (
      <View key={title} style={styles.column}>
        <Text style={styles.title}>{title}</Text>
        {cells.map((cell) => (
          <Touch key={cell.key} style={styles.cell} onPress={() => open(cell)}>
            <Text style={[styles.count, cell.isLate && styles.late]}>{counts[cell.key]}</Text>
            <Text style={styles.label}>{cell.label}</Text>
          </Touch>
        ))}
      </View>
    ))}
  </View>
);

/** How much waits in each work list; a tap opens it. */
export const TodoCard = ({ record }: { record: LoadedRecord<WorkTodoCounts> }) => (
  <View style={styles.card}>
    <SectionTitle title="待办事项" />
    <RecordView isSmall record={record} waiting={draw({})}>
      {draw}
    </RecordView>
  </View>
);

/**
 * `count` has a fixed height, so the cells don't jump when the numbers arrive.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  columns: { flexDirection: 'row', gap: scaleSizeW(12) },
  column: { flex: 1, paddingVertical: scaleSizeW(14), borderRadius: scaleSizeW(16), backgroundColor: colors.field },
  title: { ...textStyles.caption, color: colors.body, fontWeight: 'bold', textAlign: 'center' },
  cell: { alignItems: 'center', paddingTop: scaleSizeW(14), paddingBottom: scaleSizeW(4) },
  count: {
    height: scaleSizeW(48),
    color: colors.text,
    fontSize: scaleSizeW(36),
    lineHeight: scaleSizeW(48),
    fontWeight: 'bold',
  },
  late: { color: colors.danger },
  label: { color: colors.caption, fontSize: scaleSizeW(22) },
});
