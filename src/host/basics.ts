import { buildSettings } from '@/core/config';
import { expo } from '../../app.json';
import './hostPages';
import { type HostModule, pretend, standIn } from './hostModule';
import './oneClick';

const versions: HostModule = {
  fetchAppVersion: (callback: (app: string, business: string) => void) => callback(expo.version, expo.version),
};
const nothing = () => undefined;

standIn('RNKeyAccessManager', {
  getEncryptKey: async () => buildSettings.signingKey,
  getDecryptKey: async () => buildSettings.decryptionKey,
});
standIn('RNToolsManager', versions);
standIn('RNVersionHelper', versions);
pretend('RNJPushManager', {
  setAlias: nothing,
  getRegistrationID: (callback: (rid: string) => void) => callback('local-registration-id'),
  logout: nothing,
});
standIn('RNAnalytic', {
  event: nothing,
  onEvent: nothing,
  eventParam: nothing,
  onEventWithMap: nothing,
  beginLogPageView: nothing,
  endLogPageView: nothing,
  beginEvent: nothing,
  endEvent: nothing,
  submitPolicy: nothing,
});
