import { useState } from 'react';
import { View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { isWebAddress } from '@/core/links';
import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { useAsyncEffect } from '@/core/useAsyncEffect';
import { EmptyUi } from '@/ui/list/EmptyUi';
import { Load } from '@/ui/page/Load';
import { LoadFailure } from '@/ui/page/LoadFailure';
import { PageFrame } from '@/ui/page/PageFrame';
import { BindingFrame } from '../shops/BindingFrame';

/** The user grants access at the marketplace; the platform's binding page then says that it is done. */
export default function XianYuWebView({ route }: ScreenProps<'XianYuWebView'>) {
  const url = route.params?.url ?? '';
  const page = usePage();
  const [title, setTitle] = useState(route.params?.title ?? '');
  const [appToken, setAppToken] = useState<string>();
  const [isLoading, setIsLoading] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  useAsyncEffect(async () => {
    const token = await SessionStore.getToken();
    setAppToken(token ? `Bearer ${token}` : '');
  }, []);

  if (!isWebAddress(url)) return <PageFrame title={title}>{EmptyUi()}</PageFrame>;
  return (
    <PageFrame title={title}>
      {hasFailed && <LoadFailure onRetry={() => setHasFailed(false)} />}
      {!hasFailed && appToken !== undefined && (
        <View style={{ flex: 1 }}>
          <BindingFrame
            url={url}
            appToken={appToken}
            onLoading={setIsLoading}
            onTitle={setTitle}
            onMessage={(text) => text === 'bindSuccess' && closePage(page)}
            onFail={() => setHasFailed(true)}
          />
          {isLoading && <Load />}
        </View>
      )}
    </PageFrame>
  );
}
