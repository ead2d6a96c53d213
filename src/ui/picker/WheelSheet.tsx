import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { CustomModal } from '../CustomModal';
import { Touch } from '../Touch';
import { Wheel } from './Wheel';

interface WheelSheetProps {
  visible: boolean;
  title?: string;
  confirmText?: string;
  /** The texts of each column, which may depend on what is chosen in the columns before. */
  columns: string[][] | ((chosen: number[]) => string[][]);
  /** Where the wheels stand at first and after a cancel; left out, they stay as they were left. */
  value?: number[];
  /** What else a turn changes; a row that is gone gives way to the last one in any case. */
  settle?: (chosen: number[], column: number) => number[];
  shares?: number[];
  onConfirm: (chosen: number[]) => void;
  /** Comes at the end of every close, so it may only hide the sheet. */
  onCancel: () => void;
}

const start = [0, 0, 0, 0, 0];

/** Chooses by turning wheels, in a sheet at the bottom edge. */
export function WheelSheet(props: WheelSheetProps) {
  const { visible, title, confirmText = '确认', value = start, settle = (next) => next, onConfirm } = props;
  const [chosen, setChosen] = useState(value);
  const [given, setGiven] = useState(value);
  if (given.join() !== value.join()) {
    setGiven(value);
    setChosen(value);
  }

  const textsFor = (next: number[]) => (typeof props.columns === 'function' ? props.columns(next) : props.columns);
  const keepInside = (next: number[]) =>
    textsFor(next).map((texts, column) => Math.max(0, Math.min(next[column] ?? 0, texts.length - 1)));
  const turn = (column: number, index: number) =>
    setChosen((current) =>
      keepInside(
        settle(
          current.map((one, at) => (at === column ? index : one)),
          column,
        ),
      ),
    );

  const cancel = () => {
    if (props.value) setChosen(props.value);
    props.onCancel();
  };
  const shown = keepInside(chosen);
  return (
    <CustomModal visible={visible} showClose={false} onRequestClose={cancel}>
      <View style={styles.head}>
        <Touch style={styles.button} onPress={cancel}>
          <Text style={styles.cancel}>取消</Text>
        </Touch>
        <Text style={styles.title}>{title}</Text>
        <Touch style={styles.button} onPress={() => onConfirm(shown)}>
          <Text style={styles.confirm}>{confirmText}</Text>
        </Touch>
      </View>
      <Wheel columns={textsFor(shown)} chosen={shown} shares={props.shares} onChange={turn} />
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', height: scaleSizeW(104) },
  button: { minWidth: scaleSizeW(120), padding: scaleSizeW(28) },
  cancel: { color: '#858B9C', fontSize: scaleSizeW(30) },
  title: { color: '#111A34', fontSize: scaleSizeW(32), fontWeight: 'bold' },
  confirm: { color: '#028BFE', fontSize: scaleSizeW(30), fontWeight: '600', textAlign: 'right' },
});
