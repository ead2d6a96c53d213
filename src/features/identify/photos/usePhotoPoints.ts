import { useState } from 'react';
import { useRecord } from '@/ui/page/useRecord';
import { getAuthenticationPointAction } from './api';
import { startSlots } from './slots';
import type { IdentificationActionParams, PhotoSlot } from './types';

/** The photo points of a series, filled with what their opener has already. */
export function usePhotoPoints(given: Partial<IdentificationActionParams>) {
  const [slots, setSlots] = useState<PhotoSlot[]>([]);
  const points = useRecord({
    ask: () =>
      getAuthenticationPointAction({ appraisal_classify_id: given.sid ?? 0, is_show: 1, per_page: 100, page: 1 }),
    read: ({ data }) => data && startSlots(data, given),
    onLoaded: setSlots,
  });
  return { slots, setSlots, points };
}
