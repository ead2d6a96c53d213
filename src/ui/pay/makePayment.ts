import { AppState } from 'react-native';
import { type KeptDoubt, settleDoubt, tellUnheard } from '@/core/doubts';
import { nativeEmitter } from '@/core/emitter';
import { focusedRouteKey } from '@/core/navigation/navigationRef';
import type { PageRef } from '@/core/navigation/routes';
import type { Reply } from '@/core/request/endpoint';
import { succeed } from '@/core/request/succeed';
import { ToastBox } from '@/core/toast';
import { hostModule } from '@/host/hostModule';
import '@/host/wallets';
import { watchRequest } from '../useSendOnce';
import { askToLook, earlierPayments, notePayment, type PaidOrder } from './earlierPayments';
import { readAlipay, readWechat, type WalletReport } from './walletReports';

/** What the server gives for WeChat Pay. */
interface WxPayBody {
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

interface Payment {
  /** Undefined for what has no unpaid state, such as a recharge. */
  order: PaidOrder | undefined;
  way: 'wechat' | 'alipay';
  body: PayBody | undefined;
}

interface HandOver {
  way: Payment['way'];
  noted?: KeptDoubt;
}

/** "open": the wallet hasn't said how it ended; a later report still counts. */
export type PayResult = 'paid' | 'unpaid' | 'noApp' | 'open';

interface Outcomes {
  onPaid: () => void;
  /** Cancelled or failed; Alipay says which. */
  onUnpaid: (status?: string) => void;
  /** Passes over what WeChat tells while another screen covers this one. */
  onlyFocused?: boolean;
  /** Takes WeChat's outcome from the pay call itself, not from its report. */
  trustsCall?: boolean;
}

/** Where the user learns from the server what became of a payment whose outcome stayed open. */
type Clearing =
  /** A checkout leaves for the order, or for the list or the balance that shows it. */
  | { showOrder: () => void; reload?: undefined }
  /** A screen that shows the order itself asks for it again, also after a payment of another screen. */
  | { reload: () => unknown; showOrder?: undefined };

export type PaymentHandlers = Outcomes & Clearing;

export interface PaymentState {
  /** `submit` is at work. */
  isBusy: boolean;
  /** Money may have been taken, but neither the wallet nor the server has said so. */
  isUnsure: boolean;
}

/** Thrown out of an action that would pay once more what may have been paid. */
class PaidEarlier extends Error {
  constructor(readonly payments: KeptDoubt[]) {
    super();
  }
}

/** The screen that handed over last. WeChat's reports name no payment, so they are taken for this screen's. */
let payer: string | undefined;
/** The note of what WeChat was handed last. Its outcome may come when that screen has gone. */
let notedWechat: KeptDoubt | undefined;

const patience = 2000;

const stillBusy = '正在提交，请稍候';

export const tellOpen = () => ToastBox.show('支付结果确认中，请以订单状态为准');

const watchers = new Set<() => void>();

let lastPaid = 0;
/** A screen that opens so soon after a payment may still get what was there before it. */
export const hasJustPaid = () => Date.now() - lastPaid < 60_000;

/** Tells the watchers of a payment, or of one that was left open. */
export function tellPaid() {
  lastPaid = Date.now();
  for (const tell of [...watchers]) tell();
}
nativeEmitter.on('WeChat_Resp', (response: Parameters<typeof readWechat>[0]) => {
  const report = readWechat(response);
  if (!report) return;
  if (report.isPaid) tellPaid();
  else if (notedWechat) settleDoubt(notedWechat);
  notedWechat = undefined;
});

/** Tells of every payment but those of the screen `key`, also when the screen that asked for it has closed. */
export function watchOthers(key: string | undefined, onOthersPaid: () => void) {
  const tell = () => {
    if (payer !== key) onOthersPaid();
  };
  watchers.add(tell);
  return () => void watchers.delete(tell);
}

const isWechatInstalled = async () => {
  try {
    const wechat = hostModule('WeChat');
    return Boolean(wechat.pay && (await wechat.isWXAppInstalled?.()));
  } catch {
    return false;
  }
};

const payWithWechat = async ({ partnerid, prepayid, noncestr, timestamp, package: kind, sign }: WxPayBody) =>
  hostModule('WeChat').pay?.({
    partnerId: String(partnerid),
    prepayId: prepayid,
    nonceStr: noncestr,
    timestamp,
    package: kind,
    sign,
  });

/**
 * Hands the payments of one screen over to the wallets and tells, once for each, how they end. An outcome that stays
 * open is neither paid nor unpaid: then the way on and the way back lead to the order.
 */
export function makePayment(page: PageRef, handlers: () => PaymentHandlers, onChanged: (state: PaymentState) => void) {
  const key = page.props.route?.key;
  let state: PaymentState = { isBusy: false, isUnsure: false };
  let isListening = false;
  /** The server is at work on the order. */
  let isSubmitting = false;
  /** The order has been shown since the outcome stayed open. */
  let isShown = false;
  /** The last hand-over, until its wallet has said paid or unpaid. */
  let awaited: HandOver | undefined;
  let settle: ((result: PayResult) => void) | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const change = (patch: Partial<PaymentState>) => {
    state = { ...state, ...patch };
    onChanged(state);
  };
  const release = () => {
    isSubmitting = false;
    if (ToastBox.toast?.text === stillBusy) ToastBox.hide();
  };
  const doubt = () => {
    const { reload } = handlers();
    isShown = false;
    change({ isUnsure: !reload });
    if (isListening) reload?.();
  };
  const end = (result: PayResult) => {
    clearTimeout(timer);
    if (settle && result === 'open') tellPaid();
    settle?.(result);
    settle = undefined;
  };
  const leaveOpen = () => {
    if (!isListening || !settle) return;
    tellOpen();
    doubt();
    end('open');
  };
  const waitBriefly = () => {
    clearTimeout(timer);
    timer = setTimeout(leaveOpen, patience);
  };
  const conclude = (payment: HandOver | undefined, { isPaid, status }: WalletReport) => {
    if (payment?.noted && !isPaid) settleDoubt(payment.noted);
    if (!isListening) return;
    if (!payment || payment !== awaited) {
      // A repeated report, or one of an earlier hand-over: only the server knows what was paid.
      if (isPaid) handlers().reload?.();
      return;
    }
    awaited = undefined;
    release();
    change({ isUnsure: false });
    const { onPaid, onUnpaid } = handlers();
    if (isPaid) onPaid();
    else onUnpaid(status);
    end(isPaid ? 'paid' : 'unpaid');
  };

  function hearWechat(response: Parameters<typeof readWechat>[0]) {
    const { onlyFocused, trustsCall } = handlers();
    const report = readWechat(response);
    if (!report || payer !== key || trustsCall) return;
    const payment = awaited?.way === 'wechat' ? awaited : undefined;
    if (payment && onlyFocused && focusedRouteKey() !== key) waitBriefly();
    else conclude(payment, report);
  }

  function hearWechatCall(payment: HandOver, isPaid: boolean) {
    if (handlers().trustsCall) conclude(payment, { isPaid });
    // WeChat may never have opened, and then neither a report nor a return to the app follows.
    else if (!isPaid && payment === awaited) waitBriefly();
  }

  function hearAlipay(payment: HandOver, result: unknown) {
    const report = readAlipay(result);
    if (report.isPaid) tellPaid();
    if (report.isPaid !== undefined) conclude(payment, report);
    else if (payment === awaited) leaveOpen();
  }

  /** True if the user may not leave now; they have then been told so, or taken to the order. */
  function holdsBack() {
    if (isSubmitting) {
      ToastBox.show(stillBusy);
      return true;
    }
    const { showOrder } = handlers();
    if (!showOrder) return false;
    if (settle) doubt();
    if (!state.isUnsure || isShown) return false;
    isShown = true;
    end('open');
    showOrder();
    return true;
  }

  /** Runs what orders, pays or cancels: one at a time, and never while a payment's outcome is open. */
  async function submit(action: () => unknown) {
    if (!isListening || state.isBusy || holdsBack()) return;
    if (state.isUnsure) return handlers().showOrder?.();
    isSubmitting = true;
    change({ isBusy: true });
    let earlier: KeptDoubt[] = [];
    try {
      await action();
    } catch (failure) {
      if (!(failure instanceof PaidEarlier)) throw failure;
      earlier = failure.payments;
    } finally {
      release();
      change({ isBusy: false });
    }
    const { showOrder, reload } = handlers();
    if (earlier.length > 0) askToLook(earlier, showOrder ?? reload, () => submit(action));
  }

  /** Notes a payment that begins. When an earlier one may still arrive, the action ends here, and `submit` asks. */
  async function note(order: PaidOrder | undefined) {
    const payments = order ? await earlierPayments(order) : [];
    if (payments.length > 0) throw new PaidEarlier(payments);
    return order && notePayment(order);
  }

  return {
    holdsBack,
    submit,

    listen() {
      isListening = true;
      const stopHearing = nativeEmitter.on('WeChat_Resp', hearWechat);
      const stopWatching = watchOthers(key, () => handlers().reload?.());
      const returns = AppState.addEventListener('change', (appState) => {
        if (appState === 'active') waitBriefly();
      });
      return () => {
        isListening = false;
        stopHearing();
        stopWatching();
        returns.remove();
        end('open');
      };
    },

    /**
     * `succeed` for the call that may take money, cards or points: without an answer the outcome is open. `isBill`: it
     * takes nothing by itself, as a wallet has yet to pay.
     */
    async charge<T>(order: PaidOrder | undefined, ask: () => Promise<Reply<T>>, isBill = false) {
      const noted = await note(order);
      const mayTakeEffect = watchRequest();
      const call = ask();
      const outcome = await call.catch((failure: unknown) => failure);
      const isUnheard = await mayTakeEffect(outcome);
      if (noted && (isBill || !isUnheard)) settleDoubt(noted);
      if (isUnheard) {
        tellUnheard();
        ToastBox.show('没有收到答复，本次提交可能已经生效。请先查看订单状态，以免重复支付');
      }
      // The server's own refusals come as a text or an envelope.
      if (isUnheard || outcome instanceof Error) doubt();
      return succeed(call);
    },

    /** Settles at the outcome, on closing, or when the app has been in front again for a while without one. */
    async pay({ order, way, body }: Payment): Promise<PayResult> {
      if (!body) {
        ToastBox.show('支付失败，请重试');
        return 'unpaid';
      }
      if (way === 'wechat' && !(await isWechatInstalled())) {
        ToastBox.show('没有安装微信软件，请您安装微信之后再试');
        return 'noApp';
      }
      if (way === 'alipay' && !hostModule('RNAlipayManager').payWithOrderStr) {
        ToastBox.show('暂时无法使用支付宝，请选择其他支付方式');
        return 'noApp';
      }
      const noted = await note(order);
      if (!isListening) {
        if (noted) settleDoubt(noted);
        return 'open';
      }
      const payment = { way, noted };
      awaited = payment;
      payer = key;
      release();
      // The timer of an earlier return to the app may still run.
      clearTimeout(timer);
      const outcome = new Promise<PayResult>((resolve) => {
        settle = resolve;
      });
      if (way === 'wechat') {
        notedWechat = noted;
        payWithWechat(body as WxPayBody).then(
          () => hearWechatCall(payment, true),
          () => hearWechatCall(payment, false),
        );
      } else {
        hostModule('RNAlipayManager').payWithOrderStr?.(body, (result: unknown) => hearAlipay(payment, result));
      }
      return outcome;
    },
  };
}
