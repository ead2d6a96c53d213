import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { contentUrl } from '@/features/school/shared/content';
import { Avatar } from '@/ui/image/Avatar';
import { EmptyUi2 } from '@/ui/list/EmptyUi';
import { PullDown } from '@/ui/list/PullDown';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import { checkInTask, getTaskStudentInfo, getUserTaskList } from '../api';
import { checkStudent } from '../classes/checkStudent';
import { readTasks, safeDecodeURIComponent } from '../classes/rules';
import { type CourseTask, taskStatus } from '../types';

/** The tasks of one offline class, by chapter: study, check in, hand in homework. */
export default function OfflineTraining({ route }: ScreenProps<'OfflineTraining'>) {
  const users_course_id = Number(route.params?.users_course_id);
  const page = usePage();
  const [chapterName, setChapterName] = useState<string>();
  const plan = useRecord({
    ask: users_course_id ? () => getUserTaskList({ users_course_id }) : undefined,
    read: readTasks,
    focus: true,
    onLoaded: ({ currentChapter }) => setChapterName((former) => currentChapter ?? former),
  });
  const student = useRecord({
    ask: users_course_id ? () => getTaskStudentInfo({ users_course_id }) : undefined,
    isQuiet: true,
  }).data;

  async function checkIn({ task_num }: CourseTask, code: string) {
    if (await succeed(checkInTask({ users_course_id, task_num, code: safeDecodeURIComponent(code), loading: true })))
      ToastBox.show('打卡成功');
    plan.reload();
  }

  function actionsOf(record: CourseTask): [title: string, run: () => void][] {
    const { id, type, goods_id } = record.task ?? {};
    const isDone = record.task_status === taskStatus.done;
    if (type === 3)
      return [
        [
          isDone ? '查看作业' : '写作业',
          () => skipPage(page, 'NoteEditPage', { user_course_id: users_course_id, task_id: id }),
        ],
      ];
    if (goods_id)
      return [
        [isDone ? '再看一遍' : '去学习', () => skipPage(page, 'WebView', { url: contentUrl(undefined, goods_id) })],
      ];
    if (isDone) return [];
    return [
      ['出示二维码', () => skipPage(page, 'ByScanCodePlan', { plan: record })],
      ['扫码打卡', () => skipPage(page, 'ScanCodePlan', { callBack: ({ code }) => checkIn(record, code) })],
    ];
  }

  return (
    <PageFrame title="线下培训">
      <RecordView record={plan} empty={EmptyUi2('clipboard-check', '暂无学习任务')}>
        {({ chapters, progress }) => (
          <ScrollView
            contentContainerStyle={styles.content}
            refreshControl={<PullDown refreshing={plan.pulling} onRefresh={plan.pull} />}
          >
            <View style={styles.card}>
              <View style={styles.row}>
                <Avatar url={student?.avatar} size={88} />
                <View style={styles.texts}>
                  <Text numberOfLines={1} style={textStyles.title}>
                    {student?.name}
                  </Text>
                  {student && (
                    <Text style={textStyles.caption}>
                      {[student.class_name, student.number && `学号 ${student.number}`].filter(Boolean).join('\n')}
                    </Text>
                  )}
                </View>
                <MainButton isSmall kind="outlined" title="学员认证" onPress={() => checkStudent(page)} />
              </View>
              <View style={styles.track}>
                <View style={[styles.progress, { width: `${progress * 100}%` }]} />
              </View>
              <View style={styles.row}>
                <Text style={[textStyles.caption, styles.texts]}>{chapterName && `当前章节：${chapterName}`}</Text>
                <Text style={textStyles.caption}>已完成 {Math.round(progress * 100)}%</Text>
              </View>
            </View>
            {chapters.map(({ name, tasks }, index) => (
              <View key={index} style={styles.card}>
                <SectionTitle title={name ?? '学习任务'} />
                {tasks.map((record) => (
                  <View key={record.sort} style={styles.task}>
                    <View style={styles.row}>
                      <Text
                        style={[textStyles.value, styles.texts]}
                      >{`${record.sort}. ${record.task?.name ?? ''}`}</Text>
                      <Tag
                        text={record.task_status === taskStatus.done ? '已完成' : '未完成'}
                        tone={record.task_status === taskStatus.done ? 'success' : 'grey'}
                      />
                    </View>
                    {actionsOf(record).length > 0 && (
                      <View style={styles.buttons}>
                        {actionsOf(record).map(([title, run]) => (
                          <MainButton key={title} isSmall kind="outlined" title={title} onPress={run} />
                        ))}
                      </View>
                    )}
                  </View>
                ))}
              </View>
            ))}
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: scaleSizeW(48) },
  card: { ...card, gap: scaleSizeW(20) },
  row: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20) },
  texts: { flex: 1 },
  track: {
    height: scaleSizeW(12),
    overflow: 'hidden',
    borderRadius: scaleSizeW(6),
    backgroundColor: colors.accentSoft,
  },
  progress: { height: '100%', backgroundColor: colors.accent },
  task: {
    gap: scaleSizeW(16),
    paddingTop: scaleSizeW(20),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
  },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: scaleSizeW(16) },
});
