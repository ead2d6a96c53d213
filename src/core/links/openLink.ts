import { Linking } from 'react-native';
import { isSpecialAccount } from '../gates/account';
import { goBack, goPage, openPage } from '../navigation/navigation';
import { hasScreen } from '../navigation/registry';
import type { PageRef } from '../navigation/routes';
import { ToastBox } from '../toast';
import { urlIdentify } from './addresses';
import { isOwnPage, isWebAddress } from './hosts';
import { outsideParams } from './outsideParams';

/** Tabs of the bottom bar, by the names that links give them. */
const tabs = new Map([
  ['MainHome', 'Velquor'],
  ['Velquor', 'Velquor'],
  ['Web', 'Web'],
  ['PurchaseTabGoodsList', 'PurchaseTabGoodsList'],
  ['Mine', 'Mine'],
]);

/** Shows a tab, whatever lies above it; false when the user has no such tab. `leave` may ask before that is closed. */
export function openTab(name: string, leave = (goOn: () => void) => goOn()) {
  // The special account sees the chain's stores there; the school opens for it as a screen.
  const screen = name === 'Web' && isSpecialAccount() ? undefined : tabs.get(name);
  if (screen) leave(() => goPage('Tabbar', { screen }));
  return screen !== undefined;
}

export async function openBrowser(url: string) {
  try {
    if (isWebAddress(url)) await Linking.openURL(url);
  } catch {}
}

interface LinkOptions {
  /** Course links open on the own pages made for them. */
  course?: boolean;
  /** Where the pages of others open; left out, in the app. */
  foreign?: 'browser';
  /** The banner that leads to a page, for the page's poster. */
  image?: string;
  /** Asked before a screen opens; false stops. */
  before?: () => boolean | Promise<boolean>;
}

/** Opens what the server names in a banner, a notice or a post: a page, a tab, a screen, or just a text to show. */
export async function openLink(page: PageRef, target: unknown, params?: object, options: LinkOptions = {}) {
  if (typeof target !== 'string') return;
  if (/^[\u4e00-\u9fff]/.test(target)) return ToastBox.show(target);
  if (isWebAddress(target)) {
    if (options.foreign === 'browser' && !isOwnPage(target)) return openBrowser(target);
    return openPage(page, 'WebView', { url: options.course ? urlIdentify(target) : target, image: options.image });
  }
  if (openTab(target === 'PurchaseGoodsList' ? 'PurchaseTabGoodsList' : target)) return;
  if (target === 'ConversationListView') {
    goBack(Number.POSITIVE_INFINITY);
    return goPage(target, outsideParams(target, params));
  }
  if (hasScreen(target) && (await (options.before?.() ?? true))) openPage(page, target, outsideParams(target, params));
}
