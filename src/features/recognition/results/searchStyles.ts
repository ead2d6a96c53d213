import { dataOf } from '@/core/request/outcome';
import { getAiImgV2 } from '../api';
import type { DetectionEntry } from '../types';

interface Search {
  url: string;
  cid?: number | null;
  type?: number;
  metaData?: DetectionEntry[] | null;
}

const cameras = 21;

/** What the server makes of an uploaded picture; nothing when the request fails. */
export const searchStyles = ({ url, cid, type, metaData }: Search) =>
  dataOf(
    getAiImgV2({
      image_src: url,
      source: cameras,
      upload_source: type,
      platform: 1,
      ...(cid && { category_id: cid }),
      ...(metaData && { target_detection_results: JSON.stringify({ origin_img_src: url, result: metaData }) }),
    }),
  );
