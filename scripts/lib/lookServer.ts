import { spawn } from 'node:child_process';
import { existsSync, openSync, readFileSync, rmSync, statSync, utimesSync, writeFileSync } from 'node:fs';
import { type AddressInfo, createServer } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import { expo, untilServing } from './expo';

/** Holds the port of this copy's server. The server lives while the file is there and has been touched lately. */
const lease = 'look/server.port';
const idleLimit = 5 * 60_000;

const leasedPort = () => (existsSync(lease) ? Number(readFileSync(lease, 'utf8')) : undefined);
const leaseAge = () => Date.now() - (statSync(lease, { throwIfNoEntry: false })?.mtimeMs ?? 0);

const freePort = () =>
  new Promise<number>((resolve) => {
    const server = createServer().listen(0, () => {
      const { port } = server.address() as AddressInfo;
      server.close(() => resolve(port));
    });
  });

export const stopApp = () => rmSync(lease, { force: true });

function startApp(port: number) {
  try {
    writeFileSync(lease, String(port), { flag: 'wx' });
  } catch {
    // Another picture is being taken, and came first.
    return;
  }
  console.log('Starting the app; the next pictures come at once.');
  const log = openSync('look/server.log', 'w');
  const args = [...process.execArgv, __filename, String(port)];
  spawn(process.execPath, args, { detached: true, stdio: ['ignore', log, log] }).unref();
}

/** The port of the app's dev server, which stays as long as this process does and five minutes more. */
export async function ensureApp() {
  if (existsSync(lease) && leaseAge() > idleLimit - 5000) stopApp();
  if (!existsSync(lease)) startApp(await freePort());
  const renew = () => existsSync(lease) && utimesSync(lease, new Date(), new Date());
  renew();
  setInterval(renew, 10_000).unref();
  const port = leasedPort() ?? 0;
  await untilServing(port, 120).catch((error) => {
    stopApp();
    throw error;
  });
  return port;
}

async function serveWhileLeased(port: number) {
  // The example's settings, as the platform of the pictures has them: others may lead to a real server.
  process.env.EXPO_PUBLIC_SETTINGS = '{}';
  const server = expo(['start', '--port', String(port), '--max-workers', '2']);
  const isRunning = () => server.exitCode === null && server.signalCode === null;
  while (isRunning() && leasedPort() === port && leaseAge() < idleLimit) await sleep(500);
  if (leasedPort() === port) stopApp();
  // The whole group: this process, the server and its workers.
  process.kill(process.platform === 'win32' ? (server.pid ?? process.pid) : -process.pid);
}

if (require.main === module) serveWhileLeased(Number(process.argv[2]));
