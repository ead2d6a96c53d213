/*
 * Shows the photo slots of an item as tiles and passes every change up as a new list; it keeps no
 * copy of its own. A tap on an empty tile opens the camera page at that slot, and the last tile
 * opens it for extra photos. Photos come back through `onTaken`, either from the callbacks given
 * to the camera page or through `useSynchronizedPhotos`. A tap on a filled tile opens the preview.
 */
import { StyleSheet, Text, View } from 'react-native';
import { goBack, openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { Icon } from '@/ui/Icon';
import { usePreview } from '@/ui/image/usePreview';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { useSynchronizedPhotos } from '../../shared/camera';
import { isFilled, removePhoto } from '../slots';
import type { PhotoSlot } from '../types';
import type { Sending } from '../useSending';
import { SlotPicture } from './SlotPicture';

interface PhotoSlotsProps {
  slots: PhotoSlot[];
  onChange: (slots: PhotoSlot[]) => void;
  /** The same, when photos come back from a camera. */
  onTaken?: (slots: PhotoSlot[]) => void;
  /** The variant of the photos that is shown large. */
  previewStyle?: string;
  /** May the camera be opened? */
  askCamera?: () => Promise<boolean>;
  /**
   * Tells what is on its way for a slot; without it, tiles show just what `slots` holds.
   */
  waitingAt?: Sending['waitingAt'];
}

/** The photos of an item as a grid: an empty slot opens the guided camera, a photo is shown large or removed. */
export function PhotoSlots({ slots, onChange, onTaken = onChange, previewStyle = '', ...props }: PhotoSlotsProps) {
  const page = usePage();
  const { overlay, showPreview } = usePreview();

  const claimPhotos = useSynchronizedPhotos(onTaken);

  // `beginIndex` is the tapped slot, or -1 from the tile for further photos.
  const openCamera = async (beginIndex: number) => {
    // A refusal ends here, before the photos are claimed or a page is opened.
    if (props.askCamera && !(await props.askCamera())) return;
    claimPhotos();
    openPage(page, 'IdentificationView', {
      usemore: true,
      beginIndex,
      data: slots,
      boolCompressedUpload: true,
      onlyFetchData: onTaken,
      // Hands over the photos and also leaves the camera, whereas `onlyFetchData` hands them over
      // and stays.
      fetchData(taken) {
        onTaken(taken);
        goBack();
      },
    });
  };

  const showPhoto = (slot: PhotoSlot) => {
    // The preview knows only filled slots, so the place is counted among them: with slots 0 and 2
    // filled and 1 empty, tapping slot 2 opens picture 1. `indexOf` works because `filter` keeps
    // the same slot objects.
    const filled = slots.filter(isFilled);
    showPreview(
      filled.map(({ image }) => image + previewStyle),
      filled.indexOf(slot),
    );
  };

  return (
    <View style={styles.grid}>
      {slots.map((slot, index) => {
        // While a photo is on its way, the name and the remove mark are hidden, so an older photo
        // in that slot can't be removed meanwhile.
        const waiting = props.waitingAt?.(index);
        // The remove mark lies beside the `Touch`, not inside it, so that pressing it doesn't open
        // the preview as well. The index serves as the key, since a slot is addressed by its place
        // throughout.
        return (
          <View key={index} style={styles.cell}>
            <Touch
              label={slot.name}
              style={styles.tile}
              onPress={() => OnceTap(() => (slot.image ? showPhoto(slot) : openCamera(index)))}
            >
              <SlotPicture slot={slot} must={slot.is_must ? 'left' : undefined} waiting={waiting} />
              {Boolean(slot.image) && !waiting && (
                <Text numberOfLines={1} style={styles.name}>
                  {slot.name}
                </Text>
              )}
            </Touch>
            {Boolean(slot.image) && !waiting && (
              <RemoveMark
                label={`删除${slot.name}`}
                style={styles.remove}
                onPress={() => onChange(removePhoto(slots, index))}
              />
            )}
          </View>
        );
      })}
      <Touch style={[styles.tile, styles.add]} onPress={() => OnceTap(() => openCamera(-1))}>
        <Icon name="camera" size={48} color={colors.caption} />
        <Text style={styles.more}>补充照片</Text>
      </Touch>
      {overlay}
    </View>
  );
}

/**
 * Tiles clip their content to the round corners; the cell around them doesn't, and gives the
 * remove mark its frame.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: scaleSizeW(18) },
  cell: { width: scaleSizeW(206), height: scaleSizeW(206) },
  tile: { width: '100%', height: '100%', borderRadius: scaleSizeW(16), overflow: 'hidden' },
  name: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    paddingVertical: scaleSizeW(8),
    paddingHorizontal: scaleSizeW(6),
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    textAlign: 'center',
    backgroundColor: 'rgba(17, 26, 52, 0.5)',
  },
  remove: { top: scaleSizeW(8), right: scaleSizeW(8) },
  add: {
    width: scaleSizeW(206),
    height: scaleSizeW(206),
    alignItems: 'center',
    justifyContent: 'center',
    gap: scaleSizeW(12),
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.hint,
  },
  more: { color: colors.caption, fontSize: scaleSizeW(22) },
});
