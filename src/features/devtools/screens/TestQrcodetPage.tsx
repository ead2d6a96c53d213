import { View } from 'react-native';
import { scaleSizeW } from '@/core/screen';
import { QrCode } from '@/ui/image/QrCode';
import { PageFrame } from '@/ui/page/PageFrame';

/** A code to try a scanner on. */
export default function TestQrcodetPage() {
  return (
    <PageFrame title="二维码测试">
      <View style={{ alignItems: 'center', padding: scaleSizeW(80) }}>
        <QrCode value="188888" size={100} />
      </View>
    </PageFrame>
  );
}
