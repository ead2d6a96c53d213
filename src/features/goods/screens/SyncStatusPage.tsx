/*
 * Shows the number of synced goods on a result page and offers the ways on from there. The exits
 * differ mainly in the count they hand to `closePage`.
 */
import { closePage, goPage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { useBackKey } from '@/core/navigation/useBackKey';
import { usePage } from '@/core/navigation/usePage';
import { ResultPage } from '@/ui/page/ResultPage';

/** Says how many goods have gone to the trade market, and where to go on. */
export default function SyncStatusPage({ route }: ScreenProps<'SyncStatusPage'>) {
  const { num, source, sync_type } = route.params ?? {};
  const page = usePage();
  // Makes a handler for one count, so nothing closes until it is pressed.
  const leave = (count: number) => () => closePage(page, { count });
  // An empty handler: this page does nothing of its own on the back key.
  useBackKey(() => {});

  // Offered only when `source` is 'work-bench'.
  const toWorkbench = { title: '回到工作台', onPress: () => goPage('ErpTab', { screen: '工作台' }) };
  // Without a number the line reads '同步0条'. The second button closes with 1 after a 'batchSync'
  // and with 2 after any other kind.
  return (
    <ResultPage
      title="同步结果"
      goBack={leave(2)}
      outcome="success"
      line={`同步${num || 0}条`}
      isStacked
      buttons={[
        { title: '继续同步', onPress: leave(1) },
        { title: '回到Quor贸易', onPress: leave(sync_type === 'batchSync' ? 1 : 2) },
        ...(source === 'work-bench' ? [toWorkbench] : []),
      ]}
    />
  );
}
