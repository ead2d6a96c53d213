/*
 * Turns a room's `broad_status` into the name, colour and time line shown for it, and formats a
 * length in seconds. `names` doubles as the list of known codes: one without an entry gives
 * `undefined` as name and as time line.
 */
import type { LiveRoom } from '@/core/api';
import { liveStatus } from '@/core/codes/live';

const names: Record<number, string> = {
  [liveStatus.inReview]: '待审核',
  [liveStatus.announced]: '预告中',
  [liveStatus.onAir]: '直播中',
  [liveStatus.ended]: '已结束',
  [liveStatus.lapsed]: '已失效',
  [liveStatus.refused]: '审核拒绝',
};

export const statueName = ({ broad_status }: LiveRoom): string | undefined => names[broad_status];

const statueColor2 = ({ broad_status }: LiveRoom) =>
  broad_status === liveStatus.onAir
    ? 'rgba(255,0,50,0.7)'
    : broad_status === liveStatus.announced
      ? 'rgba(255,81,0,0.62)'
      : undefined;

/**
 * Relies on the numeric order of the codes: those below `announced` are grey, and those above it
 * that aren't on air get no colour.
 */
export const statueColor = (room: LiveRoom) =>
  room.broad_status < liveStatus.announced ? 'rgba(38,38,38,0.7)' : statueColor2(room);

export function timeStatus({ broad_status, broad_start_time = '', start_time }: LiveRoom) {
  if (broad_status === liveStatus.inReview) return `预期开播时间：${broad_start_time}`;
  if (broad_status === liveStatus.onAir) return `开播时间：${start_time ?? broad_start_time}`;
  if (broad_status === liveStatus.ended) return `直播时间：${start_time ?? broad_start_time}`;
  return broad_status in names ? `预计开播时间：${broad_start_time}` : undefined;
}

/**
 * Hours don't roll over into days: 3725 gives 1小时2分钟5秒, 90000 gives 25小时0分钟0秒.
 */
export const durationText = (seconds: number) =>
  `${Math.floor(seconds / 3600)}小时${Math.floor((seconds % 3600) / 60)}分钟${Math.floor(seconds % 60)}秒`;
