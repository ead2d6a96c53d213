import { buildSettings } from '@/core/config';
import { getLastDay, getToday } from '@/core/format/date';

export const chainPicture = (name: string) => `${buildSettings.chainPictures}${name}.jpg`;

/** From the start of the day 30 days ago to the end of today. */
export const last30Days = () => ({ start_time: `${getLastDay(30)} 00:00:00`, end_time: `${getToday()} 23:59:59` });
