import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast } from '@/core/account/permission';
import { getMyShopDetail } from '@/core/api';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomUi } from '@/ui/bottom/BottomUi';
import { Stepper } from '@/ui/form/Stepper';
import { Icon } from '@/ui/Icon';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { Skeleton } from '@/ui/page/Skeleton';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { erpGoodsDetail, getShopType } from '../../api';
import { LabelRoll } from '../components/LabelRoll';
import { LabelView } from '../components/LabelView';
import { PrintProgressModal } from '../components/PrintProgressModal';
import { formatPrintParams, labelLayout, labelPage, type PrintParams, readPrintableFields } from '../label';
import { failureText, printArray } from '../printer';
import { useBatchPrint } from '../useBatchPrint';
import { usePrinter } from '../usePrinter';

/** Prints the label of one goods item, or those of a whole list. */
export default function PrintLabel({ route }: ScreenProps<'PrintLabel'>) {
  const { id, printParams, print_list = [] } = route.params ?? {};
  const [first] = print_list;
  const page = usePage();
  const { printer, withPrinter } = usePrinter();
  const given = printParams ?? (first && formatPrintParams(first));
  const goods = useRecord({
    ask: id && !printParams ? () => erpGoodsDetail({ id }) : undefined,
    of: [id],
    read: formatPrintParams,
    blank: given,
  });
  // The label settings are read again after a visit to them; a label can be printed without them.
  const shop = useRecord({
    ask: () => together(getShopType(), getMyShopDetail()),
    read: ([type, detail]) => readPrintableFields(detail?.printable_fields, type.shop_type),
    focus: true,
  });
  const fields = shop.data ?? {};
  const [copies, setCopies] = useState(1);

  const printGoodsLabel = (params: PrintParams) => printArray(labelLayout(params, fields), labelPage, 1, copies);
  const batch = useBatchPrint(print_list, {
    show: (item) => goods.change(() => formatPrintParams(item)),
    print: (item) => printGoodsLabel(formatPrintParams(item)),
  });

  const printOne = (params: PrintParams) =>
    withPrinter(() => {
      printGoodsLabel(params).catch((error) => ToastBox.show(failureText(error, '打印失败，请检查打印机')));
    });

  const onBatchPrint = () => (batch.isDone ? ToastBox.show('批量打印已完成') : withPrinter(batch.start));

  const openSettings = async () => {
    if (await hasPermisson('shop_setting')) openPage(page, 'ShopPrintSettingPage');
    else noPermissionToast();
  };

  const settings = () => (
    <Touch style={styles.settings} onPress={openSettings}>
      <Text style={styles.link}>打印配置</Text>
    </Touch>
  );

  return (
    <PageFrame title="打印标签" renderRight={settings}>
      <RecordView record={goods} empty={<EmptyUi3 msg="没有可打印的商品" />}>
        {(label) =>
          shop.loading && !shop.hasLoaded ? (
            <Skeleton />
          ) : (
            <>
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
                  <LabelView elements={labelLayout(label, fields)} page={labelPage} />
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
              <BottomUi
                title={first ? '批量打印' : '打印'}
                onPress={() => (first ? onBatchPrint() : printOne(label))}
              />
            </>
          )
        }
      </RecordView>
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
