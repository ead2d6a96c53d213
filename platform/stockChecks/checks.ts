/*
 * Runs stock checks, in which chosen staff count the goods of a shop against the books.
 * `saveStockCheck` fixes the rows to be counted, one for each goods item and warehouse in scope,
 * and checkers then fill in `counted` row by row, by row id or by scanned code. Every count goes
 * through `count`, and the figures in lists and details are worked out from the rows by `tally` at
 * each request. A check goes from running to finished, after which it takes no more counts.
 * Counting and finishing record results here and move no stock.
 */
import { uniqBy } from 'es-toolkit';
import * as api from '@/features/stockChecks/api';
import { type CheckGoodsQuery, type Count, checkStatus, countedStatus } from '@/features/stockChecks/types';
import { answer, type Call, page, Refusal } from '../answer';
import { now, nowText } from '../clock';
import { shownTo } from '../erp/goods';
import { search } from '../goods/search';
import { byId, found, hasWord, isAmong, nextId } from '../records';
import { shopGoods, staffOf } from '../standing';
import { type Goods, timeText } from '../world';
import { type Check, type CheckRow, refuseWhileCounted, rowsOf, stockChecks } from './records';

const managing = { right: 'warehouse_manage' } as const;
const refused = (message: string) => new Refusal(41500, message);

/**
 * A deleted check stays in the store with `isDeleted` set. Lookups must start here to pass it over
 * and to stay within the session's shop.
 */
const checksOf = ({ world, session }: Call) =>
  stockChecks(world).filter(({ shop_id, isDeleted }) => shop_id === session.shopId && !isDeleted);

const ownCheck = (call: Call, id?: number) => byId(checksOf(call), id, '盘点单不存在');

/**
 * Searches all checks of the shop by row id alone, so row ids must be unique across checks, not
 * just within one.
 */
const ownRow = (call: Call, id: number) =>
  found(
    checksOf(call)
      .flatMap((check) => check.rows.map((row) => ({ check, row })))
      .find(({ row }) => row.id === id),
    '盘点商品不存在',
  );

/**
 * -1 stands in for an asker without a staff row, so that they match no checker.
 */
const isChecker = (call: Call, check: Check) => check.checker_ids.includes(staffOf(call)?.id ?? -1);
/**
 * An empty `erp_brand` name also falls back to the goods' own brand, which `??` would not do.
 */
const brandOf = (goods: Goods) => goods.erp_brand?.name || goods.brand.name;
/**
 * One missing piece makes the whole row a loss: 4 present and 1 missing counts as a loss row. A
 * row not yet counted is none.
 */
const isLoss = ({ counted }: CheckRow) => Boolean(counted?.not_exist_num);

/**
 * The figures are numbers of rows, not pieces: with 10 rows and 3 of them uncounted,
 * `actual_check_num` is 7. The rows and checker ids themselves are left out of the answer.
 */
function shown(call: Call, check: Check) {
  const { rows, checker_ids, ...fields } = check;
  const { not_check_num, ...counted } = tally(rows);
  const checkers = call.world.staff.filter(({ id }) => checker_ids.includes(id));
  return {
    ...fields,
    should_num: rows.length,
    actual_check_num: rows.length - not_check_num,
    ...counted,
    check_staff_names: checkers.map(({ staff_name }) => staff_name).join('、'),
    is_check_staff: Number(isChecker(call, check)),
  };
}

/**
 * Flattens the count into the row. A row not yet counted gets zeros and empty texts, so the fields
 * are there either way.
 */
const shownRow = ({ goods, counted, ...row }: CheckRow) => ({
  ...row,
  ...(counted ?? { exist_num: 0, not_exist_num: 0, remark: '', operator_staff_name: '', operator_time: '' }),
  goods_id: goods.id,
  stock_code: goods.stock_code,
  goods_title: goods.goods_title,
  front_pic: goods.front_pic,
  replenish_pic: goods.replenish_pic,
});

const inScope = (call: Call, scope: { goods_types?: string; category_ids?: string }) =>
  shopGoods(call).filter(
    (goods) =>
      goods.stock_num > 0 &&
      isAmong(scope.goods_types, goods.goods_type) &&
      isAmong(scope.category_ids, goods.category_id),
  );

answer(api.checkGoodsIsChecking, ({ goods_ids }, { world }) =>
  refuseWhileCounted(world, ...String(goods_ids).split(',').map(Number)),
);

