/*
 * Builds the sample world once and checks that ids don't repeat within a table, that goods point
 * to rows that exist, and that their prices rise.
 */
import { makeWorld } from '.';

test('the sample world holds together', () => {
  const world = makeWorld();
  const ids = (rows: { id: number }[]) => new Set(rows.map(({ id }) => id));
  for (const [kind, rows] of Object.entries(world)) {
    if (Array.isArray(rows) && rows[0] && 'id' in rows[0])
      expect([kind, ids(rows as { id: number }[]).size]).toEqual([kind, rows.length]);
  }
  const known = { brands: ids(world.brands), series: ids(world.series), shops: ids(world.shops) };
  // Failing goods are collected rather than asserted singly, so a failure shows them all.
  const lost = world.goods.filter((goods) => {
    const { p_series, series } = goods.erp_goods_attribute;
    const prices = [goods.cost_price, goods.peer_price, goods.agent_price, goods.retail_price];
    const houses = goods.goods_warehouse_stocks.map(({ warehouse_id }) =>
      world.warehouses.find(({ id }) => id === warehouse_id),
    );
    // Prices of 100, 110, 120 and 150 pass, two equal ones fail; the first is held against 0. A
    // warehouse with shop_id 0 suits goods of any shop.
    return !(
      known.brands.has(goods.brand_id) &&
      known.series.has(p_series.id) &&
      known.series.has(series.id) &&
      known.shops.has(goods.shop_id) &&
      houses.every((house) => house && [0, goods.shop_id].includes(house.shop_id)) &&
      prices.every((price, index) => Number.isInteger(price) && price > (prices[index - 1] ?? 0))
    );
  });
  expect(lost).toEqual([]);
  expect(new Set(world.goods.map(({ stock_code }) => stock_code)).size).toBe(world.goods.length);
});
