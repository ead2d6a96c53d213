import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { PageFrame } from '@/ui/page/PageFrame';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { card } from '@/ui/styles';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { getMyBalanceRecord } from '../api';

const tabs = [
  { id: 'all', title: '全部', change_type: undefined },
  { id: 1, title: '充值', change_type: 1 },
  { id: 0, title: '使用', change_type: 0 },
];

/** What went into the care balance and out of it. */
export default function BalanceRecord() {
  const [change_type, setChangeType] = useState<number>();
  const pager = usePager({ ask: (paging) => getMyBalanceRecord({ ...paging, change_type }) });
  useOthersPaid(pager.refresh);
  return (
    <PageFrame title="余额记录">
      <TopTabs
        tabs={tabs}
        tabClick={(tab) => {
          setChangeType(tab.change_type);
          pager.reload();
        }}
      />
      <PagedList
        pager={pager}
        renderItem={({ item: { reason, created_at, type, change } }) => (
          <View style={styles.row}>
            <View style={styles.texts}>
              <Text style={styles.reason}>{reason}</Text>
              <Text style={textStyles.caption}>{created_at}</Text>
            </View>
            <Text style={[textStyles.title, { color: type === 1 ? colors.success : colors.danger }]}>
              {type === 1 ? '+' : '-'} ¥{Math.abs(change ?? 0) / 100}
            </Text>
          </View>
        )}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  row: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  texts: { flex: 1, gap: scaleSizeW(8) },
  reason: { ...textStyles.value, fontWeight: 'bold' },
});
