/*
 * Draws price charts for data of different shapes, from a full year to none at all, plus a
 * thumbnail of the first. The large charts report the day being viewed into one shared state,
 * which the thumbnail's title prints.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Chart } from '@/ui/chart/Chart';
import type { PriceDay } from '@/ui/chart/renderChart';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';

/**
 * Numbers the months from the position and stores prices in hundredths: months(1280) gives
 * 2025-01-15 with 128000. More than 12 prices would produce months that do not exist.
 */
const months = (...yuan: number[]) =>
  yuan.map((price, index) => ({
    date: `2025-${String(index + 1).padStart(2, '0')}-15`,
    average_market_price: price * 100,
  }));

/**
 * The keys become the card titles. These are edge cases: a single point, prices of zero, a peak in
 * the middle and an empty list.
 */
const charts: Record<string, PriceDay[]> = {
  一年走势: months(18600, 18900, 18450, 19200, 20100, 19800, 20500, 21300, 20900, 21800, 22400, 22150),
  只有一天: months(1280),
  没有成交价: months(0, 0, 0),
  由低到高: months(100, 1000, 400),
  没有数据: [],
};

/** Price charts in all their forms. */
export default function ChartTests() {
  // Undefined until a chart reports a day, so the title then ends without a date.
  const [day, setDay] = useState<PriceDay>();
  return (
    <PageFrame title="图表">
      <ScrollView contentContainerStyle={styles.page}>
        {Object.entries(charts).map(([title, data]) => (
          <View key={title} style={styles.card}>
            <Text style={styles.title}>{title}</Text>
            <View style={styles.chart}>
              <Chart data={data} onChange={setDay} />
            </View>
          </View>
        ))}
        <View style={styles.card}>
          <Text style={styles.title}>缩略图 · 刚才查看 {day?.date}</Text>
          <View style={styles.chart}>
            <Chart data={charts.一年走势} is_hide />
          </View>
        </View>
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { padding: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  title: { ...textStyles.value, marginBottom: scaleSizeW(16), fontWeight: 'bold' },
  chart: { height: scaleSizeW(360) },
});
