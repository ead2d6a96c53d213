import { type SpawnOptions, spawn } from 'node:child_process';
import { setTimeout as sleep } from 'node:timers/promises';

const cli = 'node_modules/expo/bin/cli';

/** Runs a command of Expo's, without its look-ups in the network. */
export const expo = (args: string[], options: SpawnOptions = {}) =>
  spawn(process.execPath, [cli, ...args], {
    stdio: 'inherit',
    ...options,
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', EXPO_NO_QR_CODE: '1', ...options.env },
  });

export const isServing = (port: number) =>
  fetch(`http://localhost:${port}/status`).then(
    async (response) => (await response.text()).includes('running'),
    () => false,
  );

/** Waits until the app's dev server answers. */
export async function untilServing(port: number) {
  while (!(await isServing(port))) await sleep(200);
}
