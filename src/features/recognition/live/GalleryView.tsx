import '@/host/files';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { hostModule } from '@/host/hostModule';
import { Icon } from '@/ui/Icon';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import type { LibraryPhoto } from '../pictures';

interface GalleryViewProps {
  mayRead: boolean;
  onTapGallery: () => void;
  onTapItem: (photo: LibraryPhoto) => void;
}

/** The way into the album, and its newest photos. */
export function GalleryView({ mayRead, onTapGallery, onTapItem }: GalleryViewProps) {
  const [photos, setPhotos] = useState<LibraryPhoto[]>([]);
  useAsyncEffect(async () => {
    const reading = mayRead ? hostModule('RNFiles').recentPhotos?.(12) : undefined;
    setPhotos((await reading?.catch(() => undefined)) ?? []);
  }, [mayRead]);

  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.row}
    >
      <Touch style={[styles.cell, styles.album]} onPress={() => onTapGallery()}>
        <Icon name="image" size={44} color={colors.inverse} />
        <Text style={styles.text}>相册</Text>
      </Touch>
      {photos.map((photo, place) => (
        <Touch key={photo.path} label={`最近的照片${place + 1}`} onPress={() => onTapItem(photo)}>
          <RemoteImage url={photo.path} style={styles.cell} />
        </Touch>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  row: { gap: scaleSizeW(12), paddingHorizontal: scaleSizeW(40) },
  cell: { width: scaleSizeW(112), height: scaleSizeW(112), borderRadius: scaleSizeW(16) },
  album: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(255,255,255,0.16)' },
  text: { color: colors.inverse, fontSize: scaleSizeW(22) },
});
