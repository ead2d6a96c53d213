/*
 * Collects and sends the application for one course, in two shapes that `isAddition` tells apart.
 * The course groups and the user's certification are loaded first. Stage and category are needed
 * before the course run, because the page that lists the runs is asked with both. The wheel works
 * with names and the form with ids, and the helpers of `courses` translate between them. Sending
 * checks the input from top to bottom and ends on the status page.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { eventWithUserId } from '@/core/analytics';
import { useBusy } from '@/core/lock';
import { skipPage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { Chip } from '@/ui/form/Chip';
import { ChoiceRow } from '@/ui/form/FormRow';
import { Load } from '@/ui/page/Load';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { WheelSheet } from '@/ui/picker/WheelSheet';
import { textStyles } from '@/ui/theme';
import { studentIdentifyV2 } from '../api';
import { BottomButton } from '../form/BottomButton';
import type { CreditPicture } from '../form/creditPicture';
import { ImageUploadUi, StudentImageUploadUi, useProof } from '../form/ImageUploadUi';
import { Body, Section } from '../form/layout';
import { StudentProgressUi } from '../form/progress';
import { ExampleLink, Required } from '../form/rows';
import { look } from '../form/styles';
import type { CourseRelation, StudyStage } from '../types';
import { askCourses, categoryId, categoryName, reservedCategory } from './courses';

interface CourseFormProps {
  title: string;
  /** The older form for a further course: it takes several pictures and no student number. */
  isAddition?: boolean;
  /** The failed course that is applied for again. */
  course?: CourseRelation;
  /**
   * Called after an accepted application, before the page changes.
   */
  callback?: () => void;
}

const stages = [
  [2, '已毕业'],
  [1, '学习中'],
] as const;

/**
 * Spread into changes that make the chosen run stale: a new category, and without `isAddition`
 * also a new stage, which clears the category as well.
 */
const noPeriod = { runId: 0, period: '' };

