import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast, type Right } from '@/core/account/permission';
import { eventWithUserId } from '@/core/analytics';
import type { Amount } from '@/core/format/price';
import { yuanText } from '@/core/format/price';
import { publishGate } from '@/core/gates';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useToday } from '@/core/useToday';
import { getShopType } from '@/erp/common/api';
import { saasStaffList } from '@/features/staff/api';
import { askUser } from '@/ui/dialog/askUser';
import { Overlay } from '@/ui/dialog/Overlay';
import { Icon, type IconName } from '@/ui/Icon';
import { IconTile, tileGrid } from '@/ui/IconTile';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CommonStyles, card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { saasGoodsData, saasRefundData, saasSalesData } from '../api';
import { FigureGrid } from '../figures/FigureGrid';
import { GoodsOpen } from '../functions/GoodsOpen';
import { FirstVisit } from '../lite/FirstVisit';

interface Row {
  id: number;
  name: string;
}

const today = { id: 1, name: '今天' };
const periods = [today, { id: 2, name: '本周' }, { id: 3, name: '本月' }];
const everybody = { id: -1, name: '全部' };

/** Shops of these kinds neither book in nor sell here. */
const barredShops: Record<number, string | undefined> = { 1: '自营店铺', 2: '租赁店铺' };

const entries: { title: string; icon: IconName; router: RouteName; extra?: object; right?: Right }[] = [
  { title: '订单管理', icon: 'receipt-text', router: 'StockOrderListView' },
  { title: '我的店铺', icon: 'store', router: 'ShopDetailPage', extra: { isSelf: true } },
  { title: '我的商品', icon: 'shopping-bag', router: 'MyStockGoodsListView' },
  { title: '员工管理', icon: 'users-round', router: 'EmpManagerPage', right: 'shop_staff_permission' },
  { title: '仓库管理', icon: 'warehouse', router: 'ErpStockListPage' },
  { title: '关注商品', icon: 'heart', router: 'MyCollectPage' },
  { title: '店铺收藏', icon: 'star', router: 'MyFollowPage' },
  { title: '店铺二维码', icon: 'qr-code', router: 'ShopCodePage' },
  { title: '我的寄卖', icon: 'handshake', router: 'ConsignSaleGoodsListPage' },
  { title: '我的求购', icon: 'package-search', router: 'CtcFindList' },
  { title: '我的采购', icon: 'truck', router: 'PurchaseGoodsList', extra: { isBack: true } },
  { title: '经营分析', icon: 'chart-column', router: 'ManageAnalyPage' },
];

const yuan = (fen: Amount) => (fen == null ? fen : yuanText(fen));

const drawSales = (data: Partial<Record<string, Amount>>) => (
  <FigureGrid
    figures={[
      ['成交额 (元)', yuan(data.deal_price)],
      ['毛利 (元)', yuan(data.profit_price)],
      ['毛利率', data.profit_margin],
      ['开单数', data.num],
      ['退款额 (元)', yuan(data.refund_price)],
      ['退货率', data.return_rate],
    ]}
  />
);

const drawStock = ({ num, cost_price, peer_price, retail_price }: Partial<Record<string, Amount>>) => (
  <FigureGrid
    columns={2}
    figures={[
      ['库存数量', num],
      ['总成本 (元)', yuan(cost_price)],
      ['同行价货值 (元)', yuan(peer_price)],
      ['零售价货值 (元)', yuan(retail_price)],
    ]}
  />
);

/** The home of a small seller's shop: its sales, its stock, and the ways to its lists. */
export default function SaasHomePage() {
  const shop = useRecord({ ask: () => getShopType(), blank: { shop_type: 0 } });
  return (
    <PageFrame title="店铺管理">
      <RecordView record={shop}>{({ shop_type }) => <LiteHome barredAs={barredShops[shop_type]} />}</RecordView>
    </PageFrame>
  );
}

