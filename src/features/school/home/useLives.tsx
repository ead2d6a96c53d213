/*
 * Loads the broadcasts and gives its caller finished pieces to place: the strip, the overlay with
 * the reminder prompt, and the record's loading state. A tap on a broadcast either opens it at
 * once or holds it while the prompt is shown; closing the prompt then opens the held one.
 */
import { useEffect, useState } from 'react';
import { eventWithUserId } from '@/core/analytics';
import { buildSettings } from '@/core/config';
import { openLink } from '@/core/links';
import { useFocus } from '@/core/navigation/useFocus';
import { dispatch } from '@/store/store';
import { useRecord } from '@/ui/page/useRecord';
import { checkNotification, saveShowNotifyAlert, shouldShowNotifyAlert } from '@/ui/push/notifyPermission';
import { PushPriviledgeView } from '@/ui/push/PushPrompt';
import { getDezuVLiveList } from '../api';
import { useOpen } from '../components/useOpen';
import { LiveListView } from './LiveListView';
import { liveItemOf, placeholderLives, type SchoolLiveItem } from './live';

/** The broadcasts; one that is yet to come first asks, once a day, to allow the reminder. */
export function useLives() {
  const { page, jump } = useOpen();
  const lives = useRecord({
    ask: () => getDezuVLiveList(),
    read: ({ data }) => (data ?? []).map(liveItemOf),
    blank: [],
  });
  // Starts as true, so that no prompt appears before the permission has been checked.
  const [pushstatus, setPushStatus] = useState(true);
  const [held, hold] = useState<SchoolLiveItem>();
  useFocus(() => checkNotification(setPushStatus));

  const complicatejump = async (live: SchoolLiveItem) => {
    const needsReminder = live.type === 1 && live.begintime > Date.now() && !pushstatus;
    // The stored state of the prompt is read only if a reminder makes sense: type 1, not begun,
    // and notifications off.
    if (needsReminder && (await shouldShowNotifyAlert())) hold(live);
    else jump(live.url);
  };
  // `held` keeps this render's value after `hold(undefined)`, so its address can still be opened
  // in the last step.
  const dismiss = () => {
    saveShowNotifyAlert();
    hold(undefined);
    openLink(page, held?.url);
  };
  const showAll = () => {
    eventWithUserId('App.school.live');
    jump(buildSettings.courseLivePage);
  };

  // The placeholders stand in only while there is no data. An empty answer stays empty and removes
  // the strip.
  const list = lives.data ?? placeholderLives;
  const isEmpty = list.length === 0;
  // The strip, which tells the tab bar of broadcasts, is gone then.
  useEffect(() => {
    if (isEmpty) dispatch({ type: 'UpdateIsPlayingLive', isPlayingLive: false });
  }, [isEmpty]);
  return {
    answered: lives.answered,
    loads: lives.loads,
    reload: lives.reload,
    strip: !isEmpty && <LiveListView list={list} jmp={complicatejump} moreAction={showAll} />,
    overlay: held && <PushPriviledgeView dismissAction={dismiss} />,
  };
}
