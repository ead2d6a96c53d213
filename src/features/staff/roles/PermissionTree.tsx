import { useEffect, useState } from 'react';
import { Animated, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { useSelectionSet } from '@/core/useSelectionSet';
import { CheckMark } from '@/ui/form/CheckMark';
import { Chip, chipRow } from '@/ui/form/Chip';
import { FormLine } from '@/ui/form/FormRow';
import { Icon } from '@/ui/Icon';
import { useMotion } from '@/ui/motion';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import type { PermissionNode } from '../types';

/** Every role has the rights of this group. */
export const isAlwaysGranted = (group: PermissionNode) => group.permission_name === '其他';
export const idsOf = (group: PermissionNode) => (group.children ?? []).map(({ id }) => id);

interface PermissionTreeProps {
  groups: PermissionNode[];
  chosen: ReadonlySet<number>;
  onChange: (ids: number[]) => void;
}

/** The rights in groups that unfold, to tick one by one or group by group. */
export function PermissionTree({ groups, chosen, onChange }: PermissionTreeProps) {
  const open = useSelectionSet();
  const [isAllOpen, setAllOpen] = useState(false);
  const shown = groups.filter((group) => idsOf(group).length > 0);

  const toggleExpand = () => {
    open.setValue(isAllOpen ? [] : shown.map(({ id }) => id));
    setAllOpen(!isAllOpen);
  };

  const toggleItemExpand = ({ id }: PermissionNode) => {
    const count = open.size + (open.has(id) ? -1 : 1);
    if (count === 0 || count === shown.length) setAllOpen(count > 0);
    open.toggleItem(id);
  };

  const toggle = (group: PermissionNode, ids: number[]) => {
    if (isAlwaysGranted(group)) return ToastBox.show('其他权限不能取消');
    const others = [...chosen].filter((id) => !ids.includes(id));
    onChange(ids.every((id) => chosen.has(id)) ? others : [...others, ...ids]);
  };

  return (
    <>
      <FormLine isRequired label="权限配置">
        <Unfold text={isAllOpen ? '全部收起' : '全部展开'} isOpen={isAllOpen} onPress={toggleExpand} />
      </FormLine>
      {shown.map((group) => (
        <Group
          key={group.id}
          group={group}
          chosen={chosen}
          isOpen={open.has(group.id)}
          onUnfold={() => toggleItemExpand(group)}
          onToggle={(ids) => toggle(group, ids)}
        />
      ))}
    </>
  );
}

const Unfold = ({ text, isOpen, onPress }: { text: string; isOpen: boolean; onPress: () => void }) => (
  <Touch hitSlop={scaleSizeW(24)} style={styles.unfold} onPress={onPress}>
    <Text style={textStyles.caption}>{text}</Text>
    <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={28} color={colors.caption} />
  </Touch>
);

interface GroupProps extends Pick<PermissionTreeProps, 'chosen'> {
  group: PermissionNode;
  isOpen: boolean;
  onUnfold: () => void;
  onToggle: (ids: number[]) => void;
}

function Group({ group, chosen, isOpen, onUnfold, onToggle }: GroupProps) {
  const ids = idsOf(group);
  const count = ids.filter((id) => chosen.has(id)).length;
  const isWhole = count === ids.length;
  const height = useMotion(0);
  const toValue = isOpen ? Math.ceil(ids.length / 3) * (chipHeight + gap) : 0;
  useEffect(() => {
    const move = Animated.timing(height, { toValue, duration: 300, useNativeDriver: false });
    move.start();
    return move.stop;
  }, [height, toValue]);

  return (
    <>
      <View style={styles.head}>
        <Touch accessibilityRole="checkbox" aria-checked={isWhole} style={styles.name} onPress={() => onToggle(ids)}>
          <CheckMark isChecked={isWhole} size={36} />
          <Text style={textStyles.value}>
            {group.permission_name}（{count}/{ids.length}）
          </Text>
        </Touch>
        <Unfold text={isOpen ? '收起' : '展开'} isOpen={isOpen} onPress={onUnfold} />
      </View>
      <Animated.View aria-hidden={!isOpen} style={[styles.items, { height }]}>
        {group.children?.map(({ id, permission_name }) => (
          <Chip
            key={id}
            role="checkbox"
            text={permission_name}
            isChosen={chosen.has(id)}
            style={styles.chip}
            onPress={() => onToggle([id])}
          />
        ))}
      </Animated.View>
    </>
  );
}

const chipHeight = scaleSizeW(60);
const gap = scaleSizeW(20);

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(32) },
  name: { flex: 1, height: scaleSizeW(96), flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(16) },
  unfold: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(4) },
  items: { ...chipRow, alignContent: 'flex-start', gap, overflow: 'hidden' },
  chip: { width: scaleSizeW(200), height: chipHeight, paddingHorizontal: 0 },
});
