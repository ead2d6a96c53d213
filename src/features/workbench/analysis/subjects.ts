/*
 * Describes the subjects of the analysis as plain data: which summary to ask for, which of its
 * fields to show as figures, and which trends to chart. The requests are held as functions and
 * called with a range by whoever reads a subject. A figure or chart can thus be added here by an
 * entry, given a field in AnalySummary or an endpoint in api.ts.
 */
import type { Reply } from '@/core/request/endpoint';
import {
  produceInAnaly,
  produceOrderAnaly,
  productInMoneyTrendAnaly,
  productInTrendAnaly,
  productOrderMoneyTrendAnaly,
  productOrderTrendAnaly,
  profileAnaly,
  profilePercentTrendAnaly,
  profileTrendAnaly,
} from '../api';
import type { AnalyRange, AnalySummary } from '../types';

/**
 * Decides how a number is written: ManageLineChart turns fen into yuan, puts % after a percent and
 * leaves a count unconverted.
 */
export type Unit = 'fen' | 'count' | 'percent';

export interface Intro {
  title: string;
  text: string;
}

export interface Trend {
  title: string;
  unit: Unit;
  /**
   * Typed after one trend request; the others fit because api.ts builds them with the same helper.
   */
  request: typeof profileTrendAnaly;
}

export interface Subject {
  name: string;
  /**
   * Profit answers with one summary, the other two subjects with a list, so a reader has to handle
   * both forms.
   */
  summary: (range: AnalyRange) => Promise<Reply<AnalySummary | AnalySummary[]>>;
  /**
   * `key` is checked against AnalySummary, so a misspelt field doesn't compile. A figure without
   * intro has nothing to explain.
   */
  figures: { name: string; key: keyof AnalySummary; unit: Unit; intro?: Intro }[];
  trends: Trend[];
}

export const staffIntro = { title: '员工数据说明', text: '订单退货将扣除对应销售数据' };

/**
 * Exported by itself and also the first entry of subjects: both are the same object, so a change
 * shows in both places.
 */
export const profit: Subject = {
  name: '利润',
  summary: profileAnaly,
  figures: [
    { name: '毛利润', key: 'profit_price', unit: 'fen' },
    { name: '毛利率', key: 'profit_margin', unit: 'percent' },
    {
      name: '其他收入',
      key: 'other_profit_price',
      unit: 'fen',
      intro: { title: '其他收入说明', text: '由于退货所导致的经营收入' },
    },
  ],
  trends: [
    { title: '毛利润趋势', unit: 'fen', request: profileTrendAnaly },
    { title: '毛利率趋势', unit: 'percent', request: profilePercentTrendAnaly },
  ],
};

export const subjects: Subject[] = [
  profit,
  {
    name: '入库',
    summary: produceInAnaly,
    figures: [
      { name: '入库商品数', key: 'num', unit: 'count' },
      {
        name: '入库商品货值',
        key: 'peer_price',
        unit: 'fen',
        intro: { title: '入库商品货值说明', text: '统计商品同行价' },
      },
    ],
    trends: [
      { title: '入库数量趋势', unit: 'count', request: productInTrendAnaly },
      { title: '入库货值趋势', unit: 'fen', request: productInMoneyTrendAnaly },
    ],
  },
  {
    name: '开单',
    summary: produceOrderAnaly,
    figures: [
      { name: '开单商品数', key: 'num', unit: 'count' },
      {
        name: '开单商品货值',
        key: 'deal_price',
        unit: 'fen',
        intro: { title: '开单商品货值说明', text: '统计商品成交价' },
      },
    ],
    trends: [
      { title: '开单数量趋势', unit: 'count', request: productOrderTrendAnaly },
      { title: '开单货值趋势', unit: 'fen', request: productOrderMoneyTrendAnaly },
    ],
  },
];
