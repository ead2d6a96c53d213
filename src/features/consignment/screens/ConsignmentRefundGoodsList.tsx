import { useState } from 'react';
import { ScrollView } from 'react-native';
import { commaList } from '@/core/format/text';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { cardStyles } from '@/erp/common/list/cardParts';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { getConsignmentReturnDetail } from '../api';
import { NoticeBand } from '../parts/bars';
import { useTrace } from '../parts/ConsignmentExpressModal';
import { ConsignedCard, PriceLine } from '../parts/cards';
import { VoucherModal } from '../parts/vouchers';
import { useConfirmReturn } from '../send/orders';
import { returnStatus } from '../types';

const stateLines = [
  '需您确认退回商品是否准确，有问题联系寄卖管家',
  '等待Plessa退回商品发货',
  'Plessa已发货，可查看物流和发货凭证',
];

/** The goods of one return, for the shop to confirm and then to follow. */
export default function ConsignmentRefundGoodsList({ route: { params } }: ScreenProps<'ConsignmentRefundGoodsList'>) {
  const id = params?.id ?? 0;
  const page = usePage();
  const { showTrace, overlay } = useTrace('return');
  const [showsVouchers, setShowsVouchers] = useState(false);
  const record = useRecord({ ask: () => getConsignmentReturnDetail({ id }), of: [id] });
  const confirm = useConfirmReturn(record.reload);

  return (
    <PageFrame title="退回详情">
      <RecordView record={record}>
        {(order) => (
          <>
            <NoticeBand text={stateLines[order.status] ?? ''} />
            <ScrollView contentContainerStyle={cardStyles.page}>
              {!order.goods?.length && <EmptyUi3 />}
              {order.goods?.map(({ consignment_goods: line, ...row }) => (
                <ConsignedCard
                  key={row.id}
                  label="编码："
                  code={line?.stock_code}
                  successToast="复制成功！"
                  goods={{ front_pic: row.goods?.front_pic, goods_title: line?.goods_title }}
                  onPress={line && (() => skipPage(page, 'ConsignmentGoodsDetail', { id: line.id }))}
                >
                  <PriceLine isPlain fen={line?.settle_price} />
                </ConsignedCard>
              ))}
            </ScrollView>
            <ButtonBar
              buttons={[
                order.status === returnStatus.toConfirm && { title: '确认无误', onPress: () => confirm(order) },
                order.status === returnStatus.shipped && {
                  title: '退回物流',
                  kind: 'outlined',
                  onPress: () => showTrace(order),
                },
                order.status === returnStatus.shipped && { title: '退回凭证', onPress: () => setShowsVouchers(true) },
              ]}
            />
            <VoucherModal
              title="退回凭证"
              visible={showsVouchers}
              images={commaList(order.return_voucher)}
              onClose={() => setShowsVouchers(false)}
            />
          </>
        )}
      </RecordView>
      {overlay}
    </PageFrame>
  );
}
