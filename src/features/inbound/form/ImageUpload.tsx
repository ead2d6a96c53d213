import { chunk } from 'es-toolkit/array/chunk';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { uploadImg } from '@/core/media/picker';
import { holdSpinner } from '@/core/request/spinner';
import { scaleSizeW } from '@/core/screen';
import { usePictures } from '@/ui/upload/usePictures';
import { AddTile, PictureTile } from './PictureTiles';

interface ImageUploadProps {
  data: string[];
  onChange: (urls: string[]) => void;
  maxLength?: number;
  rowNum?: number;
  /** False: no picture can be removed. */
  editable?: boolean;
  /** False: none can be added. */
  isEdit?: boolean;
  imgStyle?: StyleProp<ViewStyle>;
  /** What the pictures are, for who can't see them. */
  name?: string;
}

/** Pictures whose list the owner holds, with a tile that uploads more. */
export function ImageUpload(props: ImageUploadProps) {
  const { data, onChange, maxLength = 1, rowNum = 4, editable = true, isEdit = true, imgStyle, name = '图片' } = props;
  const pictures = usePictures({
    value: data,
    onChange,
    max: maxLength,
    fullText: `最多只能上传${maxLength}张图片`,
    pick: (source, onPicked) =>
      uploadImg(source, true, 1, (picked) => {
        const release = holdSpinner();
        onPicked(picked).finally(release);
      }),
  });

  const tiles = data.map((url, index) => (
    <PictureTile
      key={`${index}-${url}`}
      url={url}
      label={`${name}${index + 1}`}
      style={imgStyle}
      onRemove={editable ? () => onChange(data.filter((_, place) => place !== index)) : undefined}
    />
  ));
  if (isEdit && data.length < maxLength) {
    tiles.push(<AddTile key="add" label={`添加${name}`} style={imgStyle} onPress={pictures.add} />);
  }
  return (
    <View style={styles.rows}>
      {chunk(tiles, rowNum).map((row, index) => (
        <View key={index} style={styles.row}>
          {row}
        </View>
      ))}
      {pictures.overlay}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { gap: scaleSizeW(18) },
  row: { flexDirection: 'row', gap: scaleSizeW(18) },
});
