import type { ReactNode } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import type { CatalogueSeries } from '@/core/api';
import { maskNumber } from '@/core/format/text';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { ImagePre } from '@/ui/image/ImagePre';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { card } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { Tag } from '@/ui/text/Tag';
import { colors, textStyles } from '@/ui/theme';
import type { StaffRecord, Warehouse } from '../api';

interface RowListProps<T> {
  rows: T[];
  renderRow: (row: T) => ReactNode;
  onPress: (row: T) => void;
  /** No picture for a list without rows. */
  isBare?: boolean;
}

/** The rows of a picker, each a button. */
export const RowList = <T,>({ rows, renderRow, onPress, isBare = false }: RowListProps<T>) => (
  <FlatList
    data={rows}
    keyExtractor={(_, index) => String(index)}
    keyboardShouldPersistTaps="handled"
    initialNumToRender={16}
    contentContainerStyle={styles.list}
    ListEmptyComponent={isBare ? undefined : EmptyUi}
    renderItem={({ item }) => <Touch onPress={() => onPress(item)}>{renderRow(item)}</Touch>}
  />
);

export const NameRow = ({ name }: { name: string }) => (
  <View style={styles.line}>
    <Text style={textStyles.value}>{name}</Text>
  </View>
);

/** A series or a style. */
export const SeriesRow = ({ row: { series, name, other_name } }: { row: CatalogueSeries }) => (
  <View style={styles.line}>
    <ImagePre key={series} url={series} style={styles.picture} />
    <View style={styles.texts}>
      <Text style={textStyles.value}>{name}</Text>
      {Boolean(other_name) && <Text style={textStyles.caption}>{other_name}</Text>}
    </View>
  </View>
);

const roleTone = { ground: 'rgba(207, 230, 255, 0.35)', color: '#349FFA' };

interface StaffCardProps {
  staff: StaffRecord;
  /** At the end of a card that keeps one height. */
  handle?: ReactNode;
}

export function StaffCard({ staff: { avatar, staff_name, staff_phone, is_admin, role_list }, handle }: StaffCardProps) {
  const roles = is_admin ? ['超级管理员'] : (role_list?.flatMap(({ name }) => name ?? []) ?? []);
  return (
    <View style={[styles.staff, handle !== undefined && styles.even]}>
      <ImagePre key={avatar} url={avatar} style={styles.avatar} />
      <View style={styles.texts}>
        <View style={styles.names}>
          <Text numberOfLines={1} style={styles.staffName}>
            {staff_name}
          </Text>
          <Text style={textStyles.caption}>{maskNumber(staff_phone, 3, 4)}</Text>
        </View>
        {roles.length > 0 && (
          <View style={[styles.roles, handle === undefined && styles.wrapping]}>
            {roles.map((role) => (
              <Tag key={role} text={role} tone={roleTone} />
            ))}
          </View>
        )}
      </View>
      {handle}
    </View>
  );
}

export function WarehouseCard({ warehouse }: { warehouse: Warehouse }) {
  const { code, name, shop_id, staff_count = 0, goods_count = 0, memo } = warehouse;
  return (
    <View style={styles.warehouse}>
      <View style={styles.head}>
        <Icon name="warehouse" size={40} color={colors.accent} />
        <Text style={styles.code}>{code}</Text>
        <Tag text={name} tone={shop_id === 0 ? 'accent' : 'grey'} />
      </View>
      <View style={styles.counts}>
        <Text style={textStyles.label}>可见员工：{staff_count}</Text>
        <Text style={textStyles.label}>库存数量：{goods_count}</Text>
      </View>
      <Text style={textStyles.caption}>备注：{memo || '-'}</Text>
    </View>
  );
}

const across = { flexDirection: 'row', alignItems: 'center' } as const;

const styles = StyleSheet.create({
  list: { paddingBottom: scaleSizeW(48) },
  line: {
    ...across,
    gap: scaleSizeW(24),
    minHeight: scaleSizeW(104),
    paddingVertical: scaleSizeW(20),
    paddingHorizontal: scaleSizeW(32),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.line,
    backgroundColor: colors.card,
  },
  picture: { width: scaleSizeW(150), height: scaleSizeW(150), borderRadius: scaleSizeW(12) },
  texts: { flex: 1, gap: scaleSizeW(10) },
  staff: { ...card, ...across, gap: scaleSizeW(24), minHeight: scaleSizeW(140) },
  even: { height: scaleSizeW(140), paddingVertical: 0 },
  avatar: { width: scaleSizeW(80), height: scaleSizeW(80), borderRadius: scaleSizeW(40) },
  names: { ...across, gap: scaleSizeW(16) },
  staffName: { ...textStyles.value, maxWidth: scaleSizeW(300), fontWeight: '500' },
  roles: { ...across, gap: scaleSizeW(12), overflow: 'hidden' },
  wrapping: { flexWrap: 'wrap' },
  warehouse: { ...card, gap: scaleSizeW(16) },
  head: {
    ...across,
    gap: scaleSizeW(16),
    paddingBottom: scaleSizeW(20),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  code: { ...textStyles.title, flex: 1 },
  counts: { ...across, gap: scaleSizeW(80) },
});
