import { SessionStore } from '@/core/account/session';
import { eventWithUserId } from '@/core/analytics';
import {
  dealPush,
  decodeAddress,
  isWebAddress,
  openCustomUrl,
  openNotified,
  type Payload,
  type PushHost,
  pageRequests,
  readPayload,
  urlIdentify,
} from '@/core/links';
import { lockFn } from '@/core/lock';
import { isOpenOnIOS } from '@/core/media/permission';
import { closePage, goBack, isInFront, navigationRef, openPage } from '@/core/navigation/navigation';
import { LogUtil } from '@/core/storage';
import { isIntercept2 } from '@/core/tap';
import { ToastBox } from '@/core/toast';
import { leaveForms } from '@/ui/form/useLeaveQuestion';

/** Where iOS puts a notification among the app's launch properties. */
const launchKey = 'UIApplicationLaunchOptionsRemoteNotificationKey';

const isChat = (convId: unknown): convId is string => typeof convId === 'string' && convId !== '';

/** Returns to the chat where it is open already, but not to one that is read as a member of the staff. */
function openChat(host: PushHost, convId: unknown) {
  if (!isChat(convId)) return;
  const isOpen = ({ name, params }: { name: string; params?: object }) => {
    const chat = readPayload(params);
    return name === 'ChatView' && chat.convId === convId && !chat.cantChat;
  };
  const route = navigationRef.value?.getRootState()?.routes.find(isOpen);
  if (!route) openPage(host, 'ChatView', { convId, chatType: 0 });
  else if (!isInFront({ props: { route } })) leaveForms(() => closePage({ props: { route } }, { count: 0 }));
}

async function checkCamera() {
  if (!(await isOpenOnIOS('CAMERA'))) ToastBox.show('相机权限未开启，请开启权限重试');
}

/** What H5 pages ask for on iOS, where the phone passes their messages on as notifications. */
const pageMessages = new Map([...pageRequests, [33, () => goBack()], [77, checkCamera]]);

/** Opens one notification; those that come meanwhile are dropped. */
const openInTurn = lockFn(async (host: PushHost, payload: Payload) => {
  if ('type' in payload) {
    pageMessages.get(payload.type)?.(readPayload(payload.data), host);
    return;
  }
  const notice = readPayload(payload[launchKey] ?? payload);
  // The notification is kept until its screen is open: if the app ends before, its next start opens it.
  await SessionStore.saveAppProperties(JSON.stringify({ [launchKey]: notice })).catch(LogUtil.e);
  const route = readPayload(notice.official).address_url || notice.address_url;
  await openNotified(host, route, readPayload(notice.setup ?? notice));
  await SessionStore.removeAppProperties();
});

/** Events of the phone, and what each opens. */
export const listeners: Record<string, (host: PushHost, given: string) => unknown> = {
  openUrl: openCustomUrl,
  synchronizePush: dealPush,
  pushIM(host, given) {
    const { id } = readPayload(given);
    eventWithUserId('IM.PushClick');
    if (!isChat(id) || isIntercept2()) return;
    leaveForms(() => {
      goBack(Number.POSITIVE_INFINITY);
      openChat(host, id);
    });
  },
  loadUrl(host, url) {
    if (isWebAddress(decodeAddress(url))) openPage(host, 'WebView', { url: urlIdentify(url) });
  },
  toIdentifyDetail(host, text) {
    const data = readPayload(text);
    if (Object.keys(data).length > 0) openPage(host, 'AiIdentificationDetailView', { data });
  },
  NotificationComes(host, given) {
    const payload = readPayload(given);
    if (payload.EPush) return openChat(host, payload.f);
    if (payload.nim === '1') return openPage(host, 'ServicePage');
    return openInTurn(host, payload);
  },
};

/** Opens what the notification names by which iOS has started the app. */
export async function openStartNotice(host: PushHost) {
  const properties = await SessionStore.getAppProperties();
  if (!properties) return;
  const notice = readPayload(readPayload(properties)[launchKey]);
  const { address_url } = readPayload(notice.official);
  if (address_url) await openNotified(host, address_url, readPayload(notice.setup), true);
  else if (notice.EPush) openChat(host, notice.f);
  else if (notice.nim === '1') openPage(host, 'ServicePage');
  else await openNotified(host, notice.address_url, notice, true);
  await SessionStore.removeAppProperties();
}
