import type { DOMProps } from 'expo/dom';
import { memo, Suspense } from 'react';
import { StyleSheet, View } from 'react-native';
import { lazy } from '@/core/lazy';
import { type PriceDay, renderChart } from './renderChart';

interface ChartProps extends DOMProps {
  data?: PriceDay[];
  /** Only the line: no tooltip and no labels. */
  is_hide?: boolean;
  /** Gets the day whose price the tooltip shows. */
  onChange?: (day: PriceDay) => void;
}

const ChartPage = lazy(() => import('./ChartPage'));

/** The average price over a run of days, as a line that fills its box. Further props go to the phone's web view. */
export const Chart = memo(({ data = [], is_hide, onChange, ...webView }: ChartProps) => (
  <View style={styles.chart}>
    {data.length > 0 && (
      <Suspense>
        <ChartPage
          option={renderChart({ data, is_hide })}
          onDay={async (index) => onChange?.(data[index] as PriceDay)}
          dom={{ scrollEnabled: false, ...webView }}
        />
      </Suspense>
    )}
  </View>
));
Chart.displayName = 'Chart';

const styles = StyleSheet.create({ chart: { flex: 1 } });
