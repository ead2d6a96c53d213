import { isIOS } from '@/host/platform';

/** "limited": the user has allowed some photos. "denied" is for good: the system asks no more. */
type State = 'undetermined' | 'granted' | 'limited' | 'denied';

const states = new Map<string, State>();
const answers = new Map<string, State>();
/** The permissions about which the system has asked the user. */
export const asked: string[] = [];

/** The user has decided so about a permission, or will when the system asks; whatever isn't named is granted. */
export function playPermission(name: string, state: State, answer = state) {
  states.set(name, state);
  answers.set(name, answer);
}

export function allowAll() {
  states.clear();
  asked.length = 0;
}

const stateOf = (name: string) => states.get(name) ?? 'granted';
export const isGranted = (name: string) => ['granted', 'limited'].includes(stateOf(name));

export function ask(name: string) {
  const state = stateOf(name);
  // Android lets the user choose the photos anew each time.
  if (state !== 'undetermined' && (state !== 'limited' || isIOS())) return;
  asked.push(name);
  states.set(name, answers.get(name) ?? state);
}

/** As all packages of Expo tell it. */
export const answerOf = (name: string) => ({
  status: isGranted(name) ? 'granted' : stateOf(name),
  granted: isGranted(name),
  canAskAgain: stateOf(name) !== 'denied',
});

const shortName = (permission: string) => permission.replace('android.permission.', '');

/** Takes the place of what `PermissionsAndroid` does. */
export const androidPermissions = {
  check: async (permission: string) => isGranted(shortName(permission)),
  async request(permission: string) {
    const name = shortName(permission);
    ask(name);
    return isGranted(name) ? 'granted' : 'never_ask_again';
  },
};
