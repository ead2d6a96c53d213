/*
 * Offers year, month and day on three wheels and hands back the date as text. Wheel positions are
 * indexes, so `initDate` is turned into indexes on the way in and `confirm` turns them back.
 */
import { range } from 'es-toolkit/math/range';
import { useState } from 'react';
import { twoDigits } from '@/core/format/time';
import { WheelSheet } from '@/ui/picker/WheelSheet';

interface MonthDateModalProps {
  visible: boolean;
  /** YYYY-MM-DD or MM-DD. */
  initDate?: string;
  title?: string;
  handleCancel: () => void;
  /** Gets MM-DD when the year is unknown; the owner closes the sheet. */
  handleConfirm: (value: string) => void;
}

/**
 * Day 0 of the following month is the last day of this one: `lengthOf(2023, 2)` gives 28.
 */
const lengthOf = (year: number, month: number) => new Date(year, month, 0).getDate();
const counted = (count: number, unit: string) => range(1, count + 1).map((number) => `${number}${unit}`);

/** Chooses a birthday, whose year may stay unknown. */
export function MonthDateModal({ visible, initDate, title = '选择日期', ...on }: MonthDateModalProps) {
  // Index 0 holds 0, the unknown year; this year and the 100 before it follow.
  const [years] = useState(() => [0, ...range(0, 101).map((back) => new Date().getFullYear() - back)]);
  // Reversed, so a missing year falls off the end: "05-12" gives day 12, month 5, year 0.
  const [day = 1, month = 1, year = 0] = initDate ? initDate.split(/[-/]/).map(Number).reverse() : [];

  const confirm = ([yearAt = 0, monthAt = 0, dayAt = 0]: number[]) => {
    const known = years[yearAt];
    // An unknown year counts as leap year 2024, so February 29 stays possible. Its day wheel runs
    // to 31, and February 31 becomes "02-29".
    const lastDay = lengthOf(known || 2024, monthAt + 1);
    on.handleConfirm(
      [known, twoDigits(monthAt + 1), twoDigits(Math.min(dayAt + 1, lastDay))].filter(Boolean).join('-'),
    );
  };

  return (
    <WheelSheet
      visible={visible}
      title={title}
      confirmText="确认"
      value={[Math.max(0, years.indexOf(year)), month - 1, day - 1]}
      columns={([yearAt = 0, monthAt = 0]) => [
        years.map((one) => (one ? `${one}年` : '未知年份')),
        counted(12, '月'),
        counted(yearAt ? lengthOf(years[yearAt] ?? 0, monthAt + 1) : 31, '日'),
      ]}
      onConfirm={confirm}
      onCancel={on.handleCancel}
    />
  );
}
