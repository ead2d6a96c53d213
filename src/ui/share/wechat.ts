import '@/host/wechat';
import { AppConfig, buildSettings } from '@/core/config';
import { LogUtil } from '@/core/storage';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';

const wechat = () => hostModule('WeChat');

/**
 * Is WeChat there? Asked before anything is shared, opened or paid in it; false after the user has been told why not.
 */
export async function wechatReady(tell: (text: string) => void = ToastBox.show): Promise<boolean> {
  const isInstalled = await Promise.resolve(wechat().isWXAppInstalled?.()).catch(() => false);
  if (!isInstalled) tell('没有安装微信软件，请您安装微信之后再试');
  return Boolean(isInstalled);
}

/** Hands a record to WeChat and doesn't wait for its end; true means that WeChat has got it. */
async function handOver(method: string, record: object) {
  if (!(await wechatReady())) return false;
  Promise.resolve(wechat()[method]?.(record)).catch(LogUtil.e);
  return true;
}

/**
 * Whether the preview version of the mini-program opens: some calls ask for it where the app talks to a development
 * server, and a release never does.
 */
export const isDevServer = buildSettings.standIns && AppConfig.baseUrl.includes('dev');

const miniProgram = (test: boolean, userName = buildSettings.wechatMiniProgram) => ({
  userName,
  miniProgramType: test ? 2 : 0,
});

interface LinkCard {
  webpageUrl: string;
  title: string;
  description?: string;
  thumbImageUrl: string;
}
interface Cards {
  web: LinkCard;
  /** A page of the mini-program; old versions of WeChat open `webpageUrl`. */
  mini: LinkCard & { path: string };
  image: { imageUrl: string };
}

interface ShareOptions {
  /** 0: a friend, 1: the moments. */
  scene?: number;
  /** The preview version of the mini-program. */
  test?: boolean;
  /** Another mini-program than the platform's own. */
  program?: string;
}

const methods = { web: 'shareWebpage', mini: 'shareMiniProgram', image: 'shareImage' };

export const shareCard = <K extends keyof Cards>(
  kind: K,
  card: Cards[K],
  { scene = 0, test = false, program }: ShareOptions = {},
) => handOver(methods[kind], { ...card, ...(kind === 'mini' && miniProgram(test, program)), scene });

/** Shares a card like `shareCard`, but is true only when WeChat reports that it was shared. */
export async function shareCardAndWait<K extends 'web' | 'image'>(
  kind: K,
  card: Cards[K],
  scene: number,
  onStart?: () => void,
) {
  if (!(await wechatReady())) return false;
  const sharing = wechat()[methods[kind]]?.({ ...card, scene });
  onStart?.();
  return Promise.resolve(sharing).then(
    (outcome) => !outcome?.errCode,
    () => false,
  );
}

export const launchMini = (path: string, test: boolean, userName = buildSettings.wechatMiniProgram) =>
  handOver('launchMiniProgram', { ...miniProgram(test), userName, path });

/** Waits until the other program has taken the card; false when it didn't. */
export const sendMiniCard = (card: Cards['mini'], test: boolean) =>
  Promise.resolve(wechat().shareMiniProgram?.({ ...card, ...miniProgram(test), scene: 0 })).then(
    () => true,
    () => false,
  );

export async function openWechat() {
  if (!(await wechatReady())) return false;
  Promise.resolve(wechat().openWXApp?.()).catch(LogUtil.e);
  return true;
}

/** Opens a customer-service chat of the maker's enterprise account; false when that can't be done. */
export async function openServiceChat(url: string) {
  const { openCustomerServiceChat } = wechat();
  try {
    await openCustomerServiceChat?.(buildSettings.wechatEnterpriseId, url);
    return Boolean(openCustomerServiceChat);
  } catch {
    return false;
  }
}
