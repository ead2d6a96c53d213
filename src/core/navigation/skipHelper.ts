import { hostModule } from '@/host/hostModule';
import { SessionStore } from '../account/session';
import { LogUtil } from '../storage';

const pages = () => hostModule('RnSkipHelper');

/** Pages that the phone's side of the app shows; without that side nothing happens. */
export const SkipHelper = {
  async takePhoto(...given: [unknown, unknown, unknown]) {
    const token = await SessionStore.getToken();
    if (!token) return;
    try {
      await pages().takePhoto?.(...given, token);
    } catch (error) {
      LogUtil.e(error);
    }
  },
  /** The face check for an id that the server has issued. */
  identifyFace(certifyId: string, onResult: (result: unknown) => void, onError: (error: unknown) => void) {
    pages().identifyFace?.(certifyId, onResult, onError);
  },
  toUserRule: () => pages().toUserRule?.(),
  toSecretRule: () => pages().toSecretRule?.(),
  async toXetWeb(url: string) {
    const pair = await SessionStore.getXetInfo();
    if (!pair) return;
    try {
      await pages().toXetWeb?.(url, pair.token_key, pair.token_value);
    } catch (error) {
      LogUtil.e(error);
    }
  },
  async toIdentifyStyle() {
    const token = await SessionStore.getToken();
    if (token) pages().toIdentifyStyle?.(token);
  },
  toChat: (chat: unknown) => pages().toChat?.(chat),
  toTestPage: () => pages().toTestPage?.(),
  toWebTestPage: () => pages().toTestWeb?.(),
  toWebView: (url: string) => pages().toWebView?.(url),
  /** The viewer for a list of pictures, opened at `index`. */
  toSelectImage: (list: { url: string }[], index = 0) => pages().selectImage?.(JSON.stringify(list), index),
};
