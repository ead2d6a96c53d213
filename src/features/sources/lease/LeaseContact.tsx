import { eventWithUserId } from '@/core/analytics';
import { openPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { OnceTap } from '@/core/tap';
import { RoundButton } from '../lists/RoundButton';

/** Opens the chat with whoever looks after leases; `convId` is their chat name. */
export function LeaseContact({ convId }: { convId: string }) {
  const page = usePage();
  const contactShopper = () => {
    eventWithUserId('IM.CommercialDetailContact');
    openPage(page, 'ChatView', { convId, chatType: 0, isTrust: true });
  };
  return <RoundButton icon="message-circle" title="租赁咨询" onPress={() => OnceTap(contactShopper)} />;
}
