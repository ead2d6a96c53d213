import { domPage } from '@test/phone/domPage';
import type { DOMProps } from 'expo/dom';
import { Text } from 'react-native';
import type { renderChart } from '../renderChart';

/** Tests read the days and prices. */
export default domPage(({ option }: { option: ReturnType<typeof renderChart>; dom?: DOMProps }) =>
  option.series.data.map(({ name }) => <Text key={name}>{name}</Text>),
);
