/*
 * Loads one exhibition order by its number and lets the user pay it, cancel it or put people on
 * its places. The loaded record is corrected against a running clock on each render: an unpaid
 * order whose time ran out on the screen is drawn as closed, and check-in codes get the status
 * they have at that moment. These corrections are copies for display, so the record itself keeps
 * what the server said. The corrected order goes down to the places and the money facts, while
 * paying, cancelling and adding people go through the shared order actions, which are given the
 * record's reload.
 */
import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { isOneOf } from '@/core/codes/isOneOf';
import { formatFullTime } from '@/core/format/time';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useDeadlines } from '@/core/useDeadlines';
import { cardStyles } from '@/erp/common/list/cardParts';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useWatch } from '@/ui/page/useWatch';
import { copyText } from '@/ui/share/link';
import { ActionSheet, type ActionSheetRef } from '@/ui/sheet/ActionSheet';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { Price } from '@/ui/text/Price';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { meetingOrderDetail } from '../api';
import { AttendeeRow, RowAction } from '../attendees/AttendeeRow';
import { BoughtLine } from '../orders/BoughtLine';
import { CodeDialog, CodeLink } from '../orders/checkInCode';
import {
  canEditAttendees,
  codeStatusAt,
  freePlaces,
  peopleOn,
  personWord,
  placeLabel,
  secondsUntil,
  stateOf,
  timeRemaining,
} from '../orders/rules';
import { useOrderActions } from '../orders/useOrderActions';
import { type ExhibitionAttendee, type ExhibitionOrder, orderStatus } from '../types';

/** One exhibition order with its places and their check-in codes. */
export default function OrderDetailPage({ route }: ScreenProps<'OrderDetailPage'>) {
  // Without params this is undefined, and `ask` below is then undefined too, so no request is made
  // for a missing number.
  const order_num = route.params?.order_num;
  const record = useRecord({
    ask: order_num ? () => meetingOrderDetail({ order_num }) : undefined,
    of: [order_num],
    focus: true,
    // `hadTime` keeps whether there was still time to pay when the answer was read. Later renders
    // compare against `now`, so this moment can't be worked out again from the order alone.
    read: (order) => ({ ...order, hadTime: secondsUntil(order.pre_closure_at, Date.now()) > 0 }),
  });
  // The server may hear of a payment later than the app does.
  useWatch(record, record.data?.status === orderStatus.unpaid);
  const actions = useOrderActions(record.reload);
  // No deadlines are handed over, since this page needs just the clock. Running out is worked out
  // in the render below instead of by a callback, unlike in the order list.
  const now = useDeadlines([]);

  return (
    <PageFrame title="订单详情">
      <RecordView record={record}>
        {(loaded) => {
          // Worked out anew from `now` in each render, so the countdown in the text and the
          // closing below follow the same number.
          const left = secondsUntil(loaded.pre_closure_at, now);
          // An order closes on the screen when it is still unpaid, had time when it was read and
          // has none now. Read with 30 seconds left, it turns closed once `left` reaches 0. One
          // that was already past its time when read has `hadTime` false and keeps the server's
          // status.
          const hasRunOut = loaded.status === orderStatus.unpaid && loaded.hadTime && left <= 0;
          // Spreading into a new object leaves `loaded` untouched. The watch above looks at the
          // record's own status, so it stays on for an order that is merely drawn as closed, and a
          // payment the server reports later replaces this view: the status is then no longer
          // unpaid and `hasRunOut` turns false.
          const order = hasRunOut ? { ...loaded, status: orderStatus.closed } : loaded;
          const line = order.merchantExhibitionOrderDetail ?? {};
          // An order closed here by the clock has no closure type from the server yet, so 1,
          // closed by timeout, is put in for the label.
          const { label, tone } = stateOf(order.status, hasRunOut ? 1 : line.closure_type);
          return (
            <>
              <ScrollView contentContainerStyle={cardStyles.page}>
                <View style={card}>
                  <Text style={[styles.state, { color: colors[tone] }]}>{label}</Text>
                  {order.status === orderStatus.unpaid && left > 0 && (
                    <Text style={textStyles.label}>请在 {timeRemaining(left)} 内支付，超时订单将自动取消</Text>
                  )}
                </View>
                <View style={cardStyles.card}>
                  <SectionTitle title={order.merchantExhibition?.name ?? ''} />
                  <BoughtLine order={order} />
                </View>
                <Places order={order} now={now} onAdd={() => actions.addPeople(order)} />
                <Facts order={order} />
              </ScrollView>
              {order.status === orderStatus.unpaid && (
                <BottomBar style={styles.bar}>
                  <MainButton
                    kind="outlined"
                    title="取消订单"
                    style={styles.button}
                    onPress={() => actions.onTapCancelOrder(order)}
                  />
                  <MainButton
                    title="去支付"
                    style={styles.button}
                    onPress={() => actions.askPayWay(order, order.payment_appraisal)}
                  />
                </BottomBar>
              )}
            </>
          );
        }}
      </RecordView>
      {actions.overlay}
    </PageFrame>
  );
}

