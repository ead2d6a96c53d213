import { buildSettings } from '@/core/config';
import { nativeEmitter } from '@/core/emitter';
import { pretend } from './hostModule';
import { isANDROID } from './platform';
import { ask } from './question';
import './wechat';

type Outcome = 'paid' | 'failed' | 'cancelled';

const buttons: [text: string, outcome: Outcome][] = [
  ['确认支付', 'paid'],
  ['支付失败', 'failed'],
  ['取消支付', 'cancelled'],
];

/** Shows what is to be paid and, when the user agrees, tells the platform that it has been. */
async function open(wallet: string, bill: string, sign: string): Promise<Outcome> {
  const address = `${buildSettings.baseUrl}wallet/${encodeURIComponent(bill)}?sign=${encodeURIComponent(sign)}`;
  try {
    const { title, amount } = await (await fetch(address)).json();
    const pressed = await ask({
      title: wallet,
      message: '模拟支付，不会实际扣款',
      facts: [
        ['商品', title],
        ['金额', `¥${(amount / 100).toFixed(2)}`],
      ],
      buttons: buttons.map(([text]) => text),
      looks: ['main', 'warning', 'plain'],
      cancel: 2,
    });
    const outcome = buttons[pressed]?.[1] ?? 'cancelled';
    if (outcome !== 'paid') return outcome;
    const answer = await fetch(address, { method: 'POST' });
    if (answer.ok) return 'paid';
    await ask({ title: wallet, message: await answer.text(), buttons: ['我知道了'], cancel: 0 });
    return 'failed';
  } catch {
    return 'failed';
  }
}

const wechatCodes: Record<Outcome, number> = { paid: 0, failed: -1, cancelled: -2 };
const alipayCodes: Record<Outcome, string> = { paid: '9000', failed: '4000', cancelled: '6001' };

pretend('WeChat', {
  async pay({ prepayId, sign }: { prepayId: string; sign: string }) {
    const errCode = wechatCodes[await open('微信支付', prepayId, sign)];
    nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode });
    if (errCode) throw new Error(String(errCode));
  },
});

pretend('RNAlipayManager', {
  async payWithOrderStr(order: string, callback: (result: unknown) => void) {
    const fields = new URLSearchParams(order);
    const outcome = await open('支付宝', fields.get('out_trade_no') ?? '', fields.get('sign') ?? '');
    const result = { resultStatus: alipayCodes[outcome] };
    callback(isANDROID() ? JSON.stringify(result) : result);
  },
});
