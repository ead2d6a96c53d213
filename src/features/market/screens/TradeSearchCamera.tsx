/*
 * Switches between two views by one state: without a picture the camera view is shown, with one
 * the goods that resemble it. An uploaded photo sets the picture, and retaking clears it. The
 * category lives above both views, so it survives a retake.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { colors, textStyles } from '@/ui/theme';
import { tradeImgSearch } from '../api';
import { SearchShot } from '../search/SearchShot';
import { MarketList } from '../shared/MarketList';
import { useMarketList } from '../shared/useMarketList';

const searchStyle = '?x-oss-process=style/img-search';

/** Finds goods that look like a photo: one that is taken here, or one that the opener has uploaded. */
export default function TradeSearchCamera({ route }: ScreenProps<'TradeSearchCamera'>) {
  const [picture, setPicture] = useState(route.params?.searchImg);
  // A missing, zero or unreadable category falls back to bags.
  const [category, setCategory] = useState<number>(Number(route.params?.category_id) || categoryIds.bags);
  if (!picture) return <SearchShot category={category} onCategory={setCategory} onUploaded={setPicture} />;
  // Retaking unmounts the results, so the next photo starts with a new list.
  return <Results picture={picture} category={category} onRetake={() => setPicture(undefined)} />;
}

function Results({ picture, category, onRetake }: { picture: string; category: number; onRetake: () => void }) {
  // Cuts off any image processing that the address already has, so that the search style isn't
  // added to another one: `a.jpg?x-oss-process=style/x` becomes `a.jpg`. An address without it
  // stays whole.
  const [plain] = picture.split('?x-oss-process=');
  const list = useMarketList({
    isNumbered: true,
    start: { filter: { category_id: category } },
    // The server wants two quotation marks for "no words".
    askGoods: (query) => tradeImgSearch({ ...query, image_url: plain + searchStyle, search: '""' }),
  });
  // Shows the picture without the search style, which is meant for the request alone.
  const header = (
    <View style={styles.asked}>
      <ImagePre url={plain} style={styles.picture} />
      <Text style={styles.text}>与这张照片相似的商品</Text>
      <MainButton isSmall kind="outlined" title="重新拍摄" onPress={onRetake} />
    </View>
  );
  return (
    <PageFrame title="拍照找货">
      <MarketList list={list} header={header} />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  asked: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(20),
    padding: scaleSizeW(24),
    paddingBottom: scaleSizeW(8),
    backgroundColor: colors.card,
  },
  picture: { width: scaleSizeW(112), height: scaleSizeW(112), borderRadius: scaleSizeW(12) },
  text: { ...textStyles.value, flex: 1 },
});
