import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { uploadImag } from '@/core/media/picker';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { usePictures } from '@/ui/upload/usePictures';

export const usableImage = (text: string) => text.split(',')[0] ?? '';

/** The first of some pictures joined by ",", in the size for lists. */
export const ImageCer = ({ url, style = styles.tile }: { url?: string; style?: StyleProp<ViewStyle> }) => (
  <ImageCustom url={url && `${usableImage(url)}?x-oss-process=style/list-img`} style={style} />
);

interface ImageUploadUiProps {
  imgList?: string[];
  /** Shows the add tile, and a delete mark on every picture. */
  isEdit?: boolean;
  handleUpload?: () => void;
  handleDelete?: (position: number) => void;
}

function Grid({ imgList = [], isEdit, isProof, handleUpload, handleDelete }: ImageUploadUiProps & { isProof?: true }) {
  return (
    <View style={styles.grid}>
      {imgList.map((url, position) => (
        <View key={url}>
          {isProof ? (
            <ImageCustom url={usableImage(url)} label={`图片${position + 1}`} style={styles.tile} />
          ) : (
            <ImageCer url={url} />
          )}
          {(isEdit || isProof) && <RemoveMark label="删除图片" onPress={() => handleDelete?.(position)} />}
        </View>
      ))}
      {isEdit && (
        <Touch style={[styles.tile, styles.add]} onPress={handleUpload}>
          <Icon name="plus" size={44} color={colors.caption} />
          <Text style={textStyles.caption}>上传证书</Text>
        </Touch>
      )}
    </View>
  );
}

/** The photos of a certificate; their owner holds the list. */
export const ImageUploadUi = (props: ImageUploadUiProps) => <Grid {...props} />;

/** The same in full size and always deletable; what was sent before is one entry, of which the first picture shows. */
export const StudentImageUploadUi = (props: ImageUploadUiProps) => <Grid {...props} isProof />;

/** Proof pictures of a form; spread `grid` into one of the grids, and draw `overlay`. */
export function useProof(keep: 'first' | 'append', start?: string[]) {
  const proof = usePictures({ keep, start, pick: (source, onPicked) => uploadImag(source, true, onPicked) });
  const handleDelete = (position: number) => proof.remove(proof.urls[position]);
  return { ...proof, grid: { imgList: proof.urls, handleUpload: proof.add, handleDelete } };
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(14) },
  tile: {
    width: scaleSizeW(148),
    height: scaleSizeW(148),
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  add: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.hint,
  },
});
