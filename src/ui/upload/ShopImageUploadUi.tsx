/*
 * Lays out square pictures in wrapping rows and, for editing, adds a cross to each and a tile for
 * one more. It holds no list of its own: taps go to the owner's handlers, and the grid changes
 * when the owner passes a new `imgList`.
 */
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '../Icon';
import { ImagePre } from '../image/ImagePre';
import { Touch } from '../Touch';
import { colors } from '../theme';
import { RemoveMark } from './RemoveMark';

interface ShopImageUploadUiProps {
  /**
   * The addresses are the React keys, so the same one must not come twice.
   */
  imgList?: string[];
  /** Each picture can be removed. */
  isEdit?: boolean;
  /** With `isEdit`: there is room for another picture. */
  showUpload?: boolean;
  /** On a band across the first picture. */
  firstMark?: string;
  /**
   * Gets the position counted from 0, while the spoken label counts from 1: the first picture is
   * 图片1 and arrives here as 0.
   */
  handlePreview?: (index: number) => void;
  /**
   * The position refers to the list as it was last drawn, so the owner should apply it to that
   * same list.
   */
  handleDelete?: (index: number) => void;
  /**
   * Called from the tile, which appears only when both `isEdit` and `showUpload` are set.
   */
  handleUpload?: () => void;
  /** The style of the tile that adds a picture. */
  boxStyle?: StyleProp<ViewStyle>;
}

/** The pictures of a shop as a grid, to look at or to change. */
export function ShopImageUploadUi({ imgList = [], isEdit, showUpload, ...props }: ShopImageUploadUiProps) {
  return (
    <View style={styles.grid}>
      {imgList.map((url, index) => (
        <View key={url}>
          <Pressable accessible={false} onPress={() => props.handlePreview?.(index)}>
            <ImagePre url={url} label={`图片${index + 1}`} style={styles.picture} />
          </Pressable>
          {index === 0 && props.firstMark && <Text style={styles.band}>{props.firstMark}</Text>}
          {isEdit && <RemoveMark label={`删除图片${index + 1}`} onPress={() => props.handleDelete?.(index)} />}
        </View>
      ))}
      {isEdit && showUpload && (
        <Touch style={[styles.picture, styles.upload, props.boxStyle]} onPress={props.handleUpload}>
          <Icon name="camera" size={44} color={colors.caption} />
          <Text style={styles.text}>上传图片</Text>
        </Touch>
      )}
    </View>
  );
}

/**
 * The tile that adds a picture builds on `picture`, so it lines up with the others unless
 * `boxStyle` changes it. The band rounds its lower corners by the same 12 units as the picture
 * above which it lies.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(18) },
  picture: { width: scaleSizeW(148), height: scaleSizeW(148), borderRadius: scaleSizeW(12) },
  upload: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.hint,
  },
  band: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    overflow: 'hidden',
    borderBottomLeftRadius: scaleSizeW(12),
    borderBottomRightRadius: scaleSizeW(12),
    backgroundColor: colors.accent,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(34),
    textAlign: 'center',
  },
  text: { fontSize: scaleSizeW(22), color: colors.caption },
});
