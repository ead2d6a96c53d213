import { type Ref, useEffectEvent, useImperativeHandle, useLayoutEffect } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { uploadImages } from '@/core/media/picker';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Picture, type PictureName } from '@/ui/image/Picture';
import { Spinner } from '@/ui/Spinner';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { usePictures } from '@/ui/upload/usePictures';

interface UploadStripProps {
  /** The pictures at the start; later the strip keeps its own list. */
  imageList?: string[];
  /** Under the picture of the tile that adds one. */
  title?: string;
  emptyImage?: PictureName;
  /** The tile is there while the strip has fewer pictures. */
  max?: number;
  /** Hears the whole list after every upload and every removal. */
  onResult?: (urls: string[]) => void;
  /** True once an upload begins, false after it or once the strip is gone. */
  showLoad?: (isLoading: boolean) => void;
  /** With it, a choice of more pictures than fit is refused as a whole. */
  fullText?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

export interface ImageUploadViewRef {
  /** Another list, as of a stored record. */
  setImageList: (urls: string[]) => void;
}

interface Look {
  side: number;
  corner: number;
  gap: number;
  addCorner: number;
}

const looks = {
  small: { side: 152, corner: 12, gap: 28, addCorner: 12 },
  large: { side: 158, corner: 16, gap: 14, addCorner: 8 },
  tight: { side: 152, corner: 12, gap: 12, addCorner: 12 },
} satisfies Record<string, Look>;

interface StripProps extends UploadStripProps {
  look: Look;
  /** Pictures that an upload leaves at most. */
  cap: number;
  ref?: Ref<ImageUploadViewRef>;
}

function Strip({ look, cap, ref, containerStyle, ...props }: StripProps) {
  const { imageList, title, emptyImage = 'camera', max = 0, onResult, showLoad, fullText } = props;
  const pictures = usePictures({
    start: imageList,
    max: cap,
    onChange: onResult,
    pick: (source, onPicked, left) =>
      uploadImages(source, left - (cap - max), 0.5, async (list) =>
        fullText && [list].flat().length > left ? ToastBox.showTop(fullText) : onPicked(list),
      ),
  });
  // An upload ends with the sheet that is closed, which then opens again without its spinner.
  const tellLoad = useEffectEvent((isLoading: boolean) => showLoad?.(isLoading));
  useLayoutEffect(() => {
    if (!pictures.busy) return;
    tellLoad(true);
    return () => tellLoad(false);
  }, [pictures.busy]);
  useImperativeHandle(ref, () => ({ setImageList: pictures.reset }));

  const side = scaleSizeW(look.side);
  return (
    <View style={[styles.strip, { columnGap: scaleSizeW(look.gap) }, containerStyle]}>
      {pictures.urls.map((url, index) => (
        <View key={url}>
          <ImagePre
            url={url}
            label={`图片${index + 1}`}
            style={{ width: side, height: side, borderRadius: scaleSizeW(look.corner) }}
          />
          <Touch label={`删除图片${index + 1}`} style={styles.remove} onPress={() => pictures.remove(url)}>
            <View style={[styles.mark, { borderTopRightRadius: scaleSizeW(look.corner) }]}>
              <Icon name="x" size={24} color={colors.inverse} strokeWidth={3} />
            </View>
          </Touch>
        </View>
      ))}
      {pictures.urls.length < max && (
        <Touch style={[styles.add, { borderRadius: scaleSizeW(look.addCorner) }]} onPress={pictures.add}>
          {pictures.busy ? (
            <Spinner size={50} color={colors.caption} />
          ) : (
            <Picture name={emptyImage} size={50} color={colors.caption} style={styles.icon} />
          )}
          <Text style={styles.title}>{title}</Text>
        </Touch>
      )}
      {pictures.overlay}
    </View>
  );
}

/** The photos of a workbench form, with a tile that adds more; never more than `max`. */
export const ImageUploadView = ({ max, ...props }: UploadStripProps & { ref?: Ref<ImageUploadViewRef> }) => (
  <Strip {...props} max={max} cap={max ?? 0} look={looks.large} />
);

/** The vouchers of a form: keeps what an album hands over beyond `max`, up to nine. */
export const ImageUploadView2 = (props: UploadStripProps) => <Strip {...props} cap={9} look={looks.small} />;

/** Four in a row of a card; never more than `max`. */
export const ImageUploadView3 = (props: UploadStripProps & { max: number; ref?: Ref<ImageUploadViewRef> }) => (
  <Strip title="添加图片" emptyImage="plus" {...props} cap={props.max} look={looks.tight} />
);

const styles = StyleSheet.create({
  strip: {
    width: scaleSizeW(698),
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: scaleSizeW(24),
    marginTop: scaleSizeW(24),
    marginLeft: scaleSizeW(28),
  },
  // The mark is small, but the area around it can be pressed too.
  remove: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: scaleSizeW(80),
    height: scaleSizeW(80),
    alignItems: 'flex-end',
  },
  mark: {
    width: scaleSizeW(34),
    height: scaleSizeW(34),
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomLeftRadius: scaleSizeW(12),
    backgroundColor: 'rgba(17, 26, 52, 0.6)',
  },
  add: {
    width: scaleSizeW(152),
    height: scaleSizeW(152),
    alignItems: 'center',
    paddingTop: scaleSizeW(34),
    backgroundColor: colors.page,
  },
  icon: { width: scaleSizeW(50), height: scaleSizeW(50) },
  title: { ...textStyles.caption, marginTop: scaleSizeW(10) },
});
