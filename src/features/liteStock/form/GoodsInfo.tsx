/*
 * Draws the title, description and pictures of the goods form and runs image recognition for it.
 * Two sources feed the same search: the form's own pictures, which start it at most once by
 * themselves, and a sample photo that the user takes for the search and that never enters
 * `picList`. A match is held in local state for display and merged into the form through
 * `recognised`; clearing takes it back through `unrecognised`. While either source is uploading,
 * the parent hears of it through `onUploading`.
 */
import { useEffect, useRef, useState } from 'react';
import { PixelRatio, StyleSheet, Text, View } from 'react-native';
import { frontOf, type PlatformItem } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { uploadCropImag } from '@/core/media/picker';
import { isInFront } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { scaleSizeW } from '@/core/screen';
import { StorageUtil } from '@/core/storage';
import { AiIdentificationAction } from '@/features/recognition/api';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { CheckMark } from '@/ui/form/CheckMark';
import { CustomInput } from '@/ui/form/CustomInput';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { ShopImageUploadUi } from '@/ui/upload/ShopImageUploadUi';
import { usePictures } from '@/ui/upload/usePictures';
import { CardButtons, GoodsSummary } from '../shared/GoodsSummary';
import { type FormProps, isCatalogued, isUnknown, recognised, unrecognised } from './rules';

/**
 * The message in `fullText` spells out the same 9, so the two have to change together.
 */
const mostPictures = 9;
const noticeOff = 'recognitionNoticeOff';

/**
 * Builds up to three lines: series with style, then for bags material with colour, then size.
 * `filter(Boolean)` removes both the `false` of other categories and empty texts, so no blank line
 * appears; a watch, for example, gets the first line only.
 */
const noteOf = (item: PlatformItem) =>
  [
    `${item.p_series?.name ?? ''}${item.series?.name ?? ''}`,
    item.category_id === categoryIds.bags &&
      `${item.material_classification?.name ?? ''}${item.color_classification?.name ?? ''}`,
    item.category_id === categoryIds.bags && item.size_classification?.name,
  ]
    .filter(Boolean)
    .join('\n');

