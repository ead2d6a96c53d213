import { get, post } from '@/core/request/endpoint';
import type { AiRecognitionResult, PlatformItem, StylePrices } from './types';

export interface RecognitionParams {
  /** The address of an uploaded picture. */
  image_src: string;
  category_id?: number | null;
  /** 1 from the album, 2 from the camera. */
  upload_source?: number;
  /** The place in the app that asks. */
  source?: number;
  platform?: 1;
  /** JSON text of what the phone's detector found. */
  target_detection_results?: string;
  /** 1: a failure shows no toast. */
  is_error_not_show?: 1;
}

/** The styles of the catalogue that a picture may show. */
export const getAiImgV2 = post<RecognitionParams, AiRecognitionResult>('api/v2/ai/image-search');

/** The same within one category, without variants. */
export const AiIdentificationAction = post<{ image_src: string; category_id?: number }, { data?: PlatformItem[] }>(
  'api/v1/ai/image-search',
);

/** A style with its sizes, its facts and its prices by grade. */
export const getStylePrices = get<{ spu_id: number }, StylePrices>('api/v1/ai/style-prices');

/** Tells that a picture doesn't show the style that it was taken for. */
export const aiFankui = post<{ image: string; spu_id: number }>('api/v1/ai/feedback');

/** `is_new_ai` 1: the user has gone over to the live camera, 0: to the one for photos. */
export const chooseCamera = post<{ is_new_ai: 0 | 1 }>('api/v1/ai/choose-camera');
