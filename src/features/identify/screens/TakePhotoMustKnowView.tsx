import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { buildSettings } from '@/core/config';
import type { ScreenProps } from '@/core/navigation/routes';
import { isANDROID, scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { PageFrame } from '@/ui/page/PageFrame';
import { AndroidVideo } from '@/ui/video/AndroidVideo';
import { VideoComponents } from '@/ui/video/VideoComponents';
import { identPicture } from '../shared/pictures';

const heights = [856, 830, 1265, 1315, 840, 639, 793, 793, 807, 807, 932, 819];
const videoOnly: number[] = [categoryIds.watches, categoryIds.clothes, categoryIds.jewellery, categoryIds.shoes];
const videos: Record<number, string> = buildSettings.identVideos;

/** How to photograph an item for the experts: a video of its category, and pictures. */
export default function TakePhotoMustKnowView({ route }: ScreenProps<'TakePhotoMustKnowView'>) {
  const id = route.params?.category_id ?? 0;
  const [muted, setMuted] = useState(true);
  const material_url = videos[id];
  const Cell = isANDROID() ? AndroidVideo : VideoComponents;
  return (
    <PageFrame title="拍摄必看">
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {material_url && (
          <Cell data={{ id, material_url }} videoIndex={id} autoPlay={false} muted={muted} onChangeMuted={setMuted} />
        )}
        {!videoOnly.includes(id) &&
          heights.map((height, at) => (
            <ImageCustom
              key={at}
              url={identPicture(`shooting-${at + 1}`, 'png')}
              style={{ width: scaleSizeW(690), height: scaleSizeW(height * 2) }}
            />
          ))}
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { gap: scaleSizeW(24), padding: scaleSizeW(30) },
});
