/*
 * Provides a form field for one picture and the tile that draws it. `usePictureField` fits a
 * single address to `usePictures`, which works with a list, and picks the way of uploading by
 * `kind`. `PictureTile` receives that field: with a picture it offers removal or replacement,
 * without one a place to add it. The field's overlay is drawn in both cases, so the tile has to be
 * mounted for it to appear.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hasAndroidCamera } from '@/core/media/permission';
import { uploadCutPhoto, uploadImages } from '@/core/media/picker';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { usePictures } from '@/ui/upload/usePictures';
import { darkText } from '../room/dark';

/** The cover is cut to a square and can only be replaced; the poster keeps its shape and can be removed. */
export const usePictureField = (kind: 'cover' | 'poster', url: string, onChange: (url: string) => void) =>
  usePictures({
    value: url ? [url] : [],
    keep: 'replace',
    // A cover goes straight to the cutting upload. For a poster, source 1 first needs the camera
    // permission and other sources skip that question; if it is refused, nothing is uploaded and
    // `onPicked` isn't called.
    async pick(source, onPicked) {
      if (kind === 'cover') uploadCutPhoto(source, { crop: { width: 1080, height: 1080 }, cutsAlbum: true }, onPicked);
      else if (source !== 1 || (await hasAndroidCamera())) uploadImages(source, 1, 0.5, onPicked);
    },
    // Removal leaves an empty list, which the default turns into an empty string, the form's sign
    // for a missing picture.
    onChange: ([first = '']) => onChange(first),
  });

interface PictureTileProps {
  name: string;
  field: ReturnType<typeof usePictureField>;
  /**
   * Swaps the replacing strip for a remove mark, so such a picture has to be removed before the
   * tile offers to add another.
   */
  isRemovable?: boolean;
}

/** One picture of the application, or the place for it. */
export function PictureTile({ name, field, isRemovable }: PictureTileProps) {
  // Undefined for an empty list, which leads to the upload place below.
  const [url] = field.urls;
  return (
    <View style={styles.field}>
      <Text style={textStyles.value}>
        直播{name}
        <Text style={styles.star}>*</Text>
      </Text>
      {url ? (
        <View style={styles.tile}>
          <ImagePre key={url} url={url} style={styles.tile} />
          {isRemovable ? (
            <RemoveMark label={`删除${name}`} onPress={() => field.remove(url)} />
          ) : (
            <Touch hitSlop={scaleSizeW(18)} style={styles.strip} onPress={field.add}>
              <Text style={darkText.caption}>更换{name}</Text>
            </Touch>
          )}
        </View>
      ) : (
        <Touch style={[styles.tile, styles.empty]} onPress={field.add}>
          <Icon name="image-plus" size={52} color={colors.caption} />
          <Text style={textStyles.caption}>上传{name}</Text>
        </Touch>
      )}
      {field.overlay}
    </View>
  );
}

/**
 * The strip lies on the lower edge of the picture and repeats its corner radius, so that its
 * corners don't stick out.
 */
const styles = StyleSheet.create({
  field: { flex: 1, gap: scaleSizeW(20) },
  star: { color: colors.danger },
  tile: { width: scaleSizeW(158), height: scaleSizeW(158), borderRadius: scaleSizeW(16) },
  empty: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.hint,
  },
  strip: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: scaleSizeW(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: scaleSizeW(16),
    borderBottomRightRadius: scaleSizeW(16),
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
});
