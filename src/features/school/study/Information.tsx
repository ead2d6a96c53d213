/*
 * Draws the study plan card from two independent inputs, the progress of the last course and the
 * state of an offline class, and either one is enough to show it. Task counts pass through a
 * filter into a ring with a figure beside it for each kind, and both inputs end in the same row
 * layout with an optional button. Taps leave in two ways: a lesson opens by an address from
 * `studyUrl`, the training by a named screen. No state is set here; what is drawn follows from the
 * props.
 */
import { sumBy } from 'es-toolkit/math/sumBy';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { CommonStyles, card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { CircleProgress } from '@/ui/upload/CircleProgress';
import { useOpen } from '../components/useOpen';
import { studyUrl } from '../shared/content';
import type { CourseTaskStatus, ProgressSummary, TaskProgress } from '../types';

/**
 * Keyed by the `type` of a task. A type without an entry would draw its count with no name.
 */
const taskNames: Record<number, string> = { 10: '课时', 1: '打卡', 2: '作业', 3: '考试' };
const ringColours = [
  { stop: '0%', color: '#6CC4FF' },
  { stop: '100%', color: colors.accent },
];

/** The study plan: how far the last course has come, and the task of the offline class. */
export function Information({ lessonList, planList }: { lessonList?: ProgressSummary; planList?: CourseTaskStatus }) {
  // Has to stay above the early return, since hooks must run in the same order on each render.
  const { page, jump } = useOpen();
  if (!lessonList && !planList) return null;
  const current = planList?.user_current_task;
  // `useStudyRecords` fills in an entry for each known type, with or without counts. Those without
  // are dropped here, so a course with no counts shows no ring at all.
  const tasks = lessonList?.task_progress.filter(isCounted) ?? [];

  const goLesson = () => {
    const lesson = lessonList?.firstLesson;
    // With course 12 and goods 7 this opens the page of course 12 with `detail_id=7`; without a
    // course it opens the content page of 7.
    if (lesson) jump(studyUrl({ special_column_id: lessonList.special_column_id, goods_id: lesson.goods_id }));
  };
  const goTrain = () => {
    // Tests the same id as the button below, which is left out when there is nowhere to go.
    if (current?.users_course_id) skipPage(page, 'OfflineTraining', { users_course_id: current.users_course_id });
  };

  return (
    <View style={styles.card}>
      <SectionTitle title="学习计划" note={lessonList?.name} />
      {lessonList && (
        <>
          {tasks.length > 0 && <Progress tasks={tasks} />}
          <Step
            label="上次学到"
            text={lessonList.firstLesson?.goods?.name || '-'}
            button="继续学习"
            onPress={goLesson}
          />
        </>
      )}
      {planList && (
        <Step
          label={planList.course_name || '线下实训'}
          text={current?.task_num ? `任务${current.task_num} ${current.name ?? ''}` : '已选课，暂无进行中的任务'}
          button={current?.users_course_id ? '去实训' : undefined}
          onPress={goTrain}
        />
      )}
    </View>
  );
}

type CountedTasks = Required<TaskProgress>;

/**
 * Compares with undefined, not by truth, so that a count of 0 stays in. The narrowed type lets the
 * sums do without fallbacks.
 */
const isCounted = (tasks: TaskProgress): tasks is CountedTasks =>
  tasks.finish_num !== undefined && tasks.total_num !== undefined;

function Progress({ tasks }: { tasks: CountedTasks[] }) {
  const total = sumBy(tasks, ({ total_num }) => total_num);
  // A total of 0 stops at `total &&` and gives 0, where the division would give NaN. Counts of 3/4
  // and 2/4 make 5/8 = 0.625, drawn as 62%: rounding down keeps 199/200 at 99%.
  const share = total && Math.min(1, sumBy(tasks, ({ finish_num }) => finish_num) / total);
  return (
    <View style={styles.row}>
      <CircleProgress
        progress={share}
        customeSvgSize={scaleSizeW(140)}
        customeStrokeWidth={scaleSizeW(12)}
        linearGradientColors={ringColours}
      >
        <Text style={textStyles.title}>{Math.floor(share * 100)}%</Text>
      </CircleProgress>
      <View style={styles.tasks}>
        {tasks.map(({ type, finish_num, total_num }) => (
          <View key={type} style={styles.task}>
            <Text style={textStyles.caption}>{taskNames[type]}</Text>
            <Text style={styles.count}>{`${finish_num}/${total_num}`}</Text>
            {Boolean(total_num) && finish_num === total_num && (
              <Icon name="check" size={24} color={colors.success} strokeWidth={3} />
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

const Step = ({
  label,
  text,
  button,
  onPress,
}: {
  label: string;
  text: string;
  /**
   * Without a title no button is drawn, and `onPress` is then never called.
   */
  button?: string;
  onPress: () => void;
}) => (
  <View style={styles.row}>
    <View style={CommonStyles.flex}>
      <Text numberOfLines={1} style={textStyles.caption}>
        {label}
      </Text>
      <Text numberOfLines={1} style={textStyles.value}>
        {text}
      </Text>
    </View>
    {button ? <MainButton isSmall title={button} onPress={onPress} /> : null}
  </View>
);

const styles = StyleSheet.create({
  card: { ...card, gap: scaleSizeW(20), backgroundColor: '#F0F7FF' },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(32) },
  tasks: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', rowGap: scaleSizeW(20) },
  task: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(12), width: '50%', height: scaleSizeW(36) },
  count: { color: colors.text, fontSize: scaleSizeW(24), fontWeight: '600' },
});
