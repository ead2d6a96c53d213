import type { EChartsOption } from 'echarts';

/** The average price of one day, in fen; the month stands second in `date`. */
export interface PriceDay {
  date: string;
  average_market_price?: number;
}

interface ChartData {
  data: PriceDay[];
  /** Only the line: no tooltip and no labels. */
  is_hide?: boolean;
}

/** The six values that the price axis names, the lowest first. */
export function priceTicks(values: number[]) {
  const low = Math.min(...values);
  const high = Math.max(...values);
  const top = low === high ? high + 1000 : high;
  if (low === 0) {
    const step = Math.trunc(top / 4);
    return [0, step, 2 * step, 3 * step, top, top + step];
  }
  const step = Math.trunc((top - low) / 3);
  return [low - step, low, low + step, low + 2 * step, top, top + step];
}

export const tickText = (value: number) => (value > 0 ? `${Math.round(value / 100) / 100}万` : String(value));
const monthText = (date: string) => (date ? `${date.split('-')[1]}月` : '');
const priceText = (value: number) => (value > 0 ? `${value}元` : '0.00');

const label = { color: '#999999', fontSize: 9 };
const blue = '#028BFE';

/** How a run of prices is drawn, as plain data: it travels into the chart's page, where no text becomes code. */
export function renderChart({ data, is_hide = false }: ChartData) {
  const rows = data.map(({ date = '', average_market_price = 0 }) => ({ date, value: average_market_price / 100 }));
  const ticks = priceTicks(rows.map((row) => row.value));
  return {
    animation: false,
    grid: { left: 4, right: 12, top: 8, bottom: 4, outerBoundsMode: 'same' },
    tooltip: {
      show: !is_hide,
      trigger: 'axis',
      alwaysShowContent: true,
      confine: true,
      renderMode: 'richText',
      formatter: '{b}',
      backgroundColor: blue,
      borderColor: blue,
      shadowColor: 'transparent',
      borderRadius: 2,
      padding: [3, 6],
      textStyle: { color: '#ffffff', fontSize: 11 },
      axisPointer: { type: 'line', lineStyle: { type: [2, 2], color: '#999999' } },
    },
    xAxis: {
      type: 'category',
      boundaryGap: false,
      data: rows.map((row) => monthText(row.date)),
      axisLabel: { ...label, show: !is_hide },
      axisTick: { show: false },
      axisLine: { onZero: false, lineStyle: { color: '#E2E4EA' } },
    },
    yAxis: {
      type: 'value',
      min: ticks[0],
      max: ticks[5],
      axisLabel: { ...label, show: !is_hide, customValues: ticks },
      axisTick: { show: false, customValues: ticks },
      splitLine: { show: !is_hide, lineStyle: { color: '#E2E4EA' } },
    },
    series: {
      type: 'line',
      data: rows.map(({ date, value }) => ({ value, name: `${date}  ${priceText(value)}` })),
      clip: false,
      showSymbol: false,
      symbol: 'circle',
      symbolSize: 8,
      itemStyle: { color: '#5B98FF', borderColor: '#d9e5fc', borderWidth: 2 },
      lineStyle: { color: blue, width: 2 },
      areaStyle: { color: blue, opacity: 0.12, origin: 'start' },
    },
  } satisfies EChartsOption;
}
