import { navigationRef } from './navigationRef';

const handlers: (() => boolean)[] = [];

const isAhead = () => history.state?.isAhead === true;

/** Puts an entry ahead of the app's own in the browser's history. The back key then leaves that entry, not the app. */
function goAhead() {
  if (!isAhead()) history.pushState({ isAhead: true }, '');
}

function leaveScreen() {
  const { value } = navigationRef;
  if (!value?.canGoBack()) return false;
  value.goBack();
  return true;
}

// The entry is added on a tap: browsers skip those that a page has added by itself.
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
