/*
 * Asks once after mounting whether a newer version exists and keeps the answer as a single state
 * that decides whether the dialog shows, how it is worded and whether it can be closed.
 */
import { useState } from 'react';
import { AppConfig, buildSettings } from '@/core/config';
import { openBrowser } from '@/core/links';
import { dataOf } from '@/core/request/outcome';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { isIOS } from '@/host/platform';
import { Dialog } from '@/ui/dialog/Dialog';
import { isUpdateVersion } from '../api';

/** Offers a newer version on iOS; one that must be installed leaves no other way. */
export function UpdatePrompt() {
  // Undefined means no dialog: before the answer, without an update, or after closing an optional
  // one.
  const [update, setUpdate] = useState<'offered' | 'forced'>();

  useAsyncEffect(async () => {
    if (!isIOS() || AppConfig.baseUrl.includes('staging')) return;
    const version = await dataOf(isUpdateVersion({}));
    // A failed lookup counts as no update, so it never blocks the app.
    if (version?.is_update === 1) setUpdate(version.is_force === 1 ? 'forced' : 'offered');
  }, []);

  const isForced = update === 'forced';
  const close = () => {
    if (!isForced) setUpdate(undefined);
  };
  return (
    <Dialog
      visible={update !== undefined}
      title="更新提示"
      cancelText={isForced ? undefined : '取消'}
      confirmText={isForced ? '前往更新' : '确定'}
      onCancel={close}
      onConfirm={() => {
        // Does nothing for a forced update, so the dialog is still there when the user returns
        // from the browser.
        close();
        openBrowser(buildSettings.appStorePage);
      }}
    >
      {isForced ? '更新后才能使用，请先前往更新！' : '有新版本，是否确认更新！'}
    </Dialog>
  );
}
