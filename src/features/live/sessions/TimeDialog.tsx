/*
 * Picks a start time on three wheels for day, hour and minute. The given time becomes three wheel
 * positions counted from `today`, and the confirmed positions are added to the same `today` and
 * formatted back into text.
 */
import dayjs from 'dayjs';
import { useState } from 'react';
import { WheelSheet } from '@/ui/picker/WheelSheet';
import { isAbroad, nowInChina } from './application';

/**
 * Counting starts at zero, so a position is also its value: position 7 of the hours is "07时".
 */
const twoDigits = (count: number, unit: string) =>
  Array.from({ length: count }, (_, at) => `${String(at).padStart(2, '0')}${unit}`);

interface TimeDialogProps {
  visible: boolean;
  /** "YYYY-MM-DD HH:mm", or empty. */
  time: string;
  handleConfirm: (time: string) => void;
  handleCancel: () => void;
}

/** A minute of the next thirty days, in China's time. */
export function TimeDialog({ visible, time, handleConfirm, handleCancel }: TimeDialogProps) {
  // Each opening counts from its own moment: a form may stay open overnight.
  const [opening, setOpening] = useState(() => ({ visible, at: nowInChina() }));
  // State set while rendering makes React render again at once, and the comparison ends the loop.
  // Closing keeps the old moment, so the days don't shift then.
  if (opening.visible !== visible) setOpening({ visible, at: visible ? nowInChina() : opening.at });
  const today = opening.at.startOf('day');
  // At 23:45 the proposal is 00:15 tomorrow, day position 1; a time before today is held at 0.
  const start = time ? dayjs(time) : opening.at.add(30, 'minute');
  const days = Array.from({ length: 31 }, (_, at) => (at === 0 ? '今天' : today.add(at, 'day').format('M月D日')));
  return (
    <WheelSheet
      visible={visible}
      title={isAbroad() ? '预期开播时间(北京时间)' : '预期开播时间'}
      columns={[days, twoDigits(24, '时'), twoDigits(60, '分')]}
      value={[Math.max(0, start.diff(today, 'day')), start.hour(), start.minute()]}
      onConfirm={([day = 0, hour = 0, minute = 0]) =>
        handleConfirm(today.add(day, 'day').hour(hour).minute(minute).format('YYYY-MM-DD HH:mm'))
      }
      onCancel={handleCancel}
    />
  );
}
