import { navigationRef } from './navigationRef';

const handlers: (() => boolean)[] = [];

/** How many entries of the browser's history lie between the app's first one and the present one. */
const countAhead = () => Number(history.state?.ahead) || 0;

/** A slow phone takes its time to close a screen, and the key may be pressed again before it has. */
const enough = 3;
let ahead = countAhead();

/** Puts an entry ahead of the app's own in the browser's history. The back key then leaves that entry, not the app. */
function goAhead() {
  if (countAhead() < enough) history.pushState({ ahead: countAhead() + 1 }, '');
  ahead = countAhead();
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
  const isBack = countAhead() < ahead;
  ahead = countAhead();
  if (!isBack) return;
  const isClosed = handlers.toReversed().some((handler) => handler()) || leaveScreen();
  if (!isClosed) history.go(-ahead || -1);
  else if (ahead === 0) history.forward();
});

export function onBackKey(handler: () => boolean) {
  handlers.push(handler);
  return () => {
    handlers.splice(handlers.lastIndexOf(handler), 1);
  };
}
