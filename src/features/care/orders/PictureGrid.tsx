/*
 * Lays out square thumbnails in wrapping rows, with an optional remove mark on each and room for
 * one more element at the end. A tap hands the whole set to the preview together with the position
 * of the tapped picture.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { backZipImage } from '@/core/media/backZipImage';
import { scaleSizeW } from '@/core/screen';
import { ImagePre } from '@/ui/image/ImagePre';
import { usePreview } from '@/ui/image/usePreview';
import { Touch } from '@/ui/Touch';
import { RemoveMark } from '@/ui/upload/RemoveMark';

interface PictureGridProps {
  /**
   * A url may occur twice, which is why the position is part of each key.
   */
  urls: string[];
  /** In design units; the usual one puts five into a row of a card. */
  side?: number;
  /**
   * Gets the url, not the position; without it no marks are drawn.
   */
  onRemove?: (url: string) => void;
  /** After the last picture. */
  children?: ReactNode;
}

/** Square photos in rows; a tap shows them large. */
export function PictureGrid({ urls, side = 116, onRemove, children }: PictureGridProps) {
  const { showPreview, preview } = usePreview();
  const size = { width: scaleSizeW(side), height: scaleSizeW(side) };
  // Must keep the order and length of `urls`, since the preview is opened by index.
  const large = urls.map((url) => backZipImage(url, 4));
  return (
    <View style={styles.grid}>
      {urls.map((url, index) => (
        <View key={`${index} ${url}`}>
          <Touch label={`图片${index + 1}`} onPress={() => showPreview(large, index)}>
            <ImagePre url={url} style={[styles.picture, size]} />
          </Touch>
          {onRemove && <RemoveMark label={`删除图片${index + 1}`} onPress={() => onRemove(url)} />}
        </View>
      ))}
      {children}
      {preview}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16) },
  picture: { overflow: 'hidden', borderRadius: scaleSizeW(12) },
});
