import { mapKeys } from 'es-toolkit/object/mapKeys';
import { upperFirst } from 'es-toolkit/string/upperFirst';
import { useImperativeHandle, useInsertionEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isCoursePage, isOwnPage, withoutInvitation } from '@/core/links';
import { closePage, isInFront, openPage, swapPage } from '@/core/navigation/navigation';
import type { PageRef } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { isANDROID } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { handleOf, nativeView, sendCommand } from '@/host/nativeView';
import { Load } from '../page/Load';
import type { WebViewBaseProps } from './WebViewBase';

const name = 'DezuVView';
const phoneView = () => nativeView<Record<string, unknown>>(isANDROID() ? 'android' : 'ios', name);

/** The phone's own view signs the pages of the course platform in. Without it they are pages like any other. */
export const isForCourseView = (url: string) => isCoursePage(url) && phoneView() !== undefined;

/**
 * Opens a page that a link leads to, and that needs the other kind of view, in a screen of its own. A screen that has
 * shown nothing yet makes room for it.
 */
export const openLinked = (screen: PageRef, url: string, hasShown: boolean) =>
  (hasShown ? openPage : swapPage)(screen, 'WebView', { url, isExact: true });

/** An iPhone answers whether there was a page to go back to. Its view has no other end: the step also silences it. */
function order(view: unknown, command: 'goBack' | 'destroy', answer: (went: boolean) => void = () => undefined) {
  const handle = handleOf(view);
  if (!handle) return;
  if (isANDROID()) sendCommand(name, command, handle);
  else hostModule('DezuVViewManager').goBack?.(handle, answer);
}

type Told<Fields> = { nativeEvent: Fields };

/**
 * A page of the course platform in the phone's own view. Nothing tells which page sends a message there or hears a call,
 * so the view gets no session token, and its pages can ask the app for nothing but a new screen or an end.
 */
export function CourseView({ ref, url, tokenEntity, onLogOut, ...on }: WebViewBaseProps) {
  const screen = usePage();
  const view = useRef<unknown>(null);
  const address = useRef(url);
  const [hasShown, setShown] = useState(false);
  // Android's view doesn't tell whether it can go back, only that a page has loaded, also after a step back.
  const visits = useRef({ pages: 0, last: 0 });
  // A plain effect ends when the view is gone already.
  useInsertionEffect(() => () => order(view.current, 'destroy'), []);

  const close = () => closePage(screen);
  const stepBack = (onEnd?: () => void) => {
    // The page that comes back isn't a further one.
    visits.current.last = Number.POSITIVE_INFINITY;
    order(view.current, 'goBack', (went) => went || onEnd?.());
  };
  useImperativeHandle(ref, () => ({
    goBack() {
      if (isANDROID() ? visits.current.pages < 2 : !hostModule('DezuVViewManager').goBack) return false;
      visits.current.pages -= 1;
      stepBack(close);
      return true;
    },
    postStrToHtml: () => undefined,
  }));

  /** An own page needs the session token. */
  const moveOn = () => {
    const isFront = isInFront(screen);
    openLinked(screen, withoutInvitation(address.current), hasShown);
    address.current = url;
    // Behind another screen, a page that leads on by itself would come back and do so forever.
    if (isFront) stepBack();
  };
  const finish = () => {
    if (isOwnPage(address.current)) return moveOn();
    const { pages, last } = visits.current;
    // A page that leads on at once is none to go back to.
    visits.current = { pages: Date.now() - last > 600 ? pages + 1 : pages, last: Date.now() };
    setShown(true);
  };
  const listeners = {
    pageFinish: finish,
    loadUrl: ({ nativeEvent }: Told<{ url: string }>) => on.loadUrl?.(withoutInvitation(nativeEvent.url)),
    goBack: close,
  };

  const DezuVView = phoneView();
  return (
    <View style={styles.view}>
      {DezuVView && (
        <DezuVView
          ref={view}
          style={styles.view}
          {...{ url, tokenEntity, onLogOut }}
          onUrlChangeAction={({ nativeEvent }: Told<{ url: string }>) => {
            address.current = nativeEvent.url;
            if (!isOwnPage(nativeEvent.url)) on.onUrlChangeAction?.(nativeEvent.url);
          }}
          onTitleChangeAction={({ nativeEvent }: Told<{ title: string }>) => {
            if (isOwnPage(address.current)) return;
            on.onTitleChangeAction?.(nativeEvent.title);
            setShown(true);
          }}
          {...listeners}
          // An iPhone's view sends only what is asked for by its own name, but React Native hands it on by one with "on".
          {...mapKeys(listeners, (_, event) => `on${upperFirst(event)}`)}
        />
      )}
      {!hasShown && (
        <View style={styles.ring}>
          <Load />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  // The page can be used before it says that it is there.
  ring: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
