/*
 * Turns a time text into wheel values and back. "09:05:00" is split into 9, 5 and 0, which are
 * also positions in the columns as those start at zero, and the choice is padded and joined again.
 * Without a date it opens at nine.
 */
import { range } from 'es-toolkit/math/range';
import { twoDigits } from '@/core/format/time';
import { WheelSheet } from '@/ui/picker/WheelSheet';

interface TimeModalProps {
  visible: boolean;
  /** "HH:mm:ss". */
  date?: string;
  handleCancel: () => void;
  handleConfirm: (time: string) => void;
}

const counted = (count: number, unit: string) => range(count).map((number) => twoDigits(number) + unit);
const columns = [counted(24, '时'), counted(60, '分'), counted(60, '秒')];

/** Chooses a time of day. */
export const TimeModal = ({ visible, date, handleCancel, handleConfirm }: TimeModalProps) => (
  <WheelSheet
    visible={visible}
    title="选择时间"
    confirmText="确认"
    columns={columns}
    value={(date || '09:00:00').split(':').map(Number)}
    onConfirm={(chosen) => handleConfirm(chosen.map(twoDigits).join(':'))}
    onCancel={handleCancel}
  />
);
