import { useState } from 'react';
import { getToday } from './format/date';
import { useEverySecond } from './navigation/useInFront';

/** Today's date, also on a screen that stays open overnight. */
export function useToday() {
  const [today, setToday] = useState(getToday);
  useEverySecond(() => setToday(getToday()));
  return today;
}
