import { useRef } from 'react';
import { mayHoldToken } from '@/core/links';
import { WebFrame, type WebFrameHandle } from '@/ui/web/WebFrame';
import type { PadPageProps } from './PadPage';

/** A browser lets no script into the page: it gets the token in a message, once it has said that it is there. */
export function PadPage({ url, appToken, onMessage, onFail }: PadPageProps) {
  const frame = useRef<WebFrameHandle>(null);
  const receive = (text: string, sender: string) => {
    if (mayHoldToken(sender)) frame.current?.call('appToken', appToken, sender);
    onMessage(text, sender);
  };
  return (
    <WebFrame
      ref={frame}
      url={url}
      onPage={() => undefined}
      onFail={onFail}
      onMessage={receive}
      onOpen={() => undefined}
    />
  );
}
