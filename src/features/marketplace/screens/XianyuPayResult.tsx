import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { ResultPage } from '@/ui/page/ResultPage';

/** Whether a shop's sync has been renewed. */
export default function XianyuPayResult({ route }: ScreenProps<'XianyuPayResult'>) {
  const isOpened = route.params?.result;
  const page = usePage();
  return (
    <ResultPage
      title="开通结果"
      outcome={isOpened ? 'success' : 'failed'}
      line={isOpened ? '闲鱼商品同步已开通' : '支付失败，开通失败'}
      buttons={[{ title: '关闭', onPress: () => closePage(page) }]}
    />
  );
}
