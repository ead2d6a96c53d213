import type { StaffInfo } from '@/core/account/session';

/** Who is signed in, and since a shop was chosen, as whom. */
export interface Session {
  token: string;
  userId: number;
  /** Logins don't name it; the first request after one does. */
  device?: string;
  /** Set for staff; none for the owner of the shop. */
  staff: StaffInfo | null;
  shopId: number;
  /** Ended by a login on another device, which the next request is told. */
  isReplaced?: boolean;
}

const sessions = new Map<string, Session>();
let count = 0;

export function openSession(session: Omit<Session, 'token'>): Session {
  count += 1;
  const opened = { ...session, token: `token-${session.userId}-${count}-${Date.now().toString(36)}` };
  sessions.set(opened.token, opened);
  return opened;
}

/** The account is now on this device, and no longer on others. */
export function bindSession(session: Session, device: string) {
  if (session.device) return;
  session.device = device;
  for (const other of sessions.values()) {
    if (other.userId === session.userId && other.device && other.device !== device) other.isReplaced = true;
  }
}

/** The user has a shop of their own now: their sessions, on all devices, work in it. */
export function enterShop(userId: number, shopId: number) {
  for (const session of sessions.values()) if (session.userId === userId && !session.staff) session.shopId = shopId;
}

/** Who is taken on again works on, in the sessions that are still open, as the new member. */
export function rejoin(member: StaffInfo) {
  for (const session of sessions.values()) {
    if (session.staff && session.userId === member.staff_user_id && session.shopId === member.boss_shop_id) {
      session.staff = member;
    }
  }
}

export const findSession = (token: string) => sessions.get(token);
export const endSession = (token: string) => sessions.delete(token);

export function endAllSessions() {
  sessions.clear();
}
