import { buildSettings } from '@/core/config';
import { getLastDay, getToday } from '@/core/format/date';

export const chainPicture = (name: string) => `${buildSettings.chainPictures}${name}.svg`;

/** From the start of the day 30 days ago to the end of today. */
export const last30Days = () => ({ start_time: `${getLastDay(30)} 00:00:00`, end_time: `${getToday()} 23:59:59` });

export const categories = [
  { id: 1, name: '箱包' },
  { id: 157, name: '腕表' },
  { id: 158, name: '服装' },
  { id: 159, name: '首饰' },
  { id: 160, name: '鞋靴' },
  { id: 161, name: '配饰' },
  { id: 180, name: '其他' },
];
