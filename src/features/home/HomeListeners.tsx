import { useFocusEffect } from '@react-navigation/native';
import { refreshTradeAccess } from '@/core/gates';
import { usePage } from '@/core/navigation/usePage';
import { CanLocal } from '@/ui/gates/CanLocal';
import { useNotifications } from './useNotifications';

const onFocus = () => {
  refreshTradeAccess();
};

/** What the home tab does unseen: it opens notifications and links, and keeps the trade gate up to date. */
export function HomeListeners() {
  useNotifications(usePage());
  useFocusEffect(onFocus);
  return <CanLocal />;
}
