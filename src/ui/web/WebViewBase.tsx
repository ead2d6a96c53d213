import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { nativeEmitter } from '@/core/emitter';
import { isOwnPage, isWebAddress, mayHoldToken, type Payload, readPayload, withoutInvitation } from '@/core/links';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { isIOS } from '@/core/screen';
import { Load } from '../page/Load';
import { LoadFailure } from '../page/LoadFailure';
import { colors } from '../theme';
import { CourseFrame, isForCourseFrame } from './CourseFrame';
import { originOf } from './guards';
import { type ShownPage, WebFrame, type WebFrameHandle } from './WebFrame';

export interface WebViewHandle {
  /** Out of a film that fills the screen, else one page back; false when there is neither. */
  goBack: () => boolean;
  /** Calls a function of the page, as long as the page is one that may be trusted. */
  postStrToHtml: (methodName: string, data: string) => void;
}

interface WebViewBaseProps {
  ref?: Ref<WebViewHandle>;
  url: string;
  /** The session token; only own pages and those of the course platform get it. */
  token?: string;
  /** The login of the course platform. */
  tokenEntity?: { tokenKey: string; tokenValue: string };
  /** The course platform wants a new login. */
  onLogOut?: () => void;
  onTitleChangeAction?: (title: string) => void;
  onUrlChangeAction?: (url: string) => void;
  /** What a page of the own site asks the app to do. */
  htmlMessage?: (message: Payload) => void;
  /** The page wants this address in a screen of its own. */
  loadUrl?: (url: string) => void;
}

/** In milliseconds: how long a page may take, and how long it stays covered once it is there. */
const patience = 20000;
const unveiling = 1000;

/** A web page in a screen: shows that it loads or fails to, and carries messages between the page and the app. */
export function WebViewBase({ ref, url, token, tokenEntity, ...on }: WebViewBaseProps) {
  const screen = usePage();
  const frame = useRef<WebFrameHandle>(null);
  // Where the page has led before it showed.
  const [led, setLed] = useState({ from: url, to: url });
  const start = led.from === url ? led.to : url;
  const [tries, setTries] = useState(0);
  const [page, setPage] = useState<ShownPage>();
  // What the page has told last: that may be newer than what is drawn.
  const latest = useRef<ShownPage>(undefined);
  const isSteppingBack = useRef(false);
  const [phase, setPhase] = useState<'loading' | 'shown' | 'failed'>('loading');
  const isThere = page !== undefined;

  useEffect(() => {
    if (phase !== 'loading') return;
    const timer = setTimeout(() => setPhase(isThere ? 'shown' : 'failed'), isThere ? unveiling : patience);
    return () => clearTimeout(timer);
  }, [phase, isThere]);

  // The page that shows now is tested. The call itself reaches only that site, should the page have changed meanwhile.
  const call = (name: string, data: string) => {
    const address = latest.current?.url ?? '';
    if (mayHoldToken(address)) frame.current?.call(name, data, originOf(address));
  };
  const signIn = useEffectEvent(() => {
    if (token) call('updateToken', token);
    if (tokenEntity) call('courseLogin', JSON.stringify(tokenEntity));
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page is told, and each new login.
  useEffect(() => {
    signIn();
    // A page's own script may not listen yet when it has just loaded.
    const timer = setTimeout(() => signIn(), unveiling);
    return () => clearTimeout(timer);
  }, [page, token, tokenEntity]);

  useImperativeHandle(ref, () => ({
    goBack() {
      if (frame.current?.leaveFullScreen?.()) return true;
      const canGoBack = latest.current?.canGoBack === true;
      isSteppingBack.current = canGoBack;
      if (canGoBack) frame.current?.goBack();
      return canGoBack;
    },
    postStrToHtml: call,
  }));

  const showPage = (next: ShownPage) => {
    const last = latest.current;
    latest.current = next;
    setPage(next);
    setPhase((current) => (current === 'failed' ? 'shown' : current));
    if (next.url !== last?.url) {
      isSteppingBack.current = false;
      on.onUrlChangeAction?.(next.url);
    }
    if (next.title !== last?.title) on.onTitleChangeAction?.(next.title);
  };

  /** What a page tells about itself. Own pages in a browser's frame tell all of it. */
  const takeNote = ({ title, url: address, canGoBack, open, needsLogin }: Payload, sender: string) => {
    const isOwn = isOwnPage(sender);
    if (isOwn && typeof open === 'string') openAddress(open);
    if (needsLogin && mayHoldToken(sender)) on.onLogOut?.();
    if (typeof title !== 'string') return;
    if (isOwn && typeof address === 'string') showPage({ url: address, title, canGoBack: canGoBack === true });
    else if (latest.current) showPage({ ...latest.current, title });
  };

  const openAddress = (address: string) => {
    if (isWebAddress(address))
      on.loadUrl?.(isOwnPage(latest.current?.url ?? '') ? address : withoutInvitation(address));
  };

  const receive = (text: string, sender: string) => {
    const message = readPayload(text);
    if (!('type' in message)) return takeNote(message, sender);
    if (!isOwnPage(sender)) return;
    // The home tab deals with these messages there.
    if (isIOS()) nativeEmitter.emit('NotificationComes', message);
    else on.htmlMessage?.(message);
  };

  const beginAnew = () => {
    latest.current = undefined;
    setPage(undefined);
    setPhase('loading');
  };
  const retry = () => {
    beginAnew();
    setTries(tries + 1);
    frame.current?.reload();
  };
  /** A page that nobody has seen yet makes room for the next one; any other stays, below a screen of its own. */
  const moveOn = (next: string) => {
    if (phase === 'shown') return openPage(screen, 'WebView', { url: next, isExact: true });
    setLed({ from: url, to: next });
    beginAnew();
  };
  const fail = () => {
    // Where the way back inside the page fails, the next step back leaves the screen.
    if (isSteppingBack.current) latest.current = undefined;
    setPhase('failed');
  };

  const shared = { ref: frame, url: start, onPage: showPage, onOpen: openAddress, onLeave: moveOn };
  return (
    <View style={styles.view}>
      {isForCourseFrame(start) ? (
        <CourseFrame key={tries} {...shared} tokenEntity={tokenEntity} onLogOut={on.onLogOut} />
      ) : (
        <WebFrame {...shared} onFail={fail} onLost={beginAnew} onMessage={receive} />
      )}
      {phase === 'loading' && (
        <View style={[StyleSheet.absoluteFill, styles.cover]}>
          <Load />
        </View>
      )}
      {phase === 'failed' && (
        <View style={[StyleSheet.absoluteFill, styles.failure]}>
          <LoadFailure onRetry={retry} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, backgroundColor: colors.card },
  cover: { backgroundColor: colors.card },
  failure: { backgroundColor: colors.page },
});
