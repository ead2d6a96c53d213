/*
 * Draws the inside of one photo tile, for the grid and for the strip of the guided camera alike.
 * It picks one of three pictures in a fixed order: a photo on its way, the stored photo, or a hint
 * of what to photograph. It handles no taps; the tile around it does that and sets the size.
 */
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImageCustom } from '@/ui/image/ImageCustom';
import { ImagePre } from '@/ui/image/ImagePre';
import { RemoteImage } from '@/ui/image/RemoteImage';
import { Spinner } from '@/ui/Spinner';
import { colors } from '@/ui/theme';
import type { PhotoSlot } from '../types';
import type { Sending } from '../useSending';

interface SlotPictureProps {
  slot: PhotoSlot;
  /** Where the mark of a required photo stands. */
  must?: 'left' | 'right';
  /**
   * Holds the path of the photo on its way and whether it is being sent right now.
   */
  waiting?: ReturnType<Sending['waitingAt']>;
}

/** Fills the tile of a slot: with its photo, with the one on its way, or with what to photograph. */
export function SlotPicture({ slot, must, waiting }: SlotPictureProps) {
  // Comes before the stored photo, so that a retake is seen at once although `slot.image` may
  // still hold the old one. The shade carries a spinner while sending, and a label when the photo
  // is waiting or has failed.
  if (waiting) {
    return (
      <View style={styles.tile}>
        <RemoteImage url={waiting.path} style={StyleSheet.absoluteFill} />
        <View style={styles.shade}>
          {waiting.isSending ? <Spinner size={40} /> : <Text style={styles.unsent}>未上传</Text>}
        </View>
      </View>
    );
  }
  // The URL as key mounts a new picture when the photo is replaced, so nothing of the old one's
  // state is carried over.
  if (slot.image) return <ImagePre key={slot.image} url={slot.image} style={styles.tile} />;
  // Without a schematic icon the camera stands in. `must` doubles as the name of the style
  // property, so 'left' puts the star 10 units from the left edge.
  return (
    <View style={[styles.tile, styles.empty]}>
      {slot.schematic_icon ? (
        <ImageCustom url={slot.schematic_icon} resizeMode="contain" style={styles.icon} />
      ) : (
        <Icon name="camera" size={48} color={colors.caption} />
      )}
      <Text numberOfLines={1} style={styles.name}>
        {slot.name}
      </Text>
      {must && <Text style={[styles.must, { [must]: scaleSizeW(10) }]}>*</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: '100%', height: '100%', backgroundColor: colors.page },
  shade: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(17, 26, 52, 0.45)',
  },
  unsent: { color: colors.inverse, fontSize: scaleSizeW(24), fontWeight: '600' },
  empty: { alignItems: 'center', justifyContent: 'center', gap: '4%' },
  icon: { width: '56%', height: '56%' },
  name: { paddingHorizontal: scaleSizeW(6), color: colors.body, fontSize: scaleSizeW(22) },
  must: { position: 'absolute', top: scaleSizeW(4), color: colors.danger, fontSize: scaleSizeW(32) },
});
