import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { playVideo } from '@/ui/video/playVideo';
import { Video } from '@/ui/video/Video';

interface ShopImageUploadUiProps {
  /** Addresses of videos; without a list the tile for an upload shows. */
  imgList?: string[];
  showLoading?: boolean;
  handleUpload: () => void;
  handleDelete: (index: number) => void;
}

/** The video of a shop as a silent loop that a tap enlarges, or the tile that adds one. */
export const ShopImageUploadUi = ({ imgList, showLoading, handleUpload, handleDelete }: ShopImageUploadUiProps) =>
  imgList ? (
    imgList.map((url, index) => (
      <View key={url}>
        <Touch label="播放视频" style={styles.cell} onPress={() => playVideo(url)}>
          <View style={styles.still}>
            <Video url={url} autoPlay loop hideControl notBg volume={0} styleData={styles.cell} />
          </View>
        </Touch>
        <RemoveMark label="删除视频" onPress={() => handleDelete(index)} />
      </View>
    ))
  ) : (
    <Touch disabled={showLoading} style={[styles.cell, styles.tile]} onPress={handleUpload}>
      <Icon name="video" size={48} color={colors.caption} />
      <Text style={textStyles.caption}>上传视频</Text>
    </Touch>
  );

const styles = StyleSheet.create({
  cell: { width: '100%', height: scaleSizeW(364), overflow: 'hidden', borderRadius: scaleSizeW(16) },
  still: { pointerEvents: 'none' },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(8),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.hint,
  },
});
