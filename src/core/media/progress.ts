import { nativeEmitter } from '../emitter';
import { makeSubscribers } from '../subscribers';

/** What the object storage tells while a file goes up. */
interface UploadEvent {
  totalSize: number;
  currentSize: number;
  /** In megabytes a second. */
  speed: string;
}

/** The bytes of the batch under way; 0 when there is nothing to show. */
export const allSize = { num: 0 };

const nothing = { visible: false, percentage: '0', speed: '0' };
const { redraw, subscribe } = makeSubscribers();
let shown = nothing;
let sent = 0;
let sentOfFile = 0;
let seenByTimer = '';
let timer: ReturnType<typeof setInterval> | undefined;

export const subscribeUploading = subscribe;
export const uploading = () => shown;

function show(change: Partial<typeof nothing>) {
  shown = { ...shown, ...change };
  redraw();
}

/** Opens the overlay with ring, percentage and speed over the whole app. */
export function showUploadLoading() {
  clearInterval(timer);
  timer = setInterval(() => {
    if (shown.percentage === seenByTimer) show({ speed: '0.00' });
    seenByTimer = shown.percentage;
  }, 2000);
  show({ visible: true });
}

export function hideUploadLoading() {
  clearInterval(timer);
  allSize.num = 0;
  sent = 0;
  sentOfFile = 0;
  seenByTimer = '';
  shown = nothing;
  redraw();
}

nativeEmitter.on('uploadProgress', ({ totalSize, currentSize, speed }: UploadEvent) => {
  if (allSize.num === 0) return;
  sent += currentSize - sentOfFile;
  sentOfFile = currentSize === totalSize ? 0 : currentSize;
  const percentage = Math.min(100, (sent / allSize.num) * 100).toFixed(2);
  // An upload that starts anew after a break doesn't make the percentage fall.
  show(Number(percentage) > Number(shown.percentage) ? { percentage, speed } : { speed });
});
