import { closePage, swapPage } from '@/core/navigation/navigation';
import { usePage } from '@/core/navigation/usePage';
import { useRecord } from '@/ui/page/useRecord';
import { getIdentifyBasicUser } from '../api';
import { reviewStatus } from '../codes';
import { BottomButton } from './BottomButton';

/** Closes the page; for a user whose peer application has failed it leads to the form instead. */
export function ReapplyButton() {
  const page = usePage();
  const user = useRecord({ ask: () => getIdentifyBasicUser({}), isQuiet: true }).data;
  if (user?.is_merchant !== 1 && user?.peerCertification?.status === reviewStatus.failed) {
    return <BottomButton title="重新认证" onPress={() => swapPage(page, 'TradeIdentityPage')} />;
  }
  return <BottomButton title="关闭" onPress={() => closePage(page)} />;
}
