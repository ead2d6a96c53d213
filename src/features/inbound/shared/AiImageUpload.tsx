import { type ComponentRef, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { PlatformItem } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { AppConfig } from '@/core/config';
import { useLockFn } from '@/core/lock';
import { saveImageToPhotoTwo } from '@/core/media/album';
import { type Picked, uploadImg } from '@/core/media/picker';
import { dataOf, isOk } from '@/core/request/outcome';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { LogUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { InputArea } from '@/erp/common/form/InputArea';
import { getAiSummary, getPriceData } from '@/features/prices/api';
import { getAiImgV2 } from '@/features/recognition/api';
import type { ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { CustomActionSheet } from '@/ui/sheet/CustomActionSheet';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { useUploader } from '@/ui/upload/useUploader';
import { useLatest } from '@/ui/useLatest';
import { Candidates, type StyleSummary, SummarySheet } from '../form/Candidates';
import { editPicture, hasEditor } from '../form/editPicture';
import type { SectionRef } from '../form/FieldCell';
import { PictureGrid } from '../form/PictureGrid';
import { isAiSearch, noPrefill, prefillOf, toPictures } from '../form/rules';
import { useShopSwitch } from '../form/useShopSwitch';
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

const { bucket, cdnUrl } = AppConfig;
const none: GoodsPicture[] = [];
const camera = 1;
/** The server numbers camera and album the other way round. */
const uploadSources = [0, 2, 1];
const sources = { firstUpload: 23, button: 24 };

/** The pictures and the title of a goods form, and the recognition that fills it from the first picture. */
export function AiImageUpload({ ref, form, maxLength = 9, handleSummary }: AiImageUploadProps) {
  const pictures = useFormValue(form, ({ goods_pic_list }) => goods_pic_list ?? none);
  const category = useFormValue(form, ({ category_id }) => category_id);
  const autoImgSearch = useLatest(useShopSwitch('is_ai_auto_identification'));
  const { aliyunOssUpload, ossUpload } = useUploader();
  const ways = useRef<ActionSheetRef>(null);
  const title = useRef<ComponentRef<typeof View>>(null);
  const [found, setFound] = useState<{ category_id?: number; items: PlatformItem[] }>();
  const [chosen, setChosen] = useState<{ item: PlatformItem; summary: StyleSummary }>();
  const [isSummaryShown, setIsSummaryShown] = useState(false);
  /** The title that a style has brought in, and the user's own that stood there before. */
  const [titles, setTitles] = useState<{ brought?: string | null; own: string }>();
  const held = () => form.storageData().goods_pic_list ?? none;

  const recognise = async (source: number, way = 0) => {
    const { category_id } = form.storageData();
    const [first] = held();
    if (!first || !isAiSearch(category_id)) return;
    const image_src = `${first.img}?x-oss-process=style/img-search`;
    const result = await dataOf(
      getAiImgV2({ image_src, category_id, upload_source: uploadSources[way], source, loading: true }),
    );
    if (result?.items?.length) setFound({ category_id, items: result.items.slice(0, 4) });
    else if (result && source === sources.button) ToastBox.show('未识别到相似款式');
  };

  const upload = async (way: number, image: Picked) => {
    const item = { type: way, bucketName: bucket, image, cdnUrl };
    const urls = await aliyunOssUpload({ item, boolUploadLoading: true }).catch(() => undefined);
    if (!urls?.[0]) return;
    if (way === camera) saveImageToPhotoTwo(urls[0]).catch(LogUtil.e);
    const before = held();
    const all = [...before, ...toPictures(urls)];
    if (all.length > 9) ToastBox.show('最多只能上传9张图片');
    form.setItemData('goods_pic_list', all.slice(0, 9));
    if (autoImgSearch.current && before.length === 0) await recognise(sources.firstUpload, way);
  };
  const add = () =>
    ways.current?.onShowCustomActionSheet((way) => uploadImg(way, true, 1, (image) => upload(way, image)));

  const edit = useLockFn(async ({ img, key }: GoodsPicture) => {
    const file = (await hasEditor()) && (await editPicture(img).catch(() => undefined));
    if (!file) return;
    const [url] = (await ossUpload(1, bucket, file, cdnUrl, true).finally(holdSpinner())) || [];
    if (url)
      form.setItemData(
        'goods_pic_list',
        held().map((one) => (one.key === key ? { key, img: url } : one)),
      );
  });

  const ownTitle = () => {
    const title = form.storageData().goods_title ?? '';
    return titles?.brought === title ? titles.own : title;
  };
  const bringIn = (item: PlatformItem) => {
    const data = form.storageData();
    setFound(undefined);
    if (!isAiSearch(data.category_id)) return;
    const prefill = prefillOf(item, data);
    setTitles({ brought: prefill.goods_title, own: ownTitle() });
    form.setStorageData(prefill);
  };
  const choose = useLockFn(async (item: PlatformItem) => {
    if (category !== categoryIds.bags) return bringIn(item);
    const [summary, priceData] = await Promise.all([
      getAiSummary({ item_id: item.id }).catch(() => undefined),
      dataOf(getPriceData({ page: 1, per_page: 10, spu_id: item.id, sort_type: 3, transaction_status: 2 })),
    ]).finally(holdSpinner());
    if (!isOk(summary)) return;
    setChosen({ item, summary: { ...summary.data, priceData: priceData ?? {} } });
    setIsSummaryShown(true);
  });
  const clearBringInData = () => {
    setChosen(undefined);
    handleSummary?.({});
    form.setStorageData({ ...noPrefill, goods_title: ownTitle() });
    setTitles(undefined);
  };

  useImperativeHandle(ref, () => ({
    setAiData: bringIn,
    verify(scroll) {
      const hasPicture = held().length > 0;
      if (hasPicture && form.storageData().goods_title?.trim()) return true;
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
          pictures={pictures}
          maxLength={maxLength}
          onChange={(list) => form.setItemData('goods_pic_list', list)}
          onAdd={add}
          onEdit={edit}
          onRecognise={isAiSearch(category) ? () => recognise(sources.button) : undefined}
        />
      </View>
      {found && found.category_id === category && <Candidates items={found.items} onChoose={choose} />}
      {titles && (
        <View style={styles.notice}>
          <Text style={styles.noticeText}>已带入AI识别的商品信息，请核对</Text>
          <Touch hitSlop={scaleSizeW(24)} onPress={clearBringInData}>
            <Text style={styles.link}>清除带入</Text>
          </Touch>
        </View>
      )}
      <View ref={title} style={styles.title}>
        <Title form={form} />
      </View>
      <CustomActionSheet ref={ways} />
      {chosen && (
        <SummarySheet
          {...chosen}
          visible={isSummaryShown}
          onClose={() => setIsSummaryShown(false)}
          onTake={() => {
            setIsSummaryShown(false);
            bringIn(chosen.item);
            handleSummary?.(chosen.summary);
          }}
        />
      )}
    </View>
  );
}

function Title({ form }: { form: GoodsForm }) {
  const text = useFormValue(form, ({ goods_title }) => goods_title ?? '');
  return (
    <InputArea
      value={text}
      placeholder="请输入商品标题（必填）"
      maxLength={100}
      inputStyle={styles.titleText}
      onChangeText={(typed) => form.setItemData('goods_title', typed.replaceAll('\n', ''))}
    />
  );
}

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(24) },
  // Each cell of the grid brings its own gap.
  grid: { marginRight: scaleSizeW(-18), marginBottom: scaleSizeW(-18) },
  notice: {
    flexDirection: 'row',
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.accentSoft,
  },
  noticeText: { ...textStyles.caption, flex: 1, color: colors.body },
  link: { ...textStyles.caption, color: colors.accent },
  title: { paddingTop: scaleSizeW(24), borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  titleText: { minHeight: scaleSizeW(80), fontSize: scaleSizeW(30) },
});
