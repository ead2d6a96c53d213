/*
 * Lets a student sign up for a class period and follow the places already taken. Two records feed
 * one list: the open periods on tab 1 and the own ones on tab 2. A tap on an open period goes
 * through `begin` to the sign-up dialog and then `confirm`, which ends on tab 2. A tap on an own
 * period goes through `follow`, which leads to the tail payment or to a dialog about its review.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { checkInputNumber } from '@/core/format/input';
import { useLockFn } from '@/core/lock';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { TextRow } from '@/ui/form/FormRow';
import { EmptyUi2 } from '@/ui/list/EmptyUi';
import { PullDown } from '@/ui/list/PullDown';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { TopTabs } from '@/ui/tabs/TopTabs';
import {
  getCourseProcessDetail,
  getOpenCourseList,
  getSelectedCourseList,
  selectCourseV2,
  signUpForClass,
} from '../api';
import { ConfirmDialog } from '../ConfirmDialog';
import { PeriodCard, periodName } from '../classes/PeriodCard';
import { type ClassPeriod, placeStatus } from '../types';

const tabs = [
  { id: 1, title: '选课' },
  { id: 2, title: '我的已选课程' },
];

/** Signs up for a run of an offline class, and follows the own places through their tail payments. */
export default function ChooseLesson() {
  const page = usePage();
  // Stays undefined until the own places have loaded or the student taps a tab, so that the first
  // answer can choose the tab.
  const [tab, setTab] = useState<number>();
  // An open dialog is the same as a value here. `hasForm` is stored with the period so that the
  // dialog and `confirm` go by the decision made in `begin`.
  const [signUp, setSignUp] = useState<{ period: ClassPeriod; hasForm: boolean }>();
  const [form, setForm] = useState({ name: '', phone: '' });
  // `payId` decides whether the dialog offers to pay again; without it the confirm button is
  // hidden.
  const [review, setReview] = useState<{ title: string; content: string; payId?: number }>();
  const selected = useRecord({
    ask: () => getSelectedCourseList(),
    blank: [],
    focus: true,
    // Chooses the tab once: no rows give 1, three rows give 2. Later loads keep the tab that is
    // already shown, or a refresh would throw the student out of it.
    onLoaded: (rows) => setTab((shown) => shown ?? (rows.length > 0 ? 2 : 1)),
  });
  // Until the first answer the own places count as shown, so the open periods aren't requested for
  // a student who will land on tab 2. If no tab is set after loading, the open periods are the
  // fallback.
  const shownTab = tab ?? (selected.hasLoaded ? 1 : 2);
  const open = useRecord({
    ask: shownTab === 1 ? () => getOpenCourseList() : undefined,
    of: [shownTab],
    blank: [],
    focus: true,
  });
  const list = shownTab === 1 ? open : selected;

  // Only a period whose form is still to be filled in is checked with the server first, so that
  // nobody fills in a form for nothing. With `form_num` 5 and `is_post_form` 0 the check runs;
  // with `form_num` 0 the dialog opens at once. A negative result gives a toast, and both it and a
  // failed request reload the list.
  const begin = useLockFn(async (period: ClassPeriod) => {
    const hasForm = Boolean(period.form_num) && period.is_post_form === 0;
    if (!hasForm) return setSignUp({ period, hasForm });
    const check = await succeed(selectCourseV2({ users_course_id: period.id, is_check_choose: 1 }), page);
    if (check?.data?.result) return setSignUp({ period, hasForm });
    if (check) ToastBox.show('暂时不能报名该班期');
    open.reload();
  });

  // Name and phone are checked only if the period has a form; the phone must be eleven digits
  // starting with 1. After a refusal the dialog stays open while the open periods reload. After a
  // success it closes and the own places are shown and reloaded.
  const confirm = useLockFn(async () => {
    if (!signUp) return;
    const { period, hasForm } = signUp;
    if (hasForm && !form.name.trim()) return ToastBox.show('请输入姓名');
    if (hasForm && !/^1\d{10}$/.test(form.phone)) return ToastBox.show('请输入正确的手机号');
    const fields = { users_course_id: period.id, form: hasForm ? form : undefined };
    // Refused, as the last place may have gone meanwhile.
    if (!(await succeed(signUpForClass({ ...fields, loading: true })))) return open.reload();
    ToastBox.show('报名成功');
    setSignUp(undefined);
    setTab(2);
    selected.reload();
  });

  // Takes the id of the item to pay, which `follow` reads from `course_info`, and not the id of
  // the period.
  const payTail = (id: number) => openPage(page, 'ExpoOrderConfirmOffline', { id });

  // Asks for the current state of the place instead of relying on the list, which may be older. A
  // due tail with an item id goes straight to the payment and ends there; the other states end
  // with a reload, so that the row catches up.
  const follow = useLockFn(async ({ id }: ClassPeriod) => {
    const process = (await succeed(getCourseProcessDetail({ users_course_id: id })))?.data;
    if (!process) return;
    const payId = process.course_info?.id;
    if (process.status === placeStatus.tailDue && payId) return payTail(payId);
    if (process.status === placeStatus.tailInReview)
      setReview({ title: '尾款审核中', content: `已收到《${process.course_name}》的尾款，教务老师正在核对` });
    if (process.status === placeStatus.tailRefused)
      setReview({ title: '尾款审核失败', content: process.reason || '请联系课程顾问', payId });
    selected.reload();
  });

  return (
    <PageFrame title="线下选课" hasKeyboard>
      <TopTabs
        tabs={tabs}
        shouldBind
        tabId={shownTab}
        tabClick={({ id }) => {
          // `shownTab` is still the tab from before the tap. The open periods are therefore
          // reloaded here only when tab 1 is tapped again; coming from tab 2, the change of
          // `shownTab` already gives `open` its request.
          setTab(id);
          if (id === 2) selected.reload();
          else if (shownTab === 1) open.reload();
        }}
      />
      <ScrollView
        contentContainerStyle={styles.list}
        refreshControl={<PullDown refreshing={list.pulling} onRefresh={list.pull} />}
      >
        <RecordView record={list}>
          {(rows) =>
            rows.length === 0
              ? EmptyUi2('calendar-days', shownTab === 1 ? '暂无可选的班期' : '还没有选课')
              : rows.map((item) => (
                  <PeriodCard
                    key={item.id}
                    item={item}
                    isOwn={shownTab === 2}
                    onPress={() => (shownTab === 2 ? follow(item) : begin(item))}
                  />
                ))
          }
        </RecordView>
      </ScrollView>
      <ConfirmDialog
        visible={Boolean(signUp)}
        title={signUp?.hasForm ? '填写报名表' : '确认报名'}
        content={signUp && `${periodName(signUp.period)}\n${signUp.period.start_at} ~ ${signUp.period.end_at}`}
        contentView={
          signUp?.hasForm && (
            <View style={styles.form}>
              <TextRow
                label="姓名"
                placeholder="请输入姓名"
                maxLength={20}
                value={form.name}
                onChangeText={(name) => setForm({ ...form, name })}
              />
              <TextRow
                label="手机号"
                placeholder="请输入手机号"
                keyboardType="number-pad"
                maxLength={11}
                clean={checkInputNumber}
                value={form.phone}
                onChangeText={(phone) => setForm({ ...form, phone })}
              />
            </View>
          )
        }
        handleClose={() => setSignUp(undefined)}
        handleConfirm={confirm}
      />
      <ConfirmDialog
        visible={Boolean(review)}
        title={review?.title}
        content={review?.content}
        cancelText="知道了"
        confirmText="重新缴费"
        notShowConfirm={!review?.payId}
        handleClose={() => setReview(undefined)}
        handleConfirm={() => {
          // `review` keeps its old value within this render, so `payId` can still be read after
          // the dialog is told to close.
          setReview(undefined);
          if (review?.payId) payTail(review.payId);
        }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 1, paddingBottom: scaleSizeW(48) },
  form: { alignSelf: 'stretch' },
});
