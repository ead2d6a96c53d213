import { useState } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { ToastBox } from '@/core/toast';
import { ServiceDialog } from '@/features/chat/shared/ServiceDialog';
import type { PhotoSlot } from '@/features/identify/shared/camera';
import { SlotGrid } from '@/features/itemForm/shared/SlotGrid';
import { BrandCard, NoteField, SubmitBar } from '@/ui/form/orderParts';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { PhotoGrid } from '@/ui/image/PhotoGrid';
import { Below } from '@/ui/page/Below';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { isSettled, useRecord } from '@/ui/page/useRecord';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { getAddRecordList, submitAddRecord } from '../api';
import { recordPhotos, serviceProfile } from '../order/rules';

/** The further photos that the estimator has asked for. */
export default function AddPhotoView({ route }: ScreenProps<'AddPhoto'>) {
  const page = usePage();
  const { order_num = '', brand, callBack } = route.params ?? {};
  const [userImages, setUserImages] = useState<PhotoSlot[]>([]);
  const [remark, setRemark] = useState('');
  const [profile, setProfile] = useState<string>();
  const askRecords = () => getAddRecordList({ order_number: order_num });
  const records = useRecord({ ask: order_num ? askRecords : undefined, blank: [] });
  const request = records.data?.[0];
  // The estimator may ask again, and the answer to that is another one.
  const askedAt = records.data?.find(({ staff }) => staff)?.created_at ?? '';
  const send = useSendOnce(`${order_num} ${askedAt}`);
  const goBack = useLeaveQuestion(userImages.length > 0 || Boolean(remark));

  function submit() {
    if (userImages.length === 0) return ToastBox.show('请完善图片');
    const photos = userImages.flatMap(({ image }) => image || []);
    return send({
      call: () => submitAddRecord({ order_num, photos, remark: remark || undefined, loading: true }),
      lookIn: '估价信息的补图记录',
      form: { photos, remark },
      find: async () =>
        (await dataOf(askRecords()))?.some((record) => !record.staff && recordPhotos(record).join() === photos.join()),
      successToast: '补图成功',
      onDone() {
        if (typeof callBack === 'function') callBack();
        closePage(page);
      },
    });
  }

  return (
    <PageFrame
      isForm
      title="补充图片"
      goBack={goBack}
      rightTitle="联系客服"
      rightAction={async () => setProfile(await serviceProfile({ key: 'order no', value: order_num }))}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={layout.page}>
        {brand && <BrandCard name={brand.name} logo={brand.logo} category={brand.typename} />}
        <View style={layout.card}>
          <SectionTitle title="估价师要求" />
          <RecordView isSmall record={records}>
            <Text style={textStyles.label}>{request?.remark || '无'}</Text>
            {request && <PhotoGrid urls={recordPhotos(request)} />}
          </RecordView>
        </View>
        <Below parts={[records]}>
          <View style={layout.card}>
            <SectionTitle title="上传图片" />
            <SlotGrid slots={userImages} onChange={setUserImages} />
            <NoteField value={remark} placeholder="想对估价师说的话（选填）" onChangeText={setRemark} />
          </View>
        </Below>
      </ScrollView>
      <SubmitBar title="提交补图" disabled={!isSettled(records)} onPress={submit} />
      <ServiceDialog visible={profile !== undefined} userInfo={profile} onClose={() => setProfile(undefined)} />
    </PageFrame>
  );
}
