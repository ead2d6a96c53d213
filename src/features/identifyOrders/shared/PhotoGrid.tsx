import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import type { PhotoSlot } from '@/features/identify/types';
import { ImagePre } from '@/ui/image/ImagePre';
import { usePreview } from '@/ui/image/usePreview';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

type Photo = Pick<Partial<PhotoSlot>, 'name' | 'image' | 'schematic_icon'>;

interface PhotoGridProps {
  photos: Photo[];
  columns?: number;
  /** The variant that is shown large. */
  previewStyle?: string;
  /** In the place of showing the photo large. */
  onPress?: (index: number) => void;
}

export const asPhotos = (urls?: (string | undefined)[] | null): Photo[] =>
  urls?.flatMap((image) => (image ? { image } : [])) ?? [];

/** Square photos, each with the name of its point; an empty point shows its outline. */
export function PhotoGrid({ photos, columns = 4, previewStyle = '', onPress }: PhotoGridProps) {
  const { preview, showPreview } = usePreview();
  const urls = photos.map(({ image, schematic_icon }) => image || schematic_icon || '');
  const show =
    onPress ??
    ((index: number) =>
      showPreview(
        urls.map((url) => url + previewStyle),
        index,
      ));
  if (photos.length === 0) return null;
  return (
    <View style={styles.grid}>
      {photos.map(({ name }, index) => (
        <View key={index} style={[styles.cell, { width: `${100 / columns}%` }]}>
          <Touch label={name || `图片${index + 1}`} style={styles.tile} onPress={() => show(index)}>
            <ImagePre key={urls[index]} url={urls[index]} style={StyleSheet.absoluteFill} />
            {Boolean(name) && (
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
            )}
          </Touch>
        </View>
      ))}
      {preview}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', margin: scaleSizeW(-6) },
  cell: { padding: scaleSizeW(6) },
  tile: { aspectRatio: 1, justifyContent: 'flex-end', overflow: 'hidden', borderRadius: scaleSizeW(12) },
  name: {
    paddingVertical: scaleSizeW(4),
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    textAlign: 'center',
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
});
