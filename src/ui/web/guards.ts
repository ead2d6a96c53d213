import { isWebAddress } from '@/core/links';

export const originOf = (url: string) => url.split('/', 3).join('/');

/** The page may have moved on before a script arrives: it runs only in one of this origin. */
export const onlyAt = (origin: string, script: string) =>
  `location.origin === ${JSON.stringify(origin)} && (${script}); true;`;

/**
 * Props that keep a web view to web pages, and the phone's place from them. It would hand addresses that aren't on its
 * list to other programs, and Android tells every page the place once the app may know it.
 */
export const webPagesOnly = {
  originWhitelist: ['*'],
  geolocationEnabled: false,
  onShouldStartLoadWithRequest: ({ url }: { url: string }) => isWebAddress(url) || url === 'about:blank',
};
