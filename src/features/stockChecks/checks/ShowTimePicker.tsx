import { useState } from 'react';
import { WheelSheet } from '@/ui/picker/WheelSheet';
import { timeOn, wheelsFrom } from './endTime';

interface ShowTimePickerProps {
  onTapCancel: () => void;
  /** Gets an ISO text in UTC. */
  onTapConfirm: (time: string) => void;
}

/** Chooses a time in the next seven days; it is open as long as it is drawn. */
export function ShowTimePicker({ onTapCancel, onTapConfirm }: ShowTimePickerProps) {
  const [now] = useState(() => new Date());
  const wheels = wheelsFrom(now);
  const correctDay = (chosen: number[]) => {
    const place = wheels[2]?.indexOf(timeOn(wheels, chosen).getDate()) ?? -1;
    return chosen.map((old, column) => (column === 2 && place >= 0 ? place : old));
  };
  return (
    <WheelSheet
      visible
      confirmText="确定"
      columns={wheels.map((wheel, at) =>
        wheel.map((number) => `${at === 4 && !number ? '00' : number}${'年月日时分'[at]}`),
      )}
      value={[0, 0, 0, now.getHours(), Math.floor(now.getMinutes() / 15)]}
      settle={correctDay}
      onCancel={onTapCancel}
      onConfirm={(chosen) => {
        onTapCancel();
        onTapConfirm(timeOn(wheels, chosen).toISOString());
      }}
    />
  );
}
