/*
 * Introduces customer service before the chat starts: the route's type picks the line of text, and
 * the button opens the chat page with the remaining params. The type itself isn't passed on.
 */
import { StyleSheet, Text, View } from 'react-native';
import { openPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { OnceTap } from '@/core/tap';
import { Icon } from '@/ui/Icon';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { namedOrder } from '../service/namedOrder';

/**
 * The keys are compared exactly, including case, with the type in the route. A type without an
 * entry gets the general line in the JSX, so a new topic needs an entry here and nothing more.
 */
const topics = new Map([
  ['isIdent', '鉴定、检测与估价的问题，专家1对1解答'],
  ['isSchool', '课程与课程订单的问题，专家1对1解答'],
  ['isvip', '会员与权益的问题，专家1对1解答'],
]);

/** Says what customer service helps with, and leads into the chat. */
export default function ServicePageNew({ route }: ScreenProps<'ServicePageNew'>) {
  const page = usePage();
  const { type = '', userInfo, staffId, orderInfo } = route.params ?? {};
  // namedOrder is applied before the page opens, so the order card that travels in the params
  // already has names for ids on iOS.
  const openChat = () =>
    OnceTap(() => openPage(page, 'ServicePageLine', { userInfo, staffId, orderInfo: namedOrder(orderInfo) }));

  return (
    <PageFrame title="联系客服">
      <View style={styles.card}>
        <View style={styles.sign}>
          <Icon name="headset" size={88} color={colors.accent} strokeWidth={1.6} />
        </View>
        <Text style={textStyles.title}>Velquor服务专家</Text>
        <Text style={textStyles.caption}>{topics.get(type) ?? '鉴定、估价、开店、进销存管理，专家1对1咨询'}</Text>
        <MainButton title="在线客服" style={styles.button} onPress={openChat} />
      </View>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  card: { ...card, alignItems: 'center', gap: scaleSizeW(20), padding: scaleSizeW(48) },
  sign: { padding: scaleSizeW(40), borderRadius: scaleSizeW(84), backgroundColor: colors.accentSoft },
  button: { alignSelf: 'stretch', marginTop: scaleSizeW(28) },
});
