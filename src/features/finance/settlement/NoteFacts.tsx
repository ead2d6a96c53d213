import { Text, View } from 'react-native';
import { formDate2 } from '@/core/format/date';
import { cardStyles, Sum } from '@/erp/common/list/cardParts';
import { FactRow } from '@/ui/text/FactRow';
import type { ConsignNote } from '../types';
import { Vouchers } from '../Vouchers';

/** What a settlement note says, on its card and on its own page. */
export const NoteFacts = ({ note, hasVouchers }: { note: ConsignNote; hasVouchers?: boolean }) => (
  <>
    <View>
      <FactRow label="商品数量：" value={note.num} />
      <FactRow label="结款客户：" value={note.c_name} />
      <FactRow label="结款员工：" value={note.payment_name} />
      <FactRow label="结款时间：" value={formDate2(note.payment_time)} />
      <FactRow label="结款备注：" value={note.memo} />
      {hasVouchers && Boolean(note.payment_voucher) && (
        <FactRow label="结款凭证：" value={<Vouchers isStill joined={note.payment_voucher} />} />
      )}
    </View>
    <Text style={cardStyles.total}>
      合计结款 <Sum fen={note.amount} sign="¥" />
    </Text>
  </>
);