/**
 * Draws the places with their people and codes, and owns the sheet and the dialog that the rows
 * open. Adding people is left to the caller through `onAdd`, and the link for it works just while
 * places are free. Changing the person on an existing place is handled here by opening another
 * page.
 */
function Places({ order, now, onAdd }: { order: ExhibitionOrder; now: number; onAdd: () => void }) {
  const page = usePage();
  const sheet = useRef<ActionSheetRef>(null);
  // Holds the id and not the place itself, so the dialog's code and status are looked up again in
  // each render and follow the clock and a reload. If the place is gone after a reload, the lookup
  // gives undefined and the dialog has nothing to show.
  const [shownId, setShownId] = useState<number>();
  const { order_num: orderNum, status, merchantExhibition: exhibition } = order;
  const { exh_type, attendee_count = 0 } = order.merchantExhibitionOrderDetail ?? {};
  // `code_status` comes after the spread and so replaces the server's value with the one that
  // holds at `now`. A missing list of attendees becomes an empty one.
  const places = (order.merchantExhibitionOrderAttendee ?? []).map((place) => ({
    ...place,
    code_status: codeStatusAt(place.code_status, exhibition, now),
  }));
  // With no places and none free there is nothing to show or add, so the whole card is left out.
  // The return stands after the hooks, because React needs them called in the same order in each
  // render.
  if (places.length === 0 && freePlaces(order) === 0) return null;

  // Codes need both an order that is usable or finished and an exhibition with `is_exh_number` 1.
  // An unpaid or closed order shows none, even if its places carry a code.
  const hasCodes = isOneOf(status, [orderStatus.usable, orderStatus.finished]) && exhibition?.is_exh_number === 1;
  const shown = places.find(({ id }) => id === shownId);

  // Builds the params for picking another person. The two ids trade names: the person's id becomes
  // `id` and the place's own id becomes `record_id`, so mixing them up would point at the wrong
  // row. Missing parts of the address join as nothing, so "A", undefined and "B" give "AB".
  // `exceptUsers` holds the others on the order, without the current person.
  const replacing = ({ id: record_id, merchant_exhibition_attendee_id: id, ...place }: ExhibitionAttendee) => {
    const { name = '', phone = '', photo: avatar = '', province, city, area } = place;
    const currentUser = { id, record_id, name, phone, avatar, address: [province, city, area].join(''), choosed: true };
    return { orderNum, currentUser, exceptUsers: peopleOn(order).filter((other) => other.id !== id) };
  };

  // A place with a person goes straight to the list of saved people. An empty one asks first,
  // through the sheet, where its person should come from.
  function editPerson(place: ExhibitionAttendee) {
    if (place.merchant_exhibition_attendee_id) return skipPage(page, 'ExhibitionAddUserListView', replacing(place));
    // The numbers tested here match the positions in the sheet's `options`: 1 picks a saved
    // person, 2 adds a new one, 3 takes the user's own details. Cancel stands at 0 and passes both
    // tests by. Reordering the options means changing these numbers too.
    sheet.current?.onShowCustomActionSheet((way) => {
      if (way === 1) openPage(page, 'ExhibitionAddUserListView', replacing(place));
      // Ways 2 and 3 open the same page. Spreading `false` adds nothing, so `id: 0` is passed for
      // way 3 alone.
      if (way > 1)
        openPage(page, 'ExhibitionAddUserView', { orderNum, recordID: place.id, ...(way === 3 && { id: 0 }) });
    });
  }

  // Gives the text of the row's button, or undefined for no button at all.
  function actionOf({ merchant_exhibition_attendee_id, phone }: ExhibitionAttendee) {
    if (!isOneOf(status, [orderStatus.unpaid, orderStatus.usable])) return undefined;
    // A place counts as empty when it has neither a person's id nor a phone. Binding is then
    // offered without asking `canEditAttendees`, which decides just about replacing someone.
    if (!merchant_exhibition_attendee_id && !phone) return '绑定参会人';
    return canEditAttendees(order, now) ? '更换' : undefined;
  }

  return (
    <View style={cardStyles.card}>
      <SectionTitle
        title={personWord(exh_type)}
        note={`共${attendee_count}个名额`}
        more={`添加${personWord(exh_type)}`}
        onMore={freePlaces(order) > 0 ? onAdd : undefined}
      />
      {places.map((place) => {
        const action = actionOf(place);
        return (
          <View key={place.id} style={cardStyles.foot}>
            <AttendeeRow
              name={placeLabel(place)}
              avatar={place.photo}
              phone={place.phone}
              below={hasCodes && <CodeLink status={place.code_status} onPress={() => setShownId(place.id)} />}
            >
              {action && <RowAction text={action} onPress={() => editPerson(place)} />}
            </AttendeeRow>
          </View>
        );
      })}
      <ActionSheet ref={sheet} options={['取消', '从已有用户中选择', '新增用户', '填写本人信息']} />
      <CodeDialog
        shown={
          shown && {
            code: shown.code,
            status: shown.code_status,
            start: formatFullTime(exhibition?.actual_start_time),
            end: formatFullTime(exhibition?.end_time),
          }
        }
        onClose={() => setShownId(undefined)}
      />
    </View>
  );
}

