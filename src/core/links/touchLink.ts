import { buildSettings } from '../config';
import { getParameterByName } from '../format/text';
import { openPage } from '../navigation/navigation';
import type { PageRef } from '../navigation/routes';
import { withoutInvitation } from './addresses';
import { isWebAddress } from './hosts';
import { openBrowser } from './openLink';

const asPage = (url: string) => ({ url });
const byId = (url: string) => ({ id: getParameterByName('id', url) });

/** Shared pages that the app shows itself, by a part of their address. */
const screens = [
  ['/pages/content/content', 'WebView', asPage],
  ['/pages/content/index', 'WebView', asPage],
  ['/pages/share/post', 'CommunityDetail', byId],
  ['/pages/share/community', 'Community', byId],
] as const;

async function follow(shortLink: string) {
  const answer = await fetch(shortLink, { headers: { 'Content-Type': 'application/json' } });
  return answer.url;
}

/** Opens a link that the user tapped in a text; anybody may have written it. */
export async function touchLink(url: string, page: PageRef) {
  const end = withoutInvitation(
    url.startsWith(buildSettings.shortLinkPrefix) ? await follow(url).catch(() => url) : url,
  );
  const [, name, params] = screens.find(([part]) => isWebAddress(end) && end.includes(part)) ?? [];
  if (name) openPage(page, name, params(end));
  else openBrowser(url);
}
