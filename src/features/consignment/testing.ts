/*
 * Shared steps for the consignment tests: pressing a row of buttons in turn, choosing goods in a
 * picker and attaching voucher photos.
 */
import { playPhotos } from '@test/phone/imagePicker';
import { press, type } from '@test/user';
import { screen, waitFor } from '@testing-library/react-native';
import { resetTapClock } from '@/core/tap';

export async function tap(...names: (string | RegExp)[]) {
  for (const name of names) {
    resetTapClock();
    await press(name);
  }
}

/** Opens a picker and takes the item with this code, or all that it offers. */
export async function pickGoods(opener: string, code?: string) {
  await tap(opener);
  // Rows must be there before anything is ticked.
  await screen.findAllByText(/^编码：/);
  if (code) {
    await type('编码、商品名、客户名、内码', code);
    await tap('搜索');
    // Waits until one row is left, because 全选 below takes whatever is listed.
    await waitFor(() => expect(screen.getAllByText(/^编码：/)).toHaveLength(1));
  }
  await tap('全选', '确认', '确定');
}

export async function addVoucher(count = 1) {
  // The photos are set up before the album is tapped, one empty entry for each.
  playPhotos(Array.from({ length: count }, () => ({})));
  await tap('上传凭证', '相册');
  await screen.findByLabelText('图片1');
}
