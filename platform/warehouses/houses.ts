/*
 * Lists, shows, creates and edits the warehouses that a shop works with. The figures in the list
 * aren't stored: counted works them out on each request from the stock rows of the goods and from
 * their history. Saving runs its checks before it writes anything, then adds a warehouse or
 * changes an existing one and carries the name over to the goods.
 */
import { sumBy } from 'es-toolkit';
import { getStockList } from '@/erp/common/api';
import { detailStock, saveStock } from '@/features/warehouses/api';
import { warehouseStatus } from '@/features/warehouses/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { nowText } from '../clock';
import { historyOf } from '../history';
import { hasWord, nextId } from '../records';
import { shopGoods, shopStaffOf, staffNamed } from '../standing';
import type { Place } from '../stock';
import type { Warehouse } from '../world/warehouses';
import { maySee, ownWarehouse, rowIn, warehousesOf } from './records';
import { isOnItsWay } from './travelling';

const isStock = (place: Place) => place === 'sellable' || place === 'locked';

/** With how many people see the warehouse, what lies in it, and what has come and gone this month. */
function counted(call: Call, house: Warehouse) {
  const goods = shopGoods(call).filter((one) => rowIn(one, house.id));
  const rows = goods.flatMap((one) => rowIn(one, house.id) ?? []);
  const month = nowText().slice(0, 7);
  // The history of an item last updated before this month is skipped. That holds only while
  // updated_at advances with each movement. The times compare as text, year and month first.
  const changes = goods
    .flatMap((one) => (one.updated_at < month ? [] : historyOf(call.world, one)))
    .flatMap(({ at, moved }) => {
      if (!moved || !at.startsWith(month)) return [];
      const came = isStock(moved.to) && moved.to_warehouse_id === house.id;
      const left = isStock(moved.from) && moved.warehouse_id === house.id;
      // Three pieces coming in give 3 and three leaving give -3. A move from sellable to locked
      // within the house gives 0, so locking isn't counted as traffic.
      return moved.count * (Number(came) - Number(left));
    });
  // A warehouse with shop_id 0 is open to the whole staff, so its own staff list isn't what
  // counts. The signs split the month's changes: 3, -2 and 0 give 3 in and 2 out.
  return {
    ...house,
    staff_count: house.shop_id ? house.staff_ids.length : shopStaffOf(call).length,
    goods_count: sumBy(rows, (row) => row.available_stock_num + row.locked_stock_num),
    on_way_num: sumBy(goods, (one) => (isOnItsWay(call.world, one) ? (rowIn(one, house.id)?.on_way_num ?? 0) : 0)),
    month_in_num: sumBy(changes, (change) => Math.max(0, change)),
    month_out_num: sumBy(changes, (change) => Math.max(0, -change)),
  };
}

// is_all lifts the limit to warehouses that the asker may see, but not the limit to those of the
// shop and the shared ones.
answer(getStockList, ({ status, keyword, is_all, ...paging }, call) =>
  page(
    warehousesOf(call)
      .filter((house) => (is_all || maySee(call, house)) && (!status || house.status === status))
      .filter(({ code, name }) => hasWord(keyword, code, name))
      .map((house) => counted(call, house)),
    paging,
  ),
);

answer(detailStock, ({ id }, call) => {
  const house = ownWarehouse(call, id);
  return { ...house, staff: house.staff_ids.flatMap((staffId) => staffNamed(call.world, staffId) ?? []) };
});

answer(
  saveStock,
  ({ id, name, status, memo, staffs }, call) => {
    const { warehouses } = call.world;
    refuseUnless(id !== 1, '默认仓库，不可编辑、删除');
    refuseUnless(name.trim(), '请输入仓库名称');
    refuseUnless(!warehousesOf(call).some((house) => house.name === name && house.id !== id), '仓库名称已存在');
    // Ids that aren't staff of this shop drop out here, which is why the check below looks at what
    // is left and not at what was sent.
    const staff_ids = shopStaffOf(call)
      .map((member) => member.id)
      .filter((staffId) => staffs.includes(staffId));
    refuseUnless(staff_ids.length > 0, '请选择可见员工');
    const fields = {
      name,
      status: status === warehouseStatus.stopped ? status : warehouseStatus.inUse,
      memo,
      staff_ids,
    } as const;
    if (!id) {
      // The id is counted over the warehouses of all shops, and the code follows from it: 7
      // becomes CK0007.
      const next = nextId(warehouses);
      warehouses.push({
        ...fields,
        id: next,
        shop_id: call.session.shopId,
        code: `CK${String(next).padStart(4, '0')}`,
      });
      // Going on without an id would be harmful, as ownWarehouse falls back to the default
      // warehouse.
      return;
    }
    Object.assign(ownWarehouse(call, id), fields);
    // Stock rows and goods carry their own copy of the warehouse name, which would go stale after
    // a renaming. An item with no row here is passed over by assigning to a throwaway object.
    for (const goods of shopGoods(call)) {
      Object.assign(rowIn(goods, id) ?? {}, { warehouse_name: name });
      if (goods.warehouse.id === id) goods.warehouse.name = name;
    }
  },
  { right: 'warehouse_manage' },
);
