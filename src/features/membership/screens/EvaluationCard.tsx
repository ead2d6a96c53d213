/*
 * Shows the user's authentication cards as coloured faces, with two ways to buy more below them.
 * Two requests are joined into one record, but only the second reply, the card rows, is drawn. For
 * each row the type picks name, icon and colours, while the use state picks the wording and
 * replaces the colours once the card is spent. The record's reload is also given to the payment
 * hook, so the list can follow purchases.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ownerOnly } from '@/core/gates';
import { openPage, skipPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { together } from '@/core/request/together';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon, type IconName } from '@/ui/Icon';
import { EmptyUrlUi } from '@/ui/list/EmptyUi';
import { MainButton } from '@/ui/MainButton';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { useRecord } from '@/ui/page/useRecord';
import { useOthersPaid } from '@/ui/pay/usePayment';
import { card } from '@/ui/styles';
import { colors, textStyles } from '@/ui/theme';
import { getCardsNumber, getMyCardWithExpiredate } from '../api';
import { staffCantBuy } from '../shared/rules';
import type { CardRow } from '../types';

/**
 * How one card type looks. The ground holds the two gradient colours, from the top left corner to
 * the bottom right.
 */
type Look = { name: string; icon: IconName; ground: readonly [string, string] };

/**
 * Stands in for a type without an entry in the table below, such as 2.
 */
const plain: Look = { name: '鉴定卡', icon: 'ticket', ground: ['#44506E', '#7682A0'] };
/**
 * Keyed by the card type that the server sends.
 */
const looks: Record<number, Look> = {
  1: { name: '图片鉴定卡', icon: 'scan-search', ground: ['#0274F0', '#3FB0FF'] },
  3: { name: '中检挂牌卡', icon: 'file-badge', ground: ['#B4453C', '#E0796B'] },
  4: { name: '实物鉴定卡', icon: 'microscope', ground: ['#96682C', '#CFA262'] },
  5: { name: '入库鉴定卡', icon: 'package-check', ground: ['#137A63', '#3FB394'] },
};
/**
 * One grey pair for used and expired cards alike; the wording tells them apart.
 */
const spent = ['#8E95A6', '#B4BAC7'] as const;
/**
 * Indexed by is_use: 0 left, 1 used, 2 expired. Three used cards read 已使用3张, and three that are
 * left read 剩余x3张. The order must therefore match the server's numbers.
 */
const countNames = ['剩余x', '已使用', '已过期'];

/** The user's authentication cards: left, used and expired. */
export default function EvaluationCard() {
  const page = usePage();
  const cards = useRecord({
    ask: () => together(getCardsNumber(), getMyCardWithExpiredate({ cards_type: 1 })),
    // The first reply is skipped. An empty list is turned into undefined, so the record has no
    // data and the empty picture can take the place of a blank page.
    read: ([, rows]) => (rows?.length ? rows : undefined),
    focus: true,
  });
  useOthersPaid(cards.reload);
  // The top-up page opens only after the gate has answered yes; a refusal leaves the user here.
  const buyOne = async () => (await ownerOnly(staffCantBuy)) && openPage(page, 'AddCardView', { type: 0 });
  return (
    <PageFrame title="鉴定卡">
      <ScrollView contentContainerStyle={styles.content}>
        <RecordView record={cards} empty={EmptyUrlUi('ticket')}>
          {(rows) => rows.map((row, index) => <CardFace key={index} {...row} />)}
        </RecordView>
      </ScrollView>
      <BottomBar style={styles.bar}>
        <MainButton kind="outlined" title="单张充值" style={styles.grow} onPress={buyOne} />
        <MainButton title="团购更优惠" style={styles.grow} onPress={() => skipPage(page, 'SaleIdenCardList')} />
      </BottomBar>
    </PageFrame>
  );
}

/**
 * Any is_use other than 0 switches to the grey ground, and a missing count reads as 0. With
 * time_type 2 the card has no end date. Otherwise the first ten characters of end_at are shown, so
 * 2031-05-04 12:00:00 becomes 2031-05-04.
 */
function CardFace({ type, is_use, count = 0, time_type, end_at }: CardRow) {
  const { name, icon, ground } = looks[type] ?? plain;
  return (
    <LinearGradient colors={is_use ? spent : ground} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.face}>
      <Icon name={icon} size={80} color={colors.inverse} strokeWidth={1.4} />
      <Text style={[styles.name, styles.grow]}>{name}</Text>
      <View style={styles.facts}>
        <Text style={styles.name}>{`${countNames[is_use] ?? ''}${count}张`}</Text>
        <Text style={styles.end}>{time_type === 2 ? '长期有效' : `过期日期${end_at?.slice(0, 10) ?? ''}`}</Text>
      </View>
    </LinearGradient>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: scaleSizeW(24) },
  bar: { flexDirection: 'row', gap: scaleSizeW(24) },
  grow: { flex: 1 },
  face: { ...card, flexDirection: 'row', alignItems: 'center', gap: scaleSizeW(20), padding: scaleSizeW(32) },
  facts: { alignItems: 'flex-end', gap: scaleSizeW(32) },
  name: { ...textStyles.title, color: colors.inverse },
  end: { ...textStyles.caption, color: colors.inverse },
});
