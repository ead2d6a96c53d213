import dayjs from 'dayjs';
import { LogUtil, StorageUtil } from '@/core/storage';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';

const dismissedKey = 'NotifyAlertShowsInfo';

/** Tells whether the app may notify; where the phone can't say, the callback stays uncalled. */
export function checkNotification(callback: (isAllowed: boolean) => void) {
  if (isIOS()) hostModule('RNNotificationPriviledgeHelper').checkNotificationPriviledge?.(callback);
  else hostModule('RnNotificationHelper').checkNotification?.(callback);
}

export function toNotificationSetting() {
  if (isIOS()) hostModule('RNNotificationPriviledgeHelper').goToNotificationSetting?.();
  else hostModule('RnNotificationHelper').toNotificationSetting?.();
}

/** A prompt that was dismissed stays away for the rest of the calendar day. */
export async function shouldShowNotifyAlert() {
  const dismissedAt = await StorageUtil.get(dismissedKey);
  return typeof dismissedAt !== 'number' || dayjs().isAfter(dismissedAt, 'day');
}

export function saveShowNotifyAlert() {
  StorageUtil.save(dismissedKey, Date.now()).catch(LogUtil.e);
}
