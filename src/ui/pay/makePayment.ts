import { AppState } from 'react-native';
import { nativeEmitter } from '@/core/emitter';
import { focusedRouteKey } from '@/core/navigation/navigationRef';
import type { PageRef } from '@/core/navigation/routes';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import '@/host/wallets';

/** What the server gives for WeChat Pay. */
export interface WxPayBody {
  partnerid: number | string;
  prepayid: string;
  noncestr: string;
  timestamp: number | string;
  package: string;
  sign: string;
}

/** The same for Alipay: one signed text. */
export type AlipayOrderString = string;
export type PayBody = WxPayBody | AlipayOrderString;

export interface Payment {
  way: 'wechat' | 'alipay';
  body: PayBody;
}

/** "open": nobody knows yet; an outcome that comes later still counts. */
export type PayResult = 'paid' | 'unpaid' | 'noApp' | 'open';

export interface PaymentHandlers {
  onPaid: () => void;
  /** Cancelled or failed; Alipay says which. */
  onUnpaid: (status?: string) => void;
  /** Passes over what WeChat tells while another screen covers this one. */
  onlyFocused?: boolean;
}

/** The screen that handed over last: what WeChat tells is meant for it alone. */
let payer: string | undefined;

const patience = 2000;

/** On Android the result is JSON text. */
function statusOf(result: unknown): string | undefined {
  try {
    return (typeof result === 'string' ? JSON.parse(result) : result)?.resultStatus;
  } catch {
    return undefined;
  }
}

const isWechatInstalled = async () => {
  try {
    return Boolean(await hostModule('WeChat').isWXAppInstalled?.());
  } catch {
    return false;
  }
};

const payWithWechat = ({ partnerid, prepayid, noncestr, timestamp, package: kind, sign }: WxPayBody) =>
  hostModule('WeChat').pay?.({
    partnerId: String(partnerid),
    prepayId: prepayid,
    nonceStr: noncestr,
    timestamp,
    package: kind,
    sign,
  });

/**
 * Hands the payments of one screen over to the wallets and tells how they end. The screen listens from its mount to
 * its close; `pay` settles when nothing more is to be waited for, so a lock around it keeps a second payment away.
 */
export function makePayment(page: PageRef, handlers: () => PaymentHandlers) {
  const key = page.props.route?.key;
  let isListening = false;
  let settle: ((result: PayResult) => void) | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const end = (result: PayResult) => {
    clearTimeout(timer);
    settle?.(result);
    settle = undefined;
  };
  const waitBriefly = () => {
    clearTimeout(timer);
    timer = setTimeout(end, patience, 'open');
  };
  const conclude = (isPaid: boolean, status?: string) => {
    if (!isListening) return;
    const { onPaid, onUnpaid } = handlers();
    if (isPaid) onPaid();
    else onUnpaid(status);
    end(isPaid ? 'paid' : 'unpaid');
  };

  function hear({ type, errCode }: { type: string; errCode: number }) {
    if (type !== 'PayReq.Resp' || (payer && payer !== key)) return;
    if (handlers().onlyFocused && focusedRouteKey() !== key) waitBriefly();
    else conclude(errCode === 0);
  }

  return {
    listen() {
      isListening = true;
      const stopHearing = nativeEmitter.on('WeChat_Resp', hear);
      // Whoever comes back from a wallet without an outcome may try again.
      const returns = AppState.addEventListener('change', (state) => {
        if (state === 'active') waitBriefly();
      });
      return () => {
        isListening = false;
        stopHearing();
        returns.remove();
        end('open');
      };
    },

    async pay({ way, body }: Payment): Promise<PayResult> {
      if (way === 'wechat' && !(await isWechatInstalled())) {
        ToastBox.show('没有安装微信软件，请您安装微信之后再试');
        return 'noApp';
      }
      if (!isListening) return 'open';
      payer = key;
      // It may still run since a return to the app before this payment.
      clearTimeout(timer);
      const outcome = new Promise<PayResult>((resolve) => {
        settle = resolve;
      });
      if (way === 'wechat') {
        // Its own answer says no more than the event.
        Promise.resolve(payWithWechat(body as WxPayBody)).catch(() => undefined);
      } else {
        hostModule('RNAlipayManager').payWithOrderStr?.(body, (result: unknown) => {
          const status = statusOf(result);
          conclude(status === '9000', status);
        });
      }
      return outcome;
    },
  };
}
