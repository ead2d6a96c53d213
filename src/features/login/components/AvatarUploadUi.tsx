/*
 * Shows either an upload tile or the current picture with a remove badge, depending on `avatar`
 * alone. Uploading and deleting are left to the caller, who has to pass a new `avatar` before the
 * view changes.
 */
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';

interface AvatarUploadUiProps {
  avatar?: string;
  handleUpload: () => void;
  handleDelete: () => void;
}

/** One picture of a person or a shop: an empty tile to add it, then the picture with a badge to remove it. */
export function AvatarUploadUi({ avatar, handleUpload, handleDelete }: AvatarUploadUiProps) {
  // An empty string counts as no picture, just like undefined.
  if (!avatar) {
    return (
      <Touch label="上传头像" style={styles.tile} onPress={handleUpload}>
        <Icon name="plus" size={56} color={colors.caption} />
      </Touch>
    );
  }
  return (
    <View style={styles.frame}>
      <ImagePre url={avatar} label="头像" style={styles.picture} />
      <RemoveMark label="删除头像" onPress={handleDelete} />
    </View>
  );
}

/**
 * Both states take up the same space: the picture's 158 plus a padding of 5 on either side equals
 * the tile's 168, so the layout doesn't jump when a picture is added or removed.
 */
const styles = StyleSheet.create({
  tile: {
    width: scaleSizeW(168),
    height: scaleSizeW(168),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
  frame: { padding: scaleSizeW(5) },
  picture: { width: scaleSizeW(158), height: scaleSizeW(158), borderRadius: scaleSizeW(20) },
});
