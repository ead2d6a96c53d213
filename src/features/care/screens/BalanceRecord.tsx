import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { PaginationList, type PaginationListRef } from '@/ui/list/PaginationList';
import { PageFrame } from '@/ui/page/PageFrame';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { card } from '@/ui/styles';
import { TopTabs } from '@/ui/tabs/TopTabs';
import { colors, textStyles } from '@/ui/theme';
import { getMyBalanceRecord } from '../api';
import type { BalanceRecordEntry } from '../types';

const tabs = [
  { id: '', title: '全部' },
  { id: 1, title: '充值' },
  { id: 0, title: '使用' },
];

/** What went into the care balance and out of it. */
export default function BalanceRecord() {
  const [params, setParams] = useState<{ change_type: number | string }>({ change_type: '' });
  const list = useRef<PaginationListRef<BalanceRecordEntry>>(null);
  useOthersPaid(() => list.current?.reload());
  return (
    <PageFrame title="余额记录">
      <TopTabs tabs={tabs} tabClick={({ id }) => setParams({ change_type: id })} />
      <PaginationList
        ref={list}
        params={params}
        requestFunction={getMyBalanceRecord}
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
