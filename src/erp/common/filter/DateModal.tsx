import dayjs from 'dayjs';
import { useState } from 'react';
import { formatDate, getToday } from '@/core/format/date';
import { DateWheel, keepInside } from '@/ui/picker/DateWheel';
import { PickSheet } from '@/ui/picker/PickSheet';

interface DateModalProps {
  visible: boolean;
  /** "YYYY-MM-DD"; while it is empty, the wheels stay as they were left. */
  date?: string;
  /** Left out: ten years ago. */
  minDate?: string | Date;
  /** Left out: today. */
  maxDate?: string | Date;
  notMinDate?: boolean;
  notMaxDate?: boolean;
  handleConfirm: (date: string) => void;
  /** Called at the end of every close, also after a choice, so it may only hide the sheet. */
  handleCancel: () => void;
}

const tenYearsAgo = dayjs().subtract(10, 'year').toDate();

/** Chooses a day. */
export function DateModal(props: DateModalProps) {
  const { visible, date, minDate = tenYearsAgo, maxDate, notMinDate, notMaxDate, handleConfirm, handleCancel } = props;
  const [held, setHeld] = useState(date || getToday());
  const [given, setGiven] = useState(date);
  if (given !== date) {
    setGiven(date);
    if (date) setHeld(date);
  }

  const first = dayjs(notMinDate ? '1900-01-01' : minDate).startOf('day');
  const last = dayjs(notMaxDate ? '2100-12-31' : maxDate).startOf('day');
  const day = formatDate(keepInside(dayjs(held), first, last));

  const cancel = () => {
    if (date) setHeld(date);
    handleCancel();
  };

  return (
    <PickSheet visible={visible} title="选择日期" onConfirm={() => handleConfirm(day)} onCancel={cancel}>
      <DateWheel date={day} first={first} last={last} onChange={setHeld} />
    </PickSheet>
  );
}
