/*
 * Loads the shop's contact details and the cover of its shared card, and edits them in one form.
 * As the form takes its starting values once, it is mounted only after the data has arrived. The
 * WeChat code goes into the form as it was uploaded, but the cover takes a longer path: its size
 * is noted when it is picked, and the uploaded picture is then cut before the form gets its
 * address. The opener is told when the page goes away.
 */
import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { type Picked, type Source, uploadImg } from '@/core/media/picker';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { PictureLine } from '@/ui/form/PictureLine';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { useSave } from '@/ui/form/useSave';
import { Icon } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { usePictures } from '@/ui/upload/usePictures';
import { erpShopInfo, shopSetting } from '../api';
import { cropImage } from '../settings/cropImage';
import type { ShopContact } from '../types';

/**
 * Shared by both pictures, with no crop at picking; the cover is cut afterwards by cropImage.
 */
const pickWhole = (source: Source, onPicked: (picked: Picked) => void) =>
  uploadImg(source, false, 1, onPicked, { maxSize: -1 });

const title = '店铺设置';

/** How customers reach the shop from its mini-program, and the cover of its shared card. */
export default function ShopInfoSettingPage({ route }: ScreenProps<'ShopInfoSettingPage'>) {
  const info = useRecord({ ask: () => erpShopInfo() });
  // An effect event, so the cleanup below can have an empty list and still call the callback of
  // the latest params.
  const leave = useEffectEvent(() => route.params?.callback?.());
  // Runs on unmount however the page was left, so the call doesn't tell the opener that anything
  // was saved.
  useEffect(() => () => leave(), []);
  if (info.data) return <ContactForm stored={info.data} />;
  return (
    <PageFrame title={title}>
      <RecordView record={info}>{null}</RecordView>
    </PageFrame>
  );
}

function ContactForm({ stored }: { stored: Partial<ShopContact> }) {
  // The defaults replace undefined only; a null would come through, which the optional chaining in
  // submit withstands.
  const { shop_phone = '', shop_wechat_code = '', shop_wechat_qrcode = '', shop_xcx_cover_img = '' } = stored;
  // Held in state so that it stays the same object if the record changes later. It is both the
  // form's start and what the form is compared with.
  const [first] = useState({ shop_phone, shop_wechat_code, shop_wechat_qrcode, shop_xcx_cover_img });
  const [form, setForm] = useSetState(first);
  const goBack = useLeaveQuestion(!isEqual(form, first));
  // Covers the time after the upload, when the cut is still being made, so the loader stays up.
  const [isCutting, setCutting] = useState(false);
  // Carries the size from the picking step to the cutting step; as a ref it causes no render.
  const pickedSize = useRef({ width: 0, height: 0 });
  const save = useSave({ lookIn: '店铺设置', successToast: '保存成功！' });

  const code = usePictures({
    keep: 'replace',
    pick: pickWhole,
    // Replacing leaves one picture, so the first address is enough; an empty list clears the
    // field.
    onChange: ([url = '']) => setForm({ shop_wechat_qrcode: url }),
  });
  const cover = usePictures({
    keep: 'replace',
    // Wraps the plain picker only to read the size on the way, then passes the result on
    // unchanged.
    pick: (source, onPicked) =>
      pickWhole(source, (picked) => {
        // One picture or a list of them is accepted, as both flatten to a list. If it is empty the
        // earlier size stays. This comes before onPicked so that the size is in place when the cut
        // needs it.
        pickedSize.current = [picked].flat()[0] ?? pickedSize.current;
        onPicked(picked);
      }),
    // The form keeps its old cover until the cut succeeds. A failed cut changes nothing in the
    // form and asks the user to choose again.
    async onChange([url = '']) {
      setCutting(true);
      const cut = await cropImage(url, pickedSize.current);
      setCutting(false);
      if (cut) setForm({ shop_xcx_cover_img: cut });
      else ToastBox.show('图片读取失败，请重新选择');
    },
  });

  // The phone and the WeChat id must hold more than spaces; the code and the cover may stay empty.
  // The first failed check ends the save.
  const submit = () => {
    if (!form.shop_phone?.trim()) return ToastBox.show('请输入联系电话');
    if (!form.shop_wechat_code?.trim()) return ToastBox.show('请输入微信号');
    // The form already holds the addresses of both pictures, so it can be sent whole.
    return save(shopSetting, { ...form, loading: true });
  };

  return (
    <PageFrame isForm title={title} goBack={goBack}>
      <FormBody>
        <FormCard title="联系方式" note="客户在小程序里看到">
          <TextRow
            label="联系电话"
            placeholder="请输入联系电话"
            keyboardType="phone-pad"
            style={styles.field}
            maxLength={20}
            value={form.shop_phone}
            onChangeText={(text) => setForm({ shop_phone: text })}
          />
          <TextRow
            label="微信号"
            placeholder="请输入微信号"
            autoCapitalize="none"
            style={styles.field}
            maxLength={30}
            value={form.shop_wechat_code}
            onChangeText={(text) => setForm({ shop_wechat_code: text })}
          />
          <PictureLine label="微信二维码" url={form.shop_wechat_qrcode} onPress={code.add} />
        </FormCard>
        <FormCard title="小程序封面">
          <Text style={textStyles.caption}>分享店铺时显示在卡片上，图片会居中裁剪为 5:4</Text>
          {form.shop_xcx_cover_img ? (
            <Touch style={styles.chosen} onPress={cover.add}>
              <ImageCustom url={form.shop_xcx_cover_img} style={styles.cover} />
              <Text style={styles.link}>更换封面</Text>
            </Touch>
          ) : (
            <Touch style={styles.empty} onPress={cover.add}>
              <Icon name="image" size={64} color={colors.hint} />
              <Text style={textStyles.caption}>上传封面</Text>
            </Touch>
          )}
        </FormCard>
      </FormBody>
      <BottomBar>
        <MainButton title="保存" onPress={submit} />
      </BottomBar>
      {code.overlay}
      {cover.overlay}
      {(code.busy || cover.busy || isCutting) && <Load />}
    </PageFrame>
  );
}

/**
 * The cover frame keeps the 5:4 shape named in the caption, as 452 × 4 / 5 is about 362. The empty
 * frame has the same height.
 */
const styles = StyleSheet.create({
  field: { textAlign: 'right' },
  chosen: { alignItems: 'center', gap: scaleSizeW(20), marginVertical: scaleSizeW(28) },
  cover: { width: scaleSizeW(452), height: scaleSizeW(362), borderRadius: scaleSizeW(12) },
  link: { ...textStyles.value, color: colors.accent },
  empty: {
    height: scaleSizeW(362),
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(12),
    marginVertical: scaleSizeW(28),
    borderRadius: scaleSizeW(16),
    backgroundColor: colors.field,
  },
});
