import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { InputArea } from '@/erp/common/form/InputArea';
import { addExtraPhotoAction, getAuthenOrderDetail } from '@/features/identifyOrders/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { ImagePre } from '@/ui/image/ImagePre';
import { usePreview } from '@/ui/image/usePreview';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { ItemCard } from '../order/components/ItemCard';
import { Section } from '../order/components/Section';
import { PhotoSlots } from '../photos/components/PhotoSlots';
import { readRequest } from '../photos/requests';
import { isFilled, isPoint, wireForm } from '../photos/slots';
import type { PhotoSlot } from '../photos/types';

type Asked = ReturnType<typeof readRequest>;

/** The user answers an expert who asks for more photos of an item. */
export default function IdentificationAddPhotoView({ route }: ScreenProps<'IdentificationAddPhotoView'>) {
  const order_num = route.params?.order_num ?? '';
  const page = usePage();
  const [userImages, setUserImages] = useState<PhotoSlot[]>([]);
  const [remark, setRemark] = useState('');
  const record = useRecord({
    ask: order_num ? () => getAuthenOrderDetail({ order_num }) : undefined,
    of: [order_num],
    read: (order) => ({ item: order.ident_photo, ...readRequest(order) }),
    onLoaded: ({ slots }) => setUserImages(slots),
  });

  const hasPhotos = userImages.some(({ image }, at) => image !== record.data?.slots[at]?.image);
  const goBack = useLeaveQuestion(hasPhotos || remark !== '');

  const send = useSendOnce(record.data?.turn);
  function submit() {
    const ident_result_id = record.data?.ident_result_id;
    if (!ident_result_id) return;
    if (userImages.some((slot) => isPoint(slot) && !isFilled(slot))) return ToastBox.show('请完善鉴定图片');
    return send({
      call: () =>
        addExtraPhotoAction({ ident_result_id, ...wireForm(userImages), ...(remark && { remark }), loading: true }),
      lookIn: '鉴定订单',
      successToast: '补图成功',
      onDone: () => closePage(page),
    });
  }

  return (
    <PageFrame title="补充照片" isForm goBack={goBack}>
      <RecordView record={record}>
        {({ item: { category, appraisal_classify_online: series }, asked }) => (
          <>
            <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
              <ItemCard
                image={series.image_url}
                brand={series.brand.name}
                series={series.name}
                category={category.name}
                service="图片鉴定"
              />
              {asked && <Question {...asked} />}
              <Section title="需要补拍" note="请在光线充足处拍摄，保持画面清晰">
                <PhotoSlots slots={userImages} onChange={setUserImages} />
              </Section>
              <Section title="补充说明">
                <InputArea
                  placeholder="想告诉鉴定师的话，选填"
                  maxLength={200}
                  value={remark}
                  onChangeText={setRemark}
                />
              </Section>
            </ScrollView>
            <BottomBar>
              <MainButton title="提交补图" onPress={() => OnceTap(submit)} />
            </BottomBar>
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

function Question({ remark, photos }: NonNullable<Asked['asked']>) {
  const { overlay, showPreview } = usePreview();
  const urls = photos.map(({ image, schematic_icon }) => image || `${schematic_icon}?x-oss-process=style/list-img`);
  return (
    <Section title="鉴定师留言">
      <Text style={styles.remark}>{remark}</Text>
      {photos.length > 0 && (
        <View style={styles.photos}>
          {photos.map(({ name }, index) => (
            <Touch key={index} label={name} style={styles.photo} onPress={() => showPreview(urls, index)}>
              <ImagePre url={urls[index]} style={styles.picture} />
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
            </Touch>
          ))}
        </View>
      )}
      {overlay}
    </Section>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  remark: { ...textStyles.label, lineHeight: scaleSizeW(42) },
  photos: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16) },
  photo: { width: scaleSizeW(151), height: scaleSizeW(151), overflow: 'hidden', borderRadius: scaleSizeW(12) },
  picture: { width: '100%', height: '100%' },
  name: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingVertical: scaleSizeW(6),
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    textAlign: 'center',
    backgroundColor: 'rgba(17, 26, 52, 0.5)',
  },
});
