/*
 * Lets the editor of a staff member switch three rights that are kept in the form as 0 or 1. Two
 * are written at once, the administrator right only if the viewer is the boss. The reception right
 * first asks the server who holds it now, and a holder leads to a question before the form
 * changes.
 */
import { StyleSheet, Text } from 'react-native';
import { useLockFn } from '@/core/lock';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSetState } from '@/core/useSetState';
import { AlertView } from '@/ui/dialog/AlertView';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine, SwitchRow } from '@/ui/form/FormRow';
import { Switch } from '@/ui/form/Switch';
import { Icon } from '@/ui/Icon';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { getImStaffInfo } from '../api';
import type { StaffForm } from './useStaffForm';
import { useViewer } from './useViewer';

const reception = '指定该员工接待贸易咨询';
const aboutReception = '勾选后，Quor贸易咨询发起的会话将都接入该员工，其他人不会收到，当前仅支持设置一个员工接待';

/** The three rights that no role gives. `id` is that of the member being edited. */
export function MainPermissionCard({ staff: { form, setForm, tell }, id }: { staff: StaffForm; id?: number }) {
  const page = usePage();
  const { isBoss } = useViewer();
  // Closing passes only `visible`; `holder` is set anew each time the question opens.
  const [question, setQuestion] = useSetState({ visible: false, holder: '' });

  // Runs only when the switch is turned on; turning it off needs neither a request nor a question.
  const changeIm = useLockFn(async () => {
    // A new member has no `id`, so none is sent. For an existing one it keeps the member from
    // being reported as the holder to replace.
    const reply = await succeed(getImStaffInfo({ ...(id && { id }), loading: true }), page);
    if (!reply) return;
    // The defaults keep "undefined" out of the question: a missing name with phone 123 gives
    // "/123".
    const { staff_user_id, staff_name = '', staff_phone = '' } = reply.data ?? {};
    // With a holder the form stays as it is, so the switch remains off until the user confirms.
    if (staff_user_id) setQuestion({ visible: true, holder: `${staff_name}/${staff_phone}` });
    else setForm({ is_chat: 1 });
  });

  // Changes the form and closes the question; it sends no request to the server itself.
  const takeOver = () => {
    setForm({ is_chat: 1 });
    setQuestion({ visible: false });
  };

  return (
    <FormCard title="重要权限">
      <FormLine label={reception}>
        <Touch
          label="指定接待说明"
          hitSlop={scaleSizeW(22)}
          style={styles.about}
          onPress={() => tell(aboutReception, '指定接待')}
        >
          <Icon name="circle-question-mark" size={36} color={colors.caption} />
        </Touch>
        <Switch
          accessibilityLabel={reception}
          value={Boolean(form.is_chat)}
          onValueChange={(isOn) => (isOn ? changeIm() : setForm({ is_chat: 0 }))}
        />
      </FormLine>
      <SwitchRow
        label="学习"
        value={Boolean(form.is_knowledge_base)}
        onValueChange={(isOn) => setForm({ is_knowledge_base: Number(isOn) })}
      />
      <SwitchRow
        label="超级管理员"
        value={Boolean(form.is_admin)}
        onValueChange={(isOn) =>
          isBoss ? setForm({ is_admin: Number(isOn) }) : ToastBox.show('该权限仅主账号可设置！')
        }
      />
      <AlertView
        visible={question.visible}
        title="指定接待确认"
        message={() => (
          <Text style={styles.question}>
            当前接待为<Text style={styles.accent}>{question.holder}</Text>
            ，修改后，原用户将不会接待新客户咨询，是否确认修改？
          </Text>
        )}
        cancel={{ text: '取消', onPress: () => setQuestion({ visible: false }) }}
        confirm={{ text: '确认', style: styles.accent, onPress: takeOver }}
      />
    </FormCard>
  );
}

const styles = StyleSheet.create({
  about: { marginRight: scaleSizeW(16) },
  question: { ...textStyles.label, lineHeight: scaleSizeW(44), textAlign: 'center' },
  accent: { color: colors.accent },
});
