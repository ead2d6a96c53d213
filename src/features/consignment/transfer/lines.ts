/*
 * Decides which stamp a transfer line carries for its viewer, and deletes lines on behalf of
 * either side.
 */
import { colors } from '@/ui/theme';
import { delSendGoods, receiveDeleteGoods } from '../api';
import { goodsStatusIcon, type StampLook } from '../parts/cards';
import { consignedStatus, type SendToSaleItem, transferLineStatus } from '../types';

export const senderDeleted: StampLook = ['货主\n已删除', colors.caption];

/**
 * `unsold` has no entry, so such a line gets no stamp and stays open to choice. A line the
 * receiver deleted is stamped for the receiver only.
 */
const stamps: Record<number, StampLook | undefined> = {
  [transferLineStatus.soldByOwner]: ['货主\n已售出', colors.warning],
  [transferLineStatus.sold]: goodsStatusIcon[consignedStatus.sold],
  [transferLineStatus.settled]: goodsStatusIcon[consignedStatus.settled],
  [transferLineStatus.senderDeleted]: senderDeleted,
  [transferLineStatus.receiverDeleted]: ['接收方\n已删除', colors.caption],
};

/** A stamped line can be neither opened nor chosen. */
export const stampOf = ({ transfer_status }: SendToSaleItem, isReceiver: boolean) =>
  transfer_status === transferLineStatus.receiverDeleted && !isReceiver ? undefined : stamps[transfer_status];

/**
 * Each side has its own endpoint; the ids travel as one string, so [3, 7] is sent as "3,7".
 */
export const removeLines = (isReceiver: boolean, transfer_id: number, goodsIds: number[]) =>
  (isReceiver ? receiveDeleteGoods : delSendGoods)({ transfer_id, goods_ids: goodsIds.join(), loading: true });
