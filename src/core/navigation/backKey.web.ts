import { navigationRef } from './navigationRef';

const handlers: (() => boolean)[] = [];

const isAhead = () => history.state?.isAhead === true;

/** One history entry ahead of the app's own turns the browser's back key into an event. */
function goAhead() {
  if (!isAhead()) history.pushState({ isAhead: true }, '');
}

function leaveScreen() {
  const { value } = navigationRef;
  if (!value?.canGoBack()) return false;
  value.goBack();
  return true;
}

// Browsers skip entries that a page adds before the first tap.
addEventListener('click', goAhead, true);
addEventListener('popstate', () => {
  if (isAhead()) return;
  if (handlers.toReversed().some((handler) => handler()) || leaveScreen()) history.forward();
  else history.back();
});

export function onBackKey(handler: () => boolean) {
  handlers.push(handler);
  return () => {
    handlers.splice(handlers.lastIndexOf(handler), 1);
  };
}
