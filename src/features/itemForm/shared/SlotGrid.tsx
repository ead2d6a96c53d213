/*
 * Draws photo slots as a grid, with a further tile for adding a photo, and passes each change to
 * the parent, which owns the list. A tap on a tile with an image opens the preview, and a tap on
 * one without opens the camera page at that slot. The camera page gets the current slots and hands
 * back a whole new list, so `onChange` replaces the list rather than adding to it. Removing a
 * photo goes through the same `onChange`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { categoryIds } from '@/core/codes/categories';
import { useLockFn } from '@/core/lock';
import { goBack, openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import {
  askCamera,
  clearPhoto,
  isFilled,
  type PhotoSlot,
  SlotPicture,
  type UploadSource,
  useSynchronizedPhotos,
} from '@/features/identify/shared/camera';
import { usePreview } from '@/ui/image/usePreview';
import { layout } from '@/ui/page/layout';
import { Touch } from '@/ui/Touch';
import { RemoveMark } from '@/ui/upload/RemoveMark';
import { estimatePicture } from './rules';

interface SlotGridProps {
  slots: PhotoSlot[];
  onChange: (slots: PhotoSlot[], uploadSource?: UploadSource) => void;
  /** The user is done in the camera. */
  onFinished?: () => void;
  /** Shoes get a frame for their first photo. */
  category_id?: number;
  isBid?: boolean;
  isCompressed?: boolean;
}

/** The photos of an estimate or a bid: an empty slot opens the guided camera, a photo is shown large or removed. */
export function SlotGrid({ slots, onChange, onFinished, category_id, isBid, isCompressed = true }: SlotGridProps) {
  const page = usePage();
  const { overlay, showPreview } = usePreview();
  // Ties this grid's `onChange` to the shared photo synchronisation; `claimPhotos` is called just
  // before the camera page opens.
  const claimPhotos = useSynchronizedPhotos(onChange);
  // The preview pages through these alone, so its positions differ from those in `slots` wherever
  // an empty slot comes before a photo.
  const filled = slots.filter(isFilled);
  // A bid holds at most 16 slots, counting empty ones, and the add tile goes at exactly 16. For an
  // estimate this is `undefined`, which no length equals, so the tile stays.
  const maxLength = isBid ? 16 : undefined;

  // `beginIndex` is the tapped slot, or -1 from the add tile. With -1 there is no slot to read, so
  // `category_id` is passed as `undefined`.
  const jumpTakePhotoAction = useLockFn(async (beginIndex: number) => {
    // Without camera permission nothing else happens: the photos aren't claimed and no page opens.
    if (!(await askCamera())) return;
    claimPhotos();
    openPage(page, 'IdentificationView', {
      usemore: true,
      beginIndex,
      data: slots,
      isBid,
      maxLength,
      category_id: slots[beginIndex]?.category_id,
      frameUrlMap: category_id === categoryIds.shoes ? { 0: estimatePicture('shoe-frame') } : undefined,
      boolCompressedUpload: isCompressed,
      onlyFetchData: onChange,
      // Ends the camera visit: the parent gets the photos before `onFinished` runs, and the page
      // is left last. `onlyFetchData` above is the bare `onChange`, which stores photos without
      // finishing or going back.
      fetchData(taken, uploadSource) {
        onChange(taken, uploadSource);
        onFinished?.();
        goBack();
      },
    });
  });
  // A photo point keeps its place; a further photo goes with its slot.
  const deleteImage = (at: number) =>
    onChange(slots[at]?.id ? clearPhoto(slots, at) : slots.filter((_, index) => index !== at));
  // Finds the start position by object identity in `filled`. With a photo, an empty slot and a
  // photo, the third slot opens the preview at position 1.
  const show = (slot: PhotoSlot) =>
    showPreview(
      filled.map(({ image = '' }) => image),
      filled.indexOf(slot),
    );

  return (
    <View style={layout.grid}>
      {slots.map((slot, index) => (
        <View key={index}>
          <Touch
            label={slot.name}
            style={layout.tile}
            onPress={() => (slot.image ? show(slot) : jumpTakePhotoAction(index))}
          >
            <SlotPicture slot={slot} must={(isBid ? slot.bid_is_must : slot.is_must) ? 'left' : undefined} />
            {isFilled(slot) && (
              <Text numberOfLines={1} style={layout.band}>
                {slot.name}
              </Text>
            )}
          </Touch>
          {isFilled(slot) && (
            <RemoveMark label={`删除${slot.name}`} style={styles.remove} onPress={() => deleteImage(index)} />
          )}
        </View>
      ))}
      {slots.length !== maxLength && (
        <Touch style={layout.tile} onPress={() => jumpTakePhotoAction(-1)}>
          <SlotPicture slot={{ name: '添加照片' }} />
        </Touch>
      )}
      {overlay}
    </View>
  );
}

const styles = StyleSheet.create({ remove: { top: scaleSizeW(6), right: scaleSizeW(6) } });
