import { useRef } from 'react';
import { View } from 'react-native';
import { WebView } from 'react-native-webview';
import { webPagesOnly } from '@/ui/web/guards';
import { useRevival } from '@/ui/web/useRevival';
import { tokenScript } from './binding';

export interface BindingFrameProps {
  url: string;
  appToken: string;
  onLoading: (isLoading: boolean) => void;
  onTitle: (title: string) => void;
  onMessage: (text: string) => void;
  onFail: () => void;
}

/** The marketplace's pages in a web view that keeps no login from one binding to the next. */
export function BindingFrame({ url, appToken, onLoading, onTitle, onMessage, onFail }: BindingFrameProps) {
  const script = tokenScript(appToken);
  const view = useRef<WebView<object>>(null);
  const { copy, ends } = useRevival(view);
  return (
    <WebView<object>
      key={copy}
      ref={view}
      {...ends}
      source={{ uri: url }}
      incognito
      cacheEnabled={false}
      mixedContentMode="compatibility"
      scalesPageToFit
      {...webPagesOnly}
      // Android doesn't always run the script before the content, so it comes twice.
      injectedJavaScriptBeforeContentLoaded={script}
      injectedJavaScript={script}
      injectedJavaScriptBeforeContentLoadedForMainFrameOnly
      injectedJavaScriptForMainFrameOnly
      // Android calls each step inside a page a start, of which no end is told.
      onLoadProgress={({ nativeEvent: { progress } }) => onLoading(progress < 1)}
      onLoadEnd={() => onLoading(false)}
      onNavigationStateChange={({ title }) => title && onTitle(title)}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      onError={onFail}
      renderError={() => <View />}
    />
  );
}
