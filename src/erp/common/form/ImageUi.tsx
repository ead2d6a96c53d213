/*
 * Lays out a row of square picture tiles that wrap, with an optional caption at the left. Each
 * entry of `data` becomes a tile that can be pressed, and a press reports its index to the caller,
 * which does the preview. With `thumbnail`, a query that names the list style is added to a url
 * that isn't empty.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';

interface ImageUiProps {
  /**
   * Strings and objects can be mixed in one list. Tiles are keyed by their place, not by url, so
   * the same picture may occur twice.
   */
  data: (string | { url: string; name?: string })[];
  title?: string;
  /** Asks for the pictures in the size for lists. */
  thumbnail?: boolean;
  /** The side of a picture, in design units. */
  size?: number;
  /**
   * Gets the place in `data`, from 0. Without it the tiles are disabled and only show their
   * pictures.
   */
  handlePreview?: (index: number) => void;
  style?: StyleProp<ViewStyle>;
  /** The style of the area of the pictures. */
  container?: StyleProp<ViewStyle>;
  /** The style of each picture. */
  imgContainer?: StyleProp<ViewStyle>;
}

/** A caption with pictures beside it. */
export const ImageUi = ({ data, title, thumbnail, size = 122, handlePreview, ...looks }: ImageUiProps) => (
  <View style={[styles.row, looks.style]}>
    {Boolean(title) && <Text style={styles.title}>{title}</Text>}
    <View style={[styles.pictures, looks.container]}>
      {data.map((entry, index) => {
        // A bare string becomes an entry without a name, so it gets no strip of text over the
        // picture and is labelled by its place: index 0 gives 图片1.
        const { url, name } = typeof entry === 'string' ? { url: entry } : entry;
        return (
          <Touch
            key={index}
            label={name || `图片${index + 1}`}
            disabled={!handlePreview}
            style={[styles.tile, { width: scaleSizeW(size), height: scaleSizeW(size) }, looks.imgContainer]}
            onPress={() => handlePreview?.(index)}
          >
            <ImageCustom url={url && thumbnail ? `${url}?x-oss-process=style/list-img` : url} style={styles.picture} />
            {Boolean(name) && (
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
            )}
          </Touch>
        );
      })}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  title: { marginRight: scaleSizeW(20), color: colors.caption, fontSize: scaleSizeW(28) },
  pictures: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(16) },
  tile: { overflow: 'hidden', borderRadius: scaleSizeW(12), backgroundColor: colors.field },
  picture: { width: '100%', height: '100%' },
  name: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingVertical: scaleSizeW(4),
    backgroundColor: colors.mask,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    textAlign: 'center',
  },
});
