/*
 * Asks a new account for its role, between the login and the registration form. The phone, calling
 * code and `callBack` that `useLogin` passed in go on unchanged, and the tapped card adds its
 * `type`. `RegisterMessage` builds its form from these and has `callBack` log the account in.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { PageTop } from '@/ui/page/PageTop';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';

/**
 * `type` goes into the next route's params, where 1 brings up the shop's fields and 2 the shorter
 * buyer's form. It is also the list key, so it must stay unique. `as const` keeps it the literal 1
 * or 2 that the route's type demands; a plain `number` would not compile.
 */
const roles = [
  {
    type: 1,
    icon: 'store',
    name: '我是卖家',
    description: '注册店铺入驻Velquor',
    button: '前往店铺',
    color: colors.accent,
    pale: colors.accentSoft,
  },
  {
    type: 2,
    icon: 'shopping-bag',
    name: '我是买家',
    description: '浏览共享仓购买商品',
    button: '前往浏览',
    color: colors.success,
    pale: colors.successSoft,
  },
] as const;

/** A new account says whether it comes to sell or to buy, and goes on to the registration. */
export default function SelectRole({ route }: ScreenProps<'SelectRole'>) {
  // With the params `{ phone: '13700001234', callBack }`, a tap on the buyer's card passes on `{
  // phone: '13700001234', callBack, type: 2 }`. The spread makes a new object, so this route's own
  // params stay as they were.
  const page = usePage();
  return (
    <View style={styles.page}>
      <LinearGradient colors={['#D6EBFF', colors.card]} style={styles.picture} />
      <PageTop title="选择角色" opaque />
      <Text style={styles.greeting}>HI，欢迎注册</Text>
      <Text style={styles.question}>请问你是？</Text>
      {roles.map(({ type, icon, name, description, button, color, pale }) => (
        <Touch
          key={type}
          style={styles.card}
          onPress={() => skipPage(page, 'RegisterMessage', route.params && { ...route.params, type })}
        >
          <View style={[styles.icon, { backgroundColor: pale }]}>
            <Icon name={icon} size={56} color={color} strokeWidth={1.75} />
          </View>
          <View style={styles.texts}>
            <Text style={styles.name}>{name}</Text>
            <Text style={styles.description}>{description}</Text>
          </View>
          <View style={[styles.button, { backgroundColor: color }]}>
            <Text style={styles.buttonText}>{button}</Text>
            <Icon name="chevron-right" size={24} color={colors.inverse} />
          </View>
        </Touch>
      ))}
    </View>
  );
}

/**
 * Some radii follow from a size: the icon's 52 is half of its 104 and makes a circle, and the
 * button's 30 is half of its 60 and rounds the ends fully, so change them together. The gradient
 * lies behind the rest because it comes first in the page.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.card },
  picture: { position: 'absolute', top: 0, right: 0, left: 0, height: scaleSizeW(520) },
  greeting: {
    marginTop: scaleSizeW(64),
    marginHorizontal: scaleSizeW(32),
    fontSize: scaleSizeW(48),
    fontWeight: 'bold',
    color: colors.text,
  },
  question: {
    marginTop: scaleSizeW(12),
    marginBottom: scaleSizeW(56),
    marginHorizontal: scaleSizeW(32),
    fontSize: scaleSizeW(30),
    color: colors.body,
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: scaleSizeW(32),
    marginBottom: scaleSizeW(24),
    padding: scaleSizeW(32),
    borderRadius: scaleSizeW(24),
    backgroundColor: colors.card,
    boxShadow: '0 4px 20px rgba(17, 26, 52, 0.08)',
  },
  icon: {
    width: scaleSizeW(104),
    height: scaleSizeW(104),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scaleSizeW(52),
  },
  texts: { flex: 1, marginHorizontal: scaleSizeW(24), gap: scaleSizeW(8) },
  name: textStyles.title,
  description: textStyles.caption,
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scaleSizeW(60),
    paddingRight: scaleSizeW(14),
    paddingLeft: scaleSizeW(22),
    borderRadius: scaleSizeW(30),
  },
  buttonText: { fontSize: scaleSizeW(24), fontWeight: '500', color: colors.inverse },
});