/** Applies for the verification of one course of the business school. */
export function CourseForm({ title, isAddition = false, course, callback }: CourseFormProps) {
  const page = usePage();
  const courses = useRecord({ ask: askCourses });
  // A failed course fills the form in advance, and a graduation picture means stage 2. 0 and ''
  // stand for not chosen; the checks in `onTapCommit` rely on their being falsy.
  const [form, change] = useSetState({
    stage: (course?.student_graduate_img ? 2 : 1) as StudyStage,
    category: course?.users_course?.course_type ?? 0,
    runId: course?.users_course?.id ?? 0,
    period: course?.users_course?.period ?? '',
    number: course?.student_number ?? '',
  });
  const stored = course?.student_graduate_img || course?.student_img;
  // The stored string goes in as one entry even if it joins several pictures. `join` below then
  // gives it back unchanged: 'a.png,b.png' stays 'a.png,b.png'.
  const proof = useProof(isAddition ? 'append' : 'first', stored ? [stored] : []);
  const [isPicking, setPicking] = useState(false);
  const [isSending, submit] = useBusy();

  const { stage, category, runId } = form;
  const asksNumber = stage === 2 && !isAddition;
  // The defaults let the lines below run on empty lists until the answer is there.
  const [groups = [], certification] = courses.data ?? [];
  // True when exactly one of the two holds. A student is offered the reserved category in the
  // usual form but not in the addition; for somebody who is no student it is the other way round.
  const offersReserved = Boolean(certification?.is_student) !== isAddition;
  // A group stays in place even if the filter empties it, so an index into `lists` fits `groups`
  // too, which the wheel's two columns depend on.
  const lists = groups.map(({ son_list }) =>
    (son_list ?? []).filter(({ id }) => offersReserved || id !== reservedCategory).map(({ name }) => name),
  );
  // Looked up in the unfiltered groups, so a course of the reserved category keeps its name even
  // where that category is not offered.
  const chosenName = categoryName(groups, category);
  // Without a match `findIndex` gives -1, and `Math.max` turns that into the first group.
  const chosenGroup = Math.max(
    0,
    lists.findIndex((names) => names.includes(chosenName)),
  );

  // The wheel hands over positions, such as [1, 0] for the first category of the second group. In
  // an empty group there is no name, so the form stays as it is and the sheet just closes.
  const chooseCategory = ([group = 0, row = 0]: number[]) => {
    const name = lists[group]?.[row];
    if (name) change({ category: categoryId(groups, name), ...noPeriod });
    setPicking(false);
  };

  const choosePeriod = () => {
    // The category has to come first, as the list of runs is asked for with it.
    if (!category) return ToastBox.show('请先选择课程类目！');
    skipPage(page, 'StudentKindSelectPage', {
      type: 'courseNo',
      id: runId,
      obj: { type: stage, courseType: category },
      // An empty name keeps the period shown before.
      callBack: ({ id, name }) => change({ runId: Number(id), period: name || form.period }),
    });
  };

  const editNumber = () =>
    skipPage(page, 'StudentEditTextPage', { type: 'studentNo', callBack: (number) => change({ number }) });

  // Each check returns before `submit`, so the user hears of one gap at a time and nothing is
  // sent. The student number counts only where its row is shown.
  const onTapCommit = () => {
    if (!category) return ToastBox.show('请选择课程类目！');
    if (!runId) return ToastBox.show('请选择课程期数！');
    if (asksNumber && !form.number) return ToastBox.show('请输入您的学号！');
    if (proof.urls.length === 0) return ToastBox.show('请补充图片！');
    // The stage decides which of the two picture fields is filled. Spreading `false` adds nothing,
    // so `student_number` is left out unless it is asked for, and `id` goes along just when a
    // failed course is applied for again.
    const application = {
      users_course_id: runId,
      type: stage,
      [stage === 2 ? 'student_graduate_img' : 'student_img']: proof.urls.join(','),
      ...(asksNumber && { student_number: form.number }),
      ...(course?.id ? { id: course.id } : {}),
    };
    return submit(async () => {
      // An application that is not accepted leaves the user on the form with the input kept.
      if (!(await succeed(studentIdentifyV2(application)))) return;
      ToastBox.show('提交成功！');
      if (typeof callback === 'function') callback();
      if (!isAddition) eventWithUserId('Authentification.StudentAuthen.Success');
      swapPage(page, 'StudentApplyStatusPage');
    });
  };

  // Needs a capital letter: JSX would take a lower-case name for a built-in element.
  const Pictures = isAddition ? ImageUploadUi : StudentImageUploadUi;
  const examples: CreditPicture[] = isAddition ? ['diploma'] : stage === 1 ? ['badge'] : ['diploma', 'studentCard'];
  return (
    <PageFrame title={title}>
      <RecordView record={courses}>
        <Body>
          <Section title="认证流程">{StudentProgressUi(isAddition ? -1 : 0)}</Section>
          <Section title="学习阶段">
            <View style={layout.row}>
              {stages.map(([value, text]) => (
                <Chip
                  key={value}
                  role="radio"
                  text={text}
                  isChosen={stage === value}
                  style={look.wide}
                  onPress={() => change(isAddition ? { stage: value } : { stage: value, category: 0, ...noPeriod })}
                />
              ))}
            </View>
          </Section>
          <Section title="学员信息">
            <View>
              <ChoiceRow
                isRequired
                label="课程类目"
                value={chosenName}
                placeholder="请选择"
                onPress={() => setPicking(true)}
              />
              <ChoiceRow isRequired label="课程期数" value={form.period} placeholder="请选择" onPress={choosePeriod} />
              {asksNumber && (
                <ChoiceRow
                  isRequired
                  label="学号"
                  value={form.number}
                  placeholder="请填写结业证书上的学号"
                  onPress={editNumber}
                />
              )}
            </View>
          </Section>
          <Section>
            <Required label={stage === 1 ? '学员证件' : '学员结业证书'}>
              <ExampleLink pictures={examples} />
            </Required>
            {stage === 1 && !isAddition && <Text style={textStyles.caption}>由商学院发发放的胸牌</Text>}
            <Pictures {...proof.grid} isEdit={proof.urls.length === 0} />
          </Section>
        </Body>
        <BottomButton title="提交审核" onPress={onTapCommit} />
        <WheelSheet
          visible={isPicking}
          title="选择类目"
          columns={([group = 0]) => [groups.map(({ name }) => name), lists[group] ?? []]}
          value={[chosenGroup, Math.max(0, lists[chosenGroup]?.indexOf(chosenName) ?? 0)]}
          shares={[2, 3]}
          settle={(chosen, column) => (column === 0 ? [chosen[0] ?? 0, 0] : chosen)}
          onConfirm={chooseCategory}
          onCancel={() => setPicking(false)}
        />
      </RecordView>
      {proof.overlay}
      {(isSending || proof.busy) && <Load />}
    </PageFrame>
  );
}
