/*
 * Feeds damaged and misleading input to the ways by which a notification or link can open
 * something, and checks that the screens stay as they were. The first test combines each bad value
 * with the fields that decide what opens and sends the results through the native events and the
 * link functions. The other two check addresses: which may receive the session token, and which
 * pictures may be shown. They share the bad texts and a list of addresses that resemble a real
 * host.
 */
import { renderScreen } from '@test/render';
import { act, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { AppConfig, buildSettings } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import {
  isOwnPage,
  mayHoldToken,
  openCustomUrl,
  openLink,
  ownPicture,
  parseCustomUrl,
  touchLink,
  urlIdentify,
} from '@/core/links';
import { navigationRef } from '@/core/navigation/navigation';
import { registerScreens } from '@/core/navigation/registry';

/**
 * Each text aims at a different step. A lone percent sign makes decodeURIComponent throw, %253A
 * turns into a colon only when decoded twice, and names such as constructor are found on plain
 * objects though nobody registered them.
 */
const hostileTexts = [
  '',
  ' ',
  '0',
  'null',
  '{"',
  '{"address_url":',
  '"text"',
  '[[[]]]',
  '%',
  '%E0%A4%A',
  '\u0000',
  '://',
  '://?&=&==',
  'NoSuchScreen',
  '起点',
  'Login',
  'FillForm',
  'constructor',
  'toString',
  '__proto__',
  'hasOwnProperty',
  'javascript:alert(1)',
  ' javascript:alert(1)',
  'java\nscript:alert(1)',
  'javascript%3Aalert(1)',
  'javascript%253Aalert(1)',
  'javascript://h5.example.com/%0aalert(1)',
  'data:text/html,<script>alert(1)</script>',
  'file:///etc/passwd',
  'content://com.android.contacts',
  'intent://scan/#Intent;scheme=zxing;end',
  'blob:https://a.example/1',
  'vbscript:x',
  'about:blank',
  'tel:110',
  'http:',
  'http:///',
  'https://',
  '//a.example/',
  '\\\\a.example\\share',
  'x'.repeat(100_000),
];

/**
 * Turning this into a string throws, since neither toString nor valueOf can be called.
 * JSON.stringify ignores a toJSON that is no function, so the object still travels as JSON.
 */
const broken = { toString: 1, valueOf: 1, toJSON: 1 };
const damaged: unknown[] = [
  ...hostileTexts,
  undefined,
  null,
  true,
  0,
  -1,
  Number.NaN,
  [],
  [[]],
  [{ address_url: 'Community' }],
  {},
  { length: -1 },
  broken,
];

/** Every damaged value in the place of each field that decides what opens. */
const payloads = damaged.flatMap((value) => [
  value,
  { address_url: value },
  { address_url: value, type: 'ad', adId: value },
  { address_url: 'WebView', url: value },
  { address_url: 'WebView', url: value, setup: { url: value } },
  { official: value, setup: value },
  { official: { address_url: value }, setup: value },
  { UIApplicationLaunchOptionsRemoteNotificationKey: value },
  { type: value, data: value },
  { type: 186, data: value },
  { type: 186, data: { url: value } },
  { type: 1111, data: { stock_code: typeof value === 'string' ? undefined : value } },
  { EPush: 1, f: typeof value === 'string' ? undefined : value },
  { id: typeof value === 'string' ? undefined : value },
]);

test('nothing damaged or hostile opens or breaks anything', async () => {
  const openURL = jest.spyOn(Linking, 'openURL');
  await renderScreen('Tabbar');
  const screen = () => null;
  // Puts empty screens behind these two names, so that a payload which wrongly opens one would add
  // a route.
  registerScreens({ WebView: { screen }, Community: { screen } });
  const routes = () => navigationRef.value?.getRootState()?.routes.map(({ name }) => name);
  const before = routes();
  const page = { props: {} };

  await act(async () => {
    for (const payload of payloads) {
      for (const event of ['synchronizePush', 'pushIM', 'NotificationComes']) {
        nativeEmitter.emit(event, payload);
        // The same payload goes out as an object and as JSON text, because listeners may meet
        // either form.
        nativeEmitter.emit(event, JSON.stringify(payload));
      }
      // Lets promise callbacks that are already due run before the next payload comes.
      await null;
    }
    for (const value of damaged) {
      nativeEmitter.emit('loadUrl', value);
      await openLink(page, value);
    }
    for (const text of hostileTexts) {
      nativeEmitter.emit('toIdentifyDetail', text);
      await openCustomUrl(page, text);
      await openCustomUrl(page, `tosvi://${text}?id=1`);
      await touchLink(text, page);
      expect(urlIdentify(text)).toBe(text);
      expect(Object.values(parseCustomUrl(text).params).every((one) => typeof one === 'string')).toBe(true);
    }
  });
  // Guards against a list that has shrunk unnoticed: 41 texts and 12 other values in 14 shapes
  // make 742 payloads.
  expect(payloads.length).toBeGreaterThan(300);
  expect(routes()).toEqual(before);
  expect(openURL).not.toHaveBeenCalled();

  // A sound push must still open its screen. Otherwise the test would also pass if the listeners
  // had stopped working or had not been there at all.
  nativeEmitter.emit('synchronizePush', '{"address_url":"Community"}');
  await waitFor(() => expect(routes()).toHaveLength(3));
});

/** Addresses that look like one of `host`, or lead to it in a way that can't be trusted. */
const lookAlikes = (host: string) => [
  host,
  `//${host}/`,
  `ftp://${host}/`,
  `https:${host}`,
  `https:/${host}/`,
  `https:\\\\${host}\\`,
  ` https://${host}/`,
  `javascript://${host}/%0aalert(1)`,
  `https://${host}.evil.example/`,
  `https://evil-${host}/`,
  `https://evil.example/${host}`,
  `https://evil.example/?${host}`,
  `https://evil.example#${host}`,
  `https://evil.example/https://${host}/`,
  `https://${host}@evil.example/`,
  `https://${host}:x@evil.example/`,
  `https://evil.example\\@${host}/`,
  `https://${host}\\@evil.example/`,
  `https://${host}\\.evil.example/`,
  `https://${host}\t.evil.example/`,
  `https://${host}\n.evil.example/`,
  `https://${host}%2f.evil.example/`,
  `https://${host}%00.evil.example/`,
  `https://${host}。evil.example/`,
  `https://${host}:443.evil.example/`,
  `https://${host}./`,
  `https://${host.replace('o', 'о')}/`,
];

test('only the own pages and the course platform get the session token', () => {
  const [own = '', course = ''] = [AppConfig.htmlUrl.split('/')[2], buildSettings.courseHosts[0]];
  for (const host of [own, course]) {
    for (const url of [`https://${host}`, `https://${host}/#/pages/x?a=1`, `HTTPS://${host.toUpperCase()}?x`]) {
      // The address stands in both arrays so that a failed comparison names it. A course host may
      // hold the token but is not an own page.
      expect([url, mayHoldToken(url), isOwnPage(url)]).toEqual([url, true, host === own]);
    }
    for (const url of [...lookAlikes(host), ...hostileTexts]) {
      expect([url, mayHoldToken(url), isOwnPage(url)]).toEqual([url, false, false]);
    }
  }
  // Subdomains count for the course platform but not for the own host.
  expect(mayHoldToken(`https://shop.${course}/`)).toBe(true);
  expect(mayHoldToken(`https://shop.${own}/`)).toBe(false);
});

test('a sender can have pictures shown from the platform’s hosts only', () => {
  for (const host of [AppConfig.cdnUrl.split('/')[2] ?? '', buildSettings.pictureHosts[0] ?? '']) {
    // For pictures plain http is accepted as well, and the address comes back unchanged. A refused
    // address gives undefined.
    for (const url of [`https://${host}/a.jpg`, `http://${host}/a.jpg`]) expect(ownPicture(url)).toBe(url);
    for (const url of [...lookAlikes(host), ...hostileTexts]) expect([url, ownPicture(url)]).toEqual([url, undefined]);
  }
});
