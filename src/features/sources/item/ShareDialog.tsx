import { Pressable, StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { ShareSheet } from '@/ui/share/ShareSheet';
import { colors } from '@/ui/theme';

interface ShareDialogProps {
  showShare: boolean;
  /** 0 a friend, 1 the moments, 2 the poster, 3 the link. */
  shareWithIndex: (index: number) => void;
  onTapDismiss: () => void;
  postShow: boolean;
  postUrl?: string;
  shareImgWithIndex: (index: number) => void;
  onTapDismiss2: () => void;
  onLongPress: () => void;
}

/** The ways to share an item of the goods source, and its poster. Either is dismissed before its choice is told. */
export const ShareDialog = (props: ShareDialogProps) => (
  <>
    <ShareSheet
      obj={{ visible: props.showShare }}
      update={props.onTapDismiss}
      ids={[0, 1, 2, 3]}
      onShare={({ id }) => props.shareWithIndex(id)}
    />
    <ShareSheet
      obj={{ visible: props.postShow }}
      update={props.onTapDismiss2}
      ids={[0, 1]}
      onShare={({ id }) => props.shareImgWithIndex(id)}
    >
      <Pressable accessibilityLabel="海报，长按保存" style={styles.frame} onLongPress={props.onLongPress}>
        <ImageCustom url={props.postUrl} resizeMode="contain" style={StyleSheet.absoluteFill} />
      </Pressable>
    </ShareSheet>
  </>
);

const styles = StyleSheet.create({
  frame: {
    width: scaleSizeW(493),
    height: scaleSizeW(800),
    alignSelf: 'center',
    marginBottom: scaleSizeW(40),
    overflow: 'hidden',
    borderRadius: scaleSizeW(20),
    backgroundColor: colors.card,
  },
});
