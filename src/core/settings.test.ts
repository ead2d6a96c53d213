/*
 * Checks which settings a release may carry, then how the app behaves under them. A full set of
 * release values is built from the example's own names, so that a refusal case only has to spoil
 * one or two entries. The later tests load their modules afresh, since the settings must be in
 * place before anything that reads them is imported.
 */
import example from '../../settings.example.json';
import { readSettings } from './settings';

/**
 * Booleans turn false, which answers `standIns` too.
 */
const own = Object.entries(example).map(([name, value]) => [
  name,
  typeof value === 'boolean' ? false : Array.isArray(value) ? ['course.shop.cn'] : `https://shop.cn/${name}/`,
]);
/**
 * The two CDN hosts differ from those of `htmlUrl` and `xianyuBindSite` and lie outside
 * course.shop.cn; otherwise `refuseUnsafe` would reject the set before a case changes it.
 */
const release = {
  ...Object.fromEntries(own),
  baseUrl: 'https://api.devon.cn/',
  cdnUrl: 'https://img.shop.cn/',
  cdnUrlAccount: 'https://account.shop.cn/',
  htmlUrlTest: 'https://test.shop.cn/#',
  xianyuBindSite: 'https://bind.shop.cn/site',
  xianyuBindSiteTest: 'https://test.shop.cn/site',
  xianyuPartnerSiteTest: 'https://test.shop.cn/partner',
};

// Messages match as substrings: "own: " before and the full stop after pin down the whole list of
// names, which follows the example's order, not that of the change.
test.each([
  [{ signingKey: undefined }, 'own: signingKey.'],
  [{ decryptionKey: example.decryptionKey, TIMAppID: undefined }, 'own: TIMAppID, decryptionKey.'],
  [{ cdnUrl: 'http://localhost:9000/' }, 'own: cdnUrl.'],
  [{ courseHosts: ['course.shop.cn', ...example.courseHosts] }, 'own: courseHosts.'],
  [{ standIns: undefined }, 'Set "standIns"'],
  [{ standIns: 'false' }, 'Set "standIns"'],
  [{ isDebug: true }, '"isDebug" must be false'],
  [{ baseUrl: 'http://api.shop.cn/' }, '"baseUrl" must begin with https'],
  [{ baseUrl2: 'http://api.shop.cn/' }, '"baseUrl2" must begin with https'],
  [{ cdnUrl: 'https://Shop.cn:443/media/' }, '"cdnUrl" needs a host of its own'],
  [{ cdnUrl: 'https://img.course.shop.cn/' }, '"cdnUrl" needs a host of its own'],
  [{ cdnUrlAccount: 'https://bind.shop.cn/account/' }, '"cdnUrlAccount" needs a host of its own'],
])('a release with %j is refused', (change, message) => {
  // `JSON.stringify` drops undefined entries, so `undefined` here means a name that the build left
  // out, and the example's value shows through.
  expect(() => readSettings(JSON.stringify({ ...release, ...change }))).toThrow(message);
});

test('a release pretends nothing and trusts no test site', async () => {
  jest.replaceProperty(process, 'env', { ...process.env, EXPO_PUBLIC_SETTINGS: JSON.stringify(release) });
  await jest.isolateModulesAsync(async () => {
    await Promise.all([import('@/host/basics'), import('@/host/wallets')]);
    const { printArray } = await import('@/erp/common/print/printer');
    const { hostModule } = await import('@/host/hostModule');
    const { mayHoldToken } = await import('./links/hosts');
    expect([
      hostModule('WeChat').isWXAppInstalled,
      hostModule('WeChat').pay,
      hostModule('RNAlipayManager').payWithOrderStr,
      hostModule('RNAliAutoLoginManager').getLoginToken,
      hostModule('RNJPushManager').getRegistrationID,
      hostModule('RNPrinter').connectPrinter,
    ]).toEqual(Array(6).fill(undefined));
    await expect(printArray([], { width: 1, height: 1 }, 1, 1)).rejects.toThrow();
    expect(await hostModule('RNKeyAccessManager').getEncryptKey?.()).toBe(release.signingKey);
    // `readSettings` has overwritten `htmlUrlTest` with `htmlUrl`, so the test host given above is
    // no longer known.
    expect(['https://shop.cn/', 'https://test.shop.cn/'].map(mayHoldToken)).toEqual([true, false]);
    const { authorizeUrl, bindingOrigin } = await import('@/features/marketplace/shops/binding');
    expect(bindingOrigin).toBe('https://bind.shop.cn');
    expect((await import('@/ui/share/wechat')).isDevServer).toBe(false);
    // Uploads may lie on the API's host.
    expect(mayHoldToken(release.baseUrl)).toBe(false);
    expect(authorizeUrl({ appid: 'a', is_authorize: 0, member_price: 1 })).not.toContain('test.shop.cn');
  });
});

test.each([
  ['https://shop.cn/', 'http://shop.cn/', false],
  ['https://shop.cn/', 'http://localhost:8790/', false],
  ['http://localhost:8790/h5/#', 'http://localhost:8790/h5/', true],
])('over http a release with its site at %s trusts %s: %s', async (htmlUrl, url, isTrusted) => {
  await jest.isolateModulesAsync(async () => {
    const config = await import('./config');
    // `doMock` affects only later imports: the real config is loaded before it, the hosts after
    // it.
    jest.doMock('./config', () => ({
      ...config,
      isDebug: false,
      AppConfig: { htmlUrl },
      buildSettings: { ...config.buildSettings, htmlUrlTest: htmlUrl },
    }));
    const { mayHoldToken } = await import('./links/hosts');
    jest.dontMock('./config');
    expect(mayHoldToken(url)).toBe(isTrusted);
  });
});
