import type { PlatformItem } from '@/core/api';
import { post } from '@/core/request/endpoint';

export interface RecognitionParams {
  /** The address of an uploaded picture. */
  image_src: string;
  category_id?: number | null;
  /** 1 from the album, 2 from the camera. */
  upload_source?: number;
  /** The place in the app that asks. */
  source?: number;
}

export interface AiRecognitionResult {
  /** The likeliest first. */
  items?: PlatformItem[];
}

/** The styles of the catalogue that a picture may show. */
export const getAiImgV2 = post<RecognitionParams, AiRecognitionResult>('api/v2/ai/image-search');