/** Title, description and pictures of the goods; the first picture of a new item is recognised and fills the form. */
export function GoodsInfo({ form, setForm, onUploading }: FormProps & { onUploading: (isUploading: boolean) => void }) {
  const page = usePage();
  const [match, setMatch] = useState<PlatformItem>();
  // Stays true after the first clearing. A later match still fills the form, but is then shown as
  // the short clear row instead of the result card.
  const [isCleared, setIsCleared] = useState(false);
  const [notice, setNotice] = useState({ visible: false, isOff: false });
  // A ref, since the mark must hold at once and needs no redraw. It limits the automatic search to
  // one per mount.
  const hasSearched = useRef(false);

  // Serves both picture sources. The former match is dropped before the request, so an empty or
  // failed reply leaves no result card from an earlier picture; what that match wrote into the
  // form stays there.
  const getImgSearchList = async (url: string) => {
    setMatch(undefined);
    // The category goes along only when it is a catalogued one. The sample photo can be searched
    // under other categories too, and then the request carries no `category_id`.
    const reply = AiIdentificationAction({
      image_src: `${url}?x-oss-process=style/img-search`,
      ...(isCatalogued(form.category) && { category_id: form.category?.id }),
      loading: true,
    });
    // Only the first candidate is used; a reply without data or with an empty list ends the search
    // here.
    const item = (await dataOf(reply))?.data?.[0];
    if (!item) return;
    setMatch(item);
    // The function form is needed because the user may have typed during the request. `recognised`
    // then sees the current title and keeps it, where the `form` of this closure could be out of
    // date.
    setForm((now) => recognised(now, item));
    // `isInFront` is asked last, after the storage read has been awaited, so the notice does not
    // open if the user has moved to another page meanwhile.
    if (!isUnknown(item) && !(await StorageUtil.get(noticeOff)) && isInFront(page))
      setNotice({ visible: true, isOff: false });
  };
  const pictures = usePictures({
    value: form.picList,
    max: mostPictures,
    fullText: '最多只能上传9张图片',
    pick: (source, onPicked) => uploadCropImag(source, true, 0.4, onPicked),
    onChange: (picList) => {
      setForm({ picList });
      // `form` is still the one of this render, so the lengths compare the new list with the old:
      // going from 0 to 1 is an upload, going from 3 to 2 is a removal and starts no search.
      const isUpload = picList.length > form.picList.length;
      // A stored item has its brand and style; they change only when the user asks for it.
      if (form.id || !isUpload || !picList[0] || hasSearched.current || !isCatalogued(form.category)) return;
      // Set before the request goes out, so a second upload during the search does not start
      // another. The early return above leaves it false, so an upload after a change to a
      // catalogued category can still trigger the search.
      hasSearched.current = true;
      getImgSearchList(picList[0]);
    },
  });
  // The url from this picker goes straight to the search. It skips the checks on stored items and
  // earlier searches, because here the user has asked for it.
  const sample = usePictures({
    keep: 'replace',
    pick: (source, onPicked) => uploadCropImag(source, false, 0.4, onPicked),
    onChange: ([url]) => url && getImgSearchList(url),
  });
  const isUploading = pictures.busy || sample.busy;
  // The parent should pass a stable `onUploading`; as a dependency, a new function on each render
  // would run this effect each time.
  useEffect(() => onUploading(isUploading), [isUploading, onUploading]);

  // The item is passed in because `unrecognised` compares its title with the form's: an untouched
  // recognised title is emptied, an edited one is kept.
  const clearAll = (item: PlatformItem) => {
    setForm((now) => unrecognised(now, item));
    setMatch(undefined);
    setIsCleared(true);
  };
  // The choice is stored on each tap, not on closing, so it holds however the notice is dismissed.
  const flipNotice = () => {
    StorageUtil.save(noticeOff, !notice.isOff);
    setNotice({ ...notice, isOff: !notice.isOff });
  };
  const closeNotice = () => setNotice((now) => ({ ...now, visible: false }));
  // A match of unknown brand gets no card and no title button, only the row that offers to clear
  // it.
  const known = match && !isUnknown(match) ? match : undefined;

  return (
    <View style={styles.block}>
      <CustomInput
        multiline
        placeholder="请输入商品标题"
        returnKeyType="done"
        maxLength={100}
        style={styles.title}
        value={form.goods_title}
        onChangeText={(goods_title) => setForm({ goods_title })}
      />
      {known?.title && known.title !== form.goods_title ? (
        <CardButtons>
          <MainButton
            isSmall
            kind="outlined"
            title="带入识款标题"
            onPress={() => setForm({ goods_title: known.title })}
          />
        </CardButtons>
      ) : null}
      <CustomInput
        multiline
        placeholder="在这里输入关于商品的详细描述"
        maxLength={200}
        style={styles.description}
        value={form.word_description}
        onChangeText={(word_description) => setForm({ word_description })}
      />
      <ShopImageUploadUi
        isEdit
        firstMark="商品主图"
        imgList={form.picList}
        showUpload={form.picList.length < mostPictures}
        handleUpload={pictures.add}
        handleDelete={(index) => pictures.remove(form.picList[index])}
      />
      {known && !isCleared ? (
        <View style={styles.result}>
          <SectionTitle title="识款结果" more="清空识款结果" onMore={() => clearAll(known)} />
          <GoodsSummary picture={frontOf(known)} title={known.brand?.name} note={noteOf(known)} />
        </View>
      ) : (
        <Touch hitSlop={scaleSizeW(20)} style={styles.line} onPress={sample.add}>
          <Icon name="scan-search" size={32} color={colors.accent} />
          <Text style={styles.link}>拍照识款，自动填写</Text>
        </Touch>
      )}
      {match && (isCleared || !known) && (
        <SectionTitle title="识别结果有误？" more="清空" onMore={() => clearAll(match)} />
      )}
      {pictures.overlay}
      {sample.overlay}
      <CustomModal visible={notice.visible} title="图片识款" onRequestClose={closeNotice}>
        <View style={styles.notice}>
          <Icon name="sparkles" size={96} color={colors.accent} />
          <Text style={textStyles.value}>图片识款成功，已自动填入品牌/款式/...</Text>
          <Touch
            accessibilityRole="checkbox"
            aria-checked={notice.isOff}
            hitSlop={scaleSizeW(24)}
            style={styles.line}
            onPress={flipNotice}
          >
            <CheckMark size={32} isChecked={notice.isOff} />
            <Text style={textStyles.caption}>不再提醒</Text>
          </Touch>
        </View>
        <BottomBar>
          <MainButton title="我知道了" onPress={closeNotice} />
        </BottomBar>
      </CustomModal>
    </View>
  );
}

/** For whole lines, however large the phone's text is. */
const roomOf = (units: number) => scaleSizeW(units) * PixelRatio.getFontScale();
/**
 * Android centres the text of a multiline input vertically unless told otherwise. `as const` keeps
 * 'top' a literal, as the style type demands.
 */
const field = { ...textStyles.value, textAlignVertical: 'top' } as const;

/**
 * The `roomOf` heights are worked out once, when the module loads, with the font scale of that
 * moment: at a scale of 1.5 the title box is one and a half times `scaleSizeW(88)` high.
 */
const styles = StyleSheet.create({
  block: { gap: scaleSizeW(20), paddingBottom: scaleSizeW(28) },
  title: { ...field, height: roomOf(88), fontSize: scaleSizeW(30) },
  description: {
    ...field,
    height: roomOf(150),
    paddingTop: scaleSizeW(20),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  result: { gap: scaleSizeW(16), padding: scaleSizeW(20), borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  line: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(10) },
  link: { ...textStyles.caption, color: colors.accent },
  notice: { alignItems: 'center', gap: scaleSizeW(28), padding: scaleSizeW(40) },
});
