/*
 * Shows the adviser a student is bound to, or lets the student bind one. The basic user record
 * decides: with a consultant id the page shows the name and a phone number to copy, without one it
 * shows the list of advisers. After a binding attempt the list calls back to reload that same
 * record, and the answer switches the view.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { getBaseMsg } from '@/core/api/app';
import { useLockFn } from '@/core/lock';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { RadioRow } from '@/ui/form/RadioRow';
import { Icon } from '@/ui/Icon';
import { EmptyUi2 } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { copyText } from '@/ui/share/link';
import { card } from '@/ui/styles';
import { FactRow } from '@/ui/text/FactRow';
import { colors, textStyles } from '@/ui/theme';
import { bindCourseAdviser, getCourseAdviserList } from '../api';
import type { CourseAdviser } from '../types';

/**
 * A row from the server may have no `staff`, so this type stands for the person after such rows
 * are dropped.
 */
type Staff = NonNullable<CourseAdviser['staff']>;

/** The student's course adviser, or the choice of one. */
export default function BindAdviserPage() {
  // Its `reload` goes down as `onBound`. The page keeps no flag of its own for "bound", so what is
  // shown follows the server's answer.
  const basic = useRecord({ ask: () => getBaseMsg({}) });
  return (
    <PageFrame title="课程顾问">
      <RecordView record={basic}>
        {({ course_consultant_id, course_consultant_name: name, course_consultant_phone: phone }) =>
          course_consultant_id ? (
            <View style={styles.bound}>
              <Icon name="user-round-check" size={96} color={colors.accent} />
              <Text style={textStyles.title}>{name}</Text>
              <Text style={textStyles.caption}>您的专属课程顾问，选课、排期、退改都可以联系</Text>
              {phone ? (
                <FactRow
                  label="联系电话"
                  value={phone}
                  icon="copy"
                  style={styles.phone}
                  onPress={() => copyText(phone, '复制成功！')}
                />
              ) : null}
            </View>
          ) : (
            <Advisers onBound={basic.reload} />
          )
        }
      </RecordView>
    </PageFrame>
  );
}

function Advisers({ onBound }: { onBound: () => Promise<void> }) {
  // Rows without `staff` turn into an empty array and vanish in `flatMap`: three rows of which one
  // has none give two people to choose from.
  const offered = useRecord({
    ask: () => getCourseAdviserList(),
    read: (rows) => rows.flatMap(({ staff }) => staff ?? []),
  });
  // Nobody is chosen in advance, which is why `confirm` has to check for it first.
  const [chosen, choose] = useState<Staff>();

  // The reload runs after a refusal as well, since the adviser may have been bound elsewhere in
  // the meantime. Only the success toast depends on the result.
  const bind = useLockFn(async (staff_id: number) => {
    if (await succeed(bindCourseAdviser({ staff_id, loading: true }))) ToastBox.show('绑定成功');
    await onBound();
  });

  // Asks before it binds, because the student can't change the adviser afterwards. Without a
  // choice it ends with a toast and no dialog opens.
  function confirm() {
    if (!chosen) return ToastBox.show('请选择课程顾问');
    askUser({
      title: '绑定课程顾问',
      content: `绑定${chosen.realname}后不可自行更换，是否继续？`,
      // The id comes from the `chosen` of the render in which the dialog was opened, so it belongs
      // to the name shown in the question.
      handleConfirm: () => bind(chosen.id),
    });
  }

  return (
    <RecordView record={offered} empty={EmptyUi2('users', '暂无可选的课程顾问')}>
      <FormBody>
        <FormCard title="选择您的课程顾问">
          {offered.data?.map((staff) => (
            <RadioRow
              key={staff.id}
              title={staff.realname}
              isChosen={staff.id === chosen?.id}
              style={styles.row}
              onPress={() => choose(staff)}
            />
          ))}
        </FormCard>
      </FormBody>
      <BottomBar>
        <MainButton title="确认绑定" onPress={confirm} />
      </BottomBar>
    </RecordView>
  );
}

const styles = StyleSheet.create({
  bound: { ...card, alignItems: 'center', gap: scaleSizeW(20), padding: scaleSizeW(32), paddingTop: scaleSizeW(56) },
  phone: { alignSelf: 'stretch', marginTop: scaleSizeW(20) },
  row: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
});
