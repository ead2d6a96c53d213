import { standIn } from './hostModule';
import type { PermissionState } from './permissions';

const granted = new Set<string>();

/** A browser asks by itself when a camera or microphone is really used. */
standIn('RNPermissions', {
  check: async (name: string): Promise<PermissionState> => (granted.has(name) ? 'granted' : 'denied'),
  async request(name: string): Promise<PermissionState> {
    granted.add(name);
    return 'granted';
  },
});
