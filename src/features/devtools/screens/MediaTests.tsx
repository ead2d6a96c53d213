/*
 * Tries out the app's ways of handling pictures and videos on one page. `usePictures` keeps the
 * form's pictures and supplies adding, removing and an overlay, while the batch and the video go
 * through `useUploader` once the user has picked them. The two picture routes stay apart: the
 * batch is only counted, and saving to the album takes the form's pictures alone.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { AppConfig } from '@/core/config';
import { oneKeySave } from '@/core/media/album';
import { uploadCropVideo, uploadImg } from '@/core/media/picker';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { usePictures } from '@/ui/upload/usePictures';
import { useUploader } from '@/ui/upload/useUploader';

const { bucket, cdnUrl } = AppConfig;
/**
 * Used both as the limit and in the message about it, so the two can't drift apart.
 */
const max = 6;

/** Takes, picks, shrinks, sends and saves pictures and videos, as the forms of the app do. */
export default function MediaTests() {
  const pictures = usePictures({ max, fullText: `最多上传${max}张图片` });
  const { aliyunOssUpload, ossUploadVideo } = useUploader();
  const [batch, setBatch] = useState<string[]>([]);

  // The picker calls back with what was chosen, and only then does the upload start. `setBatch`
  // replaces the earlier result, so the card counts the latest upload and not a sum.
  const sendBatch = () =>
    uploadImg(2, true, 1, async (image) => {
      const item = { type: 2, bucketName: bucket, image, cdnUrl };
      // A failed upload becomes an empty list. The count then gives way to the hint again, and an
      // earlier success is no longer shown.
      const urls = await aliyunOssUpload({ item, compressConfig: { limitation: 1500 }, boolUploadLoading: true }).catch(
        () => [],
      );
      setBatch(urls);
    });

  const sendVideo = () =>
    uploadCropVideo(2, false, 0.4, async (video) => {
      const urls = await ossUploadVideo(2, bucket, video, cdnUrl);
      // The result may be missing or empty, and in both cases there is no toast. Otherwise the
      // first address is shown.
      if (urls?.[0]) ToastBox.show(`视频已上传：${urls[0]}`);
    });

  // Each address is wrapped in an object, the shape `oneKeySave` is given here. The same toast
  // serves both outcomes, showing the resolved value or the reason for the failure.
  const save = () => oneKeySave(pictures.urls.map((url) => ({ url }))).then(ToastBox.show, ToastBox.show);

  // A picture's address serves as its key and as the argument of `remove`, so the grid counts on
  // addresses being unique. While an upload runs, the add tile changes its text but can still be
  // pressed. The overlay stands outside the `ScrollView` so that it doesn't scroll along with the
  // content.
  return (
    <PageFrame title="图片与视频">
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.card}>
          <Text style={styles.title}>表单图片</Text>
          <View style={styles.grid}>
            {pictures.urls.map((url) => (
              <View key={url}>
                <ImagePre url={url} label="已上传的图片" style={styles.tile} />
                <Touch label="删除图片" style={styles.remove} onPress={() => pictures.remove(url)}>
                  <Icon name="x" size={24} color={colors.inverse} />
                </Touch>
              </View>
            ))}
            <Touch label="添加图片" style={[styles.tile, styles.add]} onPress={pictures.add}>
              <Text style={styles.hint}>{pictures.busy ? '上传中' : '添加图片'}</Text>
            </Touch>
          </View>
        </View>
        <View style={styles.card}>
          <Text style={styles.title}>批量上传</Text>
          <Text style={styles.hint}>
            {batch.length > 0 ? `已上传${batch.length}张` : '长边压缩到1500像素，上传时显示进度'}
          </Text>
        </View>
        <MainButton title="选择多张图片上传" onPress={sendBatch} />
        <MainButton title="选择视频上传" kind="outlined" onPress={sendVideo} />
        <MainButton title="保存表单图片到相册" kind="white" onPress={save} />
      </ScrollView>
      {pictures.overlay}
    </PageFrame>
  );
}

/**
 * `remove` lies over the top right corner of a tile. Its radius there repeats the tile's 12, so
 * the two corners coincide; change both together.
 */
const styles = StyleSheet.create({
  page: { gap: scaleSizeW(24), padding: scaleSizeW(24) },
  card: { gap: scaleSizeW(24), padding: scaleSizeW(24), borderRadius: scaleSizeW(20), backgroundColor: colors.card },
  title: textStyles.title,
  hint: textStyles.caption,
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(14) },
  tile: { width: scaleSizeW(152), height: scaleSizeW(152), borderRadius: scaleSizeW(12) },
  add: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.page },
  remove: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: scaleSizeW(44),
    height: scaleSizeW(44),
    alignItems: 'center',
    justifyContent: 'center',
    borderTopRightRadius: scaleSizeW(12),
    borderBottomLeftRadius: scaleSizeW(12),
    backgroundColor: 'rgba(17, 26, 52, 0.6)',
  },
});
