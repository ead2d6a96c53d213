/*
 * Lets one shop pass goods to another for sale by means of an extraction code. The sender opens a
 * transfer and fills it, the receiver takes it up with the code and then confirms, which hands it
 * to bookTransfer. Both sides work on the same Transfer object, so deletions are partly stamps
 * (send_is_del, hasDeleted, deletedBy) that the reading functions take into account. Line states
 * and totals are worked out when asked.
 */
import { sumBy } from 'es-toolkit';
import { goodsTypes, stockStatus } from '@/core/codes/goods';
import * as api from '@/features/consignment/api';
import { transferLineStatus, transferStatus } from '@/features/consignment/types';
import { answer, type Call, page, refuseUnless } from '../answer';
import { nowText } from '../clock';
import { goodsFor, goodsPage } from '../erp/goods';
import { byId, found, hasWord, isAmong, nextId } from '../records';
import { hasRight, shopById, shopOf } from '../standing';
import { ownGoods } from '../stock';
import type { World } from '../world';
import {
  bookTransfer,
  checkedBasis,
  checkedName,
  checkedPrice,
  doerName,
  piecesIn,
  settledAt,
  type Transfer,
  type TransferLine,
  withdraw,
} from './books';
import { consignments } from './records';
import { detailOf } from './rows';

const edits = { right: 'goods_edit' } as const;

/**
 * A transfer deleted by the sender leaves the sender's list but stays in the receiver's, where it
 * shows as empty. The receiver's own deletion hides it from the receiver alone.
 */
const transfersOf = ({ world, session }: Call, side: 'sender' | 'receiver') =>
  consignments(world)
    .transfers.filter(({ shop_id, send_is_del, receiver }) =>
      side === 'sender'
        ? shop_id === session.shopId && !send_is_del
        : receiver?.shop_id === session.shopId && !receiver?.hasDeleted,
    )
    .reverse();

const transferOf = (call: Call, transferId: number, ...sides: ('sender' | 'receiver')[]) =>
  byId(
    sides.flatMap((side) => transfersOf(call, side)),
    transferId,
    '寄卖传送不存在',
  );

/**
 * Holds edits back once the receiver has confirmed. Deleting by the sender goes through transferOf
 * instead and stays possible after that.
 */
function changeable(call: Call, id: number, side: 'sender' | 'receiver') {
  const transfer = transferOf(call, id, side);
  refuseUnless(transfer.status < transferStatus.confirmed, '对方已确认入库，无法修改');
  return transfer;
}

/**
 * Takes goods ids, not line ids: '12,15' gives two lines, and a plain number passes through
 * String. A single unknown id refuses the whole list.
 */
const linesNamed = ({ lines }: Transfer, goods_ids: string | number) =>
  String(goods_ids)
    .split(',')
    .map((id) =>
      found(
        lines.find(({ goods }) => goods.id === Number(id)),
        '商品不存在',
      ),
    );

/**
 * The receiver's sale is tested before deletedBy, so a line sold out from its copy reads 3, or 4
 * once settled, even after a deletion. A copy with 1 sold and 1 left falls through to the later
 * checks. 2 means that the owner's goods are sold out, and 1 is what remains.
 */
function stateOf(world: World, line: TransferLine) {
  const { deletedBy, goods, copy } = line;
  if (copy?.sold_num && copy.stock_num === 0) return settledAt(world, line) ? 4 : 3;
  if (deletedBy) return deletedBy === 'sender' ? 5 : 6;
  return goods.stock_num === 0 && goods.sold_num > 0 ? 2 : 1;
}

/** A transfer that its sender has deleted is empty. */
const linesOf = ({ lines, send_is_del }: Transfer) => (send_is_del ? [] : lines);

function transferRow(world: World, transfer: Transfer) {
  const { lines: _, receiver, ...fields } = transfer;
  // Deleted goods that the receiver had locked count again once they are sold.
  const kept = linesOf(transfer).filter((line) => stateOf(world, line) < transferLineStatus.senderDeleted);
  // With 2 pieces at 500 and 1 at 300, stock_num is 3 and total_price 1300.
  return {
    ...fields,
    stock_num: sumBy(kept, piecesIn),
    total_price: sumBy(kept, (line) => piecesIn(line) * line.settle_price),
    send_shop_name: shopById(world, transfer.shop_id).shop_name,
    extract_staff_name: receiver?.staff_name,
    extract_time: receiver?.at,
  };
}

