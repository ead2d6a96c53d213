'use dom';

// Single parts, since the bundler keeps whole packages.
import 'echarts/lib/chart/line';
import 'echarts/lib/component/grid';
import 'echarts/lib/component/tooltip';
import type { EChartsOption } from 'echarts';
import { init, use } from 'echarts/core';
import { CanvasRenderer } from 'echarts/renderers';
import type { DOMProps } from 'expo/dom';
import { useEffect, useEffectEvent, useRef } from 'react';
import { type renderChart, tickText } from './renderChart';

use(CanvasRenderer);

interface ChartPageProps {
  option: ReturnType<typeof renderChart>;
  /** The tooltip stands on another day. */
  onDay: (index: number) => Promise<void>;
  dom?: DOMProps;
}

/** The page inside the chart's web view; in a browser a part of the app's own page. */
export default function ChartPage({ option, onDay }: ChartPageProps) {
  const box = useRef<HTMLDivElement>(null);
  const tellDay = useEffectEvent(onDay);

  useEffect(() => {
    if (!box.current) return;
    const chart = init(box.current);
    const { yAxis, tooltip, series } = option;
    chart.setOption({
      ...option,
      tooltip: { ...tooltip, position: ([x], _, __, ___, { contentSize: [width] }) => [x - width / 2, 0] },
      yAxis: { ...yAxis, axisLabel: { ...yAxis.axisLabel, formatter: tickText } },
    } satisfies EChartsOption);
    chart.on('updateAxisPointer', (event) => {
      const [axis] = (event as { axesInfo: { value: number }[] }).axesInfo;
      if (axis) tellDay(axis.value);
    });
    const resizes = new ResizeObserver(() => {
      chart.resize();
      chart.dispatchAction({ type: 'showTip', seriesIndex: 0, dataIndex: series.data.length - 1 });
    });
    resizes.observe(box.current);
    return () => {
      resizes.disconnect();
      chart.dispose();
    };
  }, [option]);

  return <div ref={box} style={{ position: 'absolute', inset: 0 }} />;
}
