/*
 * Lists the saved attendees and keeps only the ids of the chosen ones; the rows and their ticks
 * are derived from the loaded list on each render. Loading, returning from the checkout and
 * tapping all end in chosenIds, and confirm reads the chosen rows from there. The route's
 * parameters decide what confirming does: hand the rows back, add them to an order, or replace the
 * person on one place. Editing and creating happen on another screen.
 */
import { uniq } from 'es-toolkit/array/uniq';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { closePage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { cardStyles } from '@/erp/common/list/cardParts';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { CheckMark } from '@/ui/form/CheckMark';
import { EmptyPicture } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import {
  deleteExhibitionPartners,
  exhibitionOrderAddAttendee,
  exhibitionUpdateAttendee,
  getExhibitionPartners,
} from '../api';
import { AttendeeRow, RowAction } from '../attendees/AttendeeRow';
import { partnerRow } from '../attendees/partnerRow';
import type { PartnerRow } from '../types';

/** The user's saved attendees, to choose for a checkout, to add to an order, or to put on one of its places. */
export default function ExhibitionAddUserListView({ route }: ScreenProps<'ExhibitionAddUserListView'>) {
  // The parameters are optional as a whole, and without a maxCount any number can be chosen.
  const {
    maxCount = Infinity,
    choosedUsers = [],
    exceptUsers = [],
    currentUser,
    orderNum,
    callBack,
  } = route.params ?? {};
  const page = usePage();
  const handBack = useHandBack(callBack);
  // The id of the place to refill, set only with an order. It switches the screen to a single
  // choice; a currentUser without an order is merely ticked in advance.
  const place = orderNum ? currentUser?.record_id : undefined;
  const [chosenIds, setChosenIds] = useState(currentUser ? [currentUser.id] : []);
  const partners = useRecord({
    ask: () => getExhibitionPartners(),
    focus: true,
    // Filtering on reading keeps the excluded people out of the rows and out of the checks in
    // onLoaded alike.
    read: (all) => all.filter(({ id }) => !exceptUsers.some((other) => other.id === id)),
    onLoaded(listed) {
      // When one place is refilled, the choice is a single person, so the checkout's choices must
      // not be merged in.
      if (place) return;
      // The choices made here come before the checkout's, which return only while there is room.
      const isListed = (id: number) => listed.some((partner) => partner.id === id);
      // Drops ids that are no longer listed, such as a person just deleted, then removes
      // duplicates and cuts to the limit. With maxCount 2, 5 chosen here and 1 and 2 from the
      // checkout, the result is 5 and 1. The order of the two lists matters, since the cut falls
      // on the end.
      setChosenIds((ids) => uniq([...ids, ...choosedUsers.map(({ id }) => id)].filter(isListed)).slice(0, maxCount));
    },
  });

  const rows = (partners.data ?? []).map((partner) => partnerRow(partner, chosenIds.includes(partner.id)));
  // Taken from the rows, not from chosenIds, so an id without a row is neither counted nor sent.
  // The order is that of the list, not of the taps.
  const chosen = rows.filter(({ choosed }) => choosed);

  function toggle({ id, choosed }: PartnerRow) {
    // A tap replaces the person and never leaves the place without one.
    if (place) setChosenIds([id]);
    else if (choosed) setChosenIds(chosenIds.filter((other) => other !== id));
    else if (chosen.length < maxCount) setChosenIds([...chosenIds, id]);
    else ToastBox.show(`最多只能选${maxCount}人`);
  }

  const send = useSendOnce(orderNum);
  // Reloading runs onLoaded again, which also clears the deleted person from the choice.
  const remove = (id: number) =>
    send({
      call: () => deleteExhibitionPartners({ id, loading: true }),
      isHarmless: true,
      onDone: partners.reload,
    });
  const askToRemove = (id: number) =>
    askUser({ title: '提示', content: '是否确定删除该用户?', handleConfirm: () => remove(id) });

  function confirm() {
    // For a checkout nothing is sent; the rows go back to the caller.
    if (!orderNum) return handBack(chosen);
    const ids = chosen.map(({ id }) => id);
    const order = { order_num: orderNum, loading: true };
    // A place takes one person, so the update sends a single id, while adding sends the whole
    // list. The fallback to 0 isn't reached from the button, which is disabled while nobody is
    // chosen.
    return send({
      call: () =>
        place
          ? exhibitionUpdateAttendee({ ...order, id: place, attendee_id: ids[0] ?? 0 })
          : exhibitionOrderAddAttendee({ ...order, attendee_id: ids }),
      lookIn: '展会订单详情',
      isEdit: Boolean(place),
      form: [place, ids],
      onDone: () => closePage(page),
    });
  }

  const create = () => skipPage(page, 'ExhibitionAddUserView');
  // Used in two spots: as the record's empty view, and below when there are no rows to draw, which
  // also happens if all saved people are excluded.
  const nobody = (
    <View style={styles.empty}>
      <EmptyPicture picture="users" />
      <MainButton title="新增用户" style={styles.create} onPress={create} />
    </View>
  );

  // The rows act as radio buttons when one place is refilled and as checkboxes otherwise, matching
  // what toggle does. Edit and delete sit outside the touchable person, so using them doesn't
  // change the choice.
  return (
    <PageFrame title="选择用户" rightTitle="新增用户" rightStyle={styles.accent} rightAction={create}>
      <RecordView record={partners} empty={nobody}>
        {rows.length === 0 ? (
          nobody
        ) : (
          <>
            <ScrollView contentContainerStyle={cardStyles.page}>
              {rows.map((row) => (
                <View key={row.id} style={styles.row}>
                  <Touch
                    accessibilityRole={place ? 'radio' : 'checkbox'}
                    aria-checked={row.choosed}
                    style={styles.person}
                    onPress={() => toggle(row)}
                  >
                    <CheckMark isChecked={row.choosed} />
                    <AttendeeRow {...row} />
                  </Touch>
                  <RowAction text="编辑" onPress={() => skipPage(page, 'ExhibitionAddUserView', { id: row.id })} />
                  <View style={styles.divider} />
                  <RowAction isDanger text="删除" onPress={() => askToRemove(row.id)} />
                </View>
              ))}
            </ScrollView>
            <BottomBar>
              <MainButton title="确定" disabled={chosen.length === 0} onPress={confirm} />
            </BottomBar>
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

/**
 * The person's flex of 1 takes the width left over, which keeps the two actions at the right edge.
 */
const styles = StyleSheet.create({
  accent: { color: colors.accent },
  row: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(8) },
  person: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  divider: { width: 1, height: scaleSizeW(24), backgroundColor: colors.line },
  empty: { alignItems: 'center', gap: scaleSizeW(48), paddingTop: scaleSizeW(240) },
  create: { width: scaleSizeW(320) },
});
