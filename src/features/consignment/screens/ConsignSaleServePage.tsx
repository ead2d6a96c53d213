/*
 * Shows the steps of consigning as a fixed list, with a button below that leads to the customer
 * service screen. It loads nothing and keeps no state.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { cardStyles } from '@/erp/common/list/cardParts';
import { ButtonBar } from '@/ui/bottom/ButtonBar';
import { Icon, type IconName } from '@/ui/Icon';
import { PageFrame } from '@/ui/page/PageFrame';
import { SectionTitle } from '@/ui/text/SectionTitle';
import { colors, textStyles } from '@/ui/theme';

/**
 * Shown in this order, which is the order of the process. The title is also the React key, so two
 * steps can't share one.
 */
const steps: [icon: IconName, title: string, text: string][] = [
  ['headset', '联系客服', '告诉我们您想寄卖的商品，约定到店或寄送'],
  ['shield-check', '鉴定定价', '门店鉴定后，与您确认售价和寄卖到手价'],
  ['store', '上架销售', '在“我的寄卖”中随时查看商品状态'],
  ['hand-coins', '售出结款', '售出后按到手价结款，未售出可退回'],
];

/** How goods are consigned at a chain store, and the way to those who help with it. */
export default function ConsignSaleServePage() {
  const page = usePage();
  return (
    <PageFrame title="寄卖服务">
      <ScrollView>
        <View style={[cardStyles.card, styles.steps]}>
          <SectionTitle title="寄卖流程" />
          {steps.map(([icon, title, text]) => (
            <View key={title} style={styles.step}>
              <View style={styles.icon}>
                <Icon name={icon} size={44} color={colors.accent} />
              </View>
              <View style={styles.texts}>
                <Text style={textStyles.value}>{title}</Text>
                <Text style={textStyles.caption}>{text}</Text>
              </View>
            </View>
          ))}
        </View>
      </ScrollView>
      <ButtonBar buttons={[{ title: '在线咨询', onPress: () => skipPage(page, 'ServicePage') }]} />
    </PageFrame>
  );
}

/**
 * The icon's backing is round because the radius is half of its side: a 44 icon with 22 of padding
 * on both sides makes 88, and half of that is 44. This assumes that Icon scales its size in the
 * same way. Changing the icon's size means changing the radius too.
 */
const styles = StyleSheet.create({
  steps: { gap: scaleSizeW(36) },
  step: { flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(24) },
  icon: { padding: scaleSizeW(22), borderRadius: scaleSizeW(44), backgroundColor: colors.accentSoft },
  texts: { flex: 1, gap: scaleSizeW(6) },
});
