/*
 * Supplies the random week with jobs that move goods between the shop, the chain's desk and a
 * peer. Each job looks up something in a suitable state through inStock or anyOf and then asks for
 * the next step. The jobs share no variables: what one leaves behind, another finds in a list by
 * its status, so they can be drawn in any order.
 */
import * as consignment from '@/features/consignment/api';
import { type People, picture, type Work } from './people';

/** Goods that the chain's desk or a peer sells for the shop; each step waits for the one before. */
export function consigningOf({ owner, peer, desk, pick, anyOf, inStock }: People): Work {
  return {
    'consign to the chain': async () => {
      const { goods } = await inStock(owner);
      // With ship_now 0 the sending is left to a job of its own, which looks for orders of status
      // 0.
      await owner(consignment.createConsignmentOrder, {
        name: `第${pick(10_000)}批`,
        settle_price_field: 'peer_price',
        goods: [{ goods_id: goods.id, settle_price: 5000 }],
        ship_now: 0,
      });
    },
    'send to the desk': async () => {
      const { id } = await anyOf(owner, consignment.getConsignmentList, { status: 0 });
      // The order's id goes into the number: id 12 and a pick of 345 give SF12345.
      const parcel = { tracking_number: `SF${id}${pick(1e6)}`, express_company: 'jd' };
      await owner(consignment.sendConsignment, { id, ...parcel });
    },
    'sign at the desk': async () => {
      const { id } = await anyOf(desk, consignment.salesGoodsListApi, { status: 1 });
      await desk(consignment.salesReceiveApi, { id, sign_voucher: picture });
    },
    'store at the desk': async () =>
      desk(consignment.salesStorageApi, { id: (await anyOf(desk, consignment.salesGoodsListApi, { status: 2 })).id }),
    'return from the desk': async () => {
      const { id } = await anyOf(desk, consignment.selectGoodsApi, {});
      await desk(consignment.salesReturnCreateApi, { goods_id: [id], shop_id: 101 });
    },
    'agree to a return': async () => {
      // The owner answers returns of status 0; the desk's next job sends those of status 1.
      const { id } = await anyOf(owner, consignment.getConsignmentReturnList, { status: 0 });
      await owner(consignment.consignmentReturnConfirm, { id });
    },
    'send a return': async () => {
      const { id } = await anyOf(desk, consignment.salesReturnListApi, { status: 1 });
      const parcel = { return_voucher: picture, tracking_number: `SF${pick(1e9)}` };
      await desk(consignment.salesReturnSendApi, { id, ...parcel });
    },
    'offer goods to a peer': async () => {
      const { goods } = await inStock(owner);
      const { id: transfer_id } = await owner(consignment.saveSendToSale, { name: `第${pick(10_000)}批` });
      await owner(consignment.addSendToSaleGoods, { transfer_id, goods_ids: String(goods.id) });
    },
    "take a peer's goods on": async () => {
      // The code is read from the owner's list and handed to the peer, who enters it first and
      // then confirms the same transfer.
      const { id: transfer_id, extract_code } = await anyOf(owner, consignment.sentTosaleList, { type: 0 });
      await peer(consignment.receiveExtractionCode, { extract_code });
      await peer(consignment.receiveConfirm, { transfer_id });
    },
    'withdraw an offer': async () =>
      owner(consignment.delSendToSale, { id: (await anyOf(owner, consignment.sentTosaleList, { type: 0 })).id }),
    'take offered goods back': async () => {
      const { id: transfer_id } = await anyOf(owner, consignment.sentTosaleList, { type: 0 });
      // Takes back a single line with transfer_status 1; the request names no other line of the
      // offer.
      const { id } = await anyOf(owner, consignment.sendToSaleGoods, { transfer_id, transfer_status: 1 });
      await owner(consignment.delSendGoods, { transfer_id, goods_ids: String(id) });
    },
  };
}
