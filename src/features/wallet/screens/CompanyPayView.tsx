import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { commaList } from '@/core/format/text';
import { uploadCropImags } from '@/core/media/picker';
import { swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { asRefusal, isOk } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { getTradeConfig, orderDetailInside, type TradeConfig, uploadPaymentInfo } from '@/features/trade/api';
import type { TradeOrder } from '@/features/trade/types';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { MainButton } from '@/ui/MainButton';
import { Below } from '@/ui/page/Below';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { type LoadedRecord, useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { usePictures } from '@/ui/upload/usePictures';
import { useSendOnce } from '@/ui/useSendOnce';
import { WarningBar } from '../shared/money';

const accountLines = [
  ['收款公司', 'company_name'],
  ['收款账号', 'collection_account'],
  ['开户银行', 'bank_deposit'],
] as const;

/** Where to transfer the money of a trade order, and the photos that prove it; `cantEdit` shows only the proof. */
export default function CompanyPayView({ route }: ScreenProps<'CompanyPayView'>) {
  const { orderNo: order_no = '', files, cantEdit, failureReason, shouldNotGoBack } = route.params ?? {};
  const page = usePage();
  const [shown, setShown] = useState<number>();
  const order = useRecord({ ask: order_no && !cantEdit ? () => orderDetailInside({ order_no }) : undefined });
  const account = useRecord({ ask: cantEdit ? undefined : () => getTradeConfig() });
  const handedIn = commaList(files);
  const photos = usePictures({
    start: handedIn,
    max: 9,
    fullText: '最多传9张',
    isSize: true,
    pick: (source, onPicked, left) => uploadCropImags(source, left, 0.5, onPicked),
  });

  const showOrder = () => swapPage(page, 'OrderDetailInsidePage', { order_no });

  const send = useSendOnce(order_no);
  const payment_doc = photos.urls.join(',');
  const goBack = useLeaveQuestion(payment_doc !== handedIn.join(','), shouldNotGoBack ? showOrder : undefined);
  async function handIn() {
    const reply = await uploadPaymentInfo({ order_no, payment_doc, loading: true });
    if (!isOk(reply) || reply.data?.result) return reply;
    return asRefusal({ ...reply, message: reply.data?.message || reply.message }, '提交失败，请重试');
  }
  const submit = () => send({ call: handIn, lookIn: '订单详情', isEdit: true, form: payment_doc, onDone: showOrder });

  return (
    <PageFrame title="对公转账" goBack={goBack}>
      {Boolean(failureReason) && <WarningBar text={`审核未通过：${failureReason}`} />}
      <ScrollView contentContainerStyle={styles.content}>
        {!cantEdit && <TransferTarget order={order} account={account} />}
        <Below parts={[order, account]}>
          <View style={styles.card}>
            <SectionTitle title="转账凭证" note={cantEdit ? undefined : `${photos.urls.length}/9`} />
            <View style={styles.grid}>
              {photos.urls.map((url, index) => (
                <View key={url}>
                  <Touch label={`查看凭证${index + 1}`} onPress={() => setShown(index)}>
                    <ImagePre url={url} style={styles.tile} />
                  </Touch>
                  {!cantEdit && <RemoveMark label={`删除凭证${index + 1}`} onPress={() => photos.remove(url)} />}
                </View>
              ))}
              {!cantEdit && (
                <Touch style={[styles.tile, styles.add]} onPress={photos.add}>
                  <Icon name="image-plus" size={48} color={colors.caption} />
                  <Text style={textStyles.caption}>上传凭证</Text>
                </Touch>
              )}
            </View>
          </View>
        </Below>
      </ScrollView>
      {!cantEdit && (
        <BottomBar>
          <MainButton
            title="提交凭证"
            disabled={!order_no || photos.urls.length === 0 || photos.busy}
            onPress={submit}
          />
        </BottomBar>
      )}
      <PreviewImg
        visible={shown !== undefined}
        previewImgs={photos.urls.map((url) => ({ url }))}
        showIndex={shown ?? 0}
        handleClose={() => setShown(undefined)}
      />
      {photos.overlay}
      {photos.busy && <Load />}
    </PageFrame>
  );
}

interface TransferTargetProps {
  order: LoadedRecord<TradeOrder>;
  account: LoadedRecord<TradeConfig>;
}

function TransferTarget({ order, account }: TransferTargetProps) {
  return (
    <>
      <View style={[styles.card, styles.sum]}>
        <Text style={textStyles.caption}>转账金额</Text>
        <RecordView isSmall record={order} empty={<Text style={textStyles.title}>--</Text>}>
          {(data) => <Price fen={data.final_amount_sum} size={64} />}
        </RecordView>
      </View>
      <View style={styles.card}>
        <SectionTitle title="收款账户" note="请按订单金额一次性转入" />
        <RecordView isSmall record={account} also={[order]}>
          {(config) =>
            accountLines.map(([label, name]) => {
              const value = String(config[name]?.config_value ?? '');
              const copy = () => copyText(value, '复制成功');
              return <FactRow key={name} label={label} value={value} icon="copy" onPress={copy} />;
            })
          }
        </RecordView>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(24) },
  card: { ...card, gap: scaleSizeW(20) },
  sum: { alignItems: 'center', gap: scaleSizeW(8), paddingVertical: scaleSizeW(40) },
  grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: scaleSizeW(16), rowGap: scaleSizeW(20) },
  tile: { overflow: 'hidden', width: scaleSizeW(150), height: scaleSizeW(150), borderRadius: scaleSizeW(12) },
  add: { alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(8), backgroundColor: colors.field },
});
