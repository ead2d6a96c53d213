/*
 * Serves two lists with one screen: the type parameter decides whether course categories or the
 * periods of a category are asked for, and both are read into the same row shape. A tap just marks
 * a row in local state; the choice goes back to the opener through callBack when the user
 * finishes. The opener can pass an id to have a row marked from the start.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, Text } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { Icon } from '@/ui/Icon';
import { layout } from '@/ui/page/layout';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getStudentCourseNum } from '../api';
import { look } from '../form/styles';
import { askCourses, categoriesOf, reservedCategory } from '../student/courses';

interface Row {
  id: number;
  name: string;
  disabled?: boolean;
}

/**
 * The keys are the accepted values of type. With another value the title is empty and neither list
 * is asked for.
 */
const titles: Record<string, string> = { courseType: '课程类目', courseNo: '课程期数' };

/** Picks a course category or one of its periods for the student form. */
export default function StudentKindSelectPage({ route }: ScreenProps<'StudentKindSelectPage'>) {
  const { type = '', id = '', obj, callBack } = route.params ?? {};
  const title = titles[type] ?? '';
  const [chosen, choose] = useState({ id, name: '' });
  const handBack = useHandBack(callBack);
  // Both records are set up on each render, since hooks can't be called conditionally; the one
  // that doesn't match type gets undefined instead of a request.
  const categories = useRecord({
    ask: type === 'courseType' ? askCourses : undefined,
    // The reserved category stays visible but can't be tapped unless the user is a student; a
    // missing user counts as not being one.
    read: ([groups, user]): Row[] =>
      categoriesOf(groups).map((row) => ({ ...row, disabled: row.id === reservedCategory && !user?.is_student })),
  });
  const periods = useRecord({
    ask: type === 'courseNo' ? () => getStudentCourseNum({ ...obj, course_type: obj?.courseType }) : undefined,
    read: (runs): Row[] => runs.map((run) => ({ id: run.id, name: run.period })),
  });

  const finish = () => {
    // Number('') is 0, so an untouched choice without a preset id is refused, while a preset '3'
    // passes.
    if (!Number(chosen.id)) ToastBox.show(`请选择${title}！`);
    else if (typeof callBack === 'function') handBack(chosen);
  };

  return (
    <PageFrame title={title} isEditShop isCanFinish={chosen.id} onTapFinish={finish}>
      <RecordView record={type === 'courseType' ? categories : periods}>
        {(rows) => (
          <ScrollView>
            {rows.map((row) => {
              // The id from the route may be a string, so it is converted before the strict
              // comparison: '3' marks row 3.
              const isChosen = row.id === Number(chosen.id);
              // Being disabled wins over being chosen, so such a row keeps the hint colour even
              // when its id was preset.
              const color = row.disabled ? colors.hint : isChosen ? colors.accent : colors.text;
              return (
                <Touch
                  key={row.id}
                  accessibilityRole="radio"
                  aria-checked={isChosen}
                  disabled={row.disabled}
                  style={styles.row}
                  onPress={() => choose({ id: row.id, name: row.name })}
                >
                  <Text style={[textStyles.value, look.wide, { color }]}>{row.name}</Text>
                  {isChosen && <Icon name="check" size={36} color={colors.accent} />}
                </Touch>
              );
            })}
          </ScrollView>
        )}
      </RecordView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  row: {
    ...layout.row,
    height: scaleSizeW(104),
    paddingHorizontal: scaleSizeW(32),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
    backgroundColor: colors.card,
  },
});
