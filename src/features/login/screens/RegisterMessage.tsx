/*
 * Collects the data of a new account and hands it to `useRegistration`, which checks it, registers
 * the account and then runs the route's `callBack`. Typed fields live in one state and pictures in
 * two upload hooks; each render merges them with the role into `form`, which the rows show and the
 * button submits. A seller also gets the shop's fields and pictures.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { checkInputNumber } from '@/core/format/input';
import { type Picked, type Source, uploadCropImagP } from '@/core/media/picker';
import type { ScreenProps } from '@/core/navigation/routes';
import { loading } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { useSetState } from '@/core/useSetState';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { NoticeDialog } from '@/ui/dialog/NoticeDialog';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { textStyles } from '@/ui/theme';
import { ShopImageUploadUi } from '@/ui/upload/ShopImageUploadUi';
import { usePictures } from '@/ui/upload/usePictures';
import { AvatarUploadUi } from '../components/AvatarUploadUi';
import { ShopFields } from '../components/ShopFields';
import { VerifyCode } from '../components/VerifyCode';
import { useRegistration } from '../useRegistration';

/**
 * Used in three places that must agree: the upload hook's limit, the note, and the upload button,
 * which goes away at 9 pictures because `9 < 9` is false.
 */
const maxPictures = 9;

/**
 * Starting values of the typed part. Role, avatar and pictures are left out because they come from
 * the route and the upload hooks.
 */
const emptyForm = {
  username: '',
  captcha: '',
  category: [] as number[],
  province: '',
  city: '',
  area: '',
  country: '',
  address: '',
};

/**
 * Fixes the two middle arguments, so that the avatar and the shop's pictures are taken with the
 * same settings.
 */
const pickOne = (source: Source, onPicked: (picked: Picked) => void) => uploadCropImagP(source, false, 0.8, onPicked);

/** A new account registers as a seller with a shop or as a buyer, and is logged in at once. */
export default function RegisterMessage({ route }: ScreenProps<'RegisterMessage'>) {
  const { type, phone = '', i_code } = route.params ?? {};
  // Only `type` 1 makes a seller; 2, or a route without params, gives the buyer's form.
  const isSeller = type === 1;
  // Built again on each render, but with equal values as long as the params stay the same. A
  // calling code such as '852' starts the shop as abroad; without one it starts at home.
  const first = { ...emptyForm, phone, isAbroad: Boolean(i_code) };
  const [typed, change] = useSetState(first);
  // What `VerifyCode` wants to tell the user; undefined keeps the notice closed.
  const [reason, setReason] = useState<string>();
  const avatar = usePictures({ pick: pickOne, keep: 'replace', noLogin: true });
  const pictures = usePictures({ pick: pickOne, max: maxPictures, noLogin: true });
  const { isRegistering, register } = useRegistration(route.params);

  // `avatar` is undefined until a picture is there, and `registerParams` then leaves the key out.
  const form = { ...typed, isSeller, avatar: avatar.urls[0], imgList: pictures.urls };
  const hasPictures = avatar.urls.length > 0 || pictures.urls.length > 0;
  // Compared by value, since `first` is a new object on each render and `category` is an array.
  // The phone brought from the login counts as unchanged, and so does text that was typed and
  // deleted again.
  const goBack = useLeaveQuestion(hasPictures || !isEqual(typed, first));

  // The button is disabled during uploads because `form` is submitted as it stands at the tap.
  // After an attempt to register it stays disabled for 3 more seconds, as `useRegistration` clears
  // `isRegistering` late.
  return (
    <PageFrame title={isSeller ? '注册店铺' : '注册账号'} isForm goBack={goBack}>
      <ScrollView keyboardShouldPersistTaps="handled">
        <View style={styles.avatar}>
          <AvatarUploadUi
            avatar={form.avatar}
            handleUpload={avatar.add}
            handleDelete={() => avatar.remove(form.avatar)}
          />
          <Text style={styles.caption}>{avatar.busy ? '头像上传中…' : '头像（选填）'}</Text>
        </View>
        <FormCard title="账号信息">
          <TextRow
            label="用户名"
            placeholder="请输入用户名"
            value={form.username}
            onChangeText={(username) => change({ username })}
          />
          <TextRow
            label="手机号"
            prefix={<Text style={styles.region}>+{i_code ?? '86'}</Text>}
            placeholder="请输入手机号"
            keyboardType="number-pad"
            autoComplete="tel"
            clean={(text) => checkInputNumber(text, i_code)}
            value={form.phone}
            onChangeText={(text) => change({ phone: text })}
          />
          <TextRow
            label="验证码"
            placeholder="请输入验证码"
            keyboardType="number-pad"
            autoComplete="one-time-code"
            clean={checkInputNumber}
            maxLength={6}
            value={form.captcha}
            onChangeText={(captcha) => change({ captcha })}
          >
            <VerifyCode
              phone={form.phone}
              otherCountry={Boolean(i_code)}
              iCode={i_code}
              isRegister
              showLoad={() => loading(true)}
              hideLoad={() => loading(false)}
              showMask={setReason}
            />
          </TextRow>
        </FormCard>
        {isSeller && (
          <>
            <ShopFields form={form} onChange={change} />
            <FormCard title="店铺图片" note={pictures.busy ? '图片上传中…' : `选填，最多${maxPictures}张`}>
              <View style={styles.pictures}>
                <ShopImageUploadUi
                  isEdit
                  imgList={form.imgList}
                  showUpload={form.imgList.length < maxPictures}
                  handleUpload={pictures.add}
                  handleDelete={(index) => pictures.remove(form.imgList[index])}
                />
              </View>
            </FormCard>
          </>
        )}
      </ScrollView>
      <BottomBar>
        <MainButton
          title="完成注册"
          disabled={avatar.busy || pictures.busy || isRegistering}
          onPress={() => register(form)}
        />
      </BottomBar>
      {avatar.overlay}
      {pictures.overlay}
      <NoticeDialog visible={reason !== undefined} title="提示" handleClose={() => setReason(undefined)}>
        <Text style={styles.reason}>{reason}</Text>
      </NoticeDialog>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  avatar: { alignItems: 'center', gap: scaleSizeW(16), marginVertical: scaleSizeW(40) },
  caption: textStyles.caption,
  region: { ...textStyles.value, marginRight: scaleSizeW(16) },
  pictures: { paddingTop: scaleSizeW(4), paddingBottom: scaleSizeW(28) },
  reason: { marginVertical: scaleSizeW(40), textAlign: 'center', fontSize: scaleSizeW(28), color: '#333333' },
});
