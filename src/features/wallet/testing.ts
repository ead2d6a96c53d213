import { platform } from '@platform/index';
import { lastSmsCode, sendCode } from '@platform/login';
import { codeFor } from '@platform/wallet/records';
import { playPhotos } from '@test/phone/imagePicker';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { nativeEmitter } from '@/core/emitter';
import { answerHost } from '@/host/hostModule';

export const fill = async (placeholder: string, text: string) =>
  fireEvent.changeText(await screen.findByPlaceholderText(placeholder), text);

/** Taps the newest element of that text: a sheet or a button rather than a title. */
export const tap = async (text: string | RegExp) => fireEvent.press((await screen.findAllByText(text)).at(-1) as never);

const purposes = { account: '绑卡', balance: '提现', bail: '保证金' };

export const codeSentTo = (kind: keyof typeof purposes, phone: string) => lastSmsCode(phone, undefined, purposes[kind]);

/** A new code comes and is typed, if the field is there and empty. */
export async function enterCode(kind: keyof typeof purposes, phone: string) {
  const field = screen.queryByPlaceholderText('请输入验证码');
  if (!field || field.props.value) return;
  sendCode(codeFor[kind](phone));
  await fireEvent.changeText(field, codeSentTo(kind, phone));
}

export async function enterCard(number: string, bank: RegExp) {
  await fill('请输入银行卡卡号', number);
  await fireEvent(screen.getByPlaceholderText('请输入银行卡卡号'), 'blur');
  await screen.findByText(bank);
}

/** The album holds one picture of that many bytes. */
export function stockAlbum(size = 1000) {
  playPhotos([{ fileSize: size }]);
}

async function payBill({ prepayId, sign }: { prepayId: string; sign: string }) {
  const paying = await platform.request(`/wallet/${prepayId}?sign=${encodeURIComponent(sign)}`, { method: 'POST' });
  nativeEmitter.emit('WeChat_Resp', { type: 'PayReq.Resp', errCode: paying.ok ? 0 : -1 });
  if (!paying.ok) throw new Error('-1');
}

/** The user pays every bill that reaches WeChat at once. */
export const payEveryBill = () => answerHost('WeChat', 'pay', payBill);

/** Goes from WeChat back to the app without having paid, and on to where the app shows it. The result pays. */
export async function payLater(button = '确认支付') {
  const asked = Promise.withResolvers<void>();
  const agreed = Promise.withResolvers<void>();
  answerHost('WeChat', 'pay', async (bill) => {
    asked.resolve();
    await agreed.promise;
    await payBill(bill);
  });
  await tap(button);
  await act(() => asked.promise);
  await fireEvent.press(screen.getByRole('button', { name: '返回' }));
  return () => act(async () => agreed.resolve());
}
