import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { nativeEmitter } from '@/core/emitter';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW, setSpText } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';
import { Icon } from '@/ui/Icon';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { LoginForm } from '../components/LoginForm';
import { useLogin } from '../useLogin';
import { useOneClick } from '../useOneClick';

const launchKey = 'UIApplicationLaunchOptionsRemoteNotificationKey';

/** What a notification names opens after the login, as if the notification had started the app. */
function keepNotice(payload: Record<string, unknown>) {
  const properties = payload[launchKey] == null ? { [launchKey]: payload } : payload;
  SessionStore.saveAppProperties(JSON.stringify(properties));
}

/** The first screen: a user logs in with an SMS code or with the phone's own number. */
export default function Login() {
  const login = useLogin({ successText: '登录成功！' });
  const oneClick = useOneClick(login.logInWithToken);

  useEffect(() => {
    if (isIOS()) return nativeEmitter.on('NotificationComes', keepNotice);
    hostModule('RNUpdateHelper').hideDialog?.();
  }, []);

  return (
    <LoginForm login={login} header={<Brand />} origin={<Text style={styles.origin}>+86</Text>}>
      {(afterConsent) => (
        <>
          {oneClick.isSupported && (
            <Touch style={styles.oneClick} onPress={() => afterConsent(oneClick.open)}>
              <Text style={styles.oneClickText}>本机号码一键登录</Text>
            </Touch>
          )}
          <Touch style={styles.foreign} onPress={() => goPage('LoginInternational')}>
            <Icon name="globe" size={30} color="#41485D" />
            <Text style={styles.foreignText}>境外手机号登录</Text>
          </Touch>
        </>
      )}
    </LoginForm>
  );
}

function Brand() {
  const { top } = useInsets();
  return (
    <View style={[styles.brand, { paddingTop: top + scaleSizeW(150) }]}>
      <View style={styles.mark}>
        <Text style={styles.letter}>V</Text>
      </View>
      <Text accessibilityRole="header" style={styles.name}>
        Velquor
      </Text>
      <Text style={styles.promise}>二手奢侈品，鉴定、交易、管店都在这里</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  brand: { marginHorizontal: scaleSizeW(56), marginBottom: scaleSizeW(72) },
  mark: {
    width: scaleSizeW(96),
    height: scaleSizeW(96),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(26),
    backgroundColor: '#111A34',
  },
  letter: { fontSize: scaleSizeW(60), fontWeight: '300', color: '#ffffff' },
  name: {
    marginTop: scaleSizeW(32),
    fontSize: setSpText(60),
    fontWeight: 'bold',
    letterSpacing: 0.5,
    color: '#111A34',
  },
  promise: { marginTop: scaleSizeW(12), fontSize: setSpText(26), color: '#858B9C' },
  origin: {
    fontSize: setSpText(32),
    color: '#111A34',
  },
  oneClick: {
    height: scaleSizeW(96),
    marginTop: scaleSizeW(28),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#C5CAD5',
    borderRadius: scaleSizeW(20),
  },
  oneClickText: { fontSize: setSpText(32), fontWeight: '500', color: '#111A34' },
  foreign: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: scaleSizeW(12),
    marginTop: scaleSizeW(32),
    padding: scaleSizeW(24),
  },
  foreignText: { fontSize: setSpText(28), color: '#41485D' },
});
