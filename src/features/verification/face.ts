import { SkipHelper } from '@/core/navigation/skipHelper';
import { ToastBox } from '@/core/toast';
import '@/host/face';
import { hostModule } from '@/host/hostModule';
import { isIOS } from '@/host/platform';

const faceModule = () => hostModule(isIOS() ? 'RNFaceHelper' : 'RnFaceHelper');

const cancelledByUser = 'Z1008';

/** What the server needs to know of the phone, as text; nothing, after a toast, where it has no face check. */
export function readMetaInfo() {
  return new Promise<string | undefined>((resolve) => {
    if (faceModule().getMetaInfo) {
      faceModule().getMetaInfo?.((info: unknown) => resolve(isIOS() ? JSON.stringify(info) : String(info)));
    } else {
      ToastBox.show('当前设备暂不支持人脸识别');
      resolve(undefined);
    }
  });
}

/** `onChecked` hears how many milliseconds the server needs to learn the result; a failure is told to the user. */
export function checkFace(certifyId: string, onChecked: (wait: number) => void) {
  if (!isIOS()) {
    return SkipHelper.identifyFace(
      certifyId,
      () => onChecked(1500),
      (error) => ToastBox.show(`认证失败${error}`),
    );
  }
  faceModule().verify?.(certifyId, ({ success, msg }: { success: boolean; msg?: string }) => {
    if (success) onChecked(0);
    else if (msg !== cancelledByUser) ToastBox.show('认证失败，请检查姓名和身份证号码是否正确!');
  });
}
