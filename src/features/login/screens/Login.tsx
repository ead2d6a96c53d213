/*
 * Shows the first login screen, for numbers under +86, with two more ways in: the phone's own
 * number, and a link to the login for foreign numbers. `useLogin` runs the attempts, and a token
 * from `useOneClick` goes straight into its `logInWithToken`. While the screen is mounted on iOS,
 * an arriving notification is stored in the shape of launch options.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SessionStore } from '@/core/account/session';
import { nativeEmitter } from '@/core/emitter';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';
import { Icon } from '@/ui/Icon';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { LoginForm } from '../components/LoginForm';
import { useLogin } from '../useLogin';
import { useOneClick } from '../useOneClick';

/**
 * The key under which iOS puts the notification that launched an app into the launch options.
 */
const launchKey = 'UIApplicationLaunchOptionsRemoteNotificationKey';

/** What a notification names opens after the login, as if the notification had started the app. */
function keepNotice(payload: Record<string, unknown>) {
  // A payload that already has the key is kept as it is; any other is wrapped, so `{ id: 7 }`
  // becomes `{ [launchKey]: { id: 7 } }` and what is saved has one shape.
  const properties = payload[launchKey] == null ? { [launchKey]: payload } : payload;
  SessionStore.saveAppProperties(JSON.stringify(properties));
}

/** The first screen: a user logs in with an SMS code or with the phone's own number. */
export default function Login() {
  const login = useLogin({ successText: '登录成功！' });
  const oneClick = useOneClick(login.logInWithToken);

  // On iOS the returned function ends the listening when the screen unmounts. Elsewhere
  // `hideDialog` runs once after mounting, and is skipped if the host module has no such method.
  useEffect(() => {
    if (isIOS()) return nativeEmitter.on('NotificationComes', keepNotice);
    hostModule('RNUpdateHelper').hideDialog?.();
  }, []);

  // The one-tap button appears only after `useOneClick` has found support, since `isSupported`
  // starts false. Its start goes through `afterConsent`, while the foreign link opens a screen
  // that has a `LoginForm` of its own.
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
            <Icon name="globe" size={30} color={colors.body} />
            <Text style={styles.foreignText}>境外手机号登录</Text>
          </Touch>
        </>
      )}
    </LoginForm>
  );
}

function Brand() {
  // The inset is added as it comes; only the 150 is scaled.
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
    backgroundColor: colors.text,
  },
  letter: { fontSize: scaleSizeW(60), fontWeight: '300', color: colors.inverse },
  name: {
    marginTop: scaleSizeW(32),
    fontSize: scaleSizeW(60),
    fontWeight: 'bold',
    letterSpacing: 0.5,
    color: colors.text,
  },
  promise: { marginTop: scaleSizeW(12), fontSize: scaleSizeW(26), color: colors.caption },
  origin: {
    fontSize: scaleSizeW(32),
    color: colors.text,
  },
  oneClick: {
    height: scaleSizeW(96),
    marginTop: scaleSizeW(28),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.hint,
    borderRadius: scaleSizeW(20),
  },
  oneClickText: { fontSize: scaleSizeW(32), fontWeight: '500', color: colors.text },
  foreign: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: scaleSizeW(12),
    marginTop: scaleSizeW(32),
    padding: scaleSizeW(24),
  },
  foreignText: textStyles.label,
});
