import { ScrollView, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { thread } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getAddRecordList } from '../api';
import { InfoCard } from '../order/cards';
import { recordPhotos } from '../order/rules';

/** All that an estimate was submitted with, and the exchange about further photos. */
export default function PriceEstimateMsgPage({ route }: ScreenProps<'PriceEstimateMsgPage'>) {
  const { orderNum, valuation_merchant, hasStock } = route.params ?? {};
  const records = useRecord({
    ask: orderNum ? () => getAddRecordList({ order_number: orderNum }) : undefined,
    blank: [],
  });
  return (
    <PageFrame title="估价信息">
      <ScrollView contentContainerStyle={layout.page}>
        {valuation_merchant && <InfoCard item={valuation_merchant} hasStock={hasStock === 1} />}
        <View style={layout.card}>
          <SectionTitle title="补图记录" note={records.data?.length === 0 ? '暂无记录' : undefined} />
          <RecordView isSmall record={records}>
            {(list) =>
              list.map((record, index) => (
                <View key={index} style={styles.entry}>
                  <View style={styles.rail}>
                    <View style={styles.dot} />
                    {index < list.length - 1 && <View style={styles.line} />}
                  </View>
                  <View style={layout.column}>
                    <Text style={styles.title}>
                      {record.staff ? '待补图' : '提交补图'} {record.created_at}
                    </Text>
                    <PhotoGrid urls={recordPhotos(record)} />
                    <Text style={textStyles.label}>备注：{record.remark || '无'}</Text>
                  </View>
                </View>
              ))
            }
          </RecordView>
        </View>
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  entry: { flexDirection: 'row', gap: scaleSizeW(16) },
  rail: { alignItems: 'center', gap: scaleSizeW(8), paddingTop: scaleSizeW(12) },
  dot: { width: scaleSizeW(16), height: scaleSizeW(16), borderRadius: scaleSizeW(8), backgroundColor: colors.accent },
  line: thread,
  title: { ...textStyles.value, color: colors.accent },
});
