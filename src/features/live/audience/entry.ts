import { enterLiveRoomApi, getBaseMsg, getLiveRoomDetailApi, type LiveRoom } from '@/core/api';
import { liveStatus } from '@/core/codes/live';
import type { Reply } from '@/core/request/endpoint';
import { isHollow, isOk } from '@/core/request/outcome';
import { together } from '@/core/request/together';
import { ToastBox } from '@/core/toast';
import { getVipServicePrice } from '@/features/identify/api';

/** Why a viewer isn't let in; one who needs neither membership nor verification is blocked by the shop. */
export interface Refused {
  enter_yes: number[];
  needVIP: boolean;
  needAuth: boolean;
}

export const blocked: Refused = { enter_yes: [], needVIP: false, needAuth: false };

export const refusalOf = (
  enter_yes: number[],
  user: { isMember: boolean; isPeer: boolean; isStudent: boolean },
): Refused => ({
  enter_yes,
  needVIP: enter_yes.includes(1) && !user.isMember,
  needAuth: (enter_yes.includes(2) && !user.isPeer) || (enter_yes.includes(4) && !user.isStudent),
});

/** Reads the session and, when it is on air, asks to be let in. */
export async function enterRoom(id: number): Promise<Reply<{ room: LiveRoom; refused?: Refused } | null>> {
  const detail = await getLiveRoomDetailApi({ id });
  if (!isOk(detail) || !detail.data?.id) return detail && { ...detail, data: null };
  const room = detail.data;
  if (room.broad_status !== liveStatus.onAir) return { code: 0, data: { room } };

  const entry = await enterLiveRoomApi({ id });
  if (!isOk(entry) || isHollow(entry.data)) return entry && { ...entry, data: null };
  const { result, enter_yes, live_info, pull_address, broad_group_id } = entry.data;
  if (result) {
    if (live_info?.broad_status !== liveStatus.announced && live_info?.broad_status !== liveStatus.onAir)
      ToastBox.show('当前未开播');
    return { code: 0, data: { room: { ...room, ...live_info, pull_address, broad_group_id } } };
  }

  // The server has refused the user; membership and verification are read only to say what would let them in.
  const standing = await together(getBaseMsg(), getVipServicePrice({ service_id: 1 }));
  if (!isOk(standing)) return standing;
  const [base, prices] = standing.data;
  const grade = [prices].flat()[0]?.member_grade;
  const user = { isMember: Number(grade) !== 0, isPeer: base?.is_merchant === 1, isStudent: base?.is_student === 1 };
  return { code: 0, data: { room, refused: refusalOf(enter_yes ?? [], user) } };
}
