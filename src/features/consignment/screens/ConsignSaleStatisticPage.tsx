/*
 * Shows the sales and expected income of the user's consigned goods in a highlighted card and a
 * list of facts. One component serves two routes: the route's name picks the endpoint, and the
 * rest of the flow is the same. The phone is looked up inside the request, so each load asks for
 * it anew.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { cardStyles } from '@/erp/common/list/cardParts';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { consignIncomeStatistics, getConsignmentIncome } from '../api';
import { ownPhone } from '../consignor/TabList';
import { groupedYuan } from '../rules';

/** What the user's consigned goods have brought; a phone in the parameters is never trusted. */
export default function ConsignSaleStatisticPage({ route }: ScreenProps<'ConsignSaleStatisticPage'>) {
  const isRevenue = route.name === 'RevenueStatistics';
  const ask = isRevenue ? getConsignmentIncome : consignIncomeStatistics;
  // `blank` is an empty record, so each figure may be undefined when it is drawn.
  const record = useRecord({ ask: async () => ask({ phone: await ownPhone() }), blank: {} });
  // The figures are keyed by number. The fourth falls back to 0, so a missing count reads 0件. The
  // fifth is in fen and `groupedYuan` turns it into yuan: 1234500 fen are 12345 yuan.
  return (
    <PageFrame title="收益统计">
      <RecordView record={record}>
        {(figures) => (
          <>
            <View style={[cardStyles.card, styles.hero]}>
              <Text style={[textStyles.title, styles.white]}>寄卖统计收益</Text>
              <View style={cardStyles.line}>
                <Figure label="成交数" value={`${figures[4] ?? 0}件`} />
                <View style={styles.rule} />
                <Figure label="预计收益合计" value={`¥${groupedYuan(figures[5])}`} />
              </View>
            </View>
            <View style={cardStyles.card}>
              <FactRow label="累计售出商品数：" value={figures[3]} />
              <FactRow label={isRevenue ? '累计上架商品数：' : '当前上架商品数：'} value={figures[1]} />
              <FactRow label="累计退回商品数：" value={figures[2]} />
            </View>
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

/**
 * Takes an equal share of the row through `flex: 1`, and a long amount is cut to one line so that
 * both labels stay level.
 */
const Figure = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.figure}>
    <Text numberOfLines={1} style={[styles.value, styles.white]}>
      {value}
    </Text>
    <Text style={[textStyles.caption, styles.white]}>{label}</Text>
  </View>
);

const styles = StyleSheet.create({
  hero: { gap: scaleSizeW(36), paddingVertical: scaleSizeW(36), backgroundColor: colors.accent },
  white: { color: colors.inverse },
  figure: { flex: 1, alignItems: 'center', gap: scaleSizeW(8) },
  value: { fontSize: scaleSizeW(48), fontWeight: 'bold' },
  rule: { width: StyleSheet.hairlineWidth, height: scaleSizeW(72), backgroundColor: colors.inverse },
});
