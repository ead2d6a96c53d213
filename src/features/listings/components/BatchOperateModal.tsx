/*
 * Shows a list of named options as radio rows and reports the confirmed one to its owner. The
 * choice is held here until it is confirmed, while visibility belongs to the owner, so both
 * buttons only call back.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { RadioRow } from '@/ui/form/RadioRow';
import { MainButton } from '@/ui/MainButton';
import { CustomModal } from '@/ui/sheet/CustomModal';

interface BatchOperateModalProps<T> {
  visible: boolean;
  listData: T[];
  handleClose: () => void;
  /** Without an option when none is chosen. The owner closes the sheet. */
  handleConfirm: (option?: T) => void;
}

/** Asks what is to be done with all goods at once; every opening starts without a choice. */
export function BatchOperateModal<T extends { name: string }>(props: BatchOperateModalProps<T>) {
  const { visible, listData, handleClose, handleConfirm } = props;
  // Holds the option's name, with an empty string for no choice. Names must differ: they also
  // serve as row keys, and confirming returns the first option that matches.
  const [chosen, setChosen] = useState('');
  // The component stays mounted while hidden, so the choice must be cleared by hand. The test on
  // `chosen` ends the extra render: once it is empty, nothing more is set.
  if (!visible && chosen) setChosen('');
  return (
    <CustomModal visible={visible} title="批量操作" onRequestClose={handleClose}>
      <View style={styles.content}>
        {listData.map(({ name }) => (
          <RadioRow key={name} title={name} isChosen={name === chosen} onPress={() => setChosen(name)} />
        ))}
        <View style={styles.buttons}>
          <MainButton kind="outlined" title="取消" style={styles.button} onPress={handleClose} />
          <MainButton
            title="确认"
            style={styles.button}
            onPress={() => handleConfirm(listData.find(({ name }) => name === chosen))}
          />
        </View>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  content: { padding: scaleSizeW(32) },
  buttons: { flexDirection: 'row', gap: scaleSizeW(24), marginTop: scaleSizeW(32) },
  button: { flex: 1 },
});
