/*
 * Draws the bar at the top of the home tab: the brand, the live shops, and two buttons with counts
 * of what is unread. `rooms` is handed straight on to `HomeLiveList`, and opening customer service
 * is left to the parent. The messages button navigates by itself and reads its own count from the
 * store, so a new message renders that button and not the whole bar.
 */
import { StyleSheet, Text, View } from 'react-native';
import { goPage } from '@/core/navigation/navigation';
import { scaleSizeW } from '@/core/screen';
import { isIntercept2 } from '@/core/tap';
import { useServiceUnread } from '@/features/chat/shared/unread';
import { useStore } from '@/store/store';
import { Icon } from '@/ui/Icon';
import { useInsets } from '@/ui/page/useInsets';
import { Touch } from '@/ui/Touch';
import { countText } from '@/ui/tabs/countText';
import { colors } from '@/ui/theme';
import { HomeLiveList } from './HomeLiveList';
import type { HeaderData } from './useHeader';

/** The top of the home tab, with who is live, and the ways to customer service and to the messages. */
export function HomeBar({ rooms, onService }: Pick<HeaderData, 'rooms'> & { onService: () => void }) {
  const { top } = useInsets();
  const unNumService = useServiceUnread();
  return (
    <View style={[styles.bar, { paddingTop: top }]}>
      <Text style={styles.brand}>Velquor</Text>
      <HomeLiveList rooms={rooms} />
      <Touch label="客服" style={styles.button} onPress={onService}>
        <Icon name="headset" size={44} color={colors.text} />
        {unNumService > 0 && <Text style={styles.badge}>{countText(unNumService, 'plain', 99)}</Text>}
      </Touch>
      <ChatIconView />
    </View>
  );
}

function ChatIconView() {
  // The selector returns the sum, a plain number, so the button renders again only when the total
  // changes. A missing community count must become 0: adding undefined would give NaN, and the
  // badge would vanish even with messages waiting.
  const unread = useStore((state) => state.UnReadIMMessageCount + (state.unReadCommunity ?? 0));
  return (
    <Touch
      label="消息"
      style={styles.button}
      onPress={() => isIntercept2() || goPage('ConversationListView', { showBack: true })}
    >
      <Icon name="message-circle" size={44} color={colors.text} />
      {unread > 0 && <Text style={styles.badge}>{countText(unread, 'plain', 99)}</Text>}
    </Touch>
  );
}

/**
 * A badge at least 30 wide with a radius of 15 is round for a single digit and grows sideways for
 * more. It is positioned absolutely, so its coming and going doesn't shift the icon.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: scaleSizeW(28),
    paddingRight: scaleSizeW(14),
    backgroundColor: colors.card,
  },
  brand: { color: colors.text, fontSize: scaleSizeW(42), fontWeight: 'bold' },
  button: { alignItems: 'center', justifyContent: 'center', width: scaleSizeW(84), height: scaleSizeW(92) },
  badge: {
    position: 'absolute',
    top: scaleSizeW(10),
    left: scaleSizeW(44),
    minWidth: scaleSizeW(30),
    paddingHorizontal: scaleSizeW(7),
    borderRadius: scaleSizeW(15),
    overflow: 'hidden',
    backgroundColor: colors.danger,
    color: colors.inverse,
    fontSize: scaleSizeW(22),
    lineHeight: scaleSizeW(30),
    textAlign: 'center',
  },
});
