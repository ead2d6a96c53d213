import { Text } from 'react-native';
import type { renderChart } from '../renderChart';

/** Tests have no web view to draw in: they read the days and prices. */
export default function ChartPage({ option }: { option: ReturnType<typeof renderChart> }) {
  return option.series.data.map(({ name }) => <Text key={name}>{name}</Text>);
}
