import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { isPlatformPage, isWebAddress, openBrowser, readPayload } from '@/core/links';
import { closePage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isANDROID } from '@/core/screen';
import { isForCourseFrame } from './CourseFrame';
import { onlyAt, originOf, webPagesOnly } from './guards';
import { useRevival } from './useRevival';

export interface ShownPage {
  url: string;
  title: string;
  canGoBack: boolean;
}

export interface WebFrameHandle {
  goBack: () => void;
  /** Makes a film that fills the screen small again; false when there is none. */
  leaveFullScreen?: () => boolean;
  reload: () => void;
  /** Calls a function that the page offers, if the page is still one of that origin. */
  call: (name: string, data: string, origin: string) => void;
}

export interface WebFrameProps {
  ref?: Ref<WebFrameHandle>;
  url: string;
  /** A page has loaded. */
  onPage: (page: ShownPage) => void;
  onFail: () => void;
  /** The page is gone, and comes anew by itself. */
  onLost?: () => void;
  /** A text that a page posts; `sender` is the address, or just the origin, that it comes from. */
  onMessage: (text: string, sender: string) => void;
  /** The page wants another one in a window of its own. */
  onOpen: (url: string) => void;
  /** The page leads to one that needs the other kind of view; left out, that shows here too. */
  onLeave?: (url: string) => void;
}

/**
 * Many pages get their title only after they have loaded, and Android's back key knows nothing of a film that fills the
 * screen.
 */
const tellNews = `((tell) => {
  new MutationObserver(() => tell({ title: document.title }))
    .observe(document.head, { subtree: true, childList: true, characterData: true });
  document.addEventListener('fullscreenchange', () => tell({ isFullScreen: document.fullscreenElement !== null }));
})((news) => ReactNativeWebView.postMessage(JSON.stringify(news))); true;`;

/**
 * Android's web view gives any page the camera and the microphone as soon as the app has them, without a question. The
 * phone's browser asks.
 */
const isForBrowser = (url: string) => isANDROID() && isWebAddress(url) && !isPlatformPage(url);

const documentOf = (url: string) => url.split('#')[0];

/** A page of the web inside the app. */
export function WebFrame({ ref, url, onPage, onFail, onLost, onMessage, onOpen, onLeave }: WebFrameProps) {
  const screen = usePage();
  const view = useRef<WebView<object>>(null);
  const shownUrl = useRef('');
  const isFullScreen = useRef(false);
  const { copy, ends } = useRevival(view, () => {
    shownUrl.current = '';
    onLost?.();
  });
  const show = ({ url, title, canGoBack }: ShownPage) => {
    shownUrl.current = url;
    onPage({ url, title, canGoBack });
  };
  useImperativeHandle(
    ref,
    () => ({
      goBack: () => view.current?.goBack(),
      leaveFullScreen() {
        const wasFull = isFullScreen.current;
        isFullScreen.current = false;
        if (wasFull) view.current?.injectJavaScript('window.document.exitFullscreen?.(); true;');
        return wasFull;
      },
      reload: () => view.current?.reload(),
      call: (name, data, origin) =>
        view.current?.injectJavaScript(onlyAt(origin, `window.${name}?.(${JSON.stringify(data)})`)),
    }),
    [],
  );
  /** Opens the address in the phone's browser, and closes a screen that has shown nothing yet. */
  const leaveFor = (address: string) => {
    openBrowser(address);
    if (!shownUrl.current) closePage(screen);
  };
  const begin = useEffectEvent(() => isForBrowser(url) && leaveFor(url));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each address is judged.
  useEffect(() => {
    begin();
  }, [url]);
  if (isForBrowser(url)) return null;

  const mayLoad = (next: { url: string; isTopFrame?: boolean }) => {
    // Android asks only about whole pages, and doesn't say so.
    if (onLeave && next.isTopFrame !== false && isForCourseFrame(next.url)) {
      onLeave(next.url);
      return false;
    }
    if (!isForBrowser(next.url)) return webPagesOnly.onShouldStartLoadWithRequest(next);
    leaveFor(next.url);
    return false;
  };
  return (
    <WebView<object>
      key={copy}
      ref={view}
      source={{ uri: url }}
      injectedJavaScript={tellNews}
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      {...webPagesOnly}
      onShouldStartLoadWithRequest={mayLoad}
      // Asked again here: Android lets a page in when the app is too busy to answer in time.
      onLoadStart={({ nativeEvent: { url: begun } }) => {
        if (!isForBrowser(begun)) return;
        view.current?.injectJavaScript(onlyAt(originOf(begun), "location.replace('about:blank')"));
        leaveFor(begun);
      }}
      onLoad={({ nativeEvent }) => show(nativeEvent)}
      // Android tells only here when a page changes the part of its address behind the "#".
      onNavigationStateChange={(page) => {
        const { current } = shownUrl;
        if (page.url !== current && documentOf(page.url) === documentOf(current)) show(page);
      }}
      onError={() => {
        shownUrl.current = '';
        onFail();
      }}
      {...ends}
      renderError={() => <View />}
      onMessage={({ nativeEvent: { data, url: sender } }) => {
        const news = readPayload(data);
        if ('isFullScreen' in news) isFullScreen.current = news.isFullScreen === true;
        else onMessage(data, sender);
      }}
      onOpenWindow={({ nativeEvent }) => onOpen(nativeEvent.targetUrl)}
    />
  );
}