/**
 * id is the goods id, which the deleting and editing calls expect; transfer_detail_id is the
 * line's own, used by the detail call.
 */
const lineRow = (call: Call, line: TransferLine) => ({
  ...detailOf(call, line),
  id: line.goods.id,
  transfer_detail_id: line.id,
  transfer_stock_num: piecesIn(line),
  goods_status_v2: line.goods.goods_status_v2,
  transfer_status: stateOf(call.world, line),
});

/**
 * Leaves out I, O, 0 and 1, which are easily misread. The 32 signs have indexes 0 to 31, which the
 * code below can't exceed, as Math.random stays below 1.
 */
const signs = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const newCode = () => Array.from({ length: 8 }, () => signs[Math.floor(Math.random() * signs.length)]).join('');

answer(api.sentTosaleList, ({ type, ...paging }, call) =>
  page(
    transfersOf(call, type === 1 ? 'receiver' : 'sender').map((one) => transferRow(call.world, one)),
    paging,
  ),
);

answer(api.sentTosaleDetail, ({ id }, call) => transferRow(call.world, transferOf(call, id, 'sender', 'receiver')));

answer(
  api.saveSendToSale,
  ({ name }, call) => {
    const { transfers } = consignments(call.world);
    const shop_id = shopOf(call).id;
    const transfer: Transfer = {
      id: nextId(transfers),
      shop_id,
      name: checkedName(name),
      extract_code: newCode(),
      status: 0,
      settle_price_field: 'peer_price',
      staff_name: doerName(call, shop_id),
      created_at: nowText(),
      send_is_del: 0,
      lines: [],
    };
    transfers.push(transfer);
    return transferRow(call.world, transfer);
  },
  edits,
);

answer(
  api.delSendToSale,
  ({ id }, call) => {
    const transfer = transferOf(call, id, 'sender');
    // withdraw gets every line before the filter below drops those without a copy.
    for (const line of transfer.lines) withdraw(call, line);
    transfer.send_is_del = 1;
    // Lines with a copy stay: what the receiver has locked or sold is still followed.
    transfer.lines = transfer.lines.filter(({ copy }) => copy).map((line) => ({ ...line, deletedBy: 'sender' }));
  },
  edits,
);

answer(
  api.receiveDel,
  ({ id }, call) => {
    const { receiver } = transferOf(call, id, 'receiver');
    if (receiver) receiver.hasDeleted = true;
  },
  edits,
);

answer(
  api.receiveExtractionCode,
  ({ extract_code }, call) => {
    // Codes are made of capitals and digits, so one typed in lower case still matches.
    const code = String(extract_code).toUpperCase();
    const transfer = found(
      consignments(call.world).transfers.find((one) => one.extract_code === code && !one.send_is_del),
      '提取码不存在',
    );
    const shop_id = shopOf(call).id;
    refuseUnless(transfer.shop_id !== shop_id, '不能提取本店的寄卖传送');
    // One code serves one receiver. The message is worked out even when nothing is refused, hence
    // the optional access to receiver.
    refuseUnless(
      !transfer.receiver,
      transfer.receiver?.shop_id === shop_id ? '本店已提取过该寄卖传送' : '该提取码已被使用',
    );
    Object.assign(transfer, {
      status: transferStatus.takenUp,
      receiver: { shop_id, staff_name: doerName(call, shop_id), at: nowText() },
    });
  },
  edits,
);

answer(
  api.receiveConfirm,
  ({ transfer_id }, call) => bookTransfer(call, transferOf(call, transfer_id, 'receiver'), shopOf(call).id),
  edits,
);

answer(
  api.changeSalePrice,
  ({ transfer_id, settle_price_field: field }, call) => {
    const transfer = changeable(call, transfer_id, 'sender');
    // Settling at cost would show the cost price, so it takes the right to see it.
    refuseUnless(field !== 'cost_price' || hasRight(call, 'goods_cost_price'), '暂无查看成本价的权限');
    transfer.settle_price_field = checkedBasis(field);
    // Overwrites prices set by hand in editSendGoods: a line edited to 950 whose goods have a
    // peer_price of 900 goes back to 900 on that basis.
    for (const line of transfer.lines) line.settle_price = line.goods[field];
  },
  edits,
);