function LiteHome({ barredAs }: { barredAs?: string }) {
  const page = usePage();
  const [period, setPeriod] = useState(today);
  const [employee, setEmployee] = useState(everybody);
  const [open, setOpen] = useState<'period' | 'staff'>();

  const staff = useRecord({
    ask: () => saasStaffList({ page: 1, per_page: 1000 }),
    read: ({ data = [] }) => data.map(({ id, staff_name = '' }) => ({ id, name: staff_name.slice(0, 10) })),
    isQuiet: true,
  });
  const query = { time_type: period.id, ...(employee !== everybody && { employee_id: employee.id }) };
  const sales = useRecord({
    ask: () => together(saasSalesData(query), saasRefundData(query)),
    of: [query],
    renewOn: useToday(),
    read: ([sold, refunded]) => ({ ...sold, ...refunded }),
    blank: {},
    focus: true,
  });
  const goods = useRecord({ ask: () => saasGoodsData(), blank: {}, focus: true });
  useComeBack(() => eventWithUserId('SAAS.Home'));

  const bookIn = useLockFn(async () => {
    if (barredAs) return ToastBox.show(`${barredAs}不可入库`);
    const verdict = await publishGate(page);
    if (verdict === 'open') openPage(page, 'PutInGoods');
    if (verdict !== 'account') return;
    askUser({
      content: '入库前请先绑定收款账户',
      confirmText: '去绑定',
      handleConfirm: () => openPage(page, 'Setting'),
    });
  });
  const sell = () =>
    barredAs ? ToastBox.show(`${barredAs}不可开单`) : skipPage(page, 'MyStockGoodsListView', { forchoose: true });

  const enter = async ({ router, extra, right }: (typeof entries)[number]) =>
    !right || (await hasPermisson(right)) ? openPage(page, router, extra) : noPermissionToast();

  const filters = {
    period: { title: period.name, rows: periods, chosen: period, choose: setPeriod },
    staff: {
      title: employee === everybody ? '全部员工' : employee.name,
      rows: [everybody, ...(staff.data ?? [])],
      chosen: employee,
      choose: setEmployee,
    },
  };

  return (
    <>
      <View style={styles.bar}>
        {(['period', 'staff'] as const).map((name) => (
          <Touch key={name} style={styles.filter} onPress={() => setOpen(open === name ? undefined : name)}>
            <Text style={textStyles.value}>{filters[name].title}</Text>
            <Icon name={open === name ? 'chevron-up' : 'chevron-down'} size={28} color={colors.caption} />
          </Touch>
        ))}
      </View>
      <View style={CommonStyles.flex}>
        <ScrollView contentContainerStyle={styles.page}>
          <View style={styles.card}>
            <SectionTitle title="销售数据" />
            <RecordView isSmall record={sales} waiting={drawSales({})}>
              {drawSales}
            </RecordView>
          </View>
          <View style={styles.card}>
            <SectionTitle title="库存数据" />
            <RecordView isSmall record={goods} waiting={drawStock({})}>
              {drawStock}
            </RecordView>
          </View>
          <GoodsOpen onBookIn={bookIn} onSell={sell} />
          <View style={[card, tileGrid]}>
            {entries.map((entry) => (
              <IconTile key={entry.title} title={entry.title} icon={entry.icon} onPress={() => enter(entry)} />
            ))}
          </View>
        </ScrollView>
        <FirstVisit hasGoods={Number(goods.data?.num) > 0} />
        {open && <DropDown {...filters[open]} onClose={() => setOpen(undefined)} />}
      </View>
    </>
  );
}

interface DropDownProps {
  rows: Row[];
  chosen: Row;
  choose: (row: Row) => void;
  onClose: () => void;
}

const DropDown = ({ rows, chosen, choose, onClose }: DropDownProps) => (
  <Overlay isFirm style={styles.dim} onClose={onClose}>
    <ScrollView style={styles.panel}>
      {rows.map((row) => (
        <Touch
          key={row.id}
          accessibilityRole="radio"
          aria-checked={row.id === chosen.id}
          style={styles.row}
          onPress={() => {
            choose(row);
            onClose();
          }}
        >
          <Text style={[styles.rowText, row.id === chosen.id && styles.chosen]}>{row.name}</Text>
        </Touch>
      ))}
    </ScrollView>
  </Overlay>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', height: scaleSizeW(80), backgroundColor: colors.card },
  filter: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(8) },
  page: { paddingBottom: scaleSizeW(48) },
  card: { ...card, gap: scaleSizeW(20) },
  dim: { backgroundColor: 'rgba(0,0,0,0.2)' },
  panel: {
    flexGrow: 0,
    maxHeight: scaleSizeW(312),
    borderBottomLeftRadius: scaleSizeW(20),
    borderBottomRightRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  row: {
    justifyContent: 'center',
    height: scaleSizeW(78),
    marginHorizontal: scaleSizeW(32),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  rowText: { color: colors.caption, fontSize: scaleSizeW(26) },
  chosen: { color: '#0A73BF' },
});
