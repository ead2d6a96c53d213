import { StyleSheet, Text, View } from 'react-native';
import { frontOf } from '@/core/api';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { Price } from '@/ui/text/Price';
import { colors, textStyles } from '@/ui/theme';
import { thankForFeedback } from '../prices/feedback';
import { infoLines } from '../results/infoLines';
import { NothingFound } from '../results/NothingFound';
import { gridCell, gridPicture, StyleGrid } from '../results/StyleGrid';
import type { PlatformItem } from '../types';

interface AiIdentificationListViewProps {
  list: PlatformItem[];
  goBack: () => void;
  goDetail: (item: PlatformItem) => void;
  reTakePhotoActction: () => void;
}

/** A whole page of recognised styles with their attributes and list prices, the first one wide. */
export const AiIdentificationListView = ({
  list,
  goBack,
  goDetail,
  reTakePhotoActction,
}: AiIdentificationListViewProps) => (
  <PageFrame
    title="识别出以下商品"
    goBack={goBack}
    rightTitle={'结果不对\n反馈一下'}
    rightStyle={styles.feedback}
    rightAction={thankForFeedback}
  >
    {list.length === 0 ? (
      <NothingFound onRetake={reTakePhotoActction} />
    ) : (
      <StyleGrid>
        {list.map((item, place) => (
          <Touch key={item.id} style={[gridCell, place === 0 && styles.wide]} onPress={() => goDetail(item)}>
            <ImagePre url={frontOf(item)} style={gridPicture} />
            <Facts item={item} isWide={place === 0} />
          </Touch>
        ))}
      </StyleGrid>
    )}
  </PageFrame>
);

function Facts({ item, isWide }: { item: PlatformItem; isWide: boolean }) {
  const lines = infoLines(item);
  return (
    <View style={[styles.facts, isWide && styles.beside]}>
      {lines && (
        <Text numberOfLines={2} style={textStyles.value}>
          {item.title}
        </Text>
      )}
      {lines?.map((line) => (
        <Text key={line} numberOfLines={1} style={textStyles.caption}>
          {line}
        </Text>
      ))}
      {item.official_price ? <Price fen={item.official_price} sign="￥" /> : <Text style={styles.none}>￥-</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  feedback: { fontSize: 10 },
  wide: { width: '100%', flexDirection: 'row', gap: scaleSizeW(24) },
  facts: { gap: scaleSizeW(8) },
  beside: { flex: 1 },
  none: { ...textStyles.title, color: colors.price },
});
