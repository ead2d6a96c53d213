import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useLockFn } from '@/core/lock';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon } from '@/ui/Icon';
import { EmptyPicture } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { useSendOnce } from '@/ui/useSendOnce';
import { getSaasRoleList, requestAddDefaultROle } from '../api';

/** The shop's roles; a shop without any can begin with the usual ones. */
export default function RoleManage() {
  const page = usePage();
  const roles = useRecord({ ask: () => getSaasRoleList(), focus: true });

  const send = useSendOnce();
  const addDefaultRole = () =>
    send({ call: () => requestAddDefaultROle(), lookIn: '角色管理的默认角色', onDone: roles.reload });

  // The form sends the whole role: begun with the row as the list shows it, it would give back rights taken away since.
  const edit = useLockFn(async (id: number) => {
    const reply = await succeed(getSaasRoleList({ loading: true }));
    if (!reply) return;
    const role = reply.data?.find((one) => one.id === id);
    if (role) return openPage(page, 'EmpAddRole', { ...role, type: 'edit' });
    ToastBox.show('角色不存在或已删除');
    roles.reload();
  });

  const empty = (
    <View style={styles.empty}>
      <View style={styles.picture}>
        <EmptyPicture picture="user-round-cog" />
      </View>
      <Text style={textStyles.label}>当前暂未设置员工角色</Text>
      <MainButton isSmall kind="outlined" title="一键新增默认角色" onPress={addDefaultRole} />
    </View>
  );

  return (
    <PageFrame title="角色管理">
      <View style={styles.body}>
        <RecordView record={roles} empty={empty}>
          {(list) => (
            <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
              {list.map((role) => (
                <Touch key={role.id} style={styles.role} onPress={() => edit(role.id)}>
                  <View style={styles.icon}>
                    <Icon name="user-round-cog" size={44} color={colors.accent} />
                  </View>
                  <View style={styles.texts}>
                    <Text style={textStyles.title}>{role.role_name}</Text>
                    <Text style={textStyles.caption}>人数：{role.staff_count ?? 0}人</Text>
                  </View>
                  <Icon name="chevron-right" size={32} color={colors.hint} />
                </Touch>
              ))}
            </ScrollView>
          )}
        </RecordView>
      </View>
      <BottomBar>
        <MainButton title="新增角色" onPress={() => skipPage(page, 'EmpAddRole')} />
      </BottomBar>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  list: { paddingBottom: scaleSizeW(24) },
  role: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  icon: { padding: scaleSizeW(22), borderRadius: scaleSizeW(44), backgroundColor: colors.accentSoft },
  texts: { flex: 1, gap: scaleSizeW(6) },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: scaleSizeW(28) },
  picture: { width: scaleSizeW(334), height: scaleSizeW(300) },
});
