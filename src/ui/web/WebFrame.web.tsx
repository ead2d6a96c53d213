import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { isOwnPage } from '@/core/links';
import type { WebFrameHandle, WebFrameProps } from './WebFrame';

export type { ShownPage, WebFrameHandle, WebFrameProps } from './WebFrame';

/** A page may not steer the window around it. */
const rights = 'allow-scripts allow-same-origin allow-forms allow-popups allow-downloads';

/** How long an own page may take to say that it is there. */
const patience = 5000;

/**
 * A browser hides from the app what its frame shows. The own pages tell it in messages, and go back when they are
 * asked to; any other page is known by the address that it was opened with.
 */
export function WebFrame({ ref, url, onPage, onFail, onMessage }: WebFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const hasSpoken = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  useImperativeHandle(ref, (): WebFrameHandle => {
    const call: WebFrameHandle['call'] = (name, data, origin) =>
      frame.current?.contentWindow?.postMessage({ name, data }, origin);
    return {
      call,
      goBack: () => call('goBack', '', '*'),
      reload() {
        if (frame.current) frame.current.src = url;
      },
    };
  }, [url]);

  const receive = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    if (source !== frame.current?.contentWindow || typeof data !== 'string') return;
    hasSpoken.current = true;
    onMessage(data, origin);
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    addEventListener('message', listener);
    return () => removeEventListener('message', listener);
  }, []);

  const load = () => {
    if (!isOwnPage(url)) return onPage({ url, title: '', canGoBack: false });
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      if (frame.current && !hasSpoken.current) onFail();
    }, patience);
  };

  return (
    <iframe
      ref={frame}
      src={url}
      title="网页"
      sandbox={rights}
      allow="fullscreen; autoplay; clipboard-write"
      style={{ flex: 1, border: 0 }}
      onLoad={load}
    />
  );
}