/**
 * Lists the order's number, times and amounts. The rows of a payment or a refund appear in pairs
 * once its time is known, so an unpaid order shows just what is due. The time of payment is read
 * from the order itself, but the paid and refunded amounts from its detail.
 */
function Facts({ order }: { order: ExhibitionOrder }) {
  const { order_num, payment_at, payment_appraisal, status } = order;
  const { created_at, payment_deduct, payment_refund, refund_at } = order.merchantExhibitionOrderDetail ?? {};
  // The amounts share one look that depends on the status: they stand out while the order waits
  // for payment and are plain afterwards.
  const amount = (fen?: number) => (
    <Price fen={fen} size={28} kind={status === orderStatus.unpaid ? 'main' : 'plain'} />
  );
  return (
    <View style={card}>
      <FactRow label="订单号" value={order_num} icon="copy" onPress={() => copyText(order_num, '复制成功')} />
      <FactRow label="下单时间" value={created_at} />
      <FactRow label="应付金额" value={amount(payment_appraisal)} />
      {payment_at ? <FactRow label="实付金额" value={amount(payment_deduct)} /> : null}
      {payment_at ? <FactRow label="支付时间" value={payment_at} /> : null}
      {refund_at ? <FactRow label="退款金额" value={amount(payment_refund)} /> : null}
      {refund_at ? <FactRow label="退款时间" value={refund_at} /> : null}
    </View>
  );
}

/**
 * `flex: 1` on both buttons splits the bar evenly between cancelling and paying.
 */
const styles = StyleSheet.create({
  state: { fontSize: scaleSizeW(40), fontWeight: 'bold' },
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  button: { flex: 1 },
});
