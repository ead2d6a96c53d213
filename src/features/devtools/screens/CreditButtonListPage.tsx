/*
 * Offers buttons that run the face check, open related screens and call WeChat. The face check
 * takes one of two paths by platform, and both end in readResult, which asks the server for the
 * verdict before it reports success.
 */
import '@/host/face';
import { buildSettings } from '@/core/config';
import { skipPage } from '@/core/navigation/navigation';
import { SkipHelper } from '@/core/navigation/skipHelper';
import { usePage } from '@/core/navigation/usePage';
import { succeed } from '@/core/request/succeed';
import { isIOS } from '@/core/screen';
import { LogUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { getFaceId, getResultFace } from '@/features/verification/api';
import { hostModule } from '@/host/hostModule';
import { wechatReady } from '@/ui/share/wechat';
import { TestFrame } from '../components/TestFrame';

const { faceToken, picture } = buildSettings.devSamples;

/**
 * The device's own success is not enough: the toast depends on the server's answer. Android passes
 * no id.
 */
async function readResult(certify_id?: string) {
  if (await succeed(getResultFace({ certify_id }))) ToastBox.show('认证成功！');
}

function checkFace() {
  if (!isIOS()) return SkipHelper.identifyFace(faceToken, () => readResult(), LogUtil.e);
  const face = hostModule('RNFaceHelper');
  // On iOS the order is fixed: the device's meta info buys a certify id, and that id starts the
  // check. Without an id it stops quietly.
  face.getMetaInfo?.(async (info: object) => {
    const id = (await succeed(getFaceId({ meta_info: JSON.stringify(info) })))?.data?.certify_id;
    if (!id) return;
    face.verify?.(id, ({ success, msg }: { success: boolean; msg?: string }) =>
      success ? readResult(id) : ToastBox.show(msg),
    );
  });
}

const askWechat =
  (method: string, ...given: unknown[]) =>
  async () => {
    // Promise.resolve lets a missing method, or one returning a plain value, go through the same
    // logging as a promise.
    if (await wechatReady()) Promise.resolve(hostModule('WeChat')[method]?.(...given)).then(LogUtil.o, LogUtil.e);
  };

const card = {
  title: 'Velquor',
  userName: buildSettings.wechatMiniProgram,
  webpageUrl: picture,
  thumbImageUrl: picture,
  scene: 0,
};

/** Tries the face check, the verification hub and WeChat's login and cards. */
export default function CreditButtonListPage() {
  const page = usePage();
  const actions = {
    人脸识别: checkFace,
    跳转信用认证: () => skipPage(page, 'CreditIdentifyListPage'),
    绑定微信: askWechat('sendAuthRequest', 'snsapi_userinfo', 'wechat_sdk_demo'),
    分享微信小程序: askWechat('shareMiniProgram', card),
    店铺设置: () => skipPage(page, 'StoreSetPage'),
    店铺设置数据: () => skipPage(page, 'StoreSetPage'),
  };
  return <TestFrame title="信用界面集合" actions={actions} />;
}
