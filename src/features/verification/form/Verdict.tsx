import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { closePage, swapPage } from '@/core/navigation/navigation';
import type { RouteName } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { scaleSizeW } from '@/core/screen';
import { EmptyUi3 } from '@/ui/list/EmptyUi';
import { PageFrame } from '@/ui/page/PageFrame';
import { RecordView } from '@/ui/page/RecordView';
import { ResultPage } from '@/ui/page/ResultPage';
import type { LoadedRecord } from '@/ui/page/useRecord';
import { reviewStatus } from '../codes';

interface VerdictProps extends Pick<ComponentProps<typeof ResultPage>, 'title' | 'outcome' | 'line' | 'reason'> {
  /** The form that takes this page's place after a failure. */
  form?: RouteName;
  again?: string;
  /** Runs before the user leaves. */
  onClose?: () => void;
  children?: ReactNode;
}

/** How a verification ended, over cards of facts: its one button closes it, or leads back into the form. */
export function Verdict({ form, again = '重新填写', onClose, reason, children, ...result }: VerdictProps) {
  const page = usePage();
  const close = () => {
    onClose?.();
    closePage(page);
  };
  const button =
    result.outcome === 'failed' && form
      ? { title: again, onPress: () => swapPage(page, form) }
      : { title: '关闭', onPress: close };
  return (
    <ResultPage {...result} isBarred reason={reason || undefined} goBack={close} buttons={[button]}>
      <View style={styles.cards}>{children}</View>
    </ResultPage>
  );
}

/** Stands in a verdict's place while there is no record to judge by. */
export const NoVerdict = <T,>({ title, record }: { title: string; record: LoadedRecord<T> }) => (
  <PageFrame title={title}>
    <RecordView record={record} empty={<EmptyUi3 msg="暂无认证记录" />}>
      {null}
    </RecordView>
  </PageFrame>
);

/** The outcome of an application and the line that tells it. */
export function verdictOf(name: string, { status, desc }: { status?: number; desc?: string }) {
  if (status === reviewStatus.passed) return { outcome: 'success', line: `${name}成功` } as const;
  if (status === reviewStatus.underReview) return { outcome: 'waiting', line: `${name}审核中` } as const;
  return { outcome: 'failed', line: `${name}失败`, reason: desc } as const;
}

const styles = StyleSheet.create({ cards: { gap: scaleSizeW(24), paddingHorizontal: scaleSizeW(24) } });
