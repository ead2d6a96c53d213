import { type ComponentRef, type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { PlatformItem } from '@/core/api';
import { withoutBreaks } from '@/core/format/input';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { InputArea } from '@/erp/common/form/InputArea';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors } from '@/ui/theme';
import { useLatest } from '@/ui/useLatest';
import type { StyleSummary } from '../form/Candidates';
import type { SectionRef } from '../form/FieldCell';
import { PictureGrid } from '../form/PictureGrid';
import { useGoodsPictures } from '../form/useGoodsPictures';
import { useShopSwitch } from '../form/useShopSwitch';
import { useStylePrefill } from '../form/useStylePrefill';
import type { GoodsPicture } from '../types';
import { type GoodsForm, useFormValue } from './useGoodsForm';

export interface AiImageUploadRef extends SectionRef {
  /** Fills the form from a style that was recognised elsewhere. */
  setAiData: (item: PlatformItem) => void;
}

interface AiImageUploadProps {
  ref?: Ref<AiImageUploadRef>;
  form: GoodsForm;
  maxLength?: number;
  /** Hears the summary of a bag that has filled the form, and the empty record when that is taken back. */
  handleSummary?: (summary: StyleSummary) => void;
}

const none: GoodsPicture[] = [];

/** The pictures and the title of a goods form, and the recognition that fills it from the first picture. */
export function AiImageUpload({ ref, form, maxLength = 9, handleSummary }: AiImageUploadProps) {
  const held = useFormValue(form, ({ goods_pic_list }) => goods_pic_list ?? none);
  const title = useRef<ComponentRef<typeof View>>(null);
  const autoImgSearch = useLatest(useShopSwitch('is_ai_auto_identification'));
  const prefill = useStylePrefill(form, handleSummary);
  const pictures = useGoodsPictures(form, (way) => autoImgSearch.current && prefill.recogniseFirst(way));

  useImperativeHandle(ref, () => ({
    setAiData: prefill.bringIn,
    verify(scroll) {
      if (pictures.isUploading()) {
        ToastBox.show('图片上传中，请稍候');
        return false;
      }
      const { goods_pic_list, goods_title } = form.storageData();
      const hasPicture = Boolean(goods_pic_list?.length);
      if (hasPicture && goods_title?.trim()) return true;
      ToastBox.show(hasPicture ? '请填写商品标题' : '请上传商品图片');
      if (scroll && hasPicture) form.scrollToView(title.current);
      else if (scroll) form.scrollOffset(100);
      return false;
    },
  }));

  return (
    <View style={styles.card}>
      <SectionTitle isRequired title="商品图片" note="第一张为主图，点击图片可编辑" />
      <View style={styles.grid}>
        <PictureGrid
          pictures={held}
          maxLength={maxLength}
          onChange={pictures.change}
          onAdd={pictures.add}
          onEdit={pictures.edit}
          onRecognise={prefill.onRecognise}
        />
      </View>
      {prefill.strip}
      <View ref={title} style={styles.title}>
        <Title form={form} />
      </View>
      {pictures.overlay}
      {prefill.overlay}
    </View>
  );
}

function Title({ form }: { form: GoodsForm }) {
  const text = useFormValue(form, ({ goods_title }) => goods_title ?? '');
  return (
    <InputArea
      value={text}
      placeholder="请输入商品标题（必填）"
      returnKeyType="done"
      maxLength={100}
      inputStyle={styles.titleText}
      clean={withoutBreaks}
      onChangeText={(typed) => form.setItemData('goods_title', typed)}
    />
  );
}

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(24) },
  // Each cell of the grid brings its own gap.
  grid: { marginRight: scaleSizeW(-18), marginBottom: scaleSizeW(-18) },
  title: { paddingTop: scaleSizeW(24), borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  titleText: { minHeight: scaleSizeW(80), fontSize: scaleSizeW(30) },
});
