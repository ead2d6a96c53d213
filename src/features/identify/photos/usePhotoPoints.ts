import { useState } from 'react';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { getAuthenticationPointAction } from './api';
import { startSlots } from './slots';
import type { IdentificationActionParams, PhotoSlot } from './types';

/** The photo points of a series, filled with what their opener has already. */
export function usePhotoPoints(given: Partial<IdentificationActionParams>) {
  const [slots, setSlots] = useState<PhotoSlot[]>([]);
  const [state, setState] = useState<'loading' | 'loaded' | 'failed'>('loading');

  const load = useLockFn(async () => {
    setState('loading');
    const asked = { appraisal_classify_id: given.sid ?? 0, is_show: 1, per_page: 100, page: 1 } as const;
    const points = (await succeed(getAuthenticationPointAction(asked)))?.data?.data;
    if (points) setSlots(startSlots(points, given));
    setState(points ? 'loaded' : 'failed');
  });
  useAsyncEffect(load, []);

  return { slots, setSlots, state, load };
}
