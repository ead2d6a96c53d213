/*
 * Lays a panel over the bottom of its parent, with a fade into the page's colour, an invitation
 * and a card of member privileges. The whole panel is one touch area that opens 'OpenVip'; the
 * button is plain text inside it and has no handler of its own. It doesn't check membership, so
 * the parent decides when to show it.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, Text, View } from 'react-native';
import { skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { Icon, type IconName } from '@/ui/Icon';
import { CommonStyles } from '@/ui/styles';
import { Touch } from '@/ui/Touch';
import { colors, textStyles } from '@/ui/theme';
import { gold, panel } from './orvane';

/**
 * Pairs of icon and text; the text is also the React key and must be unique. Four columns of 160
 * take 640 of the card's 690, so a fifth would not fit.
 */
const privileges: [IconName, string][] = [
  ['library', '全库文章'],
  ['badge-check', '鉴定优惠'],
  ['chart-line', '行情查询'],
  ['headset', '专属客服'],
];

/**
 * In design units, 200 go to the fade and 556 to the body. The body's card of 490 and gap of 26
 * leave 40 for the invitation, so a taller card needs a larger value here too.
 */
export const gateHeight = scaleSizeW(756);

/** Fades the free part of an article out, and leads to the membership. */
export function MemberGate() {
  const page = usePage();
  return (
    <Touch style={styles.gate} onPress={() => skipPage(page, 'OpenVip')}>
      <LinearGradient colors={['rgba(247,248,250,0)', colors.page]} style={styles.fade} />
      <View style={styles.body}>
        <Text style={styles.invitation}>{'开通Quor会员，查看完整内容 >'}</Text>
        <View style={styles.card}>
          <Icon name="crown" size={72} color={gold} strokeWidth={1.6} />
          <Text style={styles.title}>会员专享特权</Text>
          <View style={CommonStyles.row}>
            {privileges.map(([icon, name]) => (
              <View key={name} style={styles.privilege}>
                <Icon name={icon} size={52} color={gold} strokeWidth={1.5} />
                <Text style={styles.name}>{name}</Text>
              </View>
            ))}
          </View>
          <Text style={styles.button}>立即开通</Text>
        </View>
      </View>
    </Touch>
  );
}

/**
 * The gradient starts with an alpha of 0 and ends in `colors.page`, the background of `body`, so
 * no edge shows between the two. In `button` the radius of 38 is half the line height of 76, which
 * makes the ends round.
 */
const styles = StyleSheet.create({
  gate: { position: 'absolute', right: 0, bottom: 0, left: 0, height: gateHeight },
  fade: { height: scaleSizeW(200) },
  body: { flex: 1, alignItems: 'center', gap: scaleSizeW(26), backgroundColor: colors.page },
  invitation: { color: colors.text, fontSize: scaleSizeW(26), fontWeight: '600' },
  card: {
    alignItems: 'center',
    justifyContent: 'space-evenly',
    width: scaleSizeW(690),
    height: scaleSizeW(490),
    borderRadius: scaleSizeW(24),
    backgroundColor: panel,
  },
  title: { ...textStyles.title, color: gold },
  privilege: { alignItems: 'center', gap: scaleSizeW(12), width: scaleSizeW(160) },
  name: { color: colors.inverse, fontSize: scaleSizeW(24) },
  button: {
    width: scaleSizeW(420),
    borderRadius: scaleSizeW(38),
    overflow: 'hidden',
    backgroundColor: gold,
    color: panel,
    fontSize: scaleSizeW(28),
    fontWeight: '600',
    lineHeight: scaleSizeW(76),
    textAlign: 'center',
  },
});
