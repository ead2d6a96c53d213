/*
 * Keeps the slots of the guided camera and brings photos into them. A shot or a pick from the
 * album becomes photos with a target place; `useSending` uploads them, `onStored` puts each
 * address into its slot, and once the batch is up `moveOn` selects the next slot and reports the
 * change.
 */
import { useRef, useState } from 'react';
import { useLockFn } from '@/core/lock';
import { openPlainAlbum } from '@/core/media/picker';
import type { CameraRef } from '@/ui/camera/CameraPage';
import { addSlot, clearPhoto, handedBack, isFilled, nextSlot, placePhoto, selectSlot } from './slots';
import type { IdentificationViewParams, PhotoSlot, UploadSource } from './types';
import { type Photo, useSending } from './useSending';

const mostAtOnce = 20;

const openSlots = ({ data, beginIndex }: IdentificationViewParams) =>
  beginIndex === -1 ? addSlot(data) : selectSlot(data, beginIndex ?? -1);

/** The slots of the guided camera, and what its controls do to them. */
export function useGuidedCamera(params: IdentificationViewParams) {
  const { data, maxLength, boolCompressedUpload, fetchData, onlyFetchData } = params;
  const camera = useRef<CameraRef>(null);
  const [slots, setSlots] = useState(() => openSlots(params));
  // Uploads end long after the render that started them. Their callbacks read the slots here,
  // since the `slots` they closed over would undo photos stored in the meantime.
  const latest = useRef(slots);
  const uploadSource = useRef<UploadSource>(0);
  const [isShooting, setIsShooting] = useState(false);
  const target = useRef(-1);

  const put = (next: PhotoSlot[]) => {
    latest.current = next;
    setSlots(next);
  };
  const isGivenUp = useRef(false);
  const tell = () => {
    if (!isGivenUp.current) onlyFetchData?.(handedBack(latest.current), uploadSource.current);
  };
  const at = slots.findIndex(({ selected }) => selected);

  const sending = useSending({
    isReduced: boolCompressedUpload,
    onStored: (url, place) => put(placePhoto(latest.current, url, place)),
  });

  const isWaiting = (place: number) => Boolean(sending.waitingAt(place));

  // Runs once for a batch, with its first photo. The source changes only for a shot without a slot
  // (2) or for album pictures that leave a slot empty (1), and is 0 in both cases if the first
  // point has no photo.
  function moveOn({ at: place, isShot }: Photo) {
    const [first] = latest.current;
    const hasFirst = Boolean(first?.id && first.image);
    if (place < 0 && isShot) uploadSource.current = hasFirst ? 2 : 0;
    if (place >= 0 && !isShot && !latest.current.every(isFilled)) uploadSource.current = hasFirst ? 1 : 0;
    if (place >= 0) put(nextSlot(latest.current, maxLength, isWaiting));
    tell();
  }

  const send = async (photos: Photo[]) => {
    if (photos[0] && (await sending.send(photos))) moveOn(photos[0]);
  };

  return {
    camera,
    slots,
    at,
    sending,
    isBusy: isShooting || sending.isSending,
    shoot: useLockFn(async () => {
      // The photo belongs to the slot that is selected now, however late it comes.
      target.current = at;
      setIsShooting(true);
      await camera.current?.takePhoto();
      setIsShooting(false);
    }),
    onTakePhoto: ({ nativeEvent: { path } }: { nativeEvent: { path: string } }) =>
      send([{ file: { path, mime: '/jpeg', size: 20000 }, at: target.current, isShot: true }]),
    async choosePhotoFromAlbum() {
      // With `maxLength` 4 and place 2 selected, two pictures may be picked. With all full it
      // would be 0, which is raised to 1.
      const left = (maxLength ?? Number.POSITIVE_INFINITY) - (at < 0 ? slots.length : at);
      const files = await openPlainAlbum(Math.max(1, Math.min(mostAtOnce, left)), -1);
      // The pictures take consecutive places from the selected one on; those past the end, or all
      // when none is selected, are appended.
      await send(files.map((file, index) => ({ file, at: at < 0 ? -1 : at + index })));
    },
    async retry() {
      // Taken before the retry, because `moveOn` needs the place of the first photo that was
      // waiting.
      const [first] = sending.unsent;
      if (first && (await sending.retry())) moveOn(first);
    },
    select: (index: number) => put(selectSlot(latest.current, index)),
    add: () => put(addSlot(latest.current)),
    // No `maxLength` is passed, so this adds a slot even when the limit is reached.
    takeNextPhotoAction: () => put(nextSlot(latest.current, undefined, isWaiting)),
    delRetakeAction() {
      // A photo that still waits is not in the slots yet, so dropping it leaves them unchanged and
      // there is nothing to report.
      if (sending.waitingAt(at)) return sending.drop(at);
      put(clearPhoto(latest.current, at));
      tell();
    },
    onDoneAction: () => fetchData?.(handedBack(latest.current), uploadSource.current, data),
    /** The user leaves without the photos that aren't up; none of them may change the slots later. */
    giveUp() {
      isGivenUp.current = true;
    },
    /** Begins anew, as if it had just been opened. */
    reset: () => put(openSlots(params)),
  };
}
