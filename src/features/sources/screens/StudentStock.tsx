/*
 * Shows the alumni stock and lays a reminder over it when the user has listed nothing lately. Two
 * quiet requests run beside the list: one decides whether to remind, the other where the confirm
 * button leads.
 */
import { useState } from 'react';
import { lacksWorkbench } from '@/core/gates';
import { goPage } from '@/core/navigation/navigation';
import { onceADay } from '@/core/onceADay';
import { OnceTap } from '@/core/tap';
import { ConfirmMask } from '@/ui/dialog/ConfirmMask';
import { useRecord } from '@/ui/page/useRecord';
import { colors } from '@/ui/theme';
import { getUpdateCount } from '../api';
import { SharedStock } from '../lists/SharedStock';

/** The shops and goods of the school's alumni; who has listed nothing for 30 days is reminded once a day. */
export default function StudentStock() {
  const [isReminding, setIsReminding] = useState(false);
  const needsWorkbench = useRecord({ ask: () => lacksWorkbench(), isQuiet: true });
  useRecord({
    ask: () => getUpdateCount(),
    isQuiet: true,
    async onLoaded({ recently_update_goods }) {
      // The order matters: `onceADay` is asked only when the count is exactly 0, so a user with
      // recent goods does not use up the day's reminder.
      if (recently_update_goods === 0 && (await onceADay('dailyFirstUpdate'))) setIsReminding(true);
    },
  });

  const publish = () => {
    setIsReminding(false);
    // A failed check counts as having no workbench, so the user lands in the guide.
    if (needsWorkbench.failure || needsWorkbench.data) goPage('HomeGuidePage');
    else goPage('ErpTab', { screen: '工作台' });
  };

  return (
    <>
      <SharedStock name="StudentStock" />
      <ConfirmMask
        visible={isReminding}
        title="近30天未发布商品，可能会影响您的商品曝光！"
        cancelText="暂不发布"
        confirmText="前往发布"
        cancelTextStyle={{ color: colors.caption }}
        confirmTextStyle={{ color: colors.success }}
        handleClose={() => setIsReminding(false)}
        handleConfirm={() => OnceTap(publish)}
      />
    </>
  );
}
