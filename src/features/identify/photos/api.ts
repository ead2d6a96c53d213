import { get, type Page, type Paging, post } from '@/core/request/endpoint';
import type { PhotoSlot } from './types';

/** What to photograph of an item of this series, in order. */
export const getAuthenticationPointAction = get<
  Paging & { appraisal_classify_id: number; is_show: 1 },
  Page<PhotoSlot>
>('api/v1/identification/photo-points');

export interface ExtraPhotoParams {
  ident_result_id: number;
  /** JSON text of the points. */
  photos: string;
  /** Addresses of further photos, joined by commas. */
  other_pic?: string;
  remark?: string;
}
export const addExtraPhotoAction = post<ExtraPhotoParams>('api/v1/identification/extra-photos');