answer(api.stockCheckList, ({ status, name, ...paging }, call) => {
  const fitting = checksOf(call).filter((check) => check.status === status && hasWord(name, check.check_name));
  return page(
    fitting.reverse().map((check) => shown(call, check)),
    paging,
  );
});

answer(api.stockCheckDetail, ({ id }, call) => shown(call, ownCheck(call, id)));

answer(
  api.saveStockCheck,
  (given, call) => {
    const { world, session } = call;
    // An empty list would match everybody in `isAmong`; the '-' makes it match nobody, so that the
    // refusal below is reached.
    const checker_ids = world.staff
      .filter(({ id, boss_shop_id }) => boss_shop_id === session.shopId && isAmong(given.check_staff_ids || '-', id))
      .map(({ id }) => id);
    if (checker_ids.length === 0) throw refused('请添加盘点人');
    const end = given.end_time && Date.parse(given.end_time);
    // Written as a negation because an unreadable date parses to NaN, for which every comparison
    // is false; this way it is refused too.
    if (given.end_time && !(Number(end) > now())) throw refused('盘点结束时间不能小于当前时间');
    const all = stockChecks(world);
    // Row ids go on from those of all checks, deleted ones and other shops' included, which keeps
    // them unique for `ownRow`.
    const rows = rowsOf(
      inScope(call, given).filter((goods) => isAmong(given.brand_names, brandOf(goods))),
      nextId(all.flatMap((check) => check.rows)),
      (warehouse) => isAmong(given.warehouse_ids, warehouse),
    );
    if (rows.length === 0) throw refused('所选范围内没有可盘点的商品');
    const check_name = given.check_name || `${nowText().slice(0, 10)} 盘点`;
    // Goods 7 in warehouses 1 and 2 give "7-1,7-2". Two running checks are the same when their
    // names and these texts agree.
    const placesOf = (some: CheckRow[]) => some.map(({ goods, warehouse_id }) => `${goods.id}-${warehouse_id}`).join();
    const isSame = (check: Check) =>
      check.status === checkStatus.running &&
      check.check_name === check_name &&
      placesOf(check.rows) === placesOf(rows);
    if (checksOf(call).some(isSame)) throw refused('已有相同的盘点正在进行');
    all.push({
      id: nextId(all),
      shop_id: session.shopId,
      check_name,
      status: checkStatus.running,
      check_type: given.check_type,
      end_time: end ? timeText(end) : '',
      staff_name: staffOf(call)?.staff_name ?? '',
      created_at: nowText(),
      checker_ids,
      rows,
    });
  },
  managing,
);

answer(
  api.completeStockCheck,
  ({ id }, call) => {
    const check = ownCheck(call, id);
    if (check.status === checkStatus.finished) throw refused('该盘点已完成');
    // Rows still uncounted stay as they are; the status alone makes `checkMayCount` refuse further
    // counts.
    check.status = checkStatus.finished;
  },
  managing,
);

answer(
  api.delStockCheck,
  ({ id }, call) => {
    ownCheck(call, id).isDeleted = true;
  },
  managing,
);

answer(api.stockCheckBrandList, ({ warehouse_check_id, name, ...scope }, call) => {
  // With a check given, the brands come from its rows; otherwise from the goods a new check with
  // this scope could take in.
  const goods = warehouse_check_id
    ? ownCheck(call, warehouse_check_id).rows.map((row) => row.goods)
    : inScope(call, scope);
  return uniqBy(goods, brandOf)
    .map((one) => ({ name: brandOf(one), pinyin: call.world.brands.find(({ id }) => id === one.brand_id)?.pinyin }))
    .filter((brand) => brand.name !== '' && hasWord(name, brand.name));
});

/**
 * `search` gets one item at a time, so that its own rules for category and keyword decide on each
 * row.
 */
const matching = (call: Call, { warehouse_check_id, w_ids, brand_names, category_id, keyword }: CheckGoodsQuery) =>
  ownCheck(call, warehouse_check_id).rows.filter(
    ({ goods, warehouse_id }) =>
      isAmong(w_ids, warehouse_id) &&
      isAmong(brand_names, brandOf(goods)) &&
      search([goods], { category_id, keyword }, call.world).length > 0,
  );

/**
 * Each row falls into exactly one of the three groups, so they add up to the number of rows. A
 * partly missing row counts under `not_exist_num` alone.
 */
