import { mapKeys } from 'es-toolkit/object/mapKeys';
import { upperFirst } from 'es-toolkit/string/upperFirst';
import { useEffect, useEffectEvent, useImperativeHandle, useInsertionEffect, useRef } from 'react';
import { nativeEmitter } from '@/core/emitter';
import { isCoursePage, isOwnPage, withoutInvitation } from '@/core/links';
import { closePage, isInFront } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isANDROID } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { handleOf, nativeView, sendCommand } from '@/host/nativeView';
import type { WebFrameProps } from './WebFrame';

const name = 'DezuVView';
const phoneView = () => nativeView<Record<string, unknown>>(isANDROID() ? 'android' : 'ios', name);

/** The phone's own view signs the pages of the course platform in. Without it they are pages like any other. */
export const isForCourseFrame = (url: string) => isCoursePage(url) && phoneView() !== undefined;

/** An iPhone answers whether there was a page to go back to. Its view has no other end: the step also silences it. */
function order(view: unknown, command: 'goBack' | 'destroy', answer: (went: boolean) => void = () => undefined) {
  const handle = handleOf(view);
  if (!handle) return;
  if (isANDROID()) sendCommand(name, command, handle);
  else hostModule('DezuVViewManager').goBack?.(handle, answer);
}

type News = { nativeEvent: { url: string; title: string } };
type CourseFrameProps = Pick<WebFrameProps, 'ref' | 'url' | 'onPage' | 'onOpen' | 'onLeave'> & {
  tokenEntity?: object;
  onLogOut?: () => void;
};

/**
 * A page of the course platform in the phone's own view. Nothing tells which page sends a message there or hears a call,
 * so the view gets no session token, and its pages can ask the app for nothing but a new screen or an end.
 */
export function CourseFrame({ ref, url, onPage, onOpen, onLeave, ...login }: CourseFrameProps) {
  const screen = usePage();
  const view = useRef<unknown>(null);
  const page = useRef({ url, title: '' });
  const address = useRef(url);
  // Android's view doesn't tell whether it can go back, only that a page has loaded, also after a step back.
  const visits = useRef({ pages: 0, last: 0 });
  // A plain effect ends when the view is gone already.
  useInsertionEffect(() => () => order(view.current, 'destroy'), []);

  const tell = (news: object = {}) => {
    // An own page is on its way out of this view.
    if (isOwnPage(address.current)) return;
    Object.assign(page.current, news);
    const canGoBack = isANDROID() ? visits.current.pages > 1 : hostModule('DezuVViewManager').goBack !== undefined;
    if (visits.current.last > 0) onPage({ ...page.current, canGoBack });
  };
  const close = () => closePage(screen);
  const stepBack = (onEnd?: () => void) => {
    // The page that comes back isn't a further one.
    visits.current.last = Number.POSITIVE_INFINITY;
    order(view.current, 'goBack', (went) => went || onEnd?.());
  };
  useImperativeHandle(ref, () => ({
    goBack() {
      visits.current.pages -= 1;
      stepBack(close);
      tell();
    },
    reload: () => undefined,
    call: () => undefined,
  }));

  const finish = () => {
    if (isOwnPage(address.current)) {
      const isFront = isInFront(screen);
      onLeave?.(withoutInvitation(address.current));
      address.current = page.current.url;
      // Behind another screen, a page that leads on by itself would come back and do so forever.
      if (isFront) stepBack();
      return;
    }
    const { pages, last } = visits.current;
    // A page that leads on at once is none to go back to.
    visits.current = { pages: Date.now() - last > 600 ? pages + 1 : pages, last: Date.now() };
    tell();
  };

  // The phone may tell of one wish in several ways: the first opens a screen, which lies above this one then.
  const open = (wanted: string) => isInFront(screen) && onOpen(wanted);
  const openWindow = useEffectEvent(open);
  // Android tells all views at once.
  useEffect(() => nativeEmitter.on('onOpenNewWindow', (wanted: string) => openWindow(wanted)), []);

  const listeners = {
    pageFinish: finish,
    loadUrl: ({ nativeEvent }: News) => open(nativeEvent.url),
    goBack: close,
  };
  const DezuVView = phoneView();
  return (
    DezuVView && (
      <DezuVView
        ref={view}
        style={{ flex: 1 }}
        url={url}
        {...login}
        needOpenNewWindow
        onOpenNewWindow={listeners.loadUrl}
        onUrlChangeAction={({ nativeEvent }: News) => {
          address.current = nativeEvent.url;
          tell({ url: nativeEvent.url });
        }}
        onTitleChangeAction={({ nativeEvent }: News) => tell({ title: nativeEvent.title })}
        {...listeners}
        // An iPhone's view sends only what is asked for by its own name, but React Native hands it on by one with "on".
        {...mapKeys(listeners, (_, event) => `on${upperFirst(event)}`)}
      />
    )
  );
}
