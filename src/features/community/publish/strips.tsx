import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { backZipImage } from '@/core/media/backZipImage';
import { SkipHelper } from '@/core/navigation/skipHelper';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Spinner } from '@/ui/Spinner';
import { disabledLook } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { playVideo } from '@/ui/video/playVideo';
import { PlayButton, Poster } from '@/ui/video/VideoCell';
import { firstPicture } from '../rules';

interface StripProps<T> {
  imgList: T[];
  /** Each tile can be removed, and the add tile may show. */
  isEdit?: boolean;
  showUpload?: boolean;
  /** Something is on its way up: nothing can be added or removed, while the rest of the form stays in use. */
  showLoading?: boolean;
  handleUpload?: () => void;
  handleDelete?: (index: number) => void;
}

interface Look<T> {
  what: string;
  addText?: string;
  isWide?: boolean;
  draw: (item: T, index: number) => ReactNode;
}

function Strip<T>({ imgList, isEdit, what, addText, isWide, draw, ...props }: StripProps<T> & Look<T>) {
  const size = isWide ? styles.wide : styles.square;
  return (
    <View style={styles.strip}>
      {imgList.map((item, index) => (
        <View key={index} style={size}>
          <View style={styles.tile}>{draw(item, index)}</View>
          {isEdit && !props.showLoading && (
            <RemoveMark label={`删除${what}${index + 1}`} onPress={() => props.handleDelete?.(index)} />
          )}
        </View>
      ))}
      {isEdit && props.showUpload && (
        <Touch
          label={addText ?? `添加${what}`}
          disabled={props.showLoading}
          style={[size, styles.add, props.showLoading && disabledLook]}
          onPress={props.handleUpload}
        >
          {props.showLoading ? (
            <Spinner size={56} color={colors.caption} />
          ) : (
            <Icon name="plus" size={56} color={colors.caption} strokeWidth={1.5} />
          )}
          {addText && <Text style={textStyles.caption}>{addText}</Text>}
        </Touch>
      )}
    </View>
  );
}

export const previewPictures = (urls: string[], index: number) =>
  SkipHelper.toSelectImage(
    urls.map((url) => ({ url: backZipImage(url, 1) })),
    index,
  );

/** Pictures of a form, three to a row; a tap shows them large. */
export function PostImageStrip(props: StripProps<string>) {
  const draw = (url: string, index: number) => (
    <Touch label={`图片${index + 1}`} onPress={() => previewPictures(props.imgList, index)}>
      <ImagePre key={url} url={url} style={styles.square} />
    </Touch>
  );
  return <Strip {...props} what="图片" draw={draw} />;
}

type Goods = { front_pic?: string };

/** Goods of a form; a tap asks for others in their place. */
export function PostGoodsStrip({ goSelect, ...props }: StripProps<Goods> & { goSelect: (index: number) => void }) {
  const draw = ({ front_pic }: Goods, index: number) => (
    <Touch onPress={() => goSelect(index)}>
      <ImagePre key={front_pic} url={firstPicture(front_pic)} style={styles.square} />
      <Text style={styles.band}>修改商品</Text>
    </Touch>
  );
  return <Strip {...props} what="商品" addText="选择商品" draw={draw} />;
}

/** The video of a form; a tap plays it over the whole screen. */
export function PostVideoStrip(props: StripProps<string>) {
  const draw = (url: string) => (
    <>
      <Poster key={url} url={url} />
      <PlayButton onPress={() => playVideo(url)} />
    </>
  );
  return <Strip {...props} isWide what="视频" addText="添加视频" draw={draw} />;
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(14) },
  square: { width: scaleSizeW(207), height: scaleSizeW(207) },
  wide: { width: '100%', height: scaleSizeW(372) },
  tile: { flex: 1, borderRadius: scaleSizeW(12), backgroundColor: colors.field, overflow: 'hidden' },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  band: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: 'rgba(0,0,0,0.5)',
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(40),
    textAlign: 'center',
  },
});
