import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { openPlainAlbum } from '@/core/media/picker';
import { closePage, openPage, swapPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { InputArea } from '@/erp/common/form/InputArea';
import { useBottomGap } from '@/ui/bottom/useBottomGap';
import { Agreement } from '@/ui/form/Agreement';
import { useFormToken } from '@/ui/form/useFormToken';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { barEdge } from '@/ui/styles';
import { colors } from '@/ui/theme';
import { submitAuthenticationData } from '../api';
import { BrandWarning } from '../components/BrandWarning';
import { ItemCard } from '../order/components/ItemCard';
import { Section } from '../order/components/Section';
import { PhotoSlots } from '../photos/components/PhotoSlots';
import { RetryBar } from '../photos/components/RetryBar';
import { isFilled, placePhoto, wireForm } from '../photos/slots';
import type { IdentificationActionParams, PhotoSlot } from '../photos/types';
import { usePhotoPoints } from '../photos/usePhotoPoints';
import { useSending } from '../photos/useSending';
import { askCamera } from '../shared/camera';
import type { IdentBrand } from '../types';

const mostAtOnce = 20;

/** Links carry the brand as encoded JSON text. */
function readBrand(brand: IdentBrand | string | undefined): IdentBrand | undefined {
  if (typeof brand !== 'string') return brand;
  try {
    return JSON.parse(decodeURIComponent(brand));
  } catch {
    return undefined;
  }
}

/** The photos of an item, point by point. The order is made from them, and the user goes on to its price. */
export default function IdentificationActionView({ route }: ScreenProps<'IdentificationActionView'>) {
  const given: Partial<IdentificationActionParams> = route.params ?? {};
  const { goods_code, codeInfo, order_sn, category_id, category_name, sname } = given;
  const brand = readBrand(given.brand);
  const page = usePage();
  const paddingBottom = useBottomGap();
  const { slots, setSlots, points } = usePhotoPoints(given);
  const tokenOf = useFormToken();
  const [agreeProtocol, setAgreeProtocol] = useState(true);
  const [remark, setRemark] = useState('');
  const sending = useSending({
    isReduced: true,
    onStored: (url, at) => setSlots((current) => placePhoto(current, url, at)),
  });

  const unsent = sending.unsent.length;
  const hasInput =
    slots.some((slot) => isFilled(slot) && !slot.isCode && slot.image !== given.front_pic) ||
    unsent > 0 ||
    remark !== '';
  const goBack = useLeaveQuestion(hasInput);

  const take = (taken: PhotoSlot[]) => {
    // A new photo takes the place of the one that waits for its slot.
    taken.forEach(({ image }, place) => {
      if (image !== slots[place]?.image) sending.drop(place);
    });
    setSlots(taken);
    eventWithUserId('Identification.ImageIdentification.ChooseImage');
  };

  async function uploadBatch() {
    // The photo of the code keeps its place.
    const start = slots[0]?.isCode ? 1 : 0;
    const files = await openPlainAlbum(mostAtOnce, -1);
    // Those beyond the last slot come after it, whatever has been added by then.
    const placeOf = (index: number) => (start + index in slots ? start + index : -1);
    if (files.length > 0) await sending.send(files.map((file, index) => ({ file, at: placeOf(index) })));
  }

  async function submit() {
    if (!points.hasLoaded) return points.reload();
    if (unsent > 0) return ToastBox.show(`还有${unsent}张照片没有上传，请重新上传，或点“×”放弃`);
    if (slots.some((slot) => slot.is_must && !isFilled(slot))) return ToastBox.show('请完善鉴定图片');
    if (!agreeProtocol) return ToastBox.show('请阅读并同意《Velquor鉴定服务》协议');
    if (sending.isSending) return;
    const fields = { ...wireForm(slots), ...(remark && { remark }) };
    const reply = await succeed(
      submitAuthenticationData({
        appraisal_classify_id: given.sid ?? 0,
        service_id: 1,
        ...fields,
        form_token: tokenOf(fields),
        ...(category_id && { category_id }),
        ...(order_sn && { trade_no: order_sn, stock_code: given.stock_code }),
        ...(goods_code && { erp_goods_code: goods_code }),
        ...(codeInfo && { trace_encryption_code: codeInfo.code, erp_goods_id: codeInfo.erp_goods_id }),
        loading: true,
      }),
    );
    if (!reply) return;
    if (order_sn && given.callback) {
      given.callback();
      return closePage(page);
    }
    const { is_insured, insurance_pay_type, insured_amount, insurance_fee } = given;
    swapPage(page, 'IdentificationConfirmView', {
      data: reply.data,
      serialname: sname,
      category_name,
      brand,
      order_source: goods_code ? 2 : 1,
      codeInfo,
      ...(is_insured && { is_insured, insurance_pay_type, insured_amount, insurance_fee }),
    });
  }

  return (
    <PageFrame title="拍摄鉴定照片" isForm goBack={goBack}>
      {brand && <BrandWarning category_id={category_id} brand_id={brand.id} />}
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <ItemCard image={given.image} brand={given.name} series={sname} category={category_name} service="图片鉴定" />
        <Section title="鉴定照片" note={points.hasLoaded ? progress(slots) : undefined}>
          <RetryBar count={unsent} onRetry={sending.retry} onDrop={() => sending.drop()} />
          <RecordView isSmall record={points} failureText="拍摄要求没有加载出来">
            <PhotoSlots
              slots={slots}
              onChange={setSlots}
              onTaken={take}
              previewStyle="?x-oss-process=style/crop-img"
              askCamera={askCamera}
              waitingAt={sending.waitingAt}
            />
          </RecordView>
        </Section>
        {!points.loading && (
          <Section title="补充说明">
            <InputArea
              placeholder="购买渠道、使用情况等，选填"
              maxLength={200}
              value={remark}
              onChangeText={setRemark}
            />
          </Section>
        )}
      </ScrollView>
      <View style={[styles.bar, { paddingBottom }]}>
        <Agreement
          isAgreed={agreeProtocol}
          onToggled={() => setAgreeProtocol(!agreeProtocol)}
          terms={[
            {
              name: '《Velquor鉴定服务》协议',
              open: () => openPage(page, 'IdentificationProtocolView', codeInfo && { type: 1 }),
            },
          ]}
        />
        <View style={styles.buttons}>
          <MainButton
            title="从相册批量上传"
            kind="outlined"
            disabled={!points.hasLoaded || sending.isSending}
            style={styles.button}
            onPress={() => {
              // Whoever refuses the album may press again.
              uploadBatch();
            }}
          />
          <MainButton title="提交鉴定" style={styles.button} onPress={submit} />
        </View>
      </View>
    </PageFrame>
  );
}

const progress = (slots: PhotoSlot[]) => `已传${slots.filter(isFilled).length}张，带 * 的必须拍摄`;

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  bar: { ...barEdge, paddingHorizontal: scaleSizeW(24), backgroundColor: colors.card },
  buttons: { flexDirection: 'row', gap: scaleSizeW(20) },
  button: { flex: 1 },
});
