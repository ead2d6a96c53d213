/*
 * Lets several people do random business for seven simulated days and checks each evening that the
 * books still add up. The seeded generator handed to meet makes the choices repeatable. Jobs come
 * from the selling, keeping and consigning tables; differing then compares shown figures with
 * their lists, and the world's records are searched for lost pieces, empty locks, wrong costs and
 * misplaced money.
 */
import { sumBy } from 'es-toolkit';
import { isOneOf } from '@/core/codes/isOneOf';
import { afterSaleStatus, saleStatus } from '@/core/codes/sales';
import { tradeStatus } from '@/core/codes/trade';
import { passTime } from '../clock';
import { balance, escrow, movementsOf } from '../money';
import { figuresOf, type Sale, salesOf, unitCostOf } from '../sales/records';
import { currentWorld } from '../server';
import { tradeOrders } from '../trade/records';
import { differing } from './compare';
import { consigningOf } from './consigning';
import { atDesk, inCharge, leftAtDesk, ofShop, work } from './figures';
import { keepingOf } from './keeping';
import { meet } from './people';
import { Refused } from './phone';
import { emptyLocks, lostPieces, unexplained } from './pieces';
import { sellingOf } from './selling';

/** Plays one week again: `SEED=7 npm test -- platform/books`. */
const seeds: number[] = process.env.SEED ? process.env.SEED.split(',').map(Number) : [1, 2];

/** Until money goes back to the buyer, an order has cost what all its pieces have. */
const costsTooLittle = (sale: Sale) =>
  sale.order_status !== saleStatus.closed &&
  sale.afterSales.every(({ paid, order_status }) => !paid && order_status !== afterSaleStatus.completed) &&
  figuresOf(sale).cost !== unitCostOf(sale) * sale.goods_num;

test.each(seeds)('after each day of work every figure is that of its list, seed %i', async (seed: number) => {
  let state = seed * 7919;
  const people = meet((below) => {
    // The product stays below 2 ** 53, so the remainder is exact. Seed 1 starts at 7919 and moves
    // to 382258049, which gives 9 for a limit of 10; a state of 0 would stay 0.
    state = (state * 48271) % 2147483647;
    return state % below;
  });
  const { owner, staff, peer, desk } = people;
  const jobs = Object.values({ ...sellingOf(people), ...keepingOf(people), ...consigningOf(people) });
  const views = [
    {
      who: 'owner',
      ask: owner,
      // Built anew at each check, because inCharge reads the date and the clock has moved on.
      lines: () => [...work(2), ...work(1, 1), ...ofShop, ...inCharge(), leftAtDesk('13800000001')],
    },
    { who: 'staff', ask: staff, lines: () => [...work(1, 11), ...ofShop] },
    { who: 'peer', ask: peer, lines: () => [...work(2), ...ofShop, ...inCharge()] },
    { who: 'desk', ask: desk, lines: () => [...work(2), ...ofShop, ...inCharge(), ...atDesk] },
  ];
  const world = currentWorld();
  const atFirst = unexplained(world);

  for (let day = 1; day <= 7; day += 1) {
    passTime(24 * 3600);
    for (let turn = 0; turn < 40; turn += 1) {
      try {
        await people.any(jobs)();
      } catch (error) {
        // A refused job uses up its turn and the day goes on; any other error fails the test.
        if (!(error instanceof Refused)) throw error;
      }
    }
    // One of them looks each evening, all on the last.
    for (const [place, { who, ask, lines }] of views.entries()) {
      // Day 1 falls to place 1, the staff, and day 4 to place 0, the owner; day 7 skips nobody.
      if (day < 7 && day % views.length !== place) continue;
      // An empty result adds no keys, so a failure prints the differing figures by name.
      expect({ day, who, ...(await differing(lines(), ask)) }).toEqual({ day, who });
    }
    expect(lostPieces(world, atFirst)).toEqual([]);
    expect(emptyLocks(world)).toEqual([]);
    expect(world.shops.flatMap(({ id }) => salesOf(world, id)).filter(costsTooLittle)).toEqual([]);
    for (const order of tradeOrders(world)) {
      const held = sumBy(movementsOf(world, escrow(order.order_no)), ({ amount }) => amount);
      const isHeld = isOneOf(order.status, [tradeStatus.toShip, tradeStatus.shipped, tradeStatus.atCentre]);
      // Money lies in escrow exactly while the order has one of the three statuses, and the sum
      // may not drop below zero.
      expect([order.order_no, held > 0, held < 0]).toEqual([order.order_no, isHeld, false]);
    }
    expect(movementsOf(world, balance(1)).every(({ left }) => left >= 0)).toBe(true);
  }
});
