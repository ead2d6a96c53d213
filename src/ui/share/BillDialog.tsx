import { Pressable, StyleSheet } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ImageCustom } from '../image/ImageCustom';
import { useInsets } from '../page/useInsets';
import { ShareSheet, type SheetProps } from './ShareSheet';

interface BillDialogProps extends SheetProps<{ visible: boolean; url: string }> {
  shareWithIndex: (position: number) => void;
  /** Offers to download it, as the third entry and by a long press. */
  canSave?: boolean;
}

/** Shows a ready poster before it is sent. */
export function BillDialog({ obj, update, shareWithIndex, canSave }: BillDialogProps) {
  const { top } = useInsets();
  return (
    <ShareSheet
      obj={obj}
      update={update}
      ids={canSave ? [0, 1, 2] : [0, 1]}
      onShare={(_, position) => shareWithIndex(position)}
    >
      <Pressable
        accessible={false}
        style={[styles.frame, { marginTop: top + scaleSizeW(20) }]}
        onLongPress={
          canSave
            ? () => {
                update({ ...obj, visible: false });
                shareWithIndex(2);
              }
            : undefined
        }
      >
        <ImageCustom url={obj.url} label="海报" resizeMode="contain" style={styles.poster} />
      </Pressable>
    </ShareSheet>
  );
}

const styles = StyleSheet.create({
  // On low screens the poster shrinks.
  frame: { flexShrink: 1, height: scaleSizeW(1066), marginBottom: scaleSizeW(24), alignItems: 'center' },
  poster: { width: scaleSizeW(658), height: '100%' },
});
