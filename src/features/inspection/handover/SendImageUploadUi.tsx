import { StyleSheet, Text, View } from 'react-native';
import { uploadImag } from '@/core/media/picker';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { usePreview } from '@/ui/image/usePreview';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { usePictures } from '@/ui/upload/usePictures';

const largest = 20_971_520;

/** The front photo and up to three further ones of an item that is handed over. */
export function useItemPhotos(front: string | undefined, others: string[] | undefined) {
  const rules: Parameters<typeof usePictures>[0] = {
    isSize: true,
    pick: (source, onPicked) =>
      uploadImag(source, true, (picked) =>
        [picked].flat().some(({ size = 0 }) => size >= largest)
          ? ToastBox.show('不可上传20M以上的图片')
          : onPicked(picked),
      ),
  };
  const positive = usePictures({ ...rules, keep: 'replace', start: front ? [front] : [] });
  const other = usePictures({ ...rules, max: 3, fullText: '最多只能上传3张图片', start: others ?? [] });
  return { positive, other };
}

/** Those photos in one strip, with a tile wherever another one fits. */
export function SendImageUploadUi({ positive, other }: ReturnType<typeof useItemPhotos>) {
  const { overlay, showPreview } = usePreview();
  const strip = (pictures: typeof positive, name: string, max: number) => (
    <>
      {pictures.urls.map((url) => (
        <View key={url}>
          <Touch label={`查看${name}`} onPress={() => showPreview([url], 0)}>
            <ImagePre url={url} style={styles.tile} />
          </Touch>
          <RemoveMark label={`删除${name}`} onPress={() => pictures.remove(url)} />
        </View>
      ))}
      {pictures.urls.length < max && (
        <Touch label={name} style={[styles.tile, styles.empty]} onPress={pictures.add}>
          <Icon name="camera" size={48} color={colors.caption} />
          <Text style={textStyles.caption}>
            {max === 1 && <Text style={{ color: colors.danger }}>*</Text>}
            {name}
          </Text>
        </Touch>
      )}
    </>
  );
  return (
    <>
      <View style={styles.strip}>
        {strip(positive, '正面图', 1)}
        {strip(other, '其他补充', 3)}
      </View>
      {positive.overlay}
      {other.overlay}
      {overlay}
    </>
  );
}

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(14) },
  tile: { width: scaleSizeW(152), height: scaleSizeW(152), overflow: 'hidden', borderRadius: scaleSizeW(12) },
  empty: { alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(8), backgroundColor: colors.field },
});
