import { salesOf, sampleSale } from '@platform/sales/records';
import type { SampleName } from '@platform/sales/samples';
import { currentWorld } from '@platform/server';
import { connect } from '@test/connection';
import { playPhotos } from '@test/phone/imagePicker';
import { press } from '@test/user';
import { fireEvent, screen } from '@testing-library/react-native';
import { resetTapClock } from '@/core/tap';
import { playSystem } from '@/host/platform';

export const sale = (name: SampleName) => sampleSale(currentWorld(), name);
export const sales = () => salesOf(currentWorld(), 101);
export const goodsOf = (id: number) => currentWorld().goods.find((goods) => goods.id === id);

/** Taps one after the other, each as if a while had passed. */
export async function tap(...names: (string | RegExp)[]) {
  for (const name of names) {
    resetTapClock();
    await press(name);
  }
}

/** Replaces what a field holds. */
export const fill = async (label: string, text: string, place = 0) =>
  fireEvent.changeText((await screen.findAllByLabelText(label))[place] as never, text);

export const chooseChannel = (name = '微信') => tap(/^销售途径 /, name, '确认');
export const chooseCustomer = (name = '苏婉清') => tap(/^开单客户 /, name);

/** Takes one from the album, unless the strip has one already. */
export async function addPicture() {
  if (screen.queryByLabelText('图片1')) return;
  playSystem('ios');
  playPhotos([{}]);
  await tap('添加图片', '相册');
  await screen.findByLabelText('图片1');
}

afterEach(connect);

/** Keeps what the app sends to an endpoint from now on. */
export function watchRequests({ path }: { path: string }) {
  const sent: Record<string, unknown>[] = [];
  const { fetch } = globalThis;
  globalThis.fetch = (input, init) => {
    const url = new URL(String(input));
    if (url.pathname.endsWith(path)) {
      sent.push(init?.body ? JSON.parse(String(init.body)) : Object.fromEntries(url.searchParams));
    }
    return fetch(input, init);
  };
  return sent;
}
