import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { chipRow } from '@/ui/form/Chip';
import { MainButton } from '@/ui/MainButton';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { CustomModal } from '@/ui/sheet/CustomModal';
import { colors, textStyles } from '@/ui/theme';
import { permissionList } from '../api';

interface PermissionMaskProps {
  visible: boolean;
  permission_ids?: number[];
  handleCancel: () => void;
}

/** Says what a role allows, group by group. */
export function PermissionMask({ visible, permission_ids, handleCancel }: PermissionMaskProps) {
  const tree = useRecord({
    ask: () => permissionList(),
    blank: [],
  });
  const groups = (tree.data ?? [])
    .map((group) => ({ ...group, children: (group.children ?? []).filter(({ id }) => permission_ids?.includes(id)) }))
    .filter(({ children }) => children.length > 0);

  return (
    <CustomModal
      visible={visible}
      title="权限说明"
      showClose={false}
      style={styles.sheet}
      onRequestClose={handleCancel}
    >
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.groups}>
        <RecordView isSmall record={tree}>
          {groups.map(({ id, permission_name, children }) => (
            <View key={id} style={styles.group}>
              <Text style={textStyles.caption}>{permission_name}</Text>
              <View style={chipRow}>
                {children.map((right) => (
                  <View key={right.id} style={styles.right}>
                    <Text numberOfLines={1} style={styles.name}>
                      {right.permission_name}
                    </Text>
                  </View>
                ))}
              </View>
            </View>
          ))}
        </RecordView>
      </ScrollView>
      <MainButton title="我知道了" style={styles.button} onPress={handleCancel} />
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sheet: { minHeight: '40%', maxHeight: '70%' },
  groups: { gap: scaleSizeW(28), paddingHorizontal: scaleSizeW(38) },
  group: { gap: scaleSizeW(16) },
  right: {
    width: scaleSizeW(213),
    height: scaleSizeW(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(12),
    backgroundColor: colors.field,
  },
  name: { color: colors.body, fontSize: scaleSizeW(26) },
  button: { marginHorizontal: scaleSizeW(38), marginVertical: scaleSizeW(28) },
});
