import { answerHost } from '@/host/hostModule';
import { playSystem } from '@/host/platform';
import { NeededCategories } from './categories';
import { type Cycle, cycleIn, judge } from './live/cycle';
import { recognizeAllResult } from './pictures';
import { candidatesOf, isClear, rangeText, restOfWait } from './results/candidates';
import { infoLines } from './results/infoLines';
import type { DetectionEntry, PlatformItem } from './types';

const rules = { labels: NeededCategories, leastConfidence: 0.75, jewelryShare: 0.2 };
const thing = (area: number, category = 'HandBag', confidence = 0.9): DetectionEntry => ({
  category,
  confidence,
  drawBox: { x: 0, y: 0, width: area, height: 1 },
});
const after = (phase: Cycle['phase'], reports: DetectionEntry[][]) =>
  reports.reduce((cycle, found) => judge(cycle, found, rules, 100), cycleIn(phase));
const times = (count: number, area = 50) => Array.from({ length: count }, () => [thing(area)]);

test.each([
  ['feedback', [thing(20)], undefined],
  ['feedback', [thing(19)], 'tooSmall'],
  ['sampling', [thing(20)], 'tooSmall'],
  ['sampling', [thing(20, 'Ring')], undefined],
  ['sampling', [thing(20, 'Ring', 0.89)], 'tooSmall'],
  ['sampling', [thing(20, 'ACCESSORY')], 'tooSmall'],
  ['sampling', [thing(95)], undefined],
  ['sampling', [thing(96)], 'tooBig'],
  ['sampling', [thing(50), thing(1, 'Watch', 0.75)], 'tooMany'],
  ['sampling', [thing(50), thing(50, 'Watch', 0.74), thing(50, 'Cat')], undefined],
  ['held', [thing(1)], undefined],
] as const)('in %s, %j gives the guidance %s', (phase, found, guidance) => {
  expect(after(phase, [[...found]]).guidance).toBe(guidance);
});

test.each([
  ['ten steady boxes', 'sampling', times(10), true],
  ['nine', 'sampling', times(9), false],
  ['a gap', 'sampling', [...times(9), [], ...times(9)], false],
  ['a spread of exactly a fifth', 'sampling', [...times(1, 45), ...times(1, 55), ...times(9)], false],
  ['a small spread', 'sampling', [...times(1, 48), ...times(1, 52), ...times(8)], true],
  ['the first seconds', 'feedback', times(20), false],
] as [string, Cycle['phase'], DetectionEntry[][], boolean][])('capturing after %s', (_, phase, reports, isSteady) => {
  expect(after(phase, reports).phase === 'steady').toBe(isSteady);
});

test.each([
  ['android', 60],
  ['ios', 120],
] as const)('%s measures a box from its own edge, and a failed cut drops only its entry', async (system, originY) => {
  playSystem(system);
  const cut = jest.fn().mockResolvedValueOnce({ path: 'file:///cut' }).mockRejectedValue(new Error());
  answerHost('ImageResizer', 'createResizedImage', cut);
  const entry = { confidence: 1, boundingBox: { x: 0.125, y: 0.25, width: 0.5, height: 0.25 } };
  expect(await recognizeAllResult([entry, entry], 'file:///whole')).toMatchObject([{ path: 'file:///cut' }]);
  expect(cut.mock.calls[0][1].part).toEqual({ originX: 40, originY, width: 160, height: 60 });
});

const style = (id: number, ai_score?: number, more?: Partial<PlatformItem>) => ({ id, title: '', ai_score, ...more });

test('a repeated style counts once, with its later record', () => {
  const result = { items: [style(1, 0.9), style(2, 0.5)], similarPlatformItem: [style(3), style(1)] };
  expect(candidatesOf(result).map(({ id }) => id)).toEqual([2, 1, 3]);
});

test.each([
  [[0.5], 1, true],
  [[0.95, 0.84], 1, true],
  [[0.95, 0.85], 1, false],
  [[0.95], 2, false],
  [[], 1, false],
])('scores %j with %i things open the prices at once: %s', (scores, things, opens) => {
  expect(
    isClear(
      scores.map((score, id) => style(id, score)),
      things,
    ),
  ).toBe(opens);
});

test('a quick answer waits', () => expect([400, 1500, 2300].map(restOfWait)).toEqual([2000, 1000, 0]));

test.each([
  [123456, 123456, '¥12.35万', '¥12.35万'],
  [12345, 15000, '¥12,345 - ¥15,000', '¥12,345 - ¥15,000'],
  [0, 0, '--', '¥0'],
])('the range from %i to %i', (low, high, best, other) => {
  const average_market_price = {
    average_market_price: 1,
    min_average_market_price_month: low * 100,
    max_average_market_price_month: high * 100,
  };
  const item = style(1, 1, { average_market_price });
  expect([rangeText(item, true), rangeText(item, false)]).toEqual([best, other]);
});

test.each([
  [
    { category_id: 1, other_size: [{ size_name: '25' }, { size_name: '30' }] },
    ['材质:', '颜色:', '尺寸:', '其他尺寸:25,30'],
  ],
  [{ category_id: 157, width: 40, platform_item_watch_ext: {} }, ['表盘直径:40*0mm']],
  [{ category_id: 160 }, undefined],
])('the lines of %j', (fields, lines) => expect(infoLines(style(1, 1, fields))).toEqual(lines));
