import { type ComponentRef, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { formatDateTime } from '@/core/format/date';
import { hasAndroidGallery } from '@/core/media/permission';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { getBasicUserV2 } from '@/features/verification/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { ShotView } from '@/ui/share/ShotView';
import { saveShot } from '@/ui/share/saveShot';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { useSavedUser } from '../useSavedUser';

const clausesOf = (isTour: boolean) => [
  [
    '服务内容',
    isTour
      ? '甲方按公布的行程组织游学，并提供随行讲解。往返交通与食宿由乙方自理。'
      : '甲方按课程介绍提供教学、学习资料与答疑。线下课程的时间和地点以乙方所选班期为准。',
  ],
  ['费用与退费', '乙方应在开课前付清费用。课程开始前可联系课程顾问申请退费；已学习的部分与已寄出的赠品按标价扣除。'],
  ['学习纪律', '课程仅供乙方本人学习。未经甲方同意，乙方不得录制、转售或公开传播课程内容。'],
  ['个人信息', '乙方的身份信息仅用于签署本协议、安排课程与发放证书。'],
  ['其他', '本协议自乙方支付成功时生效。未尽事宜，由双方协商解决。'],
];

/** The course agreement with the buyer's own data; it can be kept as a picture. */
export default function XetAgreementPage({ route }: ScreenProps<'XetAgreementPage'>) {
  const { class_name, is_tour_class, price = 0 } = route.params ?? {};
  const sheet = useRef<ComponentRef<typeof View>>(null);
  const user = useSavedUser();
  const buyer = useRecord({ ask: () => getBasicUserV2(), blank: {} });
  const isTour = is_tour_class === 1;

  return (
    <PageFrame title="课程服务协议">
      <RecordView record={buyer}>
        {({ real_name, id_card, phone }) => (
          <>
            <ScrollView>
              <ShotView ref={sheet} style={styles.sheet}>
                <Text style={styles.title}>{isTour ? '游学服务协议' : '课程服务协议'}</Text>
                <View>
                  <FactRow label="甲方" value="Quor商学院" />
                  <FactRow label="乙方" value={real_name || user?.nickname || '-'} />
                  {!isTour && <FactRow label="身份证号" value={id_card || '-'} />}
                  <FactRow label="联系电话" value={phone || '-'} />
                  <FactRow label="课程名称" value={class_name || '-'} />
                  <FactRow label="课程费用" value={<Price yuan={price} kind="plain" size={28} />} />
                </View>
                {clausesOf(isTour).map(([title, text], index) => (
                  <View key={title}>
                    <Text style={styles.heading}>{`${index + 1}. ${title}`}</Text>
                    <Text style={styles.text}>{text}</Text>
                  </View>
                ))}
                <FactRow label="签署日期" value={formatDateTime(new Date())} />
              </ShotView>
            </ScrollView>
            <BottomBar>
              <MainButton
                title="保存到相册"
                onPress={() => saveShot(sheet, hasAndroidGallery, '保存失败，请打开相册权限重试')}
              />
            </BottomBar>
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  sheet: { gap: scaleSizeW(24), padding: scaleSizeW(40), backgroundColor: colors.card },
  title: { ...textStyles.title, fontSize: scaleSizeW(38), textAlign: 'center' },
  heading: { ...textStyles.value, fontWeight: 'bold' },
  text: { ...textStyles.label, marginTop: scaleSizeW(8), lineHeight: scaleSizeW(46) },
});
