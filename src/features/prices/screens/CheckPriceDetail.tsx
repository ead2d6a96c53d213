import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { frontOf, getPriceDataCount } from '@/core/api';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { OnePreview } from '@/ui/image/OnePreview';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { ShotView } from '@/ui/share/ShotView';
import { card, row } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getStyleDetail } from '../api';
import { Marks } from '../cards/Marks';
import { square } from '../cards/styles';
import { useShare } from '../cards/useShare';
import { MarketCards } from '../detail/MarketCards';
import { RecordList } from '../detail/RecordList';
import { Shortcuts } from '../detail/Shortcuts';
import { SimilarContentView, SimilarStrips } from '../detail/similar';
import { firstPicture } from '../rules';
import type { StyleDetail } from '../types';

/** Below this score a recognition may well have found the wrong style. */
const doubtfulScore = 0.7;

/** The market of one style: its prices, their trend, offers and deals, and the styles like it. */
export default function CheckPriceDetail({ route }: ScreenProps<'CheckPriceDetail'>) {
  const { cid, path, sku, markId, front_pic } = route.params ?? {};
  // A shared link has no room for the candidates.
  const imgs = Array.isArray(route.params?.imgs) ? route.params.imgs : undefined;
  const url = firstPicture(route.params?.url);
  const page = usePage();
  const [id, setId] = useState(route.params?.id);
  const [preImg, setPreImg] = useState('');
  const [showSimilar, setShowSimilar] = useState(false);
  const detail = useRecord({ ask: id ? () => getStyleDetail({ id }) : undefined, of: [id], focus: true });
  // It only tells which records come first, so they don't wait long for it.
  const openingTab = useRecord({
    ask: id ? () => withTimeout(() => getPriceDataCount({ sort_type: 3, spu_id: id }), 5000) : undefined,
    of: [id],
    read: ({ status1Count, status2Count }): 1 | 2 => (!status2Count && status1Count ? 1 : 2),
    isQuiet: true,
  });
  const picture = frontOf(detail.data) || url;
  const { shotRef, handleAction, overlay } = useShare(
    // The candidates travel in an address, so only as much of them as names them.
    {
      address_url: 'CheckPriceDetail',
      id,
      cid,
      resultImage: picture,
      path2: path,
      imgs: imgs?.map((one) => ({ id: one.id })),
      sku,
    },
    detail.data?.title,
    picture,
  );
  const recognised = [...(imgs ?? []), route.params].find((one) => one?.id === id);
  const isDoubtful = (recognised?.ai_score ?? 1) < doubtfulScore;

  /** The call only toggles, and the style may have been followed elsewhere meanwhile: the server says how it ended. */
  function showFollow(is_follow: boolean) {
    detail.change({ is_follow });
    detail.reload();
  }

  function searchAlike(style: StyleDetail) {
    const {
      category,
      child_category,
      brand,
      p_series,
      material_classification: material = null,
      color_classification: color = null,
    } = style;
    skipPage(page, 'CheckPriceNewSearch', { category, child_category, brand, p_series, material, color });
  }

  function drawStyle(style: StyleDetail) {
    const similar = {
      sizes: style.sames?.flatMap(({ item_detail }) => item_detail ?? []) ?? [],
      series: style.related_series ?? [],
      spuId: style.id,
      confirmSelect: setId,
    };
    return (
      <>
        <RecordList style={style} openingTab={openingTab} onPreview={setPreImg}>
          {isDoubtful && (
            <Touch onPress={() => setShowSimilar(true)}>
              <Text style={styles.tip}>Velquor识别到您的款式相似度偏低, 建议您重新拍摄或者从"相似款式"中查找</Text>
            </Touch>
          )}
          <ShotView ref={shotRef} style={styles.shot}>
            <View style={styles.head}>
              <Touch label="查看大图" onPress={() => setPreImg(picture ?? '')}>
                <ImagePre url={picture} resizeMode="contain" style={square(220, 16)} />
                <Marks of={style} />
              </Touch>
              <View style={styles.facts}>
                <Text numberOfLines={3} style={textStyles.title}>
                  {style.title}
                </Text>
                <Text numberOfLines={2} style={textStyles.caption}>
                  {[style.child_category, style.material_classification, style.color_classification]
                    .flatMap((one) => one?.name ?? [])
                    .join(' · ')}
                </Text>
                <Touch hitSlop={scaleSizeW(20)} style={styles.alike} onPress={() => searchAlike(style)}>
                  <Icon name="search" size={28} color={colors.accent} />
                  <Text style={styles.link}>搜同类款式</Text>
                </Touch>
              </View>
            </View>
            <MarketCards style={style} markId={markId} />
          </ShotView>
          <SimilarStrips {...similar} onMore={() => setShowSimilar(true)} />
        </RecordList>
        <Shortcuts style={style} front_pic={front_pic} onFollowed={showFollow} />
        <SimilarContentView
          {...similar}
          show={showSimilar}
          url={url}
          handleReport={() => skipPage(page, 'FeedBack', { type: 2, value: style.id })}
          handleClose={() => setShowSimilar(false)}
        />
      </>
    );
  }

  return (
    <PageFrame title="行情详情" rightIcon={detail.data && 'share-2'} rightAction={handleAction}>
      <RecordView record={detail}>{drawStyle}</RecordView>
      <OnePreview url={preImg} onClose={() => setPreImg('')} />
      {overlay}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  tip: { ...textStyles.caption, padding: scaleSizeW(20), color: colors.warning, backgroundColor: colors.warningSoft },
  shot: { backgroundColor: colors.page },
  head: { ...card, flexDirection: 'row', gap: scaleSizeW(24) },
  facts: { flex: 1, gap: scaleSizeW(10) },
  alike: { ...row, gap: scaleSizeW(8), marginTop: 'auto' },
  link: { ...textStyles.caption, color: colors.accent },
});
