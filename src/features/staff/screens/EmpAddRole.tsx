import { isEqual } from 'es-toolkit/predicate/isEqual';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { askUser } from '@/ui/dialog/askUser';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { TextRow } from '@/ui/form/FormRow';
import { useLeaveQuestion } from '@/ui/form/useLeaveQuestion';
import { useSave } from '@/ui/form/useSave';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { delRole, permissionList, saveRole } from '../api';
import { idsOf, isAlwaysGranted, PermissionTree } from '../roles/PermissionTree';

/** Makes a role out of rights, changes one or deletes it. */
export default function EmpAddRole({ route }: ScreenProps<'EmpAddRole'>) {
  const { id, type, role_name, permission_ids, staff_count } = route.params ?? {};
  const [name, setName] = useState(role_name ?? '');
  const [ticked, setTicked] = useState(permission_ids ?? []);
  const tree = useRecord({ ask: () => permissionList() });
  const withGranted = (ids: number[]) => new Set([...ids, ...(tree.data ?? []).filter(isAlwaysGranted).flatMap(idsOf)]);
  const chosen = withGranted(ticked);
  const hasInput = name !== (role_name ?? '') || !isEqual(chosen, withGranted(permission_ids ?? []));
  const goBack = useLeaveQuestion(hasInput);
  const role = { lookIn: '角色管理', id };
  const save = useSave({ ...role, isNew: !id, successToast: '保存成功' });
  const remove = useSave({ ...role, successToast: '删除成功' });

  const submit = () => {
    if (!name.trim()) return ToastBox.show('角色名称不可为空');
    if (chosen.size === 0) return ToastBox.show('权限不可为空');
    return save(saveRole, { ...(id && { id }), role_name: name, permission_ids: [...chosen], loading: true });
  };

  const askToRemove = () =>
    askUser({
      content: `当前角色已关联${staff_count ?? 0}个员工，删除后关联的员工将失去这个角色的所有权限，是否确认删除`,
      handleConfirm: () => id && remove(delRole, { id, loading: true }),
    });

  const header =
    type === 'edit' ? { title: '编辑角色', rightTitle: '删除', rightAction: askToRemove } : { title: '新增角色' };

  return (
    <PageFrame isForm goBack={goBack} {...header}>
      <FormBody>
        <FormCard>
          <TextRow
            isRequired
            label="角色名称"
            placeholder="请输入角色名称"
            style={styles.name}
            maxLength={10}
            value={name}
            onChangeText={setName}
          />
        </FormCard>
        <FormCard>
          <RecordView isSmall record={tree}>
            {(groups) => <PermissionTree groups={groups} chosen={chosen} onChange={setTicked} />}
          </RecordView>
        </FormCard>
      </FormBody>
      <BottomBar>
        <MainButton title="保存" onPress={submit} />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ name: { textAlign: 'right' } });
