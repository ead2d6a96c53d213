import { mapValues } from 'es-toolkit/object/mapValues';
import { isPlainObject } from 'es-toolkit/predicate/isPlainObject';
import { servedFrom } from '@/host/servedFrom';
import { readSettings, type Settings } from './settings';

/** The settings of this build; they never change at run time. */
const settings = readSettings(process.env.EXPO_PUBLIC_SETTINGS);

/** "localhost" in a setting means the computer that serves this app, also when a phone or another computer opens it. */
function reach<T>(value: T): T {
  if (isPlainObject(value)) return mapValues(value, reach) as T;
  return (typeof value === 'string' ? value.replace('//localhost', `//${servedFrom()}`) : value) as T;
}

const reached = Object.fromEntries(Object.entries(settings).map(([key, value]) => [key, reach(value)])) as Settings;

/** Addresses of the outside services. */
export const AppConfig = {
  baseUrl: reached.baseUrl,
  baseUrl2: reached.baseUrl2,
  cdnUrl: reached.cdnUrl,
  cdnUrlTest: reached.cdnUrlTest,
  cdnUrlAccount: reached.cdnUrlAccount,
  bucket: reached.bucket,
  bucketTest: reached.bucketTest,
  bucketAccount: reached.bucketAccount,
  htmlUrl: reached.htmlUrl,
  TIMAppID: reached.TIMAppID,
  liveAppID: reached.liveAppID,
};

/** A build for developers: the test variants of programs and pages, and the developers' screens. */
export const isDebug = __DEV__ || settings.isDebug;

/** Everything else that a build sets: program ids, phone numbers, outside addresses, pictures. */
export const buildSettings = reached;
