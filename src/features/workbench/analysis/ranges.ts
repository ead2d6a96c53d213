/*
 * Turns pairs of day offsets into date ranges and finds the first rule that a range breaks.
 */
import { compareYear, getLastDay } from '@/core/format/date';
import type { AnalyRange } from '../types';

/** How many days back each quick range begins and ends. */
export const quickRanges: Record<string, [number, number] | undefined> = {
  今日: [0, 0],
  昨日: [1, 1],
  近7天: [6, 0],
  近30天: [30, 0],
  自定义: undefined,
};

/**
 * With offsets [6, 0] the range covers seven days, today included.
 */
export const rangeOf = ([first, last]: [number, number]): AnalyRange => ({
  begin_at: getLastDay(first),
  end_at: getLastDay(last),
});

/**
 * An empty text means the range is fine.
 */
export function rangeProblem({ begin_at, end_at }: AnalyRange) {
  if (!begin_at) return '请选择开始时间！';
  if (!end_at) return '请选择结束时间！';
  // Equal days pass, so a range may be a single day.
  if (begin_at > end_at) return '开始时间不能大于结束时间！';
  return compareYear(begin_at, end_at) ? '' : '时间范围不能大于1年！';
}
