import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Avatar } from '@/ui/image/Avatar';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { maskPhone } from '../orders/rules';

interface AttendeeRowProps {
  name?: string;
  avatar?: string;
  phone?: string;
  /** Under the phone. */
  below?: ReactNode;
  /** `RowAction`s at the end. */
  children?: ReactNode;
}

/** A person with the face photo and the masked phone. */
export const AttendeeRow = ({ name, avatar, phone, below, children }: AttendeeRowProps) => (
  <View style={styles.row}>
    <Avatar url={avatar} size={88} />
    <View style={styles.texts}>
      <Text numberOfLines={1} style={textStyles.value}>
        {name}
      </Text>
      {phone ? <Text style={textStyles.caption}>{maskPhone(phone)}</Text> : null}
      {below}
    </View>
    {children}
  </View>
);

export const RowAction = ({ text, isDanger, onPress }: { text: string; isDanger?: boolean; onPress: () => void }) => (
  <Touch style={styles.action} onPress={onPress}>
    <Text style={[styles.actionText, isDanger && styles.danger]}>{text}</Text>
  </Touch>
);

const styles = StyleSheet.create({
  row: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  texts: { flex: 1, gap: scaleSizeW(4) },
  action: { minWidth: scaleSizeW(80), height: scaleSizeW(80), alignItems: 'center', justifyContent: 'center' },
  actionText: { color: colors.accent, fontSize: scaleSizeW(26) },
  danger: { color: colors.danger },
});
