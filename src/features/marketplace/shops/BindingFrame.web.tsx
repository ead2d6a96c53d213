import { useRef } from 'react';
import { readPayload } from '@/core/links';
import { WebFrame, type WebFrameHandle } from '@/ui/web/WebFrame';
import type { BindingFrameProps } from './BindingFrame';
import { bindingOrigin } from './binding';

/** No script gets into a browser's frame: pages tell their title, and the binding site is answered with the token. */
export function BindingFrame({ url, appToken, onLoading, onTitle, onMessage, onFail }: BindingFrameProps) {
  const frame = useRef<WebFrameHandle>(null);
  const receive = (text: string, sender: string) => {
    onLoading(false);
    if (sender === bindingOrigin) frame.current?.call('appToken', appToken, sender);
    const { title } = readPayload(text);
    if (typeof title === 'string' && title) onTitle(title);
    onMessage(text);
  };
  return (
    <WebFrame
      ref={frame}
      url={url}
      onPage={() => onLoading(false)}
      onFail={onFail}
      onMessage={receive}
      onOpen={() => undefined}
    />
  );
}
