import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { aiResultFeedBack } from '@/core/api';
import { fenToYuan, formatPrice, getLevel } from '@/core/format/price';
import { useLockFn } from '@/core/lock';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Chart } from '@/ui/chart/Chart';
import { Chip } from '@/ui/form/Chip';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card, row } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { getAiSummary, getNewLevel } from '../api';
import { Amount, Change } from '../cards/Amount';
import { IncView } from '../cards/IncView';
import { smallText, spread } from '../cards/styles';
import type { StyleDetail } from '../types';
import { checkNull, trendMonths } from './rules';

const explanations = [
  { key: '零售二手行情价', value: '汇总二手市场行情并通过行情模型计算得出' },
  { key: '零售全新行情价', value: '汇总全新市场行情并通过行情模型计算得出' },
  { key: '涨跌幅', value: '基于历史行情价计算得出' },
];

const verdicts = [
  { result: 2, name: '偏低' },
  { result: 1, name: '准确' },
  { result: 3, name: '偏高' },
];

/** What a style is worth: its market prices, what shops pay in each grade, and the trend of that grade. */
export function MarketCards({ style, markId = 0 }: { style: StyleDetail; markId?: number }) {
  const item_id = style.id;
  const page = usePage();
  const [showInc, setShowInc] = useState(false);
  const [degree, setDegree] = useState(980);
  const [days, setDays] = useState(90);
  const summary = useRecord({ ask: () => getAiSummary({ item_id }), blank: {} });
  const trend = useRecord({
    ask: () => getNewLevel({ item_id, ...trendMonths(days), degree }),
    of: [degree, days],
    blank: [],
  });
  const grades = summary.data?.recycle_price_each_degree;
  const levelData = grades?.[degree];
  const range = [levelData?.min_recycle_price, levelData?.max_recycle_price];

  const confirmFeedBack = useLockFn(async (result: number) => {
    if (!levelData) return;
    const feedback = { spu_id: levelData.spu_id, price_id: levelData.id, result, identification_mark_id: markId };
    if (!(await succeed(aiResultFeedBack({ ...feedback, loading: true })))) return;
    ToastBox.show('提交成功');
    closePage(page);
  });

  return (
    <>
      <View style={[styles.card, styles.summary]}>
        <SectionTitle title="行情汇总" more="数据说明" onMore={() => setShowInc(true)} />
        <RecordView isSmall record={summary}>
          {(quotes) =>
            checkNull(quotes) ? (
              <Text style={styles.none}>该款式暂无行情数据</Text>
            ) : (
              <>
                <View style={styles.figures}>
                  <View style={styles.figure}>
                    <Text style={smallText}>零售二手行情价</Text>
                    <Amount size={40} fen={quotes.old_market} />
                    <Text style={smallText}>
                      涨跌幅 <Change of={style.average_market_price?.price_float_month} still="0%" />
                    </Text>
                  </View>
                  <View style={styles.figure}>
                    <Text style={smallText}>零售全新行情价</Text>
                    <Amount isPlain fen={quotes.new_market} />
                  </View>
                  <View style={styles.figure}>
                    <Text style={smallText}>公价</Text>
                    <Amount isPlain fen={quotes.pubilc_price_history?.[0]?.price} />
                  </View>
                </View>
                <View style={styles.chips}>
                  {[1000, 990, 980, 950].map((level) => (
                    <Chip
                      key={level}
                      role="radio"
                      text={getLevel(level)}
                      isChosen={level === degree}
                      style={styles.grade}
                      onPress={() => setDegree(level)}
                    />
                  ))}
                </View>
                <View style={styles.recycle}>
                  <Text style={textStyles.label}>回收参考价</Text>
                  <Text style={textStyles.title}>
                    {range.every(Boolean)
                      ? range.map((fen = 0) => `¥${formatPrice(fenToYuan(fen))}`).join(' - ')
                      : '--'}
                  </Text>
                </View>
                {levelData && (
                  <View style={styles.chips}>
                    <Text style={styles.question}>这个价格准吗？</Text>
                    {verdicts.map(({ result, name }) => (
                      <Chip key={result} text={name} onPress={() => confirmFeedBack(result)} />
                    ))}
                  </View>
                )}
              </>
            )
          }
        </RecordView>
      </View>

      <View style={styles.card}>
        <SectionTitle title="价格走势" note={getLevel(degree)}>
          <View style={styles.chips}>
            {[90, 180, 365].map((one) => (
              <Chip
                key={one}
                role="radio"
                text={`${one}天`}
                isChosen={one === days}
                style={styles.window}
                onPress={() => setDays(one)}
              />
            ))}
          </View>
        </SectionTitle>
        <View style={styles.chart}>
          <RecordView isSmall record={trend}>
            {(level) => <Chart data={level} />}
          </RecordView>
        </View>
      </View>
      <IncView show={showInc} title="行情汇总数据说明" msg={explanations} handleClose={() => setShowInc(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20) },
  // As high as with all prices, which come later.
  summary: { minHeight: scaleSizeW(527) },
  none: { ...textStyles.caption, margin: 'auto' },
  figures: { ...spread, alignItems: 'flex-start' },
  figure: { gap: scaleSizeW(6) },
  chips: { ...row, gap: scaleSizeW(12) },
  grade: { flex: 1, paddingHorizontal: 0 },
  window: { height: scaleSizeW(52), paddingHorizontal: scaleSizeW(12) },
  recycle: { ...spread, padding: scaleSizeW(24), borderRadius: scaleSizeW(12), backgroundColor: colors.accentSoft },
  question: { ...textStyles.caption, flex: 1 },
  chart: { height: scaleSizeW(360) },
});
