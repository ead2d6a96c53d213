/*
 * Draws a payment as an order number, its goods and a total line. `kind.read` first brings the
 * differing record types into one shape, so apart from the verb nothing here needs to know which
 * kind it has. The record's status then decides whether the due or the paid sum is shown.
 */
import { Text, View } from 'react-native';
import { ErpUtil } from '@/erp/common/codes/ErpUtil';
import { Caption, cardStyles, GoodsBlock, NumberLine, Sum } from '@/erp/common/list/cardParts';
import { DueTag } from '../labels';
import { type PaymentRecord, paymentStatus } from '../types';
import type { PaymentKind } from './kinds';

interface PaymentSummaryProps<T extends PaymentRecord> {
  kind: PaymentKind<T>;
  record: T;
  /**
   * On a sheet the tag and the customer are left out, and the time is given in full, not just as a
   * day.
   */
  isOnSheet?: boolean;
}

/** What a payment is for and how much it is, on its card and on its sheets. */
export function PaymentSummary<T extends PaymentRecord>({ kind, record, isOnSheet }: PaymentSummaryProps<T>) {
  const { due, paid, code, staff, time, customer } = kind.read(record);
  const isDue = record.status === paymentStatus.due;
  const fen = isDue ? due : paid;
  // What `read` returns for refunds has no customer, so their total line never shows one.
  const hasCustomer = customer !== undefined && !isOnSheet;
  // The shorter word is used when a customer stands on the same line and `isHideLabel` holds for
  // the sum.
  const goods = hasCustomer && ErpUtil.isHideLabel(fen) ? '件' : '件商品';
  // A due purchase of 2 pieces reads 共2件商品，需打款： on its card, unless the shorter 件 applies; a
  // refund already made for 1 piece reads 共1件商品 实退款： on its sheet.
  return (
    <>
      <NumberLine label={isOnSheet ? '订单号:' : `${kind.verb}单号:`} number={record.order_no}>
        {!isOnSheet && <DueTag isDue={isDue} verb="打款" />}
      </NumberLine>
      <GoodsBlock pictures={record.goods_image} title={record.goods_title} num={record.goods_num}>
        <Caption>{code}</Caption>
        <Caption>
          {staff} {isOnSheet ? time : ErpUtil.getDayFromTime(time)}
        </Caption>
      </GoodsBlock>
      <View style={cardStyles.line}>
        {hasCustomer && <Caption>客户:{customer}</Caption>}
        <View style={cardStyles.end}>
          <Text style={cardStyles.total}>
            共{record.goods_num}
            {`${goods}${isOnSheet ? ' ' : '，'}${isDue ? '需' : '实'}${kind.verb}：`}
            <Sum fen={fen} />
          </Text>
        </View>
      </View>
    </>
  );
}
