import { priceTicks, renderChart, tickText } from './renderChart';

test.each([
  { values: [120, 150, 135], ticks: [110, 120, 130, 140, 150, 160] },
  { values: [0], ticks: [0, 250, 500, 750, 1000, 1250] },
  { values: [200], ticks: [-133, 200, 533, 866, 1200, 1533] },
  { values: [100, 1000], ticks: [-200, 100, 400, 700, 1000, 1300] },
  { values: [0, 0, 1000], ticks: [0, 250, 500, 750, 1000, 1250] },
])('the price axis of $values names $ticks', ({ values, ticks }) => {
  expect(priceTicks(values)).toEqual(ticks);
});

test('prices above 0 are named in units of ten thousand', () => {
  expect([15000, 12345, 0, -200].map(tickText)).toEqual(['1.5万', '1.23万', '0', '-200']);
});

test('days and prices become texts, in the order they came', () => {
  const { xAxis, series } = renderChart({
    data: [
      { date: '2024-05-31', average_market_price: 1234550 },
      { date: '2024-05-01', average_market_price: undefined },
    ],
  });
  expect(xAxis.data).toEqual(['05月', '05月']);
  expect(series.data).toEqual([
    { value: 12345.5, name: '2024-05-31  12345.5元' },
    { value: 0, name: '2024-05-01  0.00' },
  ]);
});
