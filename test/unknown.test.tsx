/*
 * Checks that screens show what an answer holds and make up nothing for the fields it lacks. A row
 * of the table queues its answer for one endpoint, opens the screen and takes any taps that lead
 * on. Then the expected words must be there, and nothing may match the pattern of invented values.
 */
import { next } from '@platform/answer';
import { screen } from '@testing-library/react-native';
import { selectGoodsApi } from '@/features/consignment/api';
import { getMyExerciseList } from '@/features/courses/api';
import { getPriceData } from '@/features/prices/api';
import { getCourseProcess } from '@/features/school/api';
import { getTrustCount } from '@/features/verification/api';
import { all, type Name, open, type Place, take } from './quick';

const rows = (...data: object[]) => ({ data, current_page: 1, last_page: 1 });

/** An answer that lacks fields, what the screen then tells, and what it would have made up; `taps` lead there. */
const answers: [
  place: Place,
  endpoint: Parameters<typeof next>[0],
  data: object,
  told: string[],
  madeUp: RegExp,
  ...taps: Name[],
][] = [
  ['StudyProgressList', getCourseProcess, { task_progress: [{ type: 10 }] }, ['继续学习'], /^\d+%|\d\/\d/],
  [
    'StudyProgressList',
    getCourseProcess,
    { task_progress: [{ type: 10, finish_num: 0, total_num: 4 }, { type: 1 }] },
    ['0%', '0/4'],
    /\/0/,
  ],
  ['CreditCard', getTrustCount, { given: 0 }, ['收到的授信', '给出的授信 0'], /^收到的授信./],
  [
    'MyLesson',
    getMyExerciseList,
    rows({ id: 1, goods_name: '皮料' }, { id: 2, goods_name: '五金', question_count: 0 }),
    ['皮料', '共0题 五金'],
    /题 皮料/,
    '练习',
  ],
  ['CheckPriceDetail', getPriceData, rows({ origin: 106, price: 100 }), ['已售'], /.已售/],
  [
    'SendToSaleSelectGoods:returnable',
    selectGoodsApi,
    rows({ id: 1, stock_code: 'VQ1', goods_title: '手袋', cost_price: 100, retail_price: 0 }),
    ['手袋', '零售价：¥0'],
    /同行：|代理：|库存|级别/,
  ],
];

test.each(answers)('%s tells only what is in the answer', async (place, endpoint, data, told, madeUp, ...taps) => {
  // Queued before the screen opens, as opening it can already send the request.
  next(endpoint, { code: 0, data });
  await open(place);
  await take(taps);
  // Keeps the texts that weren't found, so a failure names them: with '0%' shown but not '0/4',
  // the list is ['0/4'].
  expect(told.filter((text) => all(text).length === 0)).toEqual([]);
  // `String` leaves the text as drawn. The usual normalizer trims it, and a blank after 收到的授信
  // would then escape the pattern.
  expect(screen.queryAllByText(madeUp, { normalizer: String }).length).toBe(0);
});
