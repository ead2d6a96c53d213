/*
 * Shows one sale with its order, customer, refund and photo cards, and starts its return. The
 * screen component loads the record by id and Detail draws it, so Detail can count on a loaded
 * record. Two pieces of local state drive the overlays: one holds what the return sheet needs, the
 * other the index of the enlarged photo, and undefined means closed for both. Whether the sale is
 * already returned decides between the refund card and the return button.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Amount } from '@/core/format/price';
import { yuanText } from '@/core/format/price';
import { commaList } from '@/core/format/text';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useRoles } from '@/features/liteStock/shared/access';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { ShopImageUploadUi } from '@/ui/upload/ShopImageUploadUi';
import { recordGoodsDetail } from '../api';
import { type Returning, ReturnSheet } from '../book/ReturnSheet';
import { isReturned, orderTypeName, stateOf } from '../book/rules';
import { SoldGoods } from '../book/SoldGoods';
import type { SaasSaleRecord } from '../types';

/** One sale of the simple book, which can be taken back here. */
export default function StockOrderDetailView({ route }: ScreenProps<'StockOrderDetailView'>) {
  const id = route.params?.id;
  const sale = useRecord({ ask: () => recordGoodsDetail({ id }), of: [id], focus: true });
  return (
    <PageFrame title="订单详情">
      <RecordView record={sale}>{(record) => <Detail record={record} />}</RecordView>
    </PageFrame>
  );
}

/**
 * Takes fen and shows a missing amount as zero rather than leaving the row blank.
 */
const amount = (fen: Amount) => <Price kind="plain" size={28} fen={fen ?? 0} />;

function Detail({ record }: { record: SaasSaleRecord }) {
  // Asked without a required role, unlike the list and edit screens; canSell is checked only when
  // the return button is pressed. While roles is undefined the cost price shows as asterisks and a
  // press gives the no-permission toast.
  const roles = useRoles();
  const [returning, setReturning] = useState<Returning>();
  // An index, so 0 is the first photo and a real value. The viewer's visibility therefore compares
  // with undefined and doesn't test for truth.
  const [preview, setPreview] = useState<number>();
  const photos = commaList(record.single_photo);
  // The defaults cover missing fields only. Further down, a type other than 1 or 2 is shown as 3,
  // so a sale of type 4 gets the same name here as one of type 3, while the list screen passes the
  // type on unchanged.
  const { order_num = '', order_type = 3 } = record;

  // The sheet opens by having its props set: the record and the deal price, turned from fen into
  // yuan text as the suggested amount. The list screen suggests into_price instead, which is in
  // yuan already and needs no conversion.
  const askReturn = () =>
    roles?.canSell ? setReturning({ record, amount: yuanText(record.deal_price) }) : ToastBox.show('您没有权限');

  // The sheet is mounted only while returning is set, so each opening starts with fresh state. Its
  // from prop is this screen's route name, the string that StockRefundSuccessView compares to
  // choose between closing itself and swapping pages.
  return (
    <>
      <ScrollView>
        <SoldGoods line={record.detail?.[0]} />
        <View style={styles.card}>
          <SectionTitle title="订单信息">
            <Tag {...stateOf(record)} />
          </SectionTitle>
          <FactRow label="成交价" value={<Price fen={record.deal_price ?? 0} />} />
          <FactRow label="总成本价" value={roles?.showCostPrice ? amount(record.cost_price) : '*****'} />
          <FactRow label="订单类型" value={orderTypeName([1, 2].includes(order_type) ? order_type : 3)} />
          <FactRow label="开单日期" value={record.sales_time} />
          <FactRow label="开单员工" value={record.staff?.staff_name} />
          <FactRow label="订单号" value={order_num} icon="copy" onPress={() => copyText(order_num, '复制成功')} />
        </View>
        {isReturned(record) && (
          <View style={styles.card}>
            <SectionTitle title="退货信息" />
            <FactRow label="退款金额" value={amount(record.refund_price)} />
            <FactRow label="退货日期" value={record.refund_time} />
            <FactRow label="退货原因" value={record.refund_reason} />
          </View>
        )}
        <View style={styles.card}>
          <SectionTitle title="客户信息" />
          <FactRow label="客户姓名" value={record.sales_customer_name} />
          <FactRow label="客户电话" value={record.customer_phone} />
          <FactRow label="收货地址" value={record.delivery_address} />
          <FactRow label="备注" value={record.remark} />
        </View>
        {photos.length > 0 && (
          <View style={styles.card}>
            <SectionTitle title="开单照片" />
            <ShopImageUploadUi imgList={photos} handlePreview={setPreview} />
          </View>
        )}
      </ScrollView>
      {!isReturned(record) && (
        <BottomBar>
          <MainButton title="退货" onPress={askReturn} />
        </BottomBar>
      )}
      <PreviewImg
        visible={preview !== undefined}
        previewImgs={photos.map((url) => ({ url }))}
        showIndex={preview ?? 0}
        handleClose={() => setPreview(undefined)}
      />
      {returning && <ReturnSheet {...returning} from="StockOrderDetailView" onClose={() => setReturning(undefined)} />}
    </>
  );
}

/**
 * The overrides must follow the spread: they move the shared card's top margin to the bottom, so
 * the gap comes after each card instead of before it.
 */
const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(12), marginTop: 0, marginBottom: card.marginTop },
});
