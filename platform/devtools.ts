/*
 * Answers a goods list whose delay, failure and length the caller can choose.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { testGoods } from '@/features/devtools/api';
import { answer, page, Refusal } from './answer';
import { hasWord } from './records';

answer(testGoods, async ({ keyword, goods_status = 0, count, wait = 0, refuse, ...paging }, { world }) => {
  if (wait) await sleep(wait);
  if (refuse) throw new Refusal(50000, '服务器繁忙，请稍后再试');
  const fitting = world.goods.filter(
    (goods) => hasWord(keyword, goods.goods_title) && (!goods_status || goods.goods_status === goods_status),
  );
  // Positions stand in for rows: 3 fitting goods and a count of 7 give goods 1, 2, 3, 1, 2, 3, 1
  // with ids 1 to 7. With nothing fitting the length is 0, so the remainder below never divides by
  // zero.
  const places = Array.from({ length: fitting.length && (count ?? fitting.length) }, (_, index) => index);
  const { data, ...place } = page(places, paging);
  const rowAt = (index: number) => {
    const goods = fitting[index % fitting.length];
    return goods ? [{ ...goods, id: index + 1 }] : [];
  };
  return { ...place, data: data.flatMap(rowAt) };
});
