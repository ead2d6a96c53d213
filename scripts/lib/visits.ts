import path from 'node:path';
import type { SampleAccount } from '@platform/login';
import { areaFolders, loginOf, paramsOf, type Sample, samplesIn } from '@test/samples';
import type { Page } from 'playwright-core';
import type { ScreenTable } from '@/core/navigation/routes';
import { handsOn } from '../../e2e/hands';
import { logIn } from '../../e2e/logIn';

/** The login and tablet mode have stacks of their own, and the tabs lie below every screen. */
const elsewhere = ['features/login', 'features/pad', 'shell'];
/** Registered, but `goPage` turns to the tab of this name, which never closes. */
const tab = 'Web';

/** One opening of a screen. */
export interface Visit {
  name: string;
  /** As JSON, in which "()" stands for a function. */
  params: string;
}

function screensIn(folder: string) {
  const exported: Record<string, ScreenTable> = require(path.resolve('src', folder, 'routes.ts'));
  const entries = Object.values(exported).flatMap((table) => Object.entries(table));
  return entries.filter(([name, entry]) => entry?.screen && !entry.dev && name !== tab).map(([name]) => name);
}

/** The owner's first state of a screen, unless all are of others. */
export const usualOf = (states: Sample[]) => [states.find(({ as = 'owner' }) => as === 'owner') ?? states[0] ?? {}];

/** The screens of these areas, or of all, by the account that opens them, in the states that `pick` takes. */
export async function planVisits(areas: string[], pick: (states: Sample[]) => Sample[]) {
  const visits = new Map<SampleAccount, Visit[]>();
  const isWanted = (folder: string) => areas.length === 0 || areas.some((area) => `/${folder}/`.includes(`/${area}/`));
  for (const folder of areaFolders().filter((folder) => !elsewhere.includes(folder) && isWanted(folder))) {
    for (const name of screensIn(folder)) {
      for (const sample of pick(Object.values(samplesIn(folder)[name] ?? {}))) {
        const { as = 'owner' } = sample;
        try {
          if (as === 'nobody') throw new Error('It has no sample of a signed-in user.');
          const given = (await paramsOf(sample)) ?? {};
          const params = JSON.stringify(given, (_, value) => (typeof value === 'function' ? '()' : value));
          visits.set(as, [...(visits.get(as) ?? []), { name, params }]);
        } catch (error) {
          console.log(`${name} is left out. ${(error as Error).message}`);
        }
      }
    }
  }
  if (visits.size === 0) throw new Error('There is no screen to open.');
  return visits;
}

export async function signIn(page: Page, address: string, account: SampleAccount) {
  await page.goto(address);
  const { phone, shop } = await loginOf(account);
  await logIn(page, phone);
  if (shop) await handsOn(page).tap(new RegExp(`^${shop}`));
  await page.getByRole('tab').first().waitFor();
  // The app fetches its likeliest screens meanwhile, as it does while a user looks at the home.
  await page.waitForTimeout(5000);
}

/** Runs in the page: a question, like that for a permission, lies above all screens until it is answered. */
export function cancelQuestion() {
  const buttons = [...document.querySelectorAll<HTMLElement>('[aria-modal] [role=button]')];
  buttons.find(({ textContent }) => textContent === '取消')?.click();
}
