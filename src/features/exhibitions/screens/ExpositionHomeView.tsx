/*
 * Switches between the exhibition, the orders and the user's places by a tab index held in local
 * state, with unread counts as badges on the bar. The counts are asked for again when the page
 * regains focus, and the order list can also trigger a reload. An invitation id in the route
 * starts a separate lookup whose answer goes to isInvited.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/routes';
import { scaleSizeW } from '@/core/screen';
import { BottomBar } from '@/ui/bottom/BottomBar';
import { Icon } from '@/ui/Icon';
import { useRecord } from '@/ui/page/useRecord';
import { Touch } from '@/ui/Touch';
import { countText } from '@/ui/tabs/countText';
import { CountBadge } from '@/ui/text/CountBadge';
import { colors } from '@/ui/theme';
import { getExhibitionInviteDetail, getExhibitionUnreadCount } from '../api';
import { isInvited } from '../attendees/invite';
import { ExhibitionTab } from '../goods/ExhibitionTab';
import MineExhibitionListView from './MineExhibitionListView';
import OrderListPage from './OrderListPage';

/** The exhibition, the user's orders and the user's places, under a tab bar of their own. */
export default function ExpositionHomeView({ route }: ScreenProps<'ExpositionHomeView'>) {
  const { tab: first, invite_id } = route.params ?? {};
  // The param may be a number or a numeric string: '2' opens the third tab. A missing or unknown
  // value gives -1 from indexOf, which max raises to 0. It sets only the starting tab, and later
  // param changes do not move it.
  const [tab, setTab] = useState(Math.max(0, [0, 1, 2].indexOf(Number(first))));
  const counts = useRecord({ ask: () => getExhibitionUnreadCount(), focus: true, isQuiet: true });
  useRecord({ ask: invite_id ? () => getExhibitionInviteDetail({ id: invite_id }) : undefined, onLoaded: isInvited });

  // The position in this array is the tab's number, so reordering entries also means changing the
  // conditions in the render below. The last two counts are undefined until loaded.
  const tabs = [
    { title: '展会', icon: 'store', count: 0 },
    { title: '展会订单', icon: 'receipt-text', count: counts.data?.order_count },
    { title: '我的展会', icon: 'tickets', count: counts.data?.exhibition_count },
  ] as const;

  // The first tab is hidden by style and stays mounted, so it keeps its state while another tab is
  // shown. The other two are unmounted when left and start afresh when opened again.
  return (
    <View style={styles.fill}>
      <View style={tab === 0 ? styles.fill : styles.hidden}>
        <ExhibitionTab />
      </View>
      {tab === 1 && <OrderListPage onChanged={counts.reload} />}
      {tab === 2 && <MineExhibitionListView />}
      <BottomBar style={styles.bar}>
        {tabs.map(({ title, icon, count }, index) => {
          const color = index === tab ? colors.accent : colors.caption;
          return (
            <Touch
              key={title}
              accessibilityRole="tab"
              aria-selected={index === tab}
              style={styles.tab}
              onPress={() => setTab(index)}
            >
              <Icon name={icon} size={44} color={color} />
              <Text style={[styles.title, { color }]}>{title}</Text>
              <CountBadge text={countText(count, 'plain', 99)} style={styles.badge} />
            </Touch>
          );
        })}
      </BottomBar>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hidden: { display: 'none' },
  bar: { flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', gap: scaleSizeW(4) },
  title: { fontSize: scaleSizeW(22) },
  badge: { position: 'absolute', top: scaleSizeW(-8), left: '55%' },
});
