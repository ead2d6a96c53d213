/*
 * Renders pictures as a full-width swiper or as a wrapping grid of small tiles, and opens a large
 * preview at the one tapped. The index of the tapped picture is the only state, and both lists
 * keep the order of urls so that it fits either.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { backZipImage } from '@/core/media/backZipImage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre, ImagePre2 } from '@/ui/image/ImagePre';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { SwiperView } from '@/ui/swiper/SwiperView';
import { colors } from '@/ui/theme';

/** Pictures to swipe through at full width, or small ones side by side; a tap shows them large. */
export function Gallery({ urls, isSmall }: { urls: string[]; isSmall?: boolean }) {
  // Undefined means closed; 0 is the first picture, so the test must not be for truthiness.
  const [shown, setShown] = useState<number>();
  // Has to stay below the hook, which must run on every render.
  if (urls.length === 0) return null;
  const Picture = isSmall ? ImagePre : ImagePre2;
  // The address is the React key, so the addresses must differ.
  const pictures = urls.map((url, index) => (
    <Pressable key={url} accessibilityRole="button" accessibilityLabel="查看大图" onPress={() => setShown(index)}>
      <Picture url={url} style={isSmall ? styles.small : styles.large} />
    </Pressable>
  ));
  return (
    <>
      {isSmall ? (
        <View style={styles.grid}>{pictures}</View>
      ) : (
        <SwiperView width={side} height={side}>
          {pictures}
        </SwiperView>
      )}
      <PreviewImg
        visible={shown !== undefined}
        previewImgs={urls.map((url) => ({ url: backZipImage(url, 4) ?? url }))}
        showIndex={shown ?? 0}
        handleClose={() => setShown(undefined)}
      />
    </>
  );
}

const side = scaleSizeW(750);

const styles = StyleSheet.create({
  large: { width: side, height: side, backgroundColor: colors.card },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(14) },
  small: { width: scaleSizeW(208), height: scaleSizeW(208), borderRadius: scaleSizeW(12) },
});
