import { delay } from 'es-toolkit/promise/delay';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { frontOf } from '@/core/api';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { useComeBack } from '@/core/navigation/useComeBack';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { categoryObj } from '@/erp/common/codes/erpGoodsConstants';
import { Icon } from '@/ui/Icon';
import { OnePreview } from '@/ui/image/OnePreview';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { Load } from '@/ui/page/Load';
import { LoadFailure } from '@/ui/page/LoadFailure';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { GetCategoryId } from '../categories';
import { useSendPicture } from '../shared/useSendPicture';
import type { AiRecognitionResult, DetectionEntry, PhotoType, PlatformItem } from '../types';
import { Busy } from './Busy';
import { BestMatch, CandidateCell } from './CandidateCards';
import { candidatesOf, filtersOf, isClear, restOfWait } from './candidates';
import { NothingFound } from './NothingFound';
import { ResultSheet } from './ResultSheet';
import { StyleGrid } from './StyleGrid';
import { searchStyles } from './searchStyles';
import { useShortcuts } from './useShortcuts';

interface ShapeClassListViewProps {
  /** The things in one picture; the panel of another picture is another panel. */
  metaData: DetectionEntry[];
  type: PhotoType;
  /** Tells the price detail from where it was opened. */
  path?: number;
  handleClose: () => void;
}

/** Searches the styles for the things in a picture, the first one first, and shows them with what can be done next. */
export function ShapeClassListView({ metaData, type, path = 2, handleClose }: ShapeClassListViewProps) {
  const page = usePage();
  const send = useSendPicture();
  const [sameIndex, setSameIndex] = useState(0);
  // Null after a failure.
  const [result, setResult] = useState<AiRecognitionResult | null>();
  const [isShown, setIsShown] = useState(false);
  const [menuOf, setMenuOf] = useState<number>();
  const [preImg, setPreImg] = useState<string>();
  const urls = useRef(metaData.map(({ pathUrl }) => pathUrl));
  const running = useRef<AbortController>(undefined);
  const cid = GetCategoryId(metaData[sameIndex]?.category);

  async function getNetUrl(index: number) {
    const entry = metaData[index];
    if (!urls.current[index] && entry?.path) urls.current[index] = await send({ ...entry, path: entry.path });
    return urls.current[index];
  }
  const shortcuts = useShortcuts(() => getNetUrl(sameIndex));

  const detailOf = (style: PlatformItem, answer?: AiRecognitionResult) => ({
    id: style.id,
    ai_score: style.ai_score,
    cid,
    imgs: candidatesOf(answer).slice(1),
    sku: true,
    url: frontOf(style),
    path,
    markId: answer?.identificationMarkId,
    callback: handleClose,
  });

  async function getImgSearch(index: number) {
    running.current?.abort();
    running.current = new AbortController();
    const { signal } = running.current;
    setSameIndex(index);
    setResult(undefined);
    const url = await getNetUrl(index);
    const started = Date.now();
    const things = metaData.map((entry, place) => ({ ...entry, pathUrl: urls.current[place] }));
    const category = GetCategoryId(metaData[index]?.category);
    const answer = url ? await searchStyles({ url, cid: category, type, metaData: things }) : undefined;
    if (answer) await delay(restOfWait(Date.now() - started), { signal }).catch(() => undefined);
    if (signal.aborted) return;
    setResult(answer ?? null);
    const found = candidatesOf(answer);
    if (!isShown && found[0] && isClear(found, metaData.length))
      openPage(page, 'CheckPriceDetail', detailOf(found[0], answer));
    else setIsShown(true);
  }

  const begin = useEffectEvent(() => {
    getImgSearch(0);
    eventWithUserId('PriceQuery.ResultPage');
  });
  useEffect(() => {
    begin();
    return () => running.current?.abort();
  }, []);
  useComeBack(() => result !== undefined && setIsShown(true));

  const candidates = candidatesOf(result ?? undefined);
  const [firstAiData, ...imgs] = candidates;
  const goDetail = (style: PlatformItem) => skipPage(page, 'CheckPriceDetail', detailOf(style, result ?? undefined));
  const goodsFilter = () =>
    skipPage(page, 'CheckPriceNewSearch', {
      category: cid ? { id: cid, name: categoryObj[cid]?.name ?? '' } : undefined,
      ...filtersOf(result?.similarQuery, candidates),
    });

  if (!isShown) return result === undefined && <Busy />;
  return (
    <ResultSheet onClosed={handleClose}>
      {(close) => (
        <>
          <View style={styles.head}>
            <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
              {metaData.map((entry, index) => (
                <Touch
                  key={entry.path}
                  label={`物品${index + 1}`}
                  aria-selected={index === sameIndex}
                  style={[styles.thing, index === sameIndex && styles.chosen]}
                  onPress={() => (index === sameIndex ? setPreImg(entry.path) : getImgSearch(index))}
                >
                  <RemoteImage url={entry.path ?? ''} resizeMode="contain" style={styles.thumbnail} />
                </Touch>
              ))}
            </ScrollView>
            <Touch hitSlop={scaleSizeW(10)} style={styles.search} onPress={goodsFilter}>
              <Icon name="search" size={28} color={colors.inverse} />
              <Text style={styles.searchText}>没找到 搜一搜</Text>
            </Touch>
            <Touch label="关闭" style={styles.close} onPress={close}>
              <Icon name="x" size={44} color={colors.inverse} />
            </Touch>
          </View>
          <View style={styles.body}>
            {result === undefined && <Load />}
            {result === null && (
              <LoadFailure place="list" text="识别失败，请重试" onRetry={() => getImgSearch(sameIndex)} />
            )}
            {result && !firstAiData && <NothingFound onRetake={close} />}
            {firstAiData && (
              <StyleGrid>
                <BestMatch style={firstAiData} shortcuts={shortcuts} onPress={() => goDetail(firstAiData)} />
                {imgs.length > 0 && <SectionTitle title="相似款式" style={styles.others} />}
                {imgs.map((style) => (
                  <CandidateCell
                    key={style.id}
                    style={style}
                    shortcuts={shortcuts}
                    isOpen={menuOf === style.id}
                    onMore={() => setMenuOf(menuOf === style.id ? undefined : style.id)}
                    onPress={() => goDetail(style)}
                  />
                ))}
              </StyleGrid>
            )}
          </View>
          <OnePreview url={preImg} onClose={() => setPreImg(undefined)} />
        </>
      )}
    </ResultSheet>
  );
}

const styles = StyleSheet.create({
  head: { height: scaleSizeW(140), flexDirection: 'row', alignItems: 'center', backgroundColor: colors.text },
  strip: { alignItems: 'center', gap: scaleSizeW(16), paddingHorizontal: scaleSizeW(24) },
  thing: { width: scaleSizeW(84), height: scaleSizeW(84), overflow: 'hidden', borderRadius: scaleSizeW(12) },
  chosen: { width: scaleSizeW(100), height: scaleSizeW(100), borderWidth: scaleSizeW(4), borderColor: colors.inverse },
  thumbnail: { flex: 1 },
  search: {
    height: scaleSizeW(60),
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(20),
    borderRadius: scaleSizeW(30),
    backgroundColor: 'rgba(255,255,255,0.16)',
  },
  searchText: { ...textStyles.caption, color: colors.inverse },
  close: { padding: scaleSizeW(24) },
  body: { flex: 1 },
  others: { width: '100%' },
});
