import { clockParts } from '@/core/format/time';

/** An address, or a video that ships with the app. */
export type VideoUrl = string | number;

export const checkSource = <T>(value: T) => (typeof value === 'string' ? { uri: value } : value);

/** The first frame of a stored video, as a picture. */
export const frameOf = (url: string) => `${url}${url.includes('?') ? '&' : '?'}x-oss-process=video/snapshot,t_0,m_fast`;

/** "01:05", from one hour on "01:00:05". */
export function timeText(seconds: number) {
  const [hours, ...rest] = clockParts(Math.trunc(seconds) || 0);
  return (hours === '00' ? rest : [hours, ...rest]).join(':');
}
