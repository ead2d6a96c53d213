import type { DOMProps } from 'expo/dom';
import { memo, Suspense } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { lazy } from '@/core/navigation/lazy';
import { Boundary } from '../page/Boundary';
import { textStyles } from '../theme';
import { useRevival } from '../web/useRevival';
import { type PriceDay, renderChart } from './renderChart';

interface ChartProps extends DOMProps {
  /** Left out while it loads. */
  data?: PriceDay[];
  /** Only the line: no tooltip and no labels. */
  is_hide?: boolean;
  /** Gets the day whose price the tooltip shows. */
  onChange?: (day: PriceDay) => void;
}

const ChartPage = lazy(() => import('./ChartPage'));

/** The average price over a run of days, as a line that fills its box. Further props go to the phone's web view. */
export const Chart = memo(({ data, is_hide, onChange, ...webView }: ChartProps) => {
  const { copy, ends } = useRevival();
  if (!data) return <View style={styles.chart} />;
  if (data.length === 0) {
    return (
      <View style={[styles.chart, styles.empty]}>
        <Text style={styles.text}>暂无数据</Text>
      </View>
    );
  }
  return (
    <View style={styles.chart}>
      <Boundary>
        <Suspense>
          <ChartPage
            key={copy}
            option={renderChart({ data, is_hide })}
            onDay={async (index) => onChange?.(data[index] as PriceDay)}
            // Else Android's web view keeps each finger to itself, and the page around the chart can't be scrolled there.
            dom={{ scrollEnabled: false, nestedScrollEnabled: false, ...ends, ...webView }}
          />
        </Suspense>
      </Boundary>
    </View>
  );
});
Chart.displayName = 'Chart';

const styles = StyleSheet.create({
  chart: { flex: 1 },
  empty: { alignItems: 'center', justifyContent: 'center' },
  text: textStyles.caption,
});
