/*
 * Lays the photos of a parcel out as a wrapping grid, with a viewer for the one that was tapped.
 * The addresses arrive as one comma-joined route parameter, and grid and viewer read the same
 * list, so an index taken from the grid fits the viewer as well.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { commaList } from '@/core/format/text';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ImagePre2 } from '@/ui/image/ImagePre';
import { PreviewImg } from '@/ui/image/PreviewImg';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';

/** The photos that the seller took of a parcel; a tap shows one large. */
export default function SelectProofPage({ route }: ScreenProps<'SelectProofPage'>) {
  const images = commaList(route.params?.proof).map((url) => ({ url }));
  // Undefined means that the viewer is closed. 0 is the first photo, so a plain truth test would
  // never open that one.
  const [shown, setShown] = useState<number>();

  return (
    <PageFrame title="查看凭证">
      <ScrollView contentContainerStyle={styles.grid}>
        {images.map(({ url }, index) => (
          <Touch key={index} label={`凭证${index + 1}`} onPress={() => setShown(index)}>
            <ImagePre2 url={url} style={styles.tile} />
          </Touch>
        ))}
      </ScrollView>
      <PreviewImg
        visible={shown !== undefined}
        previewImgs={images}
        showIndex={shown ?? 0}
        handleClose={() => setShown(undefined)}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(20), padding: scaleSizeW(24) },
  tile: { width: scaleSizeW(340), height: scaleSizeW(340), borderRadius: scaleSizeW(16) },
});
