/*
 * Shows the goods list as a web page in landscape and hands it the session token. The stored token
 * is read once on mounting, and the page is drawn only after that. A message from the page ends
 * the mode, and a failed load swaps the page for a retry notice.
 */
import { colors } from '@/ui/theme';
import '@/host/screenModule';
import { StatusBar } from 'expo-status-bar';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { AppConfig, buildSettings, isDebug } from '@/core/config';
import { isOwnPage } from '@/core/links';
import { LogUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import { dispatch } from '@/store/store';
import { Touch } from '@/ui/Touch';
import { PadPage } from '../components/PadPage';

const url = `${isDebug ? buildSettings.htmlUrlTest : AppConfig.htmlUrl}/pages/goods/erp-list`;

/**
 * Portrait is restored and the token emptied before the store changes. A failed save is only
 * logged, so the user still leaves tablet mode.
 */
async function logOut() {
  hostModule('ScreenModule').setPort?.();
  await SessionStore.saveToken('').catch(LogUtil.e);
  dispatch({ type: 'SET_PAD_LOGIN', isPadLogin: false });
  ToastBox.show('退出成功！');
}

/** Tablet mode: the workbench's goods list in landscape, until its page logs out. */
export default function PadGoods() {
  // Undefined until storage has answered; an empty string means there is no token, and the page is
  // then drawn all the same.
  const [appToken, setAppToken] = useState<string>();
  const [hasFailed, setHasFailed] = useState(false);

  useLayoutEffect(() => {
    hostModule('ScreenModule').setLand?.();
    SessionStore.getToken().then((token) => setAppToken(token ? `Bearer ${token}` : ''));
  }, []);

  // Both the text and the sender must match, since the web view may have moved to a foreign
  // address.
  const receive = (text: string, sender: string) => {
    if (text === 'logout' && isOwnPage(sender)) logOut();
  };

  return (
    <View style={styles.page}>
      <StatusBar hidden />
      {hasFailed && (
        <View style={styles.failure}>
          <Text style={styles.text}>页面加载失败，请检查网络后重试</Text>
          <Touch onPress={() => setHasFailed(false)}>
            <Text style={styles.retry}>重新加载</Text>
          </Touch>
        </View>
      )}
      {!hasFailed && appToken !== undefined && (
        <PadPage url={url} appToken={appToken} onMessage={receive} onFail={() => setHasFailed(true)} />
      )}
    </View>
  );
}

// In points: the design's units would grow with the width of a tablet.
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.card },
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 8 },
  text: { color: colors.caption, fontSize: 16 },
  retry: { padding: 12, color: colors.accent, fontSize: 16, fontWeight: '600' },
});
