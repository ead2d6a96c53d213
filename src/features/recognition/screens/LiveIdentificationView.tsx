import { categoryIds } from '@/core/codes/categories';
import { accessories, GetCategoryName } from '../categories';
import { LiveRecognition } from '../live/LiveRecognition';
import { bestLabel } from '../pictures';
import type { PictureFile } from '../shared/useSendPicture';
import type { DetectionEntry, PhotoType } from '../types';

const labels = accessories.flatMap(({ category }) => category);
const rules = { labels, leastConfidence: 0.99, jewelryShare: 0.3, keepsGuidance: true };

/** An album picture must show one thing, which counts as a bag when it is nothing else. */
async function readStill([first, second]: DetectionEntry[], file: PictureFile, type: PhotoType) {
  const isPicked = type === 1;
  if (isPicked && second) return 'tooMany';
  if (!first) return [];
  const category = bestLabel(first) ?? first.category ?? '';
  if (labels.includes(category)) return [{ ...first, ...file, category }];
  return isPicked ? [{ ...first, ...file, category: GetCategoryName(categoryIds.bags), confidence: 0 }] : [];
}

/** The plainer live camera: it knows no clothes, reads no codes and searches with whole pictures. */
export default function LiveIdentificationView() {
  return (
    <LiveRecognition
      rules={rules}
      hint="请对准要识别的物体"
      readStill={readStill}
      readSteady={async (entry, path) => [{ ...entry, path }]}
      cameraPermission
      galleryPermission
    />
  );
}
