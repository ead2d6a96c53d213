import { useEffect, useRef, useState } from 'react';
import { ToastBox } from '@/core/toast';
import { useAwake } from '@/ui/useAwake';
import { failureText } from './printer';

/** Milliseconds between two jobs, in which the printer takes one; 100 labels take 35 seconds. */
const pace = 350;
/** Milliseconds for which the user sees a goods item before its label comes. */
const glance = 150;

interface Work<T> {
  show: (item: T) => void;
  /** Rejects when the label didn't come out. */
  print: (item: T) => Promise<unknown>;
}

/** Prints one item of the list after the other. What a pause or a failure leaves over comes with the next start. */
export function useBatchPrint<T>(list: T[], { show, print }: Work<T>) {
  const taken = useRef(new Set<T>());
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const [count, setCount] = useState(0);
  const [isRunning, setIsRunning] = useState(false);

  const pause = () => {
    clearInterval(timer.current);
    setIsRunning(false);
  };
  useEffect(() => () => clearInterval(timer.current), []);
  useAwake(isRunning);

  const send = async (item: T) => {
    setCount((sent) => sent + 1);
    try {
      await print(item);
    } catch (error) {
      setCount((sent) => sent - 1);
      taken.current.delete(item);
      pause();
      ToastBox.show(failureText(error, '打印失败，请检查打印机'));
    }
  };

  const next = () => {
    const item = list.find((one) => !taken.current.has(one));
    if (item === undefined) return pause();
    taken.current.add(item);
    show(item);
    setTimeout(() => send(item), glance);
  };

  return {
    count,
    isRunning,
    isDone: count === list.length,
    pause,
    start() {
      clearInterval(timer.current);
      timer.current = setInterval(next, pace);
      setIsRunning(true);
    },
  };
}
