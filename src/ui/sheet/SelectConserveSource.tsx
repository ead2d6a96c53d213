import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { ToastBox } from '@/core/toast';
import { Chip, chipRow } from '../form/Chip';
import { MainButton } from '../MainButton';
import { textStyles } from '../theme';
import { CustomModal } from './CustomModal';

interface Option {
  id: number | string;
  name: string;
}

type Choice<T extends Option> =
  | { multiple: true; active?: T['id'][]; handleSubmit: (ids: T['id'][], options: T[]) => void }
  | { multiple?: false; active?: T['id'] | null; handleSubmit: (id: T['id'], name: string) => void };

type SelectConserveSourceProps<T extends Option> = Choice<T> & {
  visible: boolean;
  title: string;
  list?: T[];
  required?: boolean;
  /** Called at the end of every close, also after a choice, so it may only hide the sheet. */
  handleCancel: () => void;
};

/** A sheet to choose one or several named options in; its owner hides it, also after a choice. */
export function SelectConserveSource<T extends Option>(props: SelectConserveSourceProps<T>) {
  const { visible, title, list = [], handleCancel } = props;
  const [chosen, setChosen] = useState<T['id'][]>([]);
  const [wasVisible, setWasVisible] = useState(false);
  if (visible !== wasVisible) {
    setWasVisible(visible);
    if (visible && props.multiple) setChosen(props.active ?? []);
    else if (visible && !props.multiple) setChosen(props.active ? [props.active] : []);
  }

  const choose = (id: T['id']) => {
    if (!props.multiple) setChosen([id]);
    else setChosen(chosen.includes(id) ? chosen.filter((one) => one !== id) : [...chosen, id]);
  };

  const confirm = () => {
    const options = list.filter(({ id }) => chosen.includes(id));
    const [option] = options;
    if (props.required && (props.multiple ? chosen.length === 0 : !option)) ToastBox.showTop('请选择');
    else if (props.multiple) props.handleSubmit(chosen, options);
    else if (option) props.handleSubmit(option.id, option.name);
    else handleCancel();
  };

  return (
    <CustomModal visible={visible} title={title} style={styles.sheet} onRequestClose={handleCancel}>
      <ScrollView contentContainerStyle={styles.tiles}>
        {list.length === 0 && <Text style={styles.empty}>暂无数据</Text>}
        {list.map(({ id, name }) => (
          <Chip
            key={id}
            role={props.multiple ? 'checkbox' : 'radio'}
            text={name}
            lines={2}
            isChosen={chosen.includes(id)}
            style={styles.tile}
            onPress={() => choose(id)}
          />
        ))}
      </ScrollView>
      <View style={styles.buttons}>
        <MainButton kind="outlined" title="取消" style={styles.button} onPress={handleCancel} />
        <MainButton title="确定" style={styles.button} onPress={confirm} />
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  sheet: { height: 500, maxHeight: '90%' },
  tiles: { ...chipRow, gap: scaleSizeW(24), paddingHorizontal: scaleSizeW(46), paddingVertical: scaleSizeW(28) },
  tile: { width: scaleSizeW(315), height: scaleSizeW(88) },
  empty: { ...textStyles.caption, flex: 1, marginTop: scaleSizeW(200), textAlign: 'center' },
  buttons: {
    flexDirection: 'row',
    gap: scaleSizeW(24),
    paddingHorizontal: scaleSizeW(46),
    paddingVertical: scaleSizeW(24),
  },
  button: { flex: 1 },
});
