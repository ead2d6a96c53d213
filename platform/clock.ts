import { day, timeText } from './world/time';

interface Task {
  due: number;
  act: () => void;
}

let tasks: Task[] = [];
let skipped = 0;
/** Set while the time stands still. */
let heldAt: number | undefined;
/** Set while a task runs: it happens at its own time, however late somebody looks. */
let actingAt: number | undefined;

/** The platform's time, in milliseconds. */
export const now = () => actingAt ?? (heldAt ?? Date.now()) + skipped;

/** Now, in the form of the server's records. */
export const nowText = () => timeText(now());

/** For the dates of sample records; fractions are hours, a negative number lies ahead. */
export const daysAgo = (days: number) => timeText(now() - days * day);

/** How long the other side (expert, reviewer, courier) takes for a step, in seconds. */
export const aMoment = 5;

/** Lets something happen some seconds later. `act` looks at the state again: the user may have cancelled meanwhile. */
export function later(seconds: number, act: () => void) {
  tasks.push({ due: now() + seconds * 1000, act });
  tasks.sort((one, other) => one.due - other.due);
}

/** Does what has become due. The server calls it before every request, so no timer is needed. */
export function catchUp() {
  const until = now();
  for (let task = tasks[0]; task && task.due <= until; task = tasks[0]) {
    tasks.shift();
    actingAt = task.due;
    try {
      task.act();
    } finally {
      actingAt = undefined;
    }
  }
}

/** Moves the clock on by hand. */
export function passTime(seconds = aMoment) {
  skipped += seconds * 1000;
  catchUp();
}

/** For tests: from now on only `passTime` moves the clock. */
export function holdClock() {
  heldAt = Date.now();
}

export function resetClock() {
  tasks = [];
  skipped = 0;
  heldAt = undefined;
}
