import { useState } from 'react';
import { PickSheet } from './PickSheet';
import { Wheel } from './Wheel';

interface WheelSheetProps {
  visible: boolean;
  title?: string;
  confirmText?: string;
  /** The texts of each column, which may depend on what is chosen in the columns before. */
  columns: string[][] | ((chosen: number[]) => string[][]);
  /** Where the wheels stand at first and after a cancel; left out, where they were last confirmed. */
  value?: number[];
  /** What else a turn changes; a row that is gone gives way to the last one in any case. */
  settle?: (chosen: number[], column: number) => number[];
  shares?: number[];
  onConfirm: (chosen: number[]) => void;
  /** Called at the end of every close, also after a choice, so it may only hide the sheet. */
  onCancel: () => void;
}

const start = [0, 0, 0, 0, 0];

/** Chooses by turning wheels, in a sheet at the bottom edge. */
export function WheelSheet(props: WheelSheetProps) {
  const { visible, title, confirmText, value = start, settle = (next) => next, onConfirm } = props;
  const [chosen, setChosen] = useState(value);
  const [kept, setKept] = useState({ value, confirmed: value });
  if (kept.value.join() !== value.join()) {
    setKept({ value, confirmed: value });
    setChosen(value);
  }

  const textsFor = (next: number[]) => (typeof props.columns === 'function' ? props.columns(next) : props.columns);
  const keepInside = (next: number[]) =>
    textsFor(next).map((texts, column) => Math.max(0, Math.min(next[column] ?? 0, texts.length - 1)));
  const turn = (column: number, index: number) =>
    setChosen((current) =>
      settle(
        current.map((one, at) => (at === column ? index : one)),
        column,
      ),
    );

  const shown = keepInside(chosen);
  const confirm = () => {
    if (!props.value) setKept({ value, confirmed: shown });
    onConfirm(shown);
  };
  const cancel = () => {
    setChosen(kept.confirmed);
    props.onCancel();
  };
  return (
    <PickSheet visible={visible} title={title} confirmText={confirmText} onConfirm={confirm} onCancel={cancel}>
      <Wheel columns={textsFor(shown)} chosen={shown} shares={props.shares} onChange={turn} />
    </PickSheet>
  );
}
