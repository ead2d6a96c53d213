/*
 * Works in two stages within one component, and `reading` decides which is shown. While it is
 * undefined, the viewfinder takes a photo and `onDoneAction` sends it to the text recognition.
 * Once it is set, a form shows the values for correction, and `goSearch` opens the search with a
 * key built from them. Retaking the photo clears both states and so leads back to the first stage.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { replacePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { Icon } from '@/ui/Icon';
import { ImagePre, ImagePre2 } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { CommonStyles, card } from '@/ui/styles';
import { colors } from '@/ui/theme';
import { clothOcr } from '../api';
import { buttonRow, spread, square } from '../cards/styles';
import { Viewfinder } from '../photo/Viewfinder';
import { labelKey } from '../rules';

/**
 * Every field is optional, because a reading may lack some of them; the form shows a missing one
 * as an empty text.
 */
type Reading = Partial<Record<'keyword' | 'theme' | 'color' | 'size', string>>;

/**
 * Pairs of a field in `Reading` and its label, in the order of the form. `as const` keeps the
 * names as literals, so that `reading[field]` passes the type check.
 */
const boxFields = [['keyword', '关键词']] as const;
const labelFields = [
  ['theme', '款号'],
  ['color', '色号'],
  ['size', '尺码'],
] as const;

/** Finds a style by a photo of its wash label or its box; the user can correct what was read. */
export default function ChanelCamera({ route }: ScreenProps<'ChanelCamera'>) {
  // A missing parameter means a wash label. The link in the title bar replaces the screen with the
  // opposite value, so switching back and forth doesn't pile up screens.
  const isHemers = Boolean(route.params?.isHemers);
  const page = usePage();
  const [image, setImage] = useState<string>();
  const [name, setName] = useState(isHemers ? '包装盒' : '水洗标');
  const [reading, setReading] = useState<Reading>();

  // Values that were read belong to one photo, so any change of photo discards them. Called
  // without an address, as the retake button does, it also removes the photo.
  function changeImage(url?: string) {
    setImage(url);
    setReading(undefined);
    if (!url && isHemers) setName('爱马仕盒子');
  }

  const onDoneAction = useLockFn(async () => {
    if (!image) return ToastBox.show('请拍摄水洗标');
    // The suffix is added for this request only; the state keeps the bare address, which the
    // preview and the form show. `image_type` is 1 for a box and 0 for a wash label.
    const reply = await succeed(
      clothOcr({ image_src: `${image}?x-oss-process=style/img-search`, image_type: isHemers ? 1 : 0, loading: true }),
    );
    // Without a reply the photo stays in place, so the user can start the recognition again.
    if (!reply) return;
    // Only the field that the search can't do without is required: the keyword of a box or the
    // theme of a label. A label without color or size still opens the form, where they can be
    // typed in.
    if (reply.data?.[isHemers ? 'keyword' : 'theme']) setReading(reply.data);
    else ToastBox.show('识别失败，请重新上传');
  });

  const title = isHemers ? '包装盒识款' : '水洗标识款';
  // The hooks stand above this early return, since React needs them in the same order on each
  // render. Below it `reading` is known to be set.
  if (!reading) {
    return (
      <PageFrame
        title={title}
        rightTitle={isHemers ? '拍水洗标' : '拍包装盒'}
        rightAction={() => replacePage(page, 'ChanelCamera', { isHemers: !isHemers })}
      >
        <Viewfinder hint="请让文字清晰、完整地出现在画面中" image={image} onChange={changeImage}>
          <View style={styles.strip}>
            <View style={styles.slot}>
              {image ? (
                <ImagePre key={image} url={image} style={square(132)} />
              ) : (
                <>
                  <Icon name={isHemers ? 'package' : 'tag'} size={56} color={colors.inverse} />
                  <Text style={styles.name}>{name}</Text>
                  <Text style={styles.must}>*</Text>
                </>
              )}
            </View>
            <MainButton isSmall title="开始识别" onPress={onDoneAction} />
          </View>
        </Viewfinder>
      </PageFrame>
    );
  }

  // These are the corrected values, as each edit in the form replaces `reading`. A box is searched
  // by its keyword as it stands. For a label, theme "A12345B6789" and color "943" give
  // "A12345-B6789-943"; the size takes no part in the key.
  const { keyword, theme, color } = reading;
  const goSearch = () =>
    skipPage(
      page,
      'CheckPriceSearch',
      isHemers
        ? { key: keyword, isChanel: true, isHemers }
        : { key: labelKey(theme ?? '', color ?? ''), isChanel: true },
    );

  // `handled` lets a tap on another field work while the keyboard is open, instead of only closing
  // it. Each edit copies `reading` and replaces one field, so the others keep what was read. The
  // retake button wraps its call in a function so that the press event isn't taken for an address.
  return (
    <PageFrame hasKeyboard title={title}>
      <ScrollView keyboardShouldPersistTaps="handled">
        <View style={card}>
          <ImagePre2 url={image} resizeMode="contain" style={styles.photo} />
        </View>
        <FormCard title="识别结果" note="如有误差，可直接修改">
          {(isHemers ? boxFields : labelFields).map(([field, label]) => (
            <TextRow
              key={field}
              label={label}
              placeholder={`请输入${label}`}
              value={reading[field] ?? ''}
              onChangeText={(text) => setReading({ ...reading, [field]: text })}
            />
          ))}
        </FormCard>
      </ScrollView>
      <BottomBar style={buttonRow}>
        <MainButton style={CommonStyles.flex} kind="outlined" title="重新拍摄" onPress={() => changeImage()} />
        <MainButton style={CommonStyles.flex} title="搜索" onPress={goSearch} />
      </BottomBar>
    </PageFrame>
  );
}

/**
 * The star is placed absolutely, so it sits in the corner of the slot without moving the centred
 * icon and name.
 */
const styles = StyleSheet.create({
  strip: { ...spread, paddingTop: scaleSizeW(24), paddingHorizontal: scaleSizeW(32) },
  slot: {
    ...square(140, 14),
    ...CommonStyles.txt_center,
    gap: scaleSizeW(8),
    borderWidth: 1,
    borderColor: colors.accent,
    backgroundColor: colors.text,
  },
  name: { color: colors.inverse, fontSize: scaleSizeW(22) },
  must: { position: 'absolute', top: 0, right: scaleSizeW(10), color: colors.danger },
  photo: { height: scaleSizeW(440) },
});
