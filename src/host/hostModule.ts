import { NativeModules } from 'react-native';
import { buildSettings } from '@/core/config';

/** Methods of the phone's side of the app; any of them may be missing. */
// biome-ignore lint/suspicious/noExplicitAny: each caller knows what its own module takes and gives.
type HostMethod = (...args: any[]) => any;
export type HostModule = Record<string, HostMethod | undefined>;

const standIns = new Map<string, HostModule>();
const answers = new Map<string, HostMethod | undefined>();
export const hostCalls: { module: string; method: string; args: unknown[] }[] = [];

/**
 * What stands in for a module where the phone doesn't bring it: in a browser, in tests, in Expo Go. A second call for
 * the same module adds its methods.
 */
export function standIn(name: string, module: HostModule) {
  standIns.set(name, { ...standIns.get(name), ...module });
}

/** A stand-in that only pretends an outcome, such as a payment or a print. A release has none of them. */
export function pretend(name: string, module: HostModule) {
  if (buildSettings.standIns) standIn(name, module);
}

/** For tests: what a method does from now on; `undefined` takes the method away. */
export function answerHost(name: string, method: string, answer: HostMethod | undefined) {
  answers.set(`${name}.${method}`, answer);
}

/** For tests: forgets the answers and the recorded calls. */
export function resetHost() {
  answers.clear();
  hostCalls.length = 0;
}

function recorded(name: string, module: HostModule): HostModule {
  return new Proxy(module, {
    get(target, method: string) {
      const key = `${name}.${method}`;
      const action = answers.has(key) ? answers.get(key) : target[method];
      if (!action) return undefined;
      return (...args: unknown[]) => {
        if (process.env.NODE_ENV === 'test') hostCalls.push({ module: name, method, args });
        return action(...args);
      };
    },
  });
}

const recordedModules = new Map<string, HostModule>();

/**
 * The one door to the app's own modules on the phone. A missing module gives an empty record, so a call of a missing
 * method is written `hostModule(name).method?.()`.
 */
export function hostModule(name: string): HostModule {
  const native = NativeModules[name] as HostModule | undefined;
  if (native) return native;
  let module = recordedModules.get(name);
  if (!module) {
    module = recorded(name, new Proxy({}, { get: (_, method: string) => standIns.get(name)?.[method] }));
    recordedModules.set(name, module);
  }
  return module;
}

/**
 * Calls a method that answers by a promise on some phones, and on others by a callback, which hears what went wrong.
 * React Native refuses a call with an argument too few or too many; the `length` of a phone's method says how many it
 * takes, without the two ends of a promise.
 */
export async function callHost(method: HostMethod | undefined, ...args: unknown[]) {
  if (!method || method.length <= args.length) return method?.(...args);
  return new Promise<void>((resolve, reject) => {
    method(...args, (failure?: unknown) => (failure ? reject(failure) : resolve()));
  });
}
