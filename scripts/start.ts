/*
 * Runs the platform and the Expo app side by side on this computer and ties this process to the
 * app: when the app exits, so does this one. Both ports are checked before anything is started,
 * and the SMS printer is registered before the platform serves, so that no login code goes unseen.
 * The welcome text waits for the app to be served, and the sample pictures are drawn last so that
 * they don't hold it up.
 */
import './lib/settings';
import { spawnSync } from 'node:child_process';
import { networkInterfaces } from 'node:os';
import { onSms } from '@platform/login';
import { drawAhead } from '@platform/pictures/serve';
import { servePlatform } from '@platform/serve';
import { currentWorld } from '@platform/server';
import { refusedSamples } from '@platform/verification/records';
import { sampleAccounts } from '@platform/world';
import { makeQr } from '@/ui/image/qrCells';
import { expo, isFree, untilServing } from './lib/expo';

const ports = { platform: 8790, app: 8081 };

/** The address of this computer in its own network. */
const hostname = () =>
  Object.values(networkInterfaces())
    .flat()
    .find((one) => one?.family === 'IPv4' && !one.internal)?.address ?? 'localhost';

/** macOS and Windows always bring one. */
const lacksChineseFont = () => process.platform === 'linux' && !spawnSync('fc-list', [':lang=zh']).stdout?.length;

function welcome() {
  const phone = `exp://${hostname()}:${ports.app}`;
  // Inside the callback `phone` is the account's number and hides the Expo address above. An
  // 11-digit number without a region gets three spaces, to 14 characters, before the name.
  const accounts = sampleAccounts.map(
    ({ phone, region, name, note }) => `  ${`${region ? `+${region} ` : ''}${phone}`.padEnd(14)}${name}  ${note}`,
  );
  return `
Velquor is running. Ctrl+C stops it.

  In a browser:  http://localhost:${ports.app}
  On a phone in the same network, with Expo Go:  ${phone}

${makeQr(phone).createASCII()}

Log in with one of these numbers; the SMS code then appears here.

${accounts.join('\n')}

Verifications pass after a few seconds. Refused are an identity number, WeChat account or student number
that ends in ${refusedSamples.ending}, and the first peer application of ${refusedSamples.peerPhone}. An invitation code is VQ8801.
`;
}

async function start() {
  for (const port of Object.values(ports)) {
    if (await isFree(port)) continue;
    console.error(`Port ${port} is in use. Stop the program that uses it, maybe another "npm start", and try again.`);
    process.exit(1);
  }
  onSms((number, code) => console.log(`\nSMS to ${number}: ${code}\n`));
  await servePlatform(ports.platform);
  const app = expo(['start', '--port', String(ports.app)]);
  // The code is null when a signal ended the app, so stopping that way counts as success.
  app.once('exit', (code) => process.exit(code ?? 0));
  // These handlers replace Node's own exit on a signal: the app gets it first, and its `exit`
  // event then ends this process.
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.on(signal, () => app.kill(signal));
  await untilServing(ports.app);
  console.log(welcome());
  if (lacksChineseFont())
    console.warn('Texts in the sample pictures need a Chinese font here, such as fonts-noto-cjk.');
  await drawAhead(currentWorld().goods.map(({ front_pic }) => front_pic));
}

start();
