import dayjs from 'dayjs';
import { range } from 'es-toolkit';
import { useState } from 'react';
import { formatDate, getToday } from '@/core/format/date';
import { PickSheet } from '@/ui/picker/PickSheet';
import { Wheel } from '@/ui/picker/Wheel';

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
  /** Comes at the end of every close, so it may only hide the sheet. */
  handleCancel: () => void;
}

const tenYearsAgo = dayjs().subtract(10, 'year').toDate();
const units = ['年', '月', '日'];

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
  const keepInside = (day: dayjs.Dayjs) => (day.isBefore(first) ? first : day.isAfter(last) ? last : day);
  const day = keepInside(dayjs(held));

  const isFirstYear = day.isSame(first, 'year');
  const isLastYear = day.isSame(last, 'year');
  const starts = [
    first.year(),
    isFirstYear ? first.month() + 1 : 1,
    isFirstYear && day.isSame(first, 'month') ? first.date() : 1,
  ];
  const ends = [
    last.year(),
    isLastYear ? last.month() + 1 : 12,
    isLastYear && day.isSame(last, 'month') ? last.date() : day.daysInMonth(),
  ];
  const parts = [day.year(), day.month() + 1, day.date()];

  const turn = (column: number, index: number) => {
    const [year = 0, month = 1, date = 1] = parts.map((part, at) => (at === column ? (starts[at] ?? 0) + index : part));
    const start = dayjs(new Date(year, month - 1, 1));
    setHeld(formatDate(keepInside(start.date(Math.min(date, start.daysInMonth())))));
  };
  const cancel = () => {
    if (date) setHeld(date);
    handleCancel();
  };
  return (
    <PickSheet visible={visible} title="选择日期" onConfirm={() => handleConfirm(formatDate(day))} onCancel={cancel}>
      <Wheel
        columns={starts.map((start, at) => range(start, (ends[at] ?? 0) + 1).map((part) => `${part}${units[at]}`))}
        chosen={parts.map((part, at) => part - (starts[at] ?? 0))}
        onChange={turn}
      />
    </PickSheet>
  );
}