const tally = (rows: CheckRow[]) => ({
  not_check_num: rows.filter(({ counted }) => !counted).length,
  exist_num: rows.filter((row) => row.counted && !isLoss(row)).length,
  not_exist_num: rows.filter(isLoss).length,
});

answer(api.stockCheckGoodsList, (query, call) => {
  // `status` matters for counted rows only: it parts those with a loss from those without.
  const isWanted = (row: CheckRow) =>
    query.is_check ? row.counted && isLoss(row) === (query.status === countedStatus.loss) : !row.counted;
  return page(matching(call, query).filter(isWanted).map(shownRow), query);
});

// Applies the same filters as the goods list, whereas the statistics below cover the whole check.
answer(api.checkGoodsListCount, (query, call) => tally(matching(call, query)));
answer(api.checkDetailStatistics, ({ warehouse_check_id }, call) => tally(ownCheck(call, warehouse_check_id).rows));
answer(api.completeStockDetail, ({ warehouse_check_detail_id: id }, call) => shownRow(ownRow(call, id).row));

answer(api.notCompleteStockDetail, ({ warehouse_check_detail_id: id }, call) => {
  const { goods, stock_num, warehouse_name } = ownRow(call, id).row;
  // `check_num` is what the books expect in this row's warehouse. It and `warehouse` come after
  // the spread so that they replace fields of the same name.
  return { ...shownTo(call, goods), check_num: stock_num, warehouse: { name: warehouse_name, code: '' } };
});

function checkMayCount(call: Call, check: Check) {
  if (check.status === checkStatus.finished) throw refused('该盘点已完成');
  if (!isChecker(call, check)) throw refused('您不是该盘点的盘点人');
}

/**
 * Present and missing pieces must add up to the row's stock: for 5 pieces, 4 and 1 pass, but 4 and
 * 0 are refused. Counting a row again replaces its earlier result.
 */
function count(call: Call, id: number, { exist_num, not_exist_num, remark }: Count) {
  const { check, row } = ownRow(call, id);
  checkMayCount(call, check);
  const areCounts = [exist_num, not_exist_num].every((pieces) => Number.isInteger(pieces) && pieces >= 0);
  if (!areCounts || exist_num + not_exist_num !== row.stock_num) throw refused('盘平与盘亏数量之和须等于总数');
  const operator_staff_name = staffOf(call)?.staff_name ?? '';
  row.counted = { exist_num, not_exist_num, remark, operator_staff_name, operator_time: nowText() };
}

// With no missing pieces, `exist_num` has to equal the row's full stock, or `count` refuses it.
answer(api.checkStockGoods, ({ warehouse_check_detail_id: id, exist_num }, call) =>
  count(call, id, { exist_num, not_exist_num: 0, remark: '' }),
);
answer(api.checkStockGoodsLoss, ({ warehouse_check_detail_id: id, ...result }, call) => count(call, id, result));

/** The next row of a code that is still to be counted, or why there is none. */
function rowOfCode(check: Check, code: string) {
  const rows = check.rows.filter(({ goods }) => goods.stock_code === code.trim());
  // An item lying in several warehouses has several rows under one code, so each scan leads to the
  // next uncounted one until none is left.
  return rows.find(({ counted }) => !counted) ?? (rows.length > 0 ? '该商品已盘点' : '该商品不在本次盘点中');
}

// Finds the row without counting it; `checkStockCodeWithCheck` may also book the count.
answer(api.checkStockCode, ({ warehouse_check_id, stock_code }, call) => {
  const row = rowOfCode(ownCheck(call, warehouse_check_id), stock_code);
  if (typeof row === 'string') throw refused(row);
  return { warehouse_check_detail_id: row.id };
});

answer(api.checkStockCodeWithCheck, ({ warehouse_check_id, stock_code }, call) => {
  const check = ownCheck(call, warehouse_check_id);
  // Checked here as well as in `count`, because goods with `in_stock_type` 1 don't get that far.
  checkMayCount(call, check);
  const row = rowOfCode(check, stock_code);
  // Comes back as an ordinary answer with a message, where `checkStockCode` refuses.
  if (typeof row === 'string') return { message: row };
  const { in_stock_type } = row.goods;
  // Other goods are booked at once as fully present. For type 1 nothing is written, and the caller
  // gets the row id to send a count for.
  if (in_stock_type !== 1) count(call, row.id, { exist_num: row.stock_num, not_exist_num: 0, remark: '' });
  return { warehouse_check_detail_id: row.id, in_stock_type };
});
