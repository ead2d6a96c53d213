/*
 * Runs Expo's command line as a child process, and answers two questions about ports: whether one
 * is free, and when a dev server has come up on it.
 */
import { type SpawnOptions, spawn } from 'node:child_process';
import { createServer } from 'node:net';
import path from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';

/** Runs a command of Expo's, without its look-ups in the network. */
export const expo = (args: string[], options: SpawnOptions = {}) =>
  spawn(process.execPath, [path.resolve('node_modules/expo/bin/cli'), ...args], {
    stdio: 'inherit',
    ...options,
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_QR_CODE: '1', ...options.env },
  });

export const isFree = (port: number) =>
  new Promise<boolean>((resolve) => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, () => server.close(() => resolve(true)));
  });

/** Waits until the app's dev server answers. */
export async function untilServing(port: number, seconds = 60) {
  // A refused connection means "not yet", just like an answer that isn't ok.
  const isServing = () =>
    fetch(`http://localhost:${port}/status`).then(
      ({ ok }) => ok,
      () => false,
    );
  // The limit is looked at only after a failed try, so a server that already answers passes even
  // with 0 seconds.
  for (const end = Date.now() + seconds * 1000; !(await isServing()); await sleep(200)) {
    if (Date.now() > end) throw new Error('The dev server of the app does not start.');
  }
}
