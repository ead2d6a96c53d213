import { withTimeout } from 'es-toolkit/promise/withTimeout';
import { getNetworkStateAsync } from 'expo-network';
import { useEffect, useEffectEvent, useState } from 'react';
import { buildSettings } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import { versionAsText } from '@/core/format/version';
import { useLockFn } from '@/core/lock';
import { isInFront } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { LogUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { callHost, hostModule } from '@/host/hostModule';
import { isANDROID } from '@/host/platform';

const pause = 500;
const patience = 5000;
const closedByUser = 700001;
const service = () => hostModule('RNAliAutoLoginManager');

const isConnected = () =>
  getNetworkStateAsync().then(
    (state) => Boolean(state?.isConnected),
    () => false,
  );

/** The service may refuse to say, which means no. */
async function says(question: 'checkIfSupport' | 'shouldAutoLogin') {
  try {
    return Boolean(await service()[question]?.());
  } catch {
    return false;
  }
}

/** The login with the phone's own number, by the service that the phone's operator stands behind. */
export function useOneClick(onToken: (token: string) => void) {
  const page = usePage();
  const [isSupported, setSupported] = useState(false);

  const open = useLockFn(async (showFailure: boolean) => {
    const { setAuthSDKInfo, getLoginToken, quitLoginPage } = service();
    if (!getLoginToken) return;
    try {
      // A service that refuses its key, or says nothing, may hold it already: the next call tells.
      await withTimeout(() => callHost(setAuthSDKInfo, buildSettings.oneClickLoginKey), patience).catch(LogUtil.e);
      // Meanwhile the user may have logged in by a code.
      if (!isInFront(page)) return;
      const token: string = await getLoginToken();
      if (!token) return;
      if (isANDROID()) hostModule('RNAnalytic').submitPolicy?.();
      onToken(token);
      quitLoginPage?.();
    } catch (error) {
      const isClosed = Number((error as { code?: number | string } | null)?.code) === closedByUser;
      if (showFailure && !isClosed) ToastBox.show('获取本机号码失败,请使使用验证码登录');
    }
  });

  const openUnasked = useEffectEvent(() => open(false));

  useEffect(() => {
    const ends: (() => void)[] = [];
    let isLeft = false;
    let timer: ReturnType<typeof setTimeout>;

    const initOneClickLogin = () => openUnasked();
    const listen = () => {
      if (!isLeft) ends.push(nativeEmitter.on('nativeLoadSuc', initOneClickLogin));
    };

    const begin = async () => {
      const isReady = await isConnected();
      const isPossible = isReady && (await says('checkIfSupport'));
      if (isLeft) return;
      if (!isReady) {
        timer = setTimeout(begin, pause);
        return;
      }
      setSupported(isPossible);
      if (isANDROID()) listen();
      else {
        hostModule('RNVersionHelper').fetchAppVersion?.((app: string) => {
          // The phone's side of older versions doesn't tell when it has loaded.
          if (versionAsText(app, '2.4.6') > 0) listen();
        });
      }
      timer = setTimeout(async () => {
        if ((await says('shouldAutoLogin')) && !isLeft) initOneClickLogin();
      }, pause);
    };

    if (isANDROID()) {
      ends.push(nativeEmitter.on('nativeLoadSuc', begin));
      // Before the user has accepted the privacy policy, nothing may ask for the phone's number.
      hostModule('RnStoreHelper').isAgreePolicy?.((isAgreed: boolean) => {
        if (isAgreed) begin();
      });
    } else begin();

    return () => {
      isLeft = true;
      clearTimeout(timer);
      for (const end of ends) end();
    };
  }, []);

  return { isSupported, open: () => open(true) };
}
