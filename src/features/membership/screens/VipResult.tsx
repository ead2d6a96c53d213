/*
 * Shows whether the membership was opened and reports back to the page that asked.
 */
import type { ScreenProps } from '@/core/navigation/routes';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { ResultPage } from '@/ui/page/ResultPage';

/** Whether the membership has been opened. */
export default function VipResult({ route }: ScreenProps<'VipResult'>) {
  const { result, callBack, submitText } = route.params ?? {};
  // The caller's function is passed on only after a success, so a failed payment never triggers
  // it. The type check covers routes opened without one.
  const handBack = useHandBack(result && typeof callBack === 'function' ? callBack : undefined);
  const leave = () => handBack(true);
  return (
    <ResultPage
      title="开通结果"
      goBack={leave}
      outcome={result ? 'success' : 'failed'}
      line={result ? '会员已开通' : '支付失败，开通失败'}
      buttons={[{ title: submitText || '关闭', onPress: leave }]}
    />
  );
}
