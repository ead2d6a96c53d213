import { useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { mayHoldToken } from '@/core/links';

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
  const signIn = (shown: string) => {
    if (mayHoldToken(shown)) view.current?.injectJavaScript(`window.appToken = ${JSON.stringify(appToken)}; true;`);
  };
  return (
    <WebView<object>
      ref={view}
      source={{ uri: url }}
      scalesPageToFit
      mixedContentMode="compatibility"
      onLoad={({ nativeEvent }) => signIn(nativeEvent.url)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url)}
      onError={onFail}
      renderError={() => <View />}
    />
  );
}
