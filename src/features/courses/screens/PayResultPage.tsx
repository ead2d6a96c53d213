import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { saveFile } from '@/core/media/album';
import { hasAndroidStorage } from '@/core/media/permission';
import { goBack, isInFront, openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { textStyles } from '@/ui/theme';
import { canSelectCourse, getShareGift } from '../api';
import { PaidHead } from '../buy/checkoutParts';
import { getImage } from '../buy/rules';
import { ShareGiftCard } from '../buy/ShareGiftCard';
import { ConfirmDialog } from '../ConfirmDialog';

/** A paid course: the teacher's WeChat code, the gift for a friend, and the way on to choosing a class. */
export default function PayResultPage({ route }: ScreenProps<'PayResultPage'>) {
  const { status = 0, order_num, is_can_share, is_offline_class, course_type } = route.params ?? {};
  const page = usePage();
  const [modalVisible, setModalVisible] = useState(is_can_share === 1 && status === 0);
  const gift = useRecord({
    ask: order_num && is_can_share === 1 ? () => getShareGift({ order_num }) : undefined,
    isQuiet: true,
  }).data;
  // A study tour counts as an offline class too, but has no periods to choose from.
  const canChoose = useRecord({
    ask: is_offline_class ? () => canSelectCourse() : undefined,
    focus: true,
    isQuiet: true,
  }).data?.result;
  const offlineText = canChoose ? '报名成功，请选择上课的班期' : '报名成功，请添加班主任微信';
  const code = getImage(course_type);

  async function handleLongPress() {
    const isSaved = (await hasAndroidStorage()) && (await saveFile(code));
    ToastBox.show(isSaved ? '图片保存成功' : '保存图片失败，请开启相册权限重试');
  }

  async function handleGo() {
    const reply = await succeed(canSelectCourse({ loading: true }));
    if (reply?.data?.result) openPage(page, 'ChooseLesson');
    else if (reply && isInFront(page)) goBack(99);
  }

  return (
    <PageFrame title="支付结果">
      <ScrollView>
        <PaidHead isPaid={status === 0} text={is_offline_class ? offlineText : '课程已加入我的订阅，随时可以学习'} />
        {is_can_share === 1 && !modalVisible && <ShareGiftCard item={{ order_num }} />}
        <View style={styles.card}>
          <Text style={textStyles.title}>添加班主任微信</Text>
          <Touch label="班主任二维码" onLongPress={handleLongPress}>
            <RemoteImage url={code} style={styles.code} />
          </Touch>
          <Text style={textStyles.caption}>长按保存二维码，领取学习资料</Text>
        </View>
      </ScrollView>
      <BottomBar>
        <MainButton title={canChoose ? '去选课' : '完成'} onPress={handleGo} />
      </BottomBar>
      <ConfirmDialog
        visible={modalVisible}
        title="送好友一份课程"
        content={`这门课程可以送给${gift?.remain_user_count ? `${gift.remain_user_count}位` : ''}好友，也可以稍后在我的订阅中赠送`}
        cancelText="稍后再说"
        confirmText="赠送好友"
        handleClose={() => setModalVisible(false)}
        handleConfirm={() => {
          setModalVisible(false);
          openPage(page, 'XetOrderBuyFinishPage');
        }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  card: { ...card, alignItems: 'center', gap: scaleSizeW(24), marginTop: 0, padding: scaleSizeW(48) },
  code: { width: scaleSizeW(340), height: scaleSizeW(340) },
});
