/*
 * Loads a shop's profile and edits it in one form with a single save. The page itself only loads:
 * the form is a separate component, mounted once the data is there, since its state takes its
 * starting values just once. Texts, the avatar and the WeChat code share one state object, while
 * categories, store photos and the video are held separately. Saving joins all of these into one
 * request, and the same pieces decide whether leaving needs a question.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { SessionStore } from '@/core/account/session';
import { commaList } from '@/core/format/text';
import { type Picked, type Source, uploadCutPhoto } from '@/core/media/picker';
import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { ChoiceRow, TextRow } from '@/ui/form/FormRow';
import { PictureLine } from '@/ui/form/PictureLine';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { useSave } from '@/ui/form/useSave';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { SelectConserveSource } from '@/ui/sheet/SelectConserveSource';
import { usePictures } from '@/ui/upload/usePictures';
import { requestShopDetailNew, requestShopSaveNew } from '../api';
import { MediaRow, PlaceRows, StorePhotos } from '../profile/StoreFields';
import { useCategories } from '../profile/useCategories';
import { useShopVideo } from '../profile/useShopVideo';
import { cutNickname, mostPhotos } from '../rules';
import type { ShopCategory, ShopProfile } from '../types';

/**
 * Handed to the picker with each cut, to tell the user why the camera and storage are needed.
 */
const reason =
  '上传头像需要访问您的相机拍照，申请使用手机的相机权限\n对图片裁剪，需要读取手机图片并保存裁剪后的图片到手机，申请使用手机的存储权限！';

/**
 * Fixes the height first and returns a picker: 750 gives a square, and 562 a picture close to 4:3.
 */
const pickCut = (height: number) => (source: Source, onPicked: (picked: Picked) => void) =>
  uploadCutPhoto(source, { crop: { width: 750, height }, reason }, onPicked);

const title = '编辑店铺资料';

/** The owner edits what the market shows of the shop. */
export default function ShopEditPage({ route }: ScreenProps<'ShopEditPage'>) {
  const shopId = route.params?.shopId;
  const profile = useRecord({
    // Without an id in the route, the shop stored in the session is used.
    ask: async () => requestShopDetailNew({ shop_id: shopId || (await SessionStore.getShopInfo())?.id }),
    of: [shopId],
  });
  // Once there is data the form brings its own frame; until then the frame below carries the
  // loading or failure view.
  if (profile.data) return <ProfileForm stored={profile.data} />;
  return (
    <PageFrame title={title}>
      <RecordView record={profile}>{null}</RecordView>
    </PageFrame>
  );
}

