import { closePage } from '@/core/navigation/navigation';
import type { ScreenProps } from '@/core/navigation/routes';
import { usePage } from '@/core/navigation/usePage';
import { Scanner } from '../components/Scanner';

/** Reads one barcode or QR code for the screen that has opened it. */
export default function ScanQRCode({ route }: ScreenProps<'ScanQRCode'>) {
  const { callBack, callback, goBack, showText, islogisticOrderNo, fitList, title } = route.params ?? {};
  const page = usePage();
  const wanted = islogisticOrderNo ? '请扫物流单号' : fitList ? '请扫配件条形码' : title || '请扫商品条形码';

  const handOver = (code: string) => {
    for (const tell of [callBack, callback]) if (typeof tell === 'function') tell({ code });
    if (goBack !== false) closePage(page);
  };

  return <Scanner tip={showText ? wanted : undefined} onRead={handOver} />;
}
