/** What a wallet says of a payment: `isPaid` is missing while it doesn't know itself. */
export interface WalletReport {
  isPaid?: boolean;
  /** Alipay's own code for it. */
  status?: string;
}

/** WeChat reports payments, shares and logins alike; nothing comes back for those that are no payment. */
export const readWechat = ({ type, errCode }: { type: string; errCode: number }): WalletReport | undefined =>
  type === 'PayReq.Resp' ? { isPaid: errCode === 0 } : undefined;

const success = '9000';
/** Alipay's "in progress" and "unknown". */
const openStatuses = ['8000', '6004'];

/** Alipay's result, which is JSON text on Android. What can't be read is a failure. */
export function readAlipay(result: unknown): WalletReport {
  let status: string | undefined;
  try {
    status = (typeof result === 'string' ? JSON.parse(result) : result)?.resultStatus;
  } catch {}
  return { status, isPaid: status && openStatuses.includes(status) ? undefined : status === success };
}
