import { StyleSheet, Text, View } from 'react-native';
import { buildSettings } from '@/core/config';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { layout } from '@/ui/page/layout';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { StaffMember } from '../types';

interface StaffRowProps {
  member: StaffMember;
  /** Makes the whole card a button. */
  onPress?: () => void;
  /** Buttons by their titles. */
  actions?: Record<string, (() => unknown) | false>;
}

/** A member of the staff: roles, what is still missing, and what the viewer may do. */
export function StaffRow({ member, onPress, actions = {} }: StaffRowProps) {
  const roles = member.role_list ?? [];
  const buttons = Object.entries(actions).flatMap(([title, action]) => (action ? [{ title, action }] : []));
  const Card = onPress ? Touch : View;
  return (
    <Card style={styles.card} {...(onPress && { onPress })}>
      <View style={styles.person}>
        <ImagePre key={member.id} url={member.avatar || buildSettings.staffAvatar} style={styles.avatar} />
        <View style={styles.texts}>
          <View style={layout.row}>
            <Text numberOfLines={1} style={styles.name}>
              {member.staff_name}
            </Text>
            <Text style={textStyles.caption}>{member.staff_phone}</Text>
          </View>
          <View style={[layout.row, styles.tags]}>
            {member.is_admin ? (
              <Tag text="超级管理员" tone="member" />
            ) : (
              roles.map(({ id, role_name }) => <Tag key={id} text={role_name} />)
            )}
            {Boolean(member.is_chat) && <Tag text="接待" tone="success" />}
            {!member.is_admin && roles.length === 0 && (
              <Lack icon="circle-exclamation-point" text="角色未设置" color={colors.danger} />
            )}
            {!member.is_complete && <Lack icon="id-card" text="身份未验证" color={colors.warning} />}
          </View>
        </View>
      </View>
      {buttons.length > 0 && (
        <View style={styles.buttons}>
          {buttons.map(({ title, action }) => (
            <Touch key={title} label={`${title}：${member.staff_name}`} style={styles.button} onPress={action}>
              <Text style={textStyles.label}>{title}</Text>
            </Touch>
          ))}
        </View>
      )}
    </Card>
  );
}

const Lack = ({ icon, text, color }: { icon: IconName; text: string; color: string }) => (
  <View style={[layout.row, styles.lack]}>
    <Icon name={icon} size={28} color={color} />
    <Text style={[textStyles.caption, { color }]}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  card: { ...card, padding: 0 },
  person: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), padding: scaleSizeW(24) },
  avatar: { width: scaleSizeW(96), height: scaleSizeW(96), borderRadius: scaleSizeW(48) },
  texts: { flex: 1, gap: scaleSizeW(12) },
  tags: { flexWrap: 'wrap', rowGap: scaleSizeW(8) },
  lack: { gap: scaleSizeW(6) },
  name: { ...textStyles.title, flexShrink: 1 },
  buttons: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.line },
  button: { flex: 1, height: scaleSizeW(84), alignItems: 'center', justifyContent: 'center' },
});
