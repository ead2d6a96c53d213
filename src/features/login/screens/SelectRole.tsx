import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW, setSpText } from '@/core/screen';
import { Icon } from '@/ui/Icon';
import { PageTop } from '@/ui/page/PageTop';
import { Touch } from '@/ui/Touch';

const roles = [
  {
    type: 1,
    icon: 'store',
    name: '我是卖家',
    description: '注册店铺入驻Velquor',
    button: '前往店铺',
    color: '#028bfe',
    pale: '#E8F4FF',
  },
  {
    type: 2,
    icon: 'shopping-bag',
    name: '我是买家',
    description: '浏览共享仓购买商品',
    button: '前往浏览',
    color: '#16bf6d',
    pale: '#E8F9F0',
  },
] as const;

/** A new account says whether it comes to sell or to buy, and goes on to the registration. */
export default function SelectRole({ route }: ScreenProps<'SelectRole'>) {
  const page = usePage();
  return (
    <View style={styles.page}>
      <LinearGradient colors={['#D6EBFF', '#ffffff']} style={styles.picture} />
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
            <Icon name="chevron-right" size={24} color="#ffffff" />
          </View>
        </Touch>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  picture: { position: 'absolute', top: 0, right: 0, left: 0, height: scaleSizeW(520) },
  greeting: {
    marginTop: scaleSizeW(64),
    marginHorizontal: scaleSizeW(32),
    fontSize: setSpText(48),
    fontWeight: 'bold',
    color: '#111A34',
  },
  question: {
    marginTop: scaleSizeW(12),
    marginBottom: scaleSizeW(56),
    marginHorizontal: scaleSizeW(32),
    fontSize: setSpText(30),
    color: '#41485D',
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: scaleSizeW(32),
    marginBottom: scaleSizeW(24),
    padding: scaleSizeW(32),
    borderRadius: scaleSizeW(24),
    backgroundColor: '#ffffff',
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
  name: { fontSize: setSpText(32), fontWeight: 'bold', color: '#111A34' },
  description: { fontSize: setSpText(24), color: '#858B9C' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scaleSizeW(60),
    paddingRight: scaleSizeW(14),
    paddingLeft: scaleSizeW(22),
    borderRadius: scaleSizeW(30),
  },
  buttonText: { fontSize: setSpText(24), fontWeight: '500', color: '#ffffff' },
});
