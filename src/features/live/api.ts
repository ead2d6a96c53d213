import { get, type Paging } from '@/core/request/endpoint';
import type { LiveRoom } from './types';

/** The rooms that are on air or about to start. */
export const liveList = get<Paging, LiveRoom[]>('api/v1/live/running-list');