answer(api.sendToSaleSelectGoods, (query, call) =>
  goodsPage(
    call,
    goodsFor({ ...query, goods_status: stockStatus.sellable }, call).filter(
      ({ goods_type }) => goods_type !== goodsTypes.pledged,
    ),
    query,
  ),
);

answer(api.sendToSaleGoods, ({ transfer_id, category_id, keyword, transfer_status, ...paging }, call) => {
  // transfer_status is worked out by lineRow, so the rows are built before they are filtered.
  const rows = linesOf(transferOf(call, transfer_id, 'sender', 'receiver'))
    .map((line) => lineRow(call, line))
    .filter(
      (row) =>
        isAmong(category_id, row.category_id) &&
        isAmong(transfer_status, row.transfer_status) &&
        hasWord(keyword, row.goods_title, row.stock_code),
    );
  return page(rows, paging);
});

answer(api.sendToSaleGoodsDetail, ({ transfer_id, transfer_detail_id }, call) => {
  const { lines } = transferOf(call, transfer_id, 'sender', 'receiver');
  return lineRow(call, byId(lines, transfer_detail_id, '商品不存在'));
});

answer(
  api.addSendToSaleGoods,
  ({ transfer_id, goods_ids }, call) => {
    const transfer = changeable(call, transfer_id, 'sender');
    const all = String(goods_ids)
      .split(',')
      .map((id) => ownGoods(call, { id: Number(id) }));
    // Checks all goods before adding the first, so one unfit piece keeps the whole batch out.
    refuseUnless(
      all.every((goods) => goods.available_stock_num > 0 && goods.goods_type !== goodsTypes.pledged),
      '部分商品不可传送',
    );
    for (const goods of all) {
      // Goods already on the list keep their edited title and price, and a repeated id adds
      // nothing.
      if (transfer.lines.some((line) => line.goods === goods && !line.deletedBy)) continue;
      // Taken over all transfers and anew in each round, since the line just added has used up a
      // number.
      const id = nextId(consignments(call.world).transfers.flatMap(({ lines }) => lines));
      const line = {
        id,
        goods,
        goods_title: goods.goods_title,
        settle_price: goods[transfer.settle_price_field],
        count: goods.available_stock_num,
      };
      // Drops an earlier deleted line of the same goods, so goods occur once per transfer and
      // linesNamed finds the current line.
      transfer.lines = [...transfer.lines.filter((old) => old.goods !== goods), line];
    }
  },
  edits,
);

answer(
  api.delSendGoods,
  ({ transfer_id, goods_ids }, call) => {
    const transfer = transferOf(call, transfer_id, 'sender');
    // Looked up before the list is filtered, as the loop below still withdraws the removed lines.
    const named = linesNamed(transfer, goods_ids);
    // Once the receiver may have seen a line, it stays with a stamp.
    if (transfer.status === transferStatus.open)
      transfer.lines = transfer.lines.filter((line) => !named.includes(line));
    for (const line of named) {
      withdraw(call, line);
      line.deletedBy = 'sender';
    }
  },
  edits,
);

answer(
  api.receiveDeleteGoods,
  ({ transfer_id, goods_ids }, call) => {
    // An earlier stamp is kept, so a line that the sender has deleted still counts as the sender's
    // deletion.
    for (const line of linesNamed(changeable(call, transfer_id, 'receiver'), goods_ids)) line.deletedBy ??= 'receiver';
  },
  edits,
);

answer(
  api.editSendGoods,
  ({ transfer_id, goods_id, goods_title, settle_price }, call) => {
    refuseUnless(goods_title, '请输入商品名称');
    // Writes to the line, not to the goods, so the owner's stock keeps its own title and prices.
    for (const line of linesNamed(changeable(call, transfer_id, 'sender'), goods_id)) {
      Object.assign(line, { goods_title, settle_price: checkedPrice(settle_price) });
    }
  },
  edits,
);
