/*
 * Lets the user pick one of two perspectives on a sheet of cards. A tap merely marks a card; the
 * button below hands the marked value to `handleConfirm`, and closing the sheet forgets the mark.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { MainButton } from '@/ui/MainButton';
import { type CardChoice, CardChoiceSheet } from '@/ui/sheet/CardChoiceSheet';
import { textStyles } from '@/ui/theme';
import { perspectives } from '../codes';

type Perspective = 1 | 2;

/**
 * Each `id` comes back through `onChoose` and is cast to `Perspective`, so a new card needs its id
 * in that type as well.
 */
const choices: CardChoice[] = [
  { id: perspectives.shop, name: '店铺视角', description: '工作台、数据页可查看店铺总体数据', icon: 'store' },
  {
    id: perspectives.personal,
    name: '个人视角',
    description: '工作台、数据页可查看自己的销售数据',
    icon: 'user-round',
  },
];

interface SwitchRoleModalProps {
  show: boolean;
  defaultValue: Perspective;
  handleCancel: () => void;
  handleConfirm: (value: Perspective) => void;
}

/** Chooses whose figures the workbench shows. */
export function SwitchRoleModal({ show, defaultValue, handleCancel, handleConfirm }: SwitchRoleModalProps) {
  // Undefined until a card is tapped, so that `defaultValue` stays marked and can be confirmed as
  // it is.
  const [tapped, setTapped] = useState<Perspective>();
  const value = tapped ?? defaultValue;
  return (
    <CardChoiceSheet
      visible={show}
      title="选择你的数据视角"
      entries={choices}
      value={value}
      lead={<Text style={styles.note}>仅超级管理员权限支持切换视角</Text>}
      onChoose={({ id }) => setTapped(id as Perspective)}
      handleCancel={() => {
        setTapped(undefined);
        handleCancel();
      }}
    >
      <MainButton title="确认" onPress={() => handleConfirm(value)} />
    </CardChoiceSheet>
  );
}

const styles = StyleSheet.create({
  note: { ...textStyles.caption, textAlign: 'center' },
});
