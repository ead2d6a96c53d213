import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { PlatformItem } from '@/core/api';
import { categoryIds } from '@/core/codes/categories';
import { useLockFn } from '@/core/lock';
import { isInFront } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { dataOf, isOk } from '@/core/request/outcome';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { getAiSummary, getPriceData } from '@/features/prices/api';
import { getAiImgV2 } from '@/features/recognition/api';
import { holdTaps } from '@/host/holdTaps';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { type GoodsForm, useFormValue } from '../shared/useGoodsForm';
import { Candidates, type StyleSummary, SummarySheet } from './Candidates';
import { isAiSearch, noPrefill, prefillOf } from './rules';

/** The server numbers camera and album the other way round. */
const uploadSources = [0, 2, 1];
const sources = { firstUpload: 23, button: 24 };

/** Recognises the first picture of a goods form, and fills the form from the style that the user chooses. */
export function useStylePrefill(form: GoodsForm, handleSummary?: (summary: StyleSummary) => void) {
  const page = usePage();
  const category = useFormValue(form, ({ category_id }) => category_id);
  const [found, setFound] = useState<{ category_id?: number; items: PlatformItem[] }>();
  const [chosen, setChosen] = useState<{ item: PlatformItem; summary: StyleSummary }>();
  const [isSummaryShown, setIsSummaryShown] = useState(false);
  /** The title that a style has brought in, and the user's own that stood there before. */
  const [titles, setTitles] = useState<{ brought?: string | null; own: string }>();

  const recognise = async (source: keyof typeof sources, way = 0) => {
    const { category_id, goods_pic_list } = form.storageData();
    const first = goods_pic_list?.[0];
    if (!first || !isAiSearch(category_id)) return;
    const image_src = `${first.img}?x-oss-process=style/img-search`;
    const result = await dataOf(
      getAiImgV2({ image_src, category_id, upload_source: uploadSources[way], source: sources[source], loading: true }),
    );
    if (result?.items?.length) {
      // As the spinner goes, they push away the field that the user has been waiting to tap.
      holdTaps(600);
      setFound({ category_id, items: result.items.slice(0, 4) });
    } else if (result && source === 'button') ToastBox.show('未识别到相似款式');
  };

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
    if (!isOk(summary) || !isInFront(page)) return;
    setChosen({ item, summary: { ...summary.data, priceData: priceData ?? {} } });
    setIsSummaryShown(true);
  });
  const clearBringInData = () => {
    setChosen(undefined);
    handleSummary?.({});
    form.setStorageData({ ...noPrefill, goods_title: ownTitle() });
    setTitles(undefined);
  };

  return {
    /** Left out where nothing can be recognised. */
    onRecognise: isAiSearch(category) ? () => recognise('button') : undefined,
    recogniseFirst: (way: number) => recognise('firstUpload', way),
    bringIn,
    strip: (
      <>
        {found && found.category_id === category && <Candidates items={found.items} onChoose={choose} />}
        {titles && (
          <View style={styles.notice}>
            <Text style={styles.text}>已带入AI识别的商品信息，请核对</Text>
            <Touch hitSlop={scaleSizeW(24)} onPress={clearBringInData}>
              <Text style={styles.link}>清除带入</Text>
            </Touch>
          </View>
        )}
      </>
    ),
    overlay: chosen && (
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
    ),
  };
}

const styles = StyleSheet.create({
  notice: {
    flexDirection: 'row',
    padding: scaleSizeW(20),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.accentSoft,
  },
  text: { ...textStyles.caption, flex: 1, color: colors.body },
  link: { ...textStyles.caption, color: colors.accent },
});
