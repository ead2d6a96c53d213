/*
 * Lists the user's courses with their standing and offers the next step. The user's record
 * supplies the cards, and a second, quiet request supplies the names of the categories. The status
 * of the first course alone decides the bottom button and the service button, while each card
 * judges its own status for the failure reason and the new application. Both ways of applying go
 * through openForm, which checks the user's right to verify before it opens the form.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { closePage, openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { usePreview } from '@/ui/image/usePreview';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { launchMini } from '@/ui/share/wechat';
import { Touch } from '@/ui/Touch';
import { FactRow } from '@/ui/text/FactRow';
import { Tag } from '@/ui/text/Tag';
import { colors } from '@/ui/theme';
import { getCourseType, getIdentifyBasicUser } from '../api';
import { studentStatus } from '../codes';
import { BottomButton } from '../form/BottomButton';
import { ImageCer, usableImage } from '../form/ImageUploadUi';
import { Section } from '../form/layout';
import { look } from '../form/styles';
import { mayVerify } from '../shared/realName';
import { categoryName, hasFailed, studentStatuses } from '../student/courses';
import type { CourseRelation, IdentifyBasicUser } from '../types';

const { newUnderReview, studying, toGraduate, graduated, underReview, left } = studentStatus;

/** Whether the user counts as a student, and where each course stands. */
export default function StudentLessonListPage() {
  const page = usePage();
  const record = useRecord({
    ask: () => getIdentifyBasicUser({}),
    // A user without courses is read as no record, so the content below can count on a first
    // course.
    read: (user) => (user.courseRelation?.length ? user : undefined),
  });
  // The cards don't wait for this: until the groups arrive, or if they fail to, a category without
  // a name is shown as '-'.
  const groups = useRecord({ ask: () => getCourseType(), isQuiet: true });
  // Relies on the server's order. For example, with a graduated course first and a failed one
  // second, the bottom button offers a further course and the second card offers to apply again.
  const first = record.data?.courseRelation?.[0]?.stu_status;

  // Type 1 comes from a card and carries its course for a new attempt; type 2 comes from the
  // bottom button after graduation and carries none.
  async function openForm(pageType: 1 | 2, data?: CourseRelation) {
    if (!(await mayVerify())) return;
    // After a new application this page would be out of date.
    openPage(page, 'StudentNewIdentityPage', { pageType, data, callback: () => closePage(page) });
  }

  // Just the user's record drives the spinner; the groups are reloaded beside it without holding
  // it up.
  const pull = () => {
    record.pull();
    groups.reload();
  };

  return (
    <PageFrame title="学员认证">
      <RecordView record={record}>
        {(user) => (
          <>
            <View style={look.wide}>
              <ScrollView
                contentContainerStyle={styles.list}
                refreshControl={<PullDown refreshing={record.pulling} onRefresh={pull} />}
              >
                <Section title="学员信息">
                  <FactRow label="认证状态" value={<Standing user={user} />} />
                </Section>
                {user.courseRelation?.map((course) => (
                  <CourseCard
                    key={course.id}
                    course={course}
                    category={categoryName(groups.data, course.users_course?.course_type)}
                    onReapply={() => openForm(1, course)}
                  />
                ))}
              </ScrollView>
              {first === toGraduate && (
                <Touch label="联系客服" style={styles.service} onPress={() => launchMini('/pages/mine/code', false)}>
                  <Icon name="headset" size={52} color={colors.inverse} />
                </Touch>
              )}
            </View>
            {first === toGraduate && <BottomButton isGrey title="教务紧急处理中" onPress={() => undefined} />}
            {(first === left || !studentStatuses[first ?? 0]) && <BottomButton title="" onPress={() => undefined} />}
            {first === graduated && <BottomButton title="我还有一门课程" onPress={() => openForm(2)} />}
            {(first === newUnderReview || first === studying || first === underReview) && (
              <BottomButton title="关闭" onPress={() => closePage(page)} />
            )}
          </>
        )}
      </RecordView>
    </PageFrame>
  );
}

function Standing({ user: { is_student, is_temporary } }: { user: IdentifyBasicUser }) {
  // Full standing wins over temporary: is_student 1 gives the full tag whatever is_temporary says,
  // and 0 with is_temporary 1 gives the temporary one.
  if (!is_student && !is_temporary) return <Tag tone="grey" text="未认证为学员" />;
  return <Tag text={is_student === 1 ? '已认证为学员' : '临时学员'} />;
}

function CourseCard({
  course,
  category,
  onReapply,
}: {
  course: CourseRelation;
  category: string;
  onReapply: () => void;
}) {
  // Each card has its own preview, so its overlay must be drawn within the card.
  const { showPreview, overlay } = usePreview();
  const { stu_status, student_number, student_graduate_img, users_course: run } = course;
  // Undefined for a status the table doesn't know; the status row is then left out instead of
  // failing.
  const status = studentStatuses[stu_status];
  // The graduation certificate takes precedence, and an empty one falls back to the student card.
  // With neither, a tap opens no preview.
  const picture = student_graduate_img || course.student_img;
  // Rows with a falsy value are dropped when drawn, so a condition before && also decides whether
  // its row exists: the end date shows while studying, the reason after a failure. A known course
  // type without a name still keeps its row through '-'.
  const facts = [
    ['预计毕业时间', stu_status === studying && run?.end_at],
    ['失败原因', hasFailed(stu_status) && course.users_audit_student_log_only?.desc],
    ['课程类目', run?.course_type && (category || '-')],
    ['学号', student_number],
    ['课程期数', run?.period],
  ] as const;
  return (
    <Section>
      <View>
        {status && <FactRow label={status.label} value={<Tag text={status.text} tone={status.tone} />} />}
        {facts.map(([label, value]) => (value ? <FactRow key={label} label={label} value={value} /> : null))}
        <FactRow
          label={student_graduate_img ? '学员结业证书' : '学员证'}
          value={
            <Touch label="查看证件" onPress={() => picture && showPreview([usableImage(picture)], 0)}>
              <ImageCer url={picture} />
            </Touch>
          }
        />
      </View>
      {hasFailed(stu_status) && <MainButton kind="outlined" title="重新认证" onPress={onReapply} />}
      {overlay}
    </Section>
  );
}

/**
 * Taking the icon as 52 of the same units, the service button is 52 + 2 × 28 = 108 high, so a
 * radius of 54 makes it round. Its top lies at 32 + 108 = 140, and the list's bottom padding of
 * 160 leaves 20 to spare. Changing one of these sizes means checking the others.
 */
const styles = StyleSheet.create({
  // The last card can be scrolled clear of the service's button.
  list: { gap: scaleSizeW(24), padding: scaleSizeW(24), paddingBottom: scaleSizeW(160) },
  service: {
    position: 'absolute',
    right: scaleSizeW(32),
    bottom: scaleSizeW(32),
    padding: scaleSizeW(28),
    borderRadius: scaleSizeW(54),
    backgroundColor: colors.accent,
  },
});
