import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { hasPermisson, noPermissionToast, type Right } from '@/core/account/permission';
import { getMyShopDetail } from '@/core/api';
import { buildSettings } from '@/core/config';
import { goBack, goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { useSignal } from '@/core/useSignal';
import { isANDROID } from '@/host/platform';
import { Icon } from '@/ui/Icon';
import { tileGrid } from '@/ui/IconTile';
import { Below } from '@/ui/page/Below';
import { RecordView } from '@/ui/page/RecordView';
import { type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { CommonStyles, card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { commonFun, workStatistics, workTodo } from '../api';
import { DataCard } from '../figures/DataCard';
import { TodoCard } from '../figures/TodoCard';
import { useFigures } from '../figures/useFigures';
import { CustomPageTop } from '../frame/CustomPageTop';
import { DateRange, usePeriod } from '../frame/DateRange';
import { FunctionTile } from '../functions/FunctionTile';
import { GoodsOpen } from '../functions/GoodsOpen';
import { useFunctions } from '../functions/useFunctions';
import { CustomerServiceDialog } from '../service/CustomerServiceDialog';
import type { FunctionEntry } from '../types';

/** The shop's day: its figures, what waits to be done, and the functions that the user needs most. */
export function Workbench() {
  const [period, setPeriod] = usePeriod();
  const [canScroll, setCanScroll] = useState(true);
  const [showsService, setShowsService] = useState(false);
  const shop = useRecord({ ask: () => getMyShopDetail(), focus: true, isQuiet: true }).data;
  const statistics = useFigures(workStatistics, {}, period);
  const todo = useFigures(workTodo, {}, period);
  const common = useRecord({ ask: () => commonFun(), blank: [], focus: true });
  const { open, overlay } = useFunctions();
  useSignal('onPanResponder', (isFree) => setCanScroll(isFree || !isANDROID()));

  const openIfAllowed = (tag: Right) => async () => ((await hasPermisson(tag)) ? open(tag) : noPermissionToast());

  const help = [
    ['PC版网址', 'monitor', () => copyText(buildSettings.erpWebConsole, '网址复制成功，请在电脑上打开')],
    ['帮助手册', 'book-open', () => goPage('WebView', { url: buildSettings.erpHelpPage })],
    ['专属客服', 'headset', () => setShowsService(true)],
  ] as const;

  return (
    <View style={CommonStyles.container_f7f8fa}>
      <CustomPageTop title={shop?.name} avatar={shop?.avatar} goBack={() => goBack()} />
      <ScrollView scrollEnabled={canScroll} contentContainerStyle={styles.page}>
        <DateRange period={period} onChange={setPeriod} />
        <DataCard record={statistics} />
        <TodoCard record={todo} />
        <GoodsOpen onBookIn={openIfAllowed('goods_in')} onSell={openIfAllowed('order_sale_create')} />
        <CommonFun record={common} itemPress={open} />
        <Below parts={[common]}>
          <View style={styles.help}>
            {help.map(([title, icon, press]) => (
              <Touch key={title} style={styles.row} onPress={press}>
                <Icon name={icon} size={36} color={colors.body} />
                <Text style={styles.title}>{title}</Text>
                <Icon name="chevron-right" size={32} color={colors.hint} />
              </Touch>
            ))}
          </View>
        </Below>
      </ScrollView>
      {overlay}
      <CustomerServiceDialog visible={showsService} onClose={() => setShowsService(false)} />
    </View>
  );
}

interface CommonFunProps {
  record: LoadedRecord<FunctionEntry[]>;
  itemPress: (tag: string) => unknown;
}

function CommonFun({ record, itemPress }: CommonFunProps) {
  return (
    <View style={card}>
      <SectionTitle title="常用功能" more="查看全部" onMore={() => goPage('ErpTab', { screen: '全部功能' })} />
      <RecordView isSmall record={record}>
        {(entries) => (
          <View style={tileGrid}>
            {entries.map((entry) => (
              <FunctionTile key={entry.id} entry={entry} onPress={() => itemPress(entry.front_end_tag)} />
            ))}
          </View>
        )}
      </RecordView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: scaleSizeW(48) },
  help: { ...card, paddingVertical: scaleSizeW(8) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16), height: scaleSizeW(92) },
  title: { ...textStyles.value, flex: 1 },
});
