import { get, type Page, type Paging } from '@/core/request/endpoint';
import type { PhotoSlot } from './types';

/** What to photograph of an item of this series, in order. */
export const getAuthenticationPointAction = get<
  Paging & { appraisal_classify_id: number; is_show: 1 },
  Page<PhotoSlot>
>('api/v1/identification/photo-points');
