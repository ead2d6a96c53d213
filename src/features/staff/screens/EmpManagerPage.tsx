import { useEffect, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { dataOf } from '@/core/request/outcome';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { SearchView5 } from '@/erp/common/list/SearchView';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { AlertView } from '@/ui/dialog/AlertView';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { PagedList } from '@/ui/list/PagedList';
import { usePager } from '@/ui/list/usePager';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { deleteEmp, saasStaffList } from '../api';
import { StaffRow } from '../members/StaffRow';
import { useChatHistory } from '../members/useChatHistory';
import { useViewer } from '../members/useViewer';
import type { StaffMember } from '../types';

/** The shop's staff: to search, add, change and delete, or to choose one of. */
export default function EmpManagerPage({ route }: ScreenProps<'EmpManagerPage'>) {
  const isPicking = route.params?.type === 1;
  const page = usePage();
  const { isBoss, staffId } = useViewer();
  const [keyword, setKeyword] = useState('');
  const [leaving, setLeaving] = useState<StaffMember>();
  const [showError, setShowError] = useState(false);
  const pager = usePager<StaffMember>({
    ask: (paging) => saasStaffList({ ...paging, keyword }),
    focus: 'quiet',
    distance: 0.2,
  });
  const handBack = useHandBack(route.params?.callback);
  const intoChatHistory = useChatHistory();

  useEffect(() => {
    if (!showError) return;
    const timer = setTimeout(() => setShowError(false), 3000);
    return () => clearTimeout(timer);
  }, [showError]);

  const send = useSendOnce();
  const delStaffConfirm = () => {
    if (!leaving) return;
    const { id, staff_phone } = leaving;
    return send({
      call: () => deleteEmp({ id, loading: true }),
      isHarmless: true,
      form: id,
      find: async () =>
        (await dataOf(saasStaffList({ page: 1, keyword: staff_phone })))?.data?.every((one) => one.id !== id),
      successToast: '删除成功',
      onDone() {
        setLeaving(undefined);
        pager.reload();
      },
      onRefused: () => setShowError(true),
    });
  };

  // The form sends the whole member: begun with the row as the list shows it, it would give back rights taken away since.
  const edit = useLockFn(async ({ id, staff_phone, staff_name }: StaffMember) => {
    const reply = await succeed(saasStaffList({ page: 1, keyword: staff_phone || staff_name, loading: true }));
    if (!reply) return;
    const emp = reply.data?.data?.find((one) => one.id === id);
    if (emp) return openPage(page, 'EmpAddPage', { emp, type: 'edit' });
    ToastBox.show('员工信息有变化，请重新选择');
    pager.reload();
  });

  const actionsFor = (member: StaffMember) => {
    const isSelf = member.id === staffId;
    const isBelow = isBoss || !(member.is_admin || isSelf);
    return {
      删除: isBelow && (() => setLeaving(member)),
      聊天记录: isBoss && (() => intoChatHistory(member)),
      编辑: (isBelow || (isSelf && Boolean(member.is_admin))) && (() => edit(member)),
    };
  };

  return (
    <PageFrame title={isPicking ? '选择员工' : '员工管理'}>
      <SearchView5
        placeholder="请输入员工名称/手机号"
        value={keyword}
        onChangeText={setKeyword}
        onTapSearch={() => pager.reload()}
        onTapClear={() => {
          setKeyword('');
          pager.reload();
        }}
      />
      {showError && <Text style={styles.warning}>员工已关联订单无法删除</Text>}
      <PagedList
        pager={pager}
        extraData={[isBoss, staffId]}
        empty={<EmptyUi />}
        renderItem={({ item }) =>
          isPicking ? (
            <StaffRow member={item} onPress={() => handBack(item)} />
          ) : (
            <StaffRow member={item} actions={actionsFor(item)} />
          )
        }
      />
      {!isPicking && (
        <BottomBar style={styles.bar}>
          <MainButton
            kind="outlined"
            title="角色权限"
            style={styles.button}
            onPress={() => skipPage(page, 'RoleManage')}
          />
          <MainButton title="新增员工" style={styles.button} onPress={() => skipPage(page, 'EmpAddPage')} />
        </BottomBar>
      )}
      <AlertView
        visible={Boolean(leaving)}
        title="删除确认"
        message="请问确认要删除该员工么？"
        cancel={{ text: '取消', onPress: () => setLeaving(undefined) }}
        confirm={{ text: '确认', onPress: delStaffConfirm }}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  warning: {
    ...textStyles.caption,
    color: '#682200',
    lineHeight: scaleSizeW(48),
    textAlign: 'center',
    backgroundColor: '#FFF6D9',
  },
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  button: { flex: 1 },
});
