import type { ScreenProps } from '@/core/navigation/routes';
import { useHandBack } from '@/erp/common/pick/useHandBack';
import { Scanner } from '@/erp/common/scan/components/Scanner';

/** Reads the check-in code of a classroom for the screen that has opened it. */
export default function ScanCodePlan({ route }: ScreenProps<'ScanCodePlan'>) {
  const handBack = useHandBack(route.params?.callBack);
  return <Scanner tip="请扫一扫二维码打卡" onRead={(code) => handBack({ code })} />;
}