function ProfileForm({ stored }: { stored: ShopProfile }) {
  const store = stored.physical_store;
  // Missing values become empty text, so the inputs always hold a string. The place fields lie
  // flat beside the others, which lets PlaceRows take this form and its setter as they are.
  const [form, setForm] = useSetState({
    new_avatar: stored.new_avatar ?? '',
    nickname: stored.nickname ?? '',
    shop_phone: stored.shop_phone ?? '',
    shop_wechat_code: stored.shop_wechat_code ?? '',
    shop_wechat_qrcode: stored.shop_wechat_qrcode ?? '',
    introduction: stored.user?.introduction ?? '',
    province: store?.province ?? '',
    city: store?.city ?? '',
    area: store?.area ?? '',
    address: store?.address ?? '',
  });
  // Whole categories are kept, not just ids, because the row shows their names.
  const [categories, setCategories] = useState(stored.category ?? []);
  const [isChoosing, setChoosing] = useState(false);
  const offered = useCategories();
  const save = useSave({ lookIn: '店铺资料', successToast: '保存成功' });

  // Shared by the avatar and the code, where a new picture replaces the one before. Neither gets a
  // start list, as the picture shown comes from the form.
  const square = { keep: 'replace', pick: pickCut(750) } as const;
  // Only the first address is copied into the form; an empty list becomes empty text.
  const avatar = usePictures({ ...square, onChange: ([url = '']) => setForm({ new_avatar: url }) });
  const code = usePictures({ ...square, onChange: ([url = '']) => setForm({ shop_wechat_qrcode: url }) });
  const photos = usePictures({ start: commaList(store?.image), max: mostPhotos, pick: pickCut(562) });
  const video = useShopVideo(store?.video_url);
  // The avatar and the code need no entry of their own, since their addresses are already part of
  // the form.
  const entries = [form, categories, photos.urls, video.url];
  // Keeps the array of the first render as the measure for unsaved changes.
  const [firstEntries] = useState(entries);
  // Any one running upload is enough to show the loader and to make leaving ask.
  const isBusy = [avatar, code, photos, video].some(({ busy }) => busy);
  const goBack = useLeaveQuestion(isBusy || !isEqual(entries, firstEntries));

  // A failed category list gets another try each time the sheet is opened.
  const openCategories = () => {
    if (offered.failure) offered.reload();
    setChoosing(true);
  };

  // Turns the sheet's ids back into categories, in the order of the ids. The current choice is
  // searched after the options, so a chosen category that is no longer offered keeps its name.
  // With ids 3, 9 and 12, where 3 is offered and 9 was chosen before, the result is 3 and 9; 12 is
  // found in neither list and is dropped.
  const takeCategories = (ids: number[], options: ShopCategory[]) => {
    const known = [...options, ...categories];
    setCategories(ids.flatMap((id) => known.find((one) => one.id === id) ?? []));
    setChoosing(false);
  };

  // Only the avatar and the name are required; the first one missing shows its message and stops
  // the save.
  const editShop = () => {
    if (!form.new_avatar) return ToastBox.show('请上传头像');
    if (!form.nickname.trim()) return ToastBox.show('请设置用户名');
    // Photos and the video live outside the form, so they are added here; two photos a and b go as
    // "a,b".
    const media = { image: photos.urls.join(','), video_url: video.url };
    return save(requestShopSaveNew, { ...form, ...media, category: categories.map(({ id }) => id), loading: true });
  };

  // Builds the value and change handler that a text row needs, so a row can't read one field and
  // write another. The name must be a key of the form.
  const field = (name: keyof typeof form) => ({
    value: form[name],
    // The computed key changes just this field, and the other fields are kept.
    onChangeText: (text: string) => setForm({ [name]: text }),
  });

  return (
    <PageFrame isForm title={title} goBack={goBack}>
      <FormBody>
        <FormCard>
          <PictureLine isRound label="头像" url={form.new_avatar} onPress={avatar.add} />
          <TextRow label="用户名" placeholder="最多10个汉字或20个字母" clean={cutNickname} {...field('nickname')} />
          <ChoiceRow
            label="主营品类"
            placeholder="请选择"
            value={categories.map(({ name }) => name).join('/')}
            onPress={openCategories}
          />
          <TextRow
            multiline
            label="个人简介"
            placeholder="请填写个人信息，让同行更了解您"
            maxLength={80}
            {...field('introduction')}
          />
        </FormCard>
        <FormCard title="联系方式">
          <TextRow
            label="联系电话"
            placeholder="请输入联系电话"
            keyboardType="phone-pad"
            maxLength={20}
            {...field('shop_phone')}
          />
          <TextRow
            label="微信号"
            placeholder="请输入微信号"
            autoCapitalize="none"
            maxLength={30}
            {...field('shop_wechat_code')}
          />
          <PictureLine label="微信二维码" url={form.shop_wechat_qrcode} onPress={code.add} />
        </FormCard>
        <FormCard title="实体店">
          <PlaceRows place={form} onChange={setForm} />
          <StorePhotos photos={photos} />
          <MediaRow label="门头视频/店内视频" hint="横屏，10分钟以内">
            {video.overlay}
          </MediaRow>
        </FormCard>
      </FormBody>
      <BottomBar>
        <MainButton title="保存" onPress={editShop} />
      </BottomBar>
      <SelectConserveSource
        multiple
        required
        visible={isChoosing}
        title="主营品类"
        list={offered.data}
        active={categories.map(({ id }) => id)}
        handleSubmit={takeCategories}
        handleCancel={() => setChoosing(false)}
      />
      {avatar.overlay}
      {code.overlay}
      {isBusy && <Load />}
    </PageFrame>
  );
}
