import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { getMyShopDetail } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf, isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { BottomUi } from '@/ui/bottom/BottomUi';
import { Stepper } from '@/ui/form/Stepper';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { erpGoodsDetail, getShopType } from '../../api';
import { LabelRoll } from '../components/LabelRoll';
import { LabelView } from '../components/LabelView';
import { PrintProgressModal } from '../components/PrintProgressModal';
import {
  formatPrintParams,
  labelLayout,
  labelPage,
  type PrintableFields,
  type PrintParams,
  readPrintableFields,
} from '../label';
import { failureText, printArray } from '../printer';
import { useBatchPrint } from '../useBatchPrint';
import { usePrinter } from '../usePrinter';

/** Prints the label of one goods item, or those of a whole list. */
export default function PrintLabel({ route }: ScreenProps<'PrintLabel'>) {
  const { id, printParams, print_list = [] } = route.params ?? {};
  const [first] = print_list;
  const page = usePage();
  const isActive = useIsFocused();
  const { printer, withPrinter } = usePrinter();
  /** Null when there is nothing to print. */
  const [goods, setGoods] = useState<PrintParams | null | undefined>(
    printParams ?? (first && formatPrintParams(first)) ?? (id ? undefined : null),
  );
  const [fields, setFields] = useState<PrintableFields>();
  const [copies, setCopies] = useState(1);

  const printGoodsLabel = (params: PrintParams) => printArray(labelLayout(params, fields ?? {}), labelPage, 1, copies);
  const batch = useBatchPrint(print_list, {
    show: (item) => setGoods(formatPrintParams(item)),
    print: (item) => printGoodsLabel(formatPrintParams(item)),
  });

  useAsyncEffect(async () => {
    if (!id || printParams) return;
    const detail = await dataOf(erpGoodsDetail({ id, loading: true }));
    setGoods(detail ? formatPrintParams(detail) : null);
  }, []);

  // Again after a visit to the label settings.
  useAsyncEffect(async () => {
    if (!isActive) return;
    const load = Promise.all([getShopType({ loading: true }), getMyShopDetail({ loading: true })]);
    const [type, shop] = await load.catch(() => []);
    if (isOk(type) && isOk(shop)) setFields(readPrintableFields(shop.data.printable_fields, type.data.shop_type));
    else setFields((known) => known ?? {});
  }, [isActive]);

  const printOne = (params: PrintParams) =>
    withPrinter(() => {
      printGoodsLabel(params).catch((error) => ToastBox.show(failureText(error, '打印失败，请检查打印机')));
    });

  const onBatchPrint = () => (batch.isDone ? ToastBox.show('批量打印已完成') : withPrinter(batch.start));

  const openSettings = async () => {
    if (await hasPermisson('shop_setting')) skipPage(page, 'ShopPrintSettingPage');
    else noPermissionToast();
  };

  const settings = () => (
    <Touch style={styles.settings} onPress={openSettings}>
      <Text style={styles.link}>打印配置</Text>
    </Touch>
  );

  if (!goods || !fields) {
    return (
      <PageFrame title="打印标签" renderRight={settings}>
        {goods === null && <EmptyUi3 msg="没有可打印的商品" />}
      </PageFrame>
    );
  }
  return (
    <PageFrame title="打印标签" renderRight={settings}>
      <ScrollView contentContainerStyle={styles.page}>
        <Touch style={styles.card} onPress={() => skipPage(page, 'ConnectPrinter')}>
          <Icon name="printer" size={48} color={colors.text} />
          <Text numberOfLines={1} style={styles.name}>
            {printer?.name ?? '请选择打印机'}
          </Text>
          {printer && (
            <Text style={[styles.state, printer.connected && styles.connected]}>
              {printer.connected ? '已连接' : '未连接'}
            </Text>
          )}
          <Icon name="chevron-right" size={32} color={colors.caption} />
        </Touch>
        <View style={styles.label}>
          <LabelView elements={labelLayout(goods, fields)} page={labelPage} />
        </View>
        <View style={styles.card}>
          <Text style={styles.name}>{first ? '每件商品打印份数' : '打印份数'}</Text>
          <Stepper value={copies} max={99} onChange={setCopies} />
        </View>
        {first && (
          <View style={styles.card}>
            <Text style={styles.name}>已打印</Text>
            <Text style={styles.state}>
              {batch.count} / {print_list.length} 件
            </Text>
          </View>
        )}
        <LabelRoll />
      </ScrollView>
      <BottomUi title={first ? '批量打印' : '打印'} onPress={() => (first ? onBatchPrint() : printOne(goods))} />
      <PrintProgressModal
        visible={batch.isRunning}
        progress={Math.round((batch.count / print_list.length) * 100)}
        onCancel={batch.pause}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  settings: { height: scaleSizeW(88), justifyContent: 'center' },
  link: textStyles.value,
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: {
    minHeight: scaleSizeW(112),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(16),
    paddingHorizontal: scaleSizeW(24),
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  name: { ...textStyles.value, flex: 1 },
  state: { color: colors.caption, fontSize: scaleSizeW(26) },
  connected: { color: colors.accent },
  label: { alignItems: 'center', paddingVertical: scaleSizeW(8) },
});
