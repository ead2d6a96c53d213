/*
 * Logs in with a number from outside the mainland, starting with Hong Kong's calling code until
 * another is picked. The code lives in one state that feeds the login request, the form, the
 * button's text and the picker's mark, so they can't disagree.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { PageTop } from '@/ui/page/PageTop';
import { Touch } from '@/ui/Touch';
import { colors } from '@/ui/theme';
import { LoginForm } from '../components/LoginForm';
import { useCountryPicker } from '../shared/useCountryPicker';
import { useLogin } from '../useLogin';

/**
 * Codes are kept without the plus sign, which is added only for display.
 */
const hongKong = '852';

/** The login with a phone number of another country. */
export default function LoginInternational() {
  const [region, setRegion] = useState(hongKong);
  // `useLogin` gets the code anew on each render, so the next attempt uses the latest choice. For
  // an unregistered number it travels on to the registration as `i_code`.
  const login = useLogin({ region, successText: '登录成功' });
  const country = useCountryPicker({ i_code: region, onSelect: ({ areacode }) => setRegion(areacode) });

  const header = (
    <>
      <PageTop />
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          境外手机号登录
        </Text>
        <Text style={styles.hint}>请选择国家或地区，再输入当地手机号</Text>
      </View>
    </>
  );

  const origin = (
    <Touch label={`国家或地区 +${region}`} style={styles.origin} onPress={country.open}>
      <Text style={styles.region}>+{region}</Text>
      <Icon name="chevron-down" size={28} color={colors.caption} />
    </Touch>
  );

  return (
    <>
      <LoginForm login={login} header={header} origin={origin} region={region} />
      {country.overlay}
    </>
  );
}

const styles = StyleSheet.create({
  head: { marginTop: scaleSizeW(56), marginBottom: scaleSizeW(64), marginHorizontal: scaleSizeW(56) },
  title: { fontSize: scaleSizeW(48), fontWeight: 'bold', color: colors.text },
  hint: { marginTop: scaleSizeW(12), fontSize: scaleSizeW(26), color: colors.caption },
  origin: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scaleSizeW(8),
    height: scaleSizeW(80),
  },
  region: { fontSize: scaleSizeW(32), color: colors.text },
});
