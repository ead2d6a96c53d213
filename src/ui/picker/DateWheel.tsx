import dayjs, { type Dayjs } from 'dayjs';
import { range } from 'es-toolkit/math/range';
import { useRef } from 'react';
import { formatDate } from '@/core/format/date';
import { Wheel } from './Wheel';

interface DateWheelProps {
  /** "YYYY-MM-DD". */
  date: string;
  /** The earliest and the latest day that can be chosen. */
  first: Dayjs;
  last: Dayjs;
  onChange: (date: string) => void;
}

const units = ['年', '月', '日'];

export const keepInside = (day: Dayjs, first: Dayjs, last: Dayjs) =>
  day.isBefore(first) ? first : day.isAfter(last) ? last : day;

/** Wheels for year, month and day, which offer only the days there are. */
export function DateWheel({ date, first, last, onChange }: DateWheelProps) {
  const day = keepInside(dayjs(date), first, last);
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

  /** The number of the day that was chosen, which a shorter month can't show. */
  const wanted = useRef(0);
  const turn = (column: number, index: number) => {
    const [year = 0, month = 1, number = 1] = parts.map((part, at) =>
      at === column ? (starts[at] ?? 0) + index : part,
    );
    // Whoever flings the months past February keeps the 31st.
    if (column === 2 || number !== Math.min(wanted.current, day.daysInMonth())) wanted.current = number;
    const start = dayjs(new Date(year, month - 1, 1));
    onChange(formatDate(keepInside(start.date(Math.min(wanted.current, start.daysInMonth())), first, last)));
  };

  return (
    <Wheel
      columns={starts.map((start, at) => range(start, (ends[at] ?? 0) + 1).map((part) => `${part}${units[at]}`))}
      chosen={parts.map((part, at) => part - (starts[at] ?? 0))}
      onChange={turn}
    />
  );
}
