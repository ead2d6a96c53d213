import { useEffect, useState } from 'react';
import { getParameterByName } from '@/core/format/text';
import { isOk } from '@/core/request/outcome';
import { hasActionH } from '@/ui/share/cards';
import { WebShareActionH } from '@/ui/share/WebShareActionH';
import { type ActivityInfo, activityDetail } from '../api';
import { activityPath, isActivity, type Person, withPerson } from '../rules';
import { ShareButton } from '../shared/ShareButton';

interface CardShareProps {
  address: string;
  /** The address that the screen was opened with. */
  start: string;
  title: string;
  person: Person;
}

/** Shares coupons, the handbook and activities, each with a card of its own. */
export function CardShare({ address, start, title, person }: CardShareProps) {
  const [actionObjH, setActionObjH] = useState({ visible: false });
  const [activity, setActivity] = useState<ActivityInfo>();
  const activity_id = isActivity(start) ? getParameterByName('activity_id', start) : '';

  useEffect(() => {
    if (!activity_id) return;
    activityDetail({ activity_id }).then(
      (reply) => isOk(reply) && setActivity(reply.data),
      () => undefined,
    );
  }, [activity_id]);

  const boolWeChat = isActivity(address) && activity?.activity_type === 1;
  const webpageUrl = withPerson(address, person);
  const texts = { introduction: activity?.share_sub_title, icon: activity?.share_image };
  return (
    <>
      <ShareButton onPress={() => setActionObjH({ visible: true })} />
      <WebShareActionH
        obj={actionObjH}
        update={setActionObjH}
        boolWeChat={boolWeChat}
        shareUrl={boolWeChat ? activityPath(start) : webpageUrl}
        webpageUrl={webpageUrl}
        shareItem={hasActionH(address, title, texts) ?? {}}
      />
    </>
  );
}
