import { useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { mayHoldToken } from '@/core/links';
import { onlyAt, originOf, webPagesOnly } from '@/ui/web/guards';
import { useRevival } from '@/ui/web/useRevival';

export interface PadPageProps {
  url: string;
  /** The page reads it from its global of the same name. */
  appToken: string;
  /** `sender`: the address that the text comes from. */
  onMessage: (text: string, sender: string) => void;
  onFail: () => void;
}

/** The page of tablet mode, as wide as the screen. */
export function PadPage({ url, appToken, onMessage, onFail }: PadPageProps) {
  const view = useRef<WebView<object>>(null);
  const { copy, ends } = useRevival(view);
  const signIn = (shown: string) => {
    if (!mayHoldToken(shown)) return;
    view.current?.injectJavaScript(onlyAt(originOf(shown), `window.appToken = ${JSON.stringify(appToken)}`));
  };
  return (
    <WebView<object>
      key={copy}
      ref={view}
      {...ends}
      source={{ uri: url }}
      {...webPagesOnly}
      scalesPageToFit
      mixedContentMode="compatibility"
      onLoad={({ nativeEvent }) => signIn(nativeEvent.url)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url)}
      onError={onFail}
      renderError={() => <View />}
    />
  );
}
