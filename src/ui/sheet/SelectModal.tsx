import { xor } from 'es-toolkit/array/xor';
import { useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Chip } from '../form/Chip';
import { MainButton } from '../MainButton';
import { CustomModal } from './CustomModal';

export interface SelectOption {
  id: number | string;
  name: string;
}

type SelectModalProps<T extends SelectOption> = {
  visible: boolean;
  title: string;
  list?: T[] | null;
  itemStyle?: StyleProp<ViewStyle>;
  /** Called at the end of every close, also after a choice, so it may only hide the sheet. */
  handleCancel: () => void;
} & (
  | { multiple?: false; id?: T['id'] | null; handleConfirm: (option: T) => void }
  | { multiple: true; id?: T['id'][] | null; handleConfirm: (ids: T['id'][], options: T[]) => void }
);

/** A sheet of short options, for one choice or several; the owner holds the value and hides the sheet. */
export function SelectModal<T extends SelectOption>(props: SelectModalProps<T>) {
  const { visible, title, itemStyle, handleCancel } = props;
  const list = props.list ?? [];
  const held = (props.multiple ? props.id : [props.id ?? '']) ?? [];
  // Options that are ticked but not confirmed yet. They count only while the owner's value is the one they began with.
  const [draft, setDraft] = useState<{ of: string; ids: T['id'][] }>();
  const ids = draft?.of === held.join() ? draft.ids : held;

  const choose = (option: T) => {
    if (props.multiple) setDraft({ of: held.join(), ids: xor(ids, [option.id]) });
    else props.handleConfirm(option);
  };
  const cancel = () => {
    setDraft(undefined);
    handleCancel();
  };

  return (
    <CustomModal visible={visible} title={title} style={styles.sheet} onRequestClose={cancel}>
      <ScrollView contentContainerStyle={styles.options}>
        {list.map((option) => (
          <Chip
            key={option.id}
            role={props.multiple ? 'checkbox' : 'radio'}
            text={option.name}
            lines={2}
            isChosen={ids.includes(option.id)}
            style={[styles.option, itemStyle]}
            onPress={() => choose(option)}
          />
        ))}
      </ScrollView>
      {props.multiple && (
        <View style={styles.buttons}>
          <MainButton kind="outlined" title="取消" style={styles.button} onPress={cancel} />
          <MainButton
            title="确认选择"
            style={styles.button}
            onPress={() =>
              props.handleConfirm(
                ids,
                list.filter(({ id }) => ids.includes(id)),
              )
            }
          />
        </View>
      )}
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sheet: { minHeight: scaleSizeW(690), maxHeight: scaleSizeW(850) },
  options: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: scaleSizeW(24), paddingHorizontal: scaleSizeW(18) },
  option: { width: '31.3%', height: scaleSizeW(88), marginHorizontal: '1%', marginBottom: scaleSizeW(16) },
  buttons: { flexDirection: 'row', gap: scaleSizeW(20), padding: scaleSizeW(24) },
  button: { flex: 1 },
});
