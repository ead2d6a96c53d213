import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { uploadImag } from '@/core/media/picker';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { useSetState } from '@/core/useSetState';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { NoticeDialog } from '@/ui/dialog/NoticeDialog';
import { Chip, chipRow } from '@/ui/form/Chip';
import { FormBody } from '@/ui/form/FormBody';
import { FormCard } from '@/ui/form/FormCard';
import { FormLine, TextRow } from '@/ui/form/FormRow';
import { PictureLine } from '@/ui/form/PictureLine';
import { Switch } from '@/ui/form/Switch';
import { MainButton } from '@/ui/MainButton';
import { Load } from '@/ui/page/Load';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { Touch } from '@/ui/Touch';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';
import { usePictures } from '@/ui/upload/usePictures';
import { MainPermissionCard } from '../members/MainPermissionCard';
import { PhoneRows } from '../members/PhoneRows';
import { useStaffForm } from '../members/useStaffForm';
import { PermissionMask } from '../roles/PermissionMask';

/** Adds a member to the shop's staff, or changes one: person, phone, rights, roles and shops. */
export default function EmpAddPage({ route }: ScreenProps<'EmpAddPage'>) {
  const isEdit = route.params?.type === 'edit';
  const page = usePage();
  const staff = useStaffForm(route.params);
  const { form, setForm, roleIds, shopIds, notice } = staff;
  const [explained, setExplained] = useSetState({ visible: false, permission_ids: [] as number[] });
  const avatar = usePictures({
    keep: 'replace',
    ways: ['取消', '拍摄', '从相册选取'],
    pick: (source, onPicked) => uploadImag(source, false, onPicked),
    onChange: ([url = '']) => setForm({ avatar: url }),
  });

  return (
    <PageFrame isForm title={isEdit ? '修改员工' : '新增员工'} goBack={staff.goBack}>
      <FormBody>
        <FormCard>
          <PictureLine isRound label="员工头像" url={form.avatar || buildSettings.staffAvatar} onPress={avatar.add} />
          <TextRow
            label="员工名字"
            placeholder="请输入员工姓名"
            maxLength={20}
            value={form.staff_name}
            onChangeText={(staff_name) => setForm({ staff_name })}
          />
          <PhoneRows staff={staff} isRegionLocked={isEdit} />
        </FormCard>
        <MainPermissionCard staff={staff} id={route.params?.emp?.id} />
        <FormCard>
          <SectionTitle
            title="员工角色"
            more="新增角色"
            style={styles.head}
            onMore={() => skipPage(page, 'EmpAddRole')}
          />
          <RecordView isSmall record={staff.roles} empty={<Text style={styles.none}>{'暂无角色快去新增吧 '}</Text>}>
            {(roles) =>
              roles.map(({ id, role_name, permission_ids }) => (
                <FormLine key={id} label={role_name}>
                  <Touch
                    label={`${role_name}的权限说明`}
                    hitSlop={scaleSizeW(22)}
                    onPress={() => setExplained({ visible: true, permission_ids })}
                  >
                    <Text style={styles.link}>权限说明</Text>
                  </Touch>
                  <Switch
                    accessibilityLabel={role_name}
                    disabled={Boolean(form.is_admin)}
                    value={!form.is_admin && roleIds.has(id)}
                    onValueChange={() => roleIds.toggleItem(id)}
                  />
                </FormLine>
              ))
            }
          </RecordView>
        </FormCard>
        <FormCard title="所属店铺">
          <RecordView isSmall record={staff.shops}>
            {(shops) => (
              <View style={styles.shops}>
                {shops.map(({ id, shop_name }) => (
                  <Chip
                    key={id}
                    role="checkbox"
                    text={shop_name}
                    isChosen={shopIds.has(id)}
                    onPress={() => shopIds.toggleItem(id)}
                  />
                ))}
              </View>
            )}
          </RecordView>
        </FormCard>
      </FormBody>
      <BottomBar>
        <MainButton title="保存" onPress={staff.save} />
      </BottomBar>
      <NoticeDialog visible={notice.visible} title={notice.title} handleClose={staff.closeNotice}>
        <Text style={styles.notice}>{notice.text}</Text>
      </NoticeDialog>
      <PermissionMask {...explained} handleCancel={() => setExplained({ visible: false })} />
      {avatar.overlay}
      {avatar.busy && <Load />}
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  head: { height: scaleSizeW(96) },
  notice: {
    ...textStyles.value,
    marginTop: scaleSizeW(16),
    marginBottom: scaleSizeW(40),
    paddingHorizontal: scaleSizeW(32),
    textAlign: 'center',
  },
  none: { ...textStyles.caption, paddingTop: scaleSizeW(16), paddingBottom: scaleSizeW(48), textAlign: 'center' },
  link: { ...textStyles.caption, marginRight: scaleSizeW(16), color: colors.accent },
  shops: { ...chipRow, paddingBottom: scaleSizeW(28) },
});
